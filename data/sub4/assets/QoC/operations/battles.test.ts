import { describe, expect, test } from 'vitest';
import { GameConfig } from '../GameConfig';
import { NOON, server, tables, watchedServer } from '../testing/watchedServer';
import { FuncType } from '../UserData';

const EVOLUTION = tables.evolve[1].coin;
const world = watchedServer();

describe('the main battle', () => {
  test('a win opens the next level and the earned boxes; a loss pays too', async () => {
    expect(await server.gameEnd(1, false, 50, 80)).toMatchObject({
      statesArr: [1, 0, 0],
      level: 1,
      passLevel: 0,
      coin: 50,
      funcOpen: FuncType.UPGRADE,
    });
    await server.getLevelBoxReward(1, 0, 10);
    expect(await server.gameEnd(1, true, 70, 159)).toMatchObject({
      statesArr: [2, 1, 0],
      level: 2,
      passLevel: 1,
      coin: 120,
      gameCount: 2,
    });
    expect(await server.gameEnd(1, true, 9, 0)).toMatchObject({
      statesArr: [2, 1, 0],
      level: 2,
      funcOpen: FuncType.UPGRADE | FuncType.EVOLVE,
    });
    expect(await server.gameEnd(6, true, 9, 0)).toMatchObject({ level: 6, passLevel: 6 });
  });

  test('a box pays once, and only when it is full', async () => {
    world.start({ levelBoxStates: { 1: [1, 0, 1] } });
    const answers = await Promise.all([
      server.getLevelBoxReward(1, 2, 200),
      server.getLevelBoxReward(1, 2, 100),
      server.getLevelBoxReward(1, 1, 25),
      server.getLevelBoxReward(2, 0, 10),
    ]);
    expect(answers.map((answer) => answer.diamond)).toEqual([200, 200, 200, 200]);
    expect(world.archive.levelBoxStates).toEqual({ 1: [1, 0, 2] });
  });

  test('an income is doubled once, by whichever screen asks first', async () => {
    void server.gameEnd(1, false, 300, 0);
    expect(await server.getGameResultIncome()).toEqual({ coin: 300, diamond: 0, silver: 0, mayDouble: true });
    expect(await server.gameEndDouble()).toMatchObject({ coin: 600, doDoubleVideo: 1 });
    await expect(server.addMainCoin()).rejects.toBeDefined();
    expect(await server.getGameResultIncome()).toMatchObject({ coin: 300, mayDouble: false });
  });

  test('only the result multiplies by the factor of the tables', async () => {
    world.start({}, { doubleCoinNum: 3 });
    await server.gameEnd(1, false, 100, 0);
    expect((await server.gameEndDouble()).coin).toBe(300);
    await server.gameEnd(1, false, 100, 0);
    expect((await server.addMainCoin()).coin).toBe(500);
  });

  test.each<[string, () => unknown]>([
    ['a battle', () => server.gameStart(1)],
    ['a mini mode', () => server.startDropGame()],
    ['a dungeon', () => server.dungeonStart(1, 1, false)],
    ['an evolution', () => server.addEvolve()],
  ])('the last income is no longer on offer after %s, but a running video still pays it, once', async (_, next) => {
    await server.gameEnd(1, false, EVOLUTION, 0);
    const income = await server.getGameResultIncome();
    await next();
    expect((await server.getGameResultIncome()).coin).toBe(0);
    const { coin } = server.snapshot();
    expect((await server.addMainCoin(income)).coin).toBe(coin + EVOLUTION);
    await expect(server.addMainCoin(income)).rejects.toBeDefined();
  });

  test('a supply comes at the second try and stops once it was taken', async () => {
    const tryLevel = async () => {
      const { weaponSupplyId } = await server.gameStart(1);
      await server.gameEnd(1, false, 9, 0);
      return weaponSupplyId;
    };
    expect([await tryLevel(), await tryLevel(), await tryLevel()]).toEqual([0, 1, 1]);
    await server.useWeaponSupply(1, true);
    expect(world.saves.at(-1)).toEqual({
      values: { useWeaponSupply: { '1_1_1': 1 }, weaponSupplyId: 0 },
      immediate: false,
    });
    expect(await tryLevel()).toBe(0);
  });

  test.each([
    [0, 4],
    [1, 3],
  ])('energy videos start with the third battle; variant %d leaves %d after one', async (food_abtrest, left) => {
    world.start({ gameStartCount: 1 }, { food_abtrest });
    expect(await server.gameStart(1)).toMatchObject({ foodAdSum: 0, extraFoodAd: false });
    expect(await server.gameStart(1)).toMatchObject({ foodAdSum: 4, extraFoodAd: true });
    await server.foodAd(1);
    expect(world.saves.at(-1)).toEqual({ values: { foodAdSum: left }, immediate: true });
  });
});

describe('dungeons and mini modes', () => {
  test('a dungeon counts its entries, pays a win and multiplies it once', async () => {
    await server.dungeonStart(1, 1, false);
    expect(await server.dungeonStart(1, 1, true)).toMatchObject({
      challengeNum: { 1: 1, 2: 0, 3: 0 },
      videoNum: { 1: 1, 2: 0, 3: 0 },
    });
    expect(await server.dungeonEnd(1, 1, false, 45)).toMatchObject({
      diamond: 0,
      bossDungeonLv: 1,
      bossDungeonWinTimes: 0,
    });
    expect(await server.dungeonEnd(1, 1, true, 45)).toMatchObject({
      diamond: 45,
      bossDungeonLv: 2,
      bossDungeonWinTimes: 1,
      dungeonLevels: { 1: 2, 2: 1 },
    });
    expect((await server.dungeonEndDouble(true, false)).diamond).toBe(135);
    await expect(server.dungeonEndDouble(true, false)).rejects.toBeDefined();
    const last = tables.gameMode2.length;
    expect(await server.dungeonTitanEnd(2, last, true, 8)).toMatchObject({ silver: 8, dungeonLevels: { 2: last } });
    expect((await server.dungeonEndDouble(false, true)).silver).toBe(16);
  });

  test.each([
    ['Side', 'side', 'diamond', 300],
    ['Df', 'df', 'diamond', 300],
    ['Drop', 'drop', 'coin', 600],
    ['Puller', 'puller', 'diamond', 300],
    ['Guner', 'guner', 'diamond', 300],
    ['Water', 'water', 'diamond', 300],
    ['Bombard', 'bombard', 'diamond', 300],
  ] as const)(
    'the %s mode counts starts, cools down after a quit and pays a win',
    async (Mode, mode, currency, cooldown) => {
      expect(await server[`start${Mode}Game`]()).toMatchObject({ [`${mode}GamePlayCount`]: 1 });
      expect(await server[`end${Mode}Game`](false)).toMatchObject({
        miniGameFreeTime: NOON + cooldown * 1000,
        [currency]: 0,
      });
      const won = await server[`end${Mode}Game`](true, cooldown, 20, 1);
      expect(won).toMatchObject({
        [currency]: 20,
        [`cur${Mode}GameLevel`]: 2,
        [mode === 'bombard' ? 'bombardGameWinCount' : 'winCount']: 1,
      });
      expect(await server.getGameResultIncome()).toMatchObject({ [currency]: 20, mayDouble: false });
    },
  );

  test.each(['Side', 'Df', 'Drop', 'Puller', 'Guner', 'Water'] as const)(
    'the %s mode goes from its last level to level 1',
    async (Mode) => {
      const last = GameConfig[`get${Mode}GameMaxLevel`]();
      const next = `cur${Mode}GameLevel` as const;
      expect(await server[`end${Mode}Game`](true, 300, 0, last - 1)).toMatchObject({ [next]: last });
      expect(await server[`end${Mode}Game`](true, 300, 0, last)).toMatchObject({ [next]: 1 });
      expect(world.archive[next]).toBe(1);
    },
  );

  test('the bombard mode offers its two levels in turn and pays for the first win only', async () => {
    const answers = [];
    for (const isWin of [false, true, true, true]) answers.push(await server.endBombardGame(isWin, 300, 20, 1));
    expect(answers.map((it) => it.curBombardGameLevel)).toEqual([1, 2, 1, 2]);
    expect(answers.map((it) => it.diamond)).toEqual([0, 20, 20, 20]);
  });
});
