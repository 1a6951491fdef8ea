import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { settle } from '../../testing/settle';
import { EventManager } from '../QoLibs/core/EventManager';
import { QoHttp } from '../QoLibs/net/QoHttp';
import { SqlUtil } from '../QoLibs/save/SqlUtil';
import { GameConfig } from './GameConfig';
import { freshPlayer } from './testing/freshPlayer';
import { EUniverseMode, FuncType, userData, UserEvent } from './UserData';

const CHAOS_ERAS = [1, 2, 3, 4, 5, 6].map((era) => [2, 3, era]);

async function keepChaosEras(text: string) {
  SqlUtil.setUserData('user_rand_universe', text);
  await settle();
}

function heardDuring(action: () => void): unknown[] {
  const emit = vi.spyOn(EventManager.instance, 'emit');
  action();
  return emit.mock.calls.map(([event]) => event);
}

beforeEach(() => {
  SqlUtil.init('tester');
  vi.spyOn(QoHttp.instance, 'setUserData').mockResolvedValue(undefined);
  freshPlayer();
});
afterEach(() => void vi.restoreAllMocks());

test.each([
  ['coin', UserEvent.COIN_CHANGE],
  ['diamond', UserEvent.DIAMOND_CHANGE],
  ['silver', UserEvent.SILVER_CHANGE],
  ['level', UserEvent.LEVEL_CHANGE],
  ['selectLevel', UserEvent.SELECT_LEVEL_CHANGE],
  ['foodSpeedLv', UserEvent.FOOD_SPEED_LV],
  ['roleHpLv', UserEvent.ROLE_HP_LV],
  ['dropGameRoleNum', UserEvent.DROP_REFRESH_ROLE_NUM],
] as const)('setting %s is announced', (field, event) => {
  expect(heardDuring(() => (userData[field] = 3))).toEqual([event]);
  expect(userData[field]).toBe(3);
});

test('a reply is announced once all its keys are taken over, the currencies last', () => {
  let seen: number[] = [];
  const look = () => (seen = [userData.foodSpeedLv, userData.coin, userData.weakGuide]);
  EventManager.instance.once(UserEvent.FOOD_SPEED_LV, look);
  const changed = { coin: 7, weakGuide: 2, foodSpeedLv: 3 };
  expect(heardDuring(() => userData.takeOver({ changed }))).toEqual([UserEvent.FOOD_SPEED_LV, UserEvent.COIN_CHANGE]);
  expect(seen).toEqual([3, 7, 2]);
});

test('saved keys reach their fields, also under another name', () => {
  freshPlayer({ level: 4, weakGuide: 2, sideGamePlayCount: 5, miniGameFreeTime: 9, dfGameLevelCount: { 2: 7 } });
  expect(userData).toMatchObject({ selectLevel: 4, sidePlayCount: 5, miniFreePlayTime: 9 });
  expect([userData.getDfLevelCount(2), userData.getDfLevelCount(1), userData.getDungeonVideoNum(4)]).toEqual([7, 0, 0]);
  expect([userData.isWeakGuide(1), userData.isWeakGuide(0)]).toEqual([true, false]);
});

test('an evolution refills the lists in place and is announced as one change', () => {
  freshPlayer({ funcOpen: 3, level: 2 });
  const { heroList } = userData;
  const start = { coin: 1, era: 2, timeline: 1, level: 1, foodSpeedLv: 0, roleHpLv: 0, silver: 0 };
  const changed = { ...start, heroList: [4, 5, 6], unlockHeroList: [4] };
  const evolved = { changed, ...changed };
  expect(heardDuring(() => userData.upgradeEra(evolved))).toEqual([UserEvent.ERA_CHANGE, UserEvent.SILVER_CHANGE]);
  expect(heroList).toEqual([4, 5, 6]);
  expect(userData).toMatchObject({ funcOpen: 3, selectLevel: 1 });
});

test('only newly opened functions get a guide', () => {
  userData.addFuncGuide(7 - 5);
  expect([FuncType.UPGRADE, FuncType.EVOLVE].map((flag) => userData.isFuncGuide(flag))).toEqual([false, true]);
  userData.removeFuncGuide(FuncType.EVOLVE);
  expect(userData.isFuncGuide(FuncType.EVOLVE)).toBe(false);
});

test.each([
  [{ level: 2, passLevel: 1 }, false],
  [{ level: 3, passLevel: 2 }, true],
  [{ level: 1, passLevel: 2, era: 3 }, true],
  [{ timeline: 2 }, true],
])('with %o the mini modes are open: %s', (record, open) => {
  freshPlayer(record);
  expect(userData.checkSideGameOpen()).toBe(open);
});

test('a chaos universe fights on the first one’s levels with the kept eras, dearer and ever harder', async () => {
  await keepChaosEras(JSON.stringify(CHAOS_ERAS));
  // Saved on another device, where era 2 was drawn from universe 1.
  freshPlayer({ timeline: 4, era: 2, heroList: [6, 4, 5], unlockHeroList: [4, 6] });
  expect(userData).toMatchObject({
    timeline: 1,
    proTimeline: 4,
    universeMode: EUniverseMode.E_Chaos,
    heroList: [42, 40, 41],
    unlockHeroList: [40, 42],
  });
  expect([userData.getTimelineByEra(3), userData.getHeroUseTimeline()]).toEqual([2, 3]);
  expect(userData.getEvolveCoin(1000)).toBeGreaterThan(1000);
  const zombie = userData.getChaosEnemyHP(1);
  freshPlayer({ timeline: 5 });
  expect(userData.getChaosEnemyHP(1)).toBeGreaterThan(zombie);
});

test.each([
  '{',
  '42',
  '{"a":1}',
  JSON.stringify(CHAOS_ERAS.slice(1)),
  JSON.stringify(CHAOS_ERAS.map(() => [9, 9, 9])),
  JSON.stringify(CHAOS_ERAS.map(() => [1, 1])),
])('kept eras of %s are drawn anew and kept', async (text) => {
  await keepChaosEras(text);
  userData.initRandTimelineData();
  const drawn = userData.getRandTimelineData();
  expect(drawn.map(([, , era]) => era)).toEqual([1, 2, 3, 4, 5, 6]);
  await settle();
  userData.initRandTimelineData();
  expect(userData.getRandTimelineData()).toEqual(drawn);
});

test.each([
  [5, 0, [4, 5, 6]],
  [6, 0, [4, 23, 6]],
  [6, 0.99, [4, 5, 42]],
])('in universe %d with the roll %d level 2 has the enemies %j', (timeline, roll, ids) => {
  freshPlayer({ timeline });
  vi.spyOn(Math, 'random').mockReturnValue(roll);
  expect(userData.getUseEnemyInfo(2, 1).map((enemy) => enemy.id)).toEqual(ids);
  if (timeline === 6)
    expect([userData.fusionEnemyArr, userData.getFunsionRpEnemyID()]).toEqual([ids, Math.max(...ids)]);
  expect(GameConfig.getCurEnemyInfoList(2, 1).map((enemy) => enemy.id)).toEqual([4, 5, 6]);
});
