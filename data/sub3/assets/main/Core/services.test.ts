import { expect, it, vi } from 'vitest';
import { Label, Node } from '#engine';
import { quiet } from '../../../testing/quiet';
import { Session } from '../../../testing/Session';
import { showGetCoin } from '../Game/rewardEffects';
import { showTip } from '../UI/UIMesg';
import { App } from './App';
import { EventMsgEnum } from './EventManage';

quiet();

it('refuses a click while a popup opens, and never shortens a cool-down', async () => {
  const game = await Session.open();
  await game.press('btn_set', 0.62);
  App.buttonAnction = 0;
  game.stage.tap(game.find('btn_music')!);
  expect(App.gameData.isMusicOn).toBe(true);
  await game.press('btn_music');
  expect([App.gameData.isMusicOn, App.AudioManage.audioSource.playing]).toEqual([false, false]);
});

it('gives toasts that overlap a strip each, and uses them again', async () => {
  const game = await Session.open();
  for (const texts of [['a', 'b', 'c'], ['d']]) {
    texts.forEach(showTip);
    await game.stage.run(0.5);
    expect(game.texts.slice(-texts.length)).toEqual(texts);
    await game.stage.run(1.2);
  }
  expect(game.find('TipContent')!.children.map((toast) => toast.active)).toEqual([false, false, false]);
});

it('tells a listener until its component is destroyed', async () => {
  const game = await Session.open();
  const listener = new Node().addComponent(Label);
  const heard = vi.fn();
  App.EventManage.on(EventMsgEnum.onUIShow, heard, listener);
  await game.press('btn_set');
  listener.destroy();
  await game.stage.run(0.1);
  App.EventManage.emit(EventMsgEnum.onUIShow);
  expect(heard).toHaveBeenCalledOnce();
});

it('counts sign-in days by the calendar and begins each week empty', async () => {
  await Session.open({ record: { firstSignTime: 1, arrSignDayInWeek: [0, 1] } });
  const HOUR = 3_600_000;
  // An hour short, as after the clocks went forward.
  expect(App.GameManage.getSignIndex(6 * 24 * HOUR - HOUR)).toBe(6);
  expect(App.gameData.arrSignDayInWeek).toHaveLength(2);
  expect(App.GameManage.getSignIndex(7 * 24 * HOUR)).toBe(0);
  expect([App.gameData.signWeek, App.gameData.arrSignDayInWeek.length]).toEqual([1, 0]);
});

it('rounds the heart countdown up without its hours, and the life countdown down with them', async () => {
  await Session.open();
  vi.spyOn(Date, 'now').mockReturnValue(1000_000);
  expect([59.2, 3725].map((time) => App.GameManage.timeFormat(time))).toEqual(['01:00', '02:05']);
  expect([900, 4725].map((time) => App.GameManage.getLeftTimeStr(time))).toEqual(['00:00', '62:05']);
});

it('grants coins at once while their counter catches up', async () => {
  const game = await Session.open();
  const counter = new Node().addComponent(Label);
  showGetCoin(105, game.find('UIEffect')!, game.find('life')!, counter);
  expect(App.gameData.coin).toBe(105);
  await game.stage.until(() => counter.text === '90');
  await game.stage.until(() => counter.text === '105');
});
