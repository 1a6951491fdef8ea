import { describe, expect, test, vi } from 'vitest';
import { AppEvent } from '../QoLibs/core/AppEvent';
import { EventManager } from '../QoLibs/core/EventManager';
import { ReportUtil } from '../QoLibs/report/ReportUtil';
import { initPlayer } from './index';
import type { Ledger } from './operations/Ledger';
import { type GameRecord, newGameRecord } from './record/GameRecord';
import { freshPlayer } from './testing/freshPlayer';
import { NOON, server, tables, watchedServer } from './testing/watchedServer';
import { userData } from './UserData';

const DAY = 86_400_000;
const EVOLUTION = tables.evolve[1].coin;
const world = watchedServer();

describe('loading', () => {
  test('a new player starts with the new record, and his day stamp is saved at once', () => {
    initPlayer({ client: {} });
    expect(server.snapshot()).toEqual(newGameRecord(NOON));
    expect(world.saves).toEqual([{ values: { todayTime: NOON }, immediate: true }]);
  });

  test('a damaged value costs that value only', () => {
    const client = {
      todayTime: NOON,
      coin: null,
      diamond: 2 ** 40,
      era: 99,
      level: 0,
      heroList: 'x',
      useSkills: [1],
      cards: { 1: 2, 2: 'x' },
      dungeonLevels: { 2: 4 },
      levelBoxStates: { 1: [2, 1, 0], 2: 7 },
    };
    initPlayer({ client });
    world.archive = server.snapshot();
    expect(world.archive).toEqual({
      ...newGameRecord(NOON),
      diamond: 2 ** 40,
      era: 6,
      heroList: [16, 17, 18],
      unlockHeroList: [16],
      cards: { 1: 2 },
      cardLevel: { 1: 1 },
      dungeonLevels: { 1: 1, 2: 4, 3: 1 },
      levelBoxStates: { 1: [2, 1, 0] },
    });
  });

  const task = (id: number, more = {}) => ({ id, progress: 0.5, total: 3, state: 0, ...more });
  const ownsSkill2 = { skills: { 2: 0 }, skillLevel: { 2: 1 } };
  const topCardLevel = tables.drawCard[0].statsNum.length;
  test.each<[object, object]>([
    [
      { ...ownsSkill2, useSkills: [2, 99, 2, 1] },
      { ...ownsSkill2, useSkills: [2, 0, 0] },
    ],
    [{ useSkills: [0, 1, 0] }, {}],
    [{ roleHpLv: 1e308, foodSpeedLv: 2.5 }, { foodSpeedLv: 2 }],
    [{ cardLevel: { 1: 999, 999: 1, x: 1 } }, { cards: { 1: 0 }, cardLevel: { 1: topCardLevel } }],
    [
      { skills: { 2: 4, 99: 1 }, skillLevel: { 2: 0 } },
      { skills: { 2: 4 }, skillLevel: { 2: 1 } },
    ],
    [{ drawCardLevel: 0, bossDungeonLv: 0, dungeonLevels: { 1: 0 }, curSideGameLevel: 999, curDfGameLevel: 0 }, {}],
    [
      { dailyTasks: { 1: task(1), 2: task(3), 4: task(4, { total: {} }), 99: task(99) } },
      { dailyTasks: { 1: task(1) } },
    ],
    [{ storeTimeGifts: [{ ids: 999, num: 1, lastByTime: 0 }], storeRefTime: NOON }, {}],
    [{ sevenSignState: { 1: 7 }, levelBoxStates: { 1: [0, 0, 3] } }, {}],
  ])('%j names what the tables lack, and becomes %j', (damaged, sound) => {
    initPlayer({ client: { todayTime: NOON, ...damaged } });
    world.archive = server.snapshot();
    expect(world.archive).toEqual({ ...newGameRecord(NOON), ...sound });
  });

  test('what is beyond the tables at hand stays saved, until a start has the right ones again', async () => {
    const { drawCard, drawCardRate, gameMode } = tables;
    const older = {
      drawCard: drawCard.filter(({ id }) => id !== 2).map((row) => ({ ...row, statsNum: row.statsNum.slice(0, 5) })),
      drawCardRate: drawCardRate.slice(0, 3),
      gameMode: gameMode.slice(0, 4),
    };
    const levels = { drawCardLevel: 9, bossDungeonLv: 8, dungeonLevels: { 1: 8, 2: 3, 3: 1 } };
    const owned = { cards: { 1: 9, 2: 3, 3: 30 }, cardLevel: { 1: 1, 2: 4, 3: 12 } };
    world.archive = { todayTime: NOON, ...levels, ...owned };
    freshPlayer(structuredClone(world.archive), { ...tables, ...older });
    expect(server.snapshot()).toMatchObject({ cards: { 1: 9, 3: 30 }, cardLevel: { 3: 5 }, bossDungeonLv: 4 });
    await server.upgradeCard(1);
    await expect(server.upgradeCard(3)).rejects.toMatchObject({ errMsg: '已是最高等级' });
    await server.drawCardOne(true);
    await server.dungeonEnd(1, 4, true, 9);
    freshPlayer(world.archive);
    expect(server.snapshot()).toMatchObject({ ...levels, cards: { 2: 3 }, cardLevel: { 1: 2, 2: 4, 3: 12 } });
    world.archive = server.snapshot();
  });

  test.each([1, 5])(
    "a mode that was saved %d past its last level begins anew, and the next start goes on from the player's wins",
    async (past) => {
      world.archive = { todayTime: NOON, curSideGameLevel: tables.sideGame.length + past };
      freshPlayer(structuredClone(world.archive));
      await server.endSideGame(true, 300, 0, server.snapshot().curSideGameLevel);
      freshPlayer(world.archive);
      expect(server.snapshot().curSideGameLevel).toBe(2);
      world.archive = server.snapshot();
    },
  );

  test('a day stamp from a clock that ran ahead refills nothing, and the next midnight counts', () => {
    initPlayer({ client: { todayTime: NOON + 365 * DAY, storeDiamondAd: 3 } });
    expect([world.archive.todayTime, world.saves.length, userData.storeDiamondAd]).toEqual([NOON, 1, 3]);
    world.now += DAY;
    EventManager.instance.emit(AppEvent.DAY_UPDATE);
    expect(userData.storeDiamondAd).toBe(0);
  });

  test('the mirror and results share no list with the record', async () => {
    userData.heroList.reverse();
    userData.addCard(3, 1);
    expect(server.snapshot()).toMatchObject({ heroList: [1, 2, 3], cards: {} });
    (await server.updateHeroList([3, 1, 2])).heroList.length = 0;
    (await server.gameEnd(1, false, 9, 0)).statesArr.fill(2);
    expect(server.snapshot()).toMatchObject({ heroList: [3, 1, 2], levelBoxStates: { 1: [0, 0, 0] } });
  });

  test.each([
    ['later the same day', 3_600_000, 3],
    ['the next day', DAY, 0],
    ['with the clock set back', -DAY, 3],
  ])('the daily counters %s', (_, later, left) => {
    const played = { storeDiamondAd: 3, dungeonChallengeNum: { 1: 3, 2: 0, 3: 0 } };
    const counters = () => [
      server.snapshot().storeDiamondAd,
      userData.storeDiamondAd,
      userData.getDungeonChallengeNum(1),
    ];
    world.start(played);
    world.now += later;
    EventManager.instance.emit(AppEvent.DAY_UPDATE);
    expect(counters()).toEqual([left, left, left]);
    world.start({ ...played, todayTime: NOON });
    expect(counters()).toEqual([left, left, left]);
  });

  test('analytics events carry the level being played beside the highest', async () => {
    const register = vi.spyOn(ReportUtil, 'setExtraInfoCallback');
    world.start({ level: 5, silver: 7 });
    const extraInfo = register.mock.calls[0][0];
    expect(extraInfo()).toMatchObject({ level: 5, max_level: 5, game_keyin: 7 });
    await server.gameStart(3);
    expect(extraInfo()).toMatchObject({ level: 3, max_level: 5 });
  });
});

describe('a refusal changes and saves nothing', () => {
  const owned = (level: number, spare: number) => ({
    cards: { 1: spare },
    cardLevel: { 1: level },
    skills: { 1: spare },
    skillLevel: { 1: level },
  });
  test.each<[string, Partial<GameRecord>, () => unknown, string]>([
    ['foodAd', {}, () => server.foodAd(1), '当前不可使用能量增长功能'],
    ['addWeakGuide', { weakGuide: 2 ** 30 + 8 }, () => server.addWeakGuide(3), '该引导已经完成'],
    ['upgradeFoodSpeed', { coin: 7 }, () => server.upgradeFoodSpeed(true, false), '金币不足'],
    ['upgradeRoleHp', {}, () => server.upgradeRoleHp(true, false), '金币不足'],
    ['unlockHero, too dear', {}, () => server.unlockHero(2, 1), '金币不足'],
    ['unlockHero, twice', { coin: 1e6, unlockHeroList: [1, 2] }, () => server.unlockHero(2, 1), '该武器已解锁'],
    ['unlockHero, of another era', { coin: 1e9 }, () => server.unlockHero(4, 0), '当前时代没有该武器'],
    ['addEvolve, too dear', { coin: EVOLUTION - 1 }, () => server.addEvolve(), '金币不足'],
    ['addEvolve, in the last era', { coin: 1e15, era: 6 }, () => server.addEvolve(), '已是最高等级'],
    ['addTimeline', { era: 6, passLevel: 5 }, () => server.addTimeline(), '需通关关卡6'],
    ['gameEndDouble, without a battle', {}, () => server.gameEndDouble(), '奖励已领取'],
    ['dungeonEndDouble, without a battle', {}, () => server.dungeonEndDouble(true, false), '奖励已领取'],
    ['drawCardOne, "free" again', { drawCardSum: 1, diamond: 99 }, () => server.drawCardOne(true), '钻石不足'],
    ['drawCardTen', { diamond: 949 }, () => server.drawCardTen(), '钻石不足'],
    ['buyCard', { diamond: 59 }, () => server.buyCard(1, 1, 60), '钻石不足'],
    ['drawSkillTen', { silver: 75 }, () => server.drawSkillTen(), '氪银不足'],
    ['upgradeCard, short of copies', owned(1, 1), () => server.upgradeCard(1), '升级所需数量不足'],
    ['upgradeCard, at the top', owned(20, 99), () => server.upgradeCard(1), '已是最高等级'],
    ['upgradeSkill, short of copies', owned(1, 1), () => server.upgradeSkill(1), '升级所需数量不足'],
    ['upgradeSkill, not owned', {}, () => server.upgradeSkill(1), '升级所需数量不足'],
  ])('%s', async (_, record, operation, errMsg) => {
    world.start(record);
    const before = server.snapshot();
    await expect((async () => operation())()).rejects.toMatchObject({ errCode: -1, errMsg });
    expect(server.snapshot()).toEqual(before);
    expect(world.saves).toEqual([]);
  });
});

describe('the GM panel', () => {
  test('a reset sends a whole new record', async () => {
    world.start({ coin: 5, era: 3, cards: { 1: 1 }, cardLevel: { 1: 1 } });
    await server.gmReset();
    expect(world.saves).toEqual([{ values: newGameRecord(NOON), immediate: true }]);
    expect(server.snapshot()).toEqual(newGameRecord(NOON));
  });

  test('typed values are kept within the tables', async () => {
    expect(await server.gmChange(5, NaN, 0, 99, 4, 3, 2, 2, -1, 0, 0)).toEqual({
      heroList: [19, 20, 21],
      unlockHeroList: [19],
    });
    expect(world.archive).toMatchObject({
      coin: 5,
      diamond: 0,
      silver: 0,
      era: 1,
      level: 6,
      passLevel: 6,
      timeline: 2,
    });
  });
});

/** Lint checks the types, so it fails if one of these lines compiles. */
export function mistakes(ledger: Ledger, key: 'coin' | 'level'): void {
  // @ts-expect-error A key that the record lacks.
  ledger.commit({ coin: 1, passLevl: 2 });
  const progress = { level: 1, passLevl: 2 };
  // @ts-expect-error The same, spread in.
  ledger.commit({ ...progress, coin: 1 });
  // @ts-expect-error An unchecked computed key.
  ledger.commit({ [key]: 1 });
}
