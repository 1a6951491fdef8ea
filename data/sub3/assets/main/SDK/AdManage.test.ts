import { expect, it, vi } from 'vitest';
import { onFault } from '#engine';
import { quiet } from '../../../testing/quiet';
import { Session } from '../../../testing/Session';
import { App } from '../Core/App';
import { AdManage } from './AdManage';

quiet();

it('grants a video once, after the host has been told', async () => {
  await Session.open();
  const calls: string[] = [];
  vi.stubGlobal('alert', (word: string) => calls.push(word));
  const [reward, close, show] = ['reward', 'close', 'show'].map((name) => () => void calls.push(name));
  AdManage.showRewardAd('', reward, close, show);
  AdManage.AdCallBack!.report('onReward');
  expect(calls).toEqual(['video', 'reward']);
});

it('has stored the record when the host hears of a video, and the reward as soon as it is given', async () => {
  const game = await Session.open();
  const coins: number[] = [];
  vi.stubGlobal('alert', () => coins.push(game.saved.coin));
  App.gameData.coin = 1;
  AdManage.showRewardAd('', () => (App.gameData.coin += 100));
  expect([...coins, game.saved.coin]).toEqual([1, 101]);
});

it('leaves sharing to the host where there is no platform', async () => {
  const game = await Session.open();
  const told = vi.fn();
  vi.stubGlobal('alert', told);
  await game.press('btn_set');
  await game.press('btn_Share');
  expect(told.mock.calls).toEqual([['share']]);
});

it('refuses an interstitial at 60 s and accepts one at 61, and the flow goes on either way', async () => {
  const { stage } = await Session.open();
  const shown = vi.spyOn(AdManage.ADProxy, 'showInterstitialAd');
  const onClose = vi.fn();
  for (const [seconds, interstitials] of [
    [60, 0],
    [61, 1],
    [60, 1],
  ]) {
    await stage.until(() => AdManage.adCdValue === seconds, 70);
    AdManage.showFullAd(onClose);
    expect(shown).toHaveBeenCalledTimes(interstitials);
  }
  expect(onClose).toHaveBeenCalledTimes(3);
});

it('vibrates only while the switch is on, and once when it is switched on', async () => {
  const game = await Session.open();
  const postMessage = vi.fn();
  vi.stubGlobal('webkit', { messageHandlers: { Jt_ShortVibrate: { postMessage } } });
  await game.press('btn_set');
  await game.press('btn_vibart');
  expect(postMessage).not.toHaveBeenCalled();
  await game.press('btn_vibart');
  expect(postMessage).toHaveBeenCalledExactlyOnceWith({ func: 'ad' });
});

it('goes on after a link when the host fails to vibrate', async () => {
  const game = await Session.inLevel(2);
  const postMessage = () => {
    throw new Error('no right to vibrate');
  };
  vi.stubGlobal('webkit', { messageHandlers: { Jt_ShortVibrate: { postMessage } } });
  const faults: string[] = [];
  onFault((where) => faults.push(where));
  await game.linkAny();
  expect(faults).toEqual(['vibration']);
  expect(game.find('btn_Before')!.grey).toBe(false);
});
