import { expect, onTestFinished, test, vi } from 'vitest';
import { pointOnScreen } from '#engine/input/hitTest';
import { find, shown, texts } from '../../../testing/screen';
import { GameConfig } from '../../QoC/GameConfig';
import type { SupplyInfo } from '../../QoC/rows/battleRows';
import { ServerManager } from '../../QoC/ServerManager';
import { userData } from '../../QoC/UserData';
import { AdManager } from '../../QoLibs/ads/AdManager';
import { AdEvent } from '../../QoLibs/ads/AdProxy';
import { EventManager } from '../../QoLibs/core/EventManager';
import { gameMgr } from '../core/GameManager';
import { layerMgr } from '../core/LayerHelper';
import { FireButtons } from '../hud/FireButtons';
import { part, shootingRange } from '../testing/shootingRange';

/**
 * Starts a battle with one weapon and runs it until `secondsAfter` seconds after a supply (nine pieces of the second
 * weapon) was due.
 */
async function supplied(changes: Partial<SupplyInfo> = {}, secondsAfter = 4) {
  const before = () => {
    const row = { ...GameConfig.getWeaponSupplyInfo(1)!, time: 1, weaponId: 2, num: 9, ...changes };
    const lookUp = vi.spyOn(GameConfig, 'getWeaponSupplyInfo').mockReturnValue(row);
    onTestFinished(() => lookUp.mockRestore());
    userData.weaponSupplyId = 1;
  };
  const war = await shootingRange({ unlockHeroList: [1], before });
  await war.stage.run(1 + secondsAfter);
  const tap = async (name: string) => {
    war.stage.tap(find(name));
    await war.stage.run(0.6);
  };
  return { ...war, tap };
}

test('the crate lies on the road until a video is watched; its weapon then gets a car and a button', async () => {
  const { tap, hostWords } = await supplied();
  expect(find('crate').parent).toBe(layerMgr.bg);
  await tap('crate');
  expect(gameMgr.pause).toBe(true);
  await tap('btnClose');
  expect([gameMgr.pause, gameMgr.getCarEquipNum(1)]).toEqual([false, 0]);

  const food = gameMgr.foodNum;
  await tap('crate');
  await tap('btnAd');
  expect([gameMgr.pause, gameMgr.getCarEquipNum(1), hostWords, shown('crate')]).toEqual([
    false,
    9,
    ['video'],
    undefined,
  ]);
  expect(gameMgr.foodNum).toBeGreaterThanOrEqual(food);
  expect([texts('Fire1'), part(FireButtons).wpCountArr]).toEqual([[String(gameMgr.heroList[1].food)], [0, 0, 0]]);
});

test.each([
  [1.5, true],
  [4, false],
])('%f s after it was due, the crate takes a long tap above it: %s', async (secondsAfter, taken) => {
  const { stage } = await supplied({}, secondsAfter);
  const { x, y } = pointOnScreen(find('crate/face/Anim'));
  const parachute = { x, y: y + 135 };
  stage.drag(parachute, parachute, 11);
  expect(gameMgr.pause).toBe(taken);
});

test('a failed video leaves the offer open and the battle paused', async () => {
  const { tap } = await supplied();
  const video = vi.spyOn(AdManager.instance, 'showRewardedVideoAd').mockImplementationOnce(() => {
    for (const event of [AdEvent.RV_START, AdEvent.RV_END]) EventManager.instance.emit(event);
    return Promise.reject();
  });
  onTestFinished(() => video.mockRestore());
  await tap('crate');
  await tap('btnAd');
  expect([texts().includes('视频播放失败'), gameMgr.pause, gameMgr.getCarEquipNum(1)]).toEqual([true, true, 0]);
  await tap('btnAd');
  expect([gameMgr.pause, gameMgr.getCarEquipNum(1)]).toEqual([false, 9]);
});

test('a supply that is taken after the end is not used up', async () => {
  const { tap } = await supplied();
  const used = vi.spyOn(ServerManager.instance, 'useWeaponSupply');
  onTestFinished(() => used.mockRestore());
  await tap('crate');
  gameMgr.gameFail();
  await tap('btnAd');
  expect([used.mock.calls, gameMgr.getCarEquipNum(1), shown('btnAd')]).toEqual([[], 0, undefined]);
});

test('a crate can be taken in the air', async () => {
  const { stage, tap } = await supplied({ time: 4 });
  await tap('crate');
  await tap('btnAd');
  await stage.run(3);
  expect([gameMgr.getCarEquipNum(1), shown('crate')]).toEqual([9, undefined]);
});

test('a free supply opens by itself, cannot be declined and pays once', async () => {
  const { stage } = await supplied({ ad: 0, weaponId: 1 });
  expect([shown('crate'), shown('btnClose'), gameMgr.pause]).toEqual([undefined, undefined, true]);
  const button = find('btnFree');
  stage.tap(button);
  stage.tap(button);
  expect([gameMgr.getCarEquipNum(0), gameMgr.heroList.length, gameMgr.pause]).toEqual([9, 1, false]);
});

test('a weapon that this battle has no place for is not offered', async () => {
  await supplied({ weaponId: 5 });
  expect(shown('crate')).toBeUndefined();
});
