import { expect, it, vi } from 'vitest';
import { audio, AudioEvent, Label, Node, Sprite } from '#engine';
import { quiet } from '../../../testing/quiet';
import { Session } from '../../../testing/Session';
import { RewardImage, RewardOne } from '../Game/RewardOne';
import { PrefabEnum } from '../zAuto/catalogue';
import { LoadManage } from '../zAuto/LoadManage';
import { App } from './App';
import { EventMsgEnum } from './EventManage';
import { showTip } from './showTip';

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
  // Six days less one hour, as after a change to daylight saving time.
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
  App.GameManage.showGetCoin(105, game.find('UIEffect')!, game.find('life')!, counter);
  expect(App.gameData.coin).toBe(105);
  await game.stage.until(() => counter.text === '90');
  await game.stage.until(() => counter.text === '105');
});

it('flies props to their target and clears them away', async () => {
  const game = await Session.open();
  const layer = game.find('UIEffect')!;
  const icons = () => layer.getComponentsInChildren(RewardOne);
  App.GameManage.showFlyProp(RewardImage.hint, 3, layer, game.find('life')!);
  await game.stage.until(() => icons().length > 0);
  expect(icons().map((icon) => icon.rewardImg.frame)).toEqual(Array(3).fill('ui/icon_hint'));
  await game.stage.until(() => icons().length === 1);
  expect(icons()[0].node.worldY).toBeGreaterThan(1000);
  await game.stage.until(() => icons().length === 0);
});

it('extends a method once for all instances, and keeps what it did', () => {
  const calls: string[] = [];
  class Bell {
    constructor(readonly name: string) {}
    ring(tone: string): void {
      calls.push(tone);
    }
  }
  App.setProtoFun(new Bell('first'), 'ring', (bell) => calls.push(bell.name));
  App.setProtoFun(new Bell('second'), 'ring', () => calls.push('twice'));
  new Bell('third').ring('ding');
  expect(calls).toEqual(['third', 'ding']);
});

it('starts a unique effect only once it has ended, and a loop only once it was stopped', async () => {
  const { stage } = await Session.open();
  const { AudioManage } = App;
  const asked = vi.fn();
  audio.on(AudioEvent.REQUESTED, asked);
  const playTwice = (loop: boolean) => [1, 2].forEach(() => AudioManage.playSound('win', loop, true));
  playTwice(false);
  await stage.run(8);
  playTwice(true);
  await stage.run(8);
  playTwice(true);
  expect(asked).toHaveBeenCalledTimes(2);
  AudioManage.stopLoopSound('win');
  playTwice(true);
  expect(asked).toHaveBeenCalledTimes(3);
  audio.off(AudioEvent.REQUESTED, asked);
});

it('resumes paused music, unless it has been switched off meanwhile', async () => {
  await Session.open();
  const { AudioManage } = App;
  for (const isOn of [true, false]) {
    AudioManage.pause();
    expect(AudioManage.audioSource.playing).toBe(false);
    if (!isOn) AudioManage.switchAll();
    AudioManage.resume();
    expect(AudioManage.audioSource.playing).toBe(isOn);
  }
});

it('loads every listed prefab and a picture by name', async () => {
  const { stage } = await Session.open();
  await Promise.all(Object.values(PrefabEnum).map(LoadManage.loadPrefab));
  const sprite = new Node().addComponent(Sprite);
  LoadManage.setImg(sprite, 'tile2/28');
  await stage.until(() => sprite.frame === 'tile2/28');
});

it.each([
  [2, 28, 'tile2/1'],
  [7, 21, 'tile7/1'],
])('takes up the saved skin %i with %i faces from %s on', async (tileIndex, faces, first) => {
  await Session.open({ record: { tileIndex } });
  expect([App.GameManage.arrCurTile.length, App.GameManage.arrCurTile[0]]).toEqual([faces, first]);
});

it('asks again for music that the network has lost, when the next level begins', async () => {
  const game = await Session.open();
  const { audioSource } = App.AudioManage;
  audioSource.stop();
  await game.press('btn_start');
  expect(audioSource.playing).toBe(true);
});
