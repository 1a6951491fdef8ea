import { describe, expect, onTestFinished, test, vi } from 'vitest';
import { find, shown, texts } from '../../../testing/screen';
import { GuideUI } from '../../kv_res/guide/GuideUI';
import { DailyTaskType, GameConfig } from '../../QoC/GameConfig';
import { ServerManager } from '../../QoC/ServerManager';
import { userData, UserEvent } from '../../QoC/UserData';
import { AdManager } from '../../QoLibs/ads/AdManager';
import { EventManager } from '../../QoLibs/core/EventManager';
import { PopupManager } from '../../QoLibs/ui/PopupManager';
import { ResUtil } from '../../QoLibs/ui/ResUtil';
import { GameEvent } from '../core/GameConst';
import { gameMgr } from '../core/GameManager';
import { layerMgr } from '../core/LayerHelper';
import { heard, part, shootingRange } from '../testing/shootingRange';
import { countdownText } from './countdownText';
import { FireButtons } from './FireButtons';

const usable = () => part(FireButtons).fireBtnArr.map((button) => (button.node.active ? button.usable : null));

describe('food', () => {
  test.each([10, 30, 60])(
    'comes tick by tick, as fast at %i frames a second as at 60, and is reported',
    async (rate) => {
      const { stage } = await shootingRange();
      const tasks = heard(UserEvent.DAILY_TASK);
      const [start, ticks] = [gameMgr.foodNum, 40];
      // A tick comes with the first frame of 1/60 s that completes it.
      const seconds = (ticks * Math.ceil(60 * gameMgr.foodSpeed)) / 60;
      stage.step(Math.ceil(rate * seconds) + 1, 1 / rate);
      expect(gameMgr.foodNum).toBe(start + ticks * gameMgr.foodQuantum);
      expect(tasks).toEqual(Array(ticks).fill([DailyTaskType.FOOD, gameMgr.foodQuantum]));
    },
  );

  test.each([
    [12.9, '12'],
    [5000, '999'],
  ])('of %f reads %s', async (food, text) => {
    await shootingRange();
    gameMgr.foodNum = food;
    expect(texts('food')).toEqual([text]);
  });

  test('can be spent from the first moment, on the weapons that it pays for', async () => {
    const { stage } = await shootingRange({ unlockHeroList: [1, 2] });
    const tasks = heard(UserEvent.DAILY_TASK);
    expect(usable()).toEqual([true, gameMgr.foodNum >= gameMgr.heroList[1].food, null]);
    gameMgr.foodNum = gameMgr.heroList[1].food;
    stage.tap(find('Fire1'));
    stage.tap(find('Fire1'));
    expect([gameMgr.foodNum, gameMgr.getCarEquipNum(1), usable()]).toEqual([0, 1, [false, false, null]]);
    expect([part(FireButtons).wpCountArr, tasks]).toEqual([[0, 1, 0], [[DailyTaskType.CREATE, 2]]]);
  });
});

test("each button has its car's colour, whatever the order of the cars", async () => {
  await shootingRange({ heroList: [3, 1, 2], unlockHeroList: [1, 2, 3] });
  gameMgr.foodNum = 99;
  const colours = part(FireButtons).fireBtnArr.map(({ plate }) => plate.frame);
  expect(colours).toEqual(['ui/plate_slot3', 'ui/plate_slot1', 'ui/plate_slot2']);
});

test('a new player is shown the first button until he has bought a piece', async () => {
  const { stage } = await shootingRange({ weakGuide: 0 });
  await stage.run(0.5);
  expect(layerMgr.node.getComponentInChildren(GuideUI)).not.toBeNull();
  stage.tap(find('Fire0'));
  await stage.run(0.1);
  expect(gameMgr.getCarEquipNum(0)).toBe(1);
  expect([layerMgr.node.getComponentInChildren(GuideUI), userData.isWeakGuide(1)]).toEqual([null, true]);
});

describe('the food video', () => {
  const onOffer = { foodSpeedLv: 10, before: () => (userData.extraFoodAd = true) };

  test('pays once in a battle, even if the record refuses to count it', async () => {
    const { stage, hostWords } = await shootingRange(onOffer);
    const refusal = vi.spyOn(ServerManager.instance, 'foodAd').mockRejectedValue(new Error('refused'));
    onTestFinished(() => refusal.mockRestore());
    const food = gameMgr.foodNum;
    stage.tap(find('btnFoodAd'));
    await stage.until(() => !shown('btnFoodAd'));
    expect([gameMgr.foodNum - food, hostWords, gameMgr.pause]).toEqual([31, ['video'], false]);
  });

  test('that fails says why, and can be tried again', async () => {
    const { stage } = await shootingRange(onOffer);
    const video = vi.spyOn(AdManager.instance, 'showRewardedVideoAd').mockRejectedValueOnce({ errMsg: '没有视频' });
    onTestFinished(() => video.mockRestore());
    stage.tap(find('btnFoodAd'));
    await stage.until(() => texts().includes('没有视频'));
    stage.tap(find('btnFoodAd'));
    await stage.until(() => !shown('btnFoodAd'));
  });
});

describe('double speed', () => {
  test('is not offered on a level of the present era', async () => {
    const { stage } = await shootingRange();
    stage.step(5);
    expect([shown('btnSpeedAd'), shown('speedShow')]).toEqual([undefined, undefined]);
  });

  test('counts down in place of its button, which then comes back', async () => {
    const { stage } = await shootingRange({ era: 2 });
    stage.step(30);
    stage.tap(find('btnSpeedAd'));
    await stage.until(() => shown('speedShow'));
    expect([gameMgr.gameSpeed, texts('speedShow')]).toEqual([2, [countdownText(GameConfig.evolve[1].speedTime)]]);
    gameMgr.gameSpeedTime = 0.1;
    await stage.until(() => shown('btnSpeedAd'), 1);
  });

  test.each([
    [125.3, '2:06'],
    [119.5, '2:00'],
    [59.5, '1:00'],
    [42, '42'],
    [7, '07'],
  ])('with %f s left reads %s', (seconds, text) => {
    expect(countdownText(seconds)).toBe(text);
  });
});

describe('the top bar', () => {
  test("adds the coins up, and reports each drop's own amount", async () => {
    await shootingRange();
    const tasks = heard(UserEvent.DAILY_TASK);
    for (const amount of [3, 4, 0]) EventManager.instance.emit(GameEvent.DROP_COIN, { x: 0, y: 0 }, amount);
    expect([gameMgr.coin, texts('income'), tasks.map(([, value]) => value)]).toEqual([7, ['7'], [3, 4]]);
  });

  test('offers no way to give up a battle that is won', async () => {
    const { stage } = await shootingRange();
    gameMgr.gameWin();
    stage.tap(find('btnPause'));
    expect(gameMgr.pause).toBe(false);
  });

  test('opens one popup when pause and settings are tapped together', async () => {
    const { stage } = await shootingRange();
    const show = vi.spyOn(PopupManager.instance, 'show');
    onTestFinished(() => show.mockRestore());
    stage.tap(find('btnPause'));
    stage.tap(find('btnSetup'));
    await stage.run(1);
    expect(show.mock.calls).toMatchObject([[{ path: 'popup/PausePopup' }]]);
  });

  test.each(['btnPause', 'btnSetup'])('holds the battle after %s until the popup is closed', async (button) => {
    const { stage } = await shootingRange();
    stage.tap(find(button));
    await stage.run(1);
    expect(gameMgr.pause).toBe(true);
    stage.tap(find('btnClose'));
    expect(gameMgr.pause).toBe(false);
  });

  test.each([
    ['fails', 1, () => Promise.reject(new Error('offline'))],
    ['hangs', 16, () => new Promise<never>(() => {})],
  ])('lets the battle go on when the pause popup %s, within %d s', async (_, seconds, answer) => {
    const { stage } = await shootingRange();
    const load = vi.spyOn(ResUtil, 'loadAsset').mockImplementationOnce(answer);
    onTestFinished(() => load.mockRestore());
    stage.tap(find('btnPause'));
    expect(gameMgr.pause).toBe(true);
    await stage.until(() => !gameMgr.pause, seconds);
  });

  test('opens no pause popup over the result when the battle has ended before its files come', async () => {
    const { stage } = await shootingRange();
    const show = vi.spyOn(PopupManager.instance, 'show');
    onTestFinished(() => show.mockRestore());
    stage.tap(find('btnPause'));
    gameMgr.gameWin();
    await stage.run(1);
    expect(show).not.toHaveBeenCalledWith(expect.objectContaining({ path: 'popup/PausePopup' }));
  });
});
