import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { AppEvent } from '../QoLibs/core/AppEvent';
import { EventManager } from '../QoLibs/core/EventManager';
import { QoHttp } from '../QoLibs/net/QoHttp';
import { ReportUtil } from '../QoLibs/report/ReportUtil';
import { SqlUtil } from '../QoLibs/save/SqlUtil';
import { TimeUtil } from '../QoLibs/time/TimeUtil';
import { GameConfig } from './GameConfig';
import { initPlayer } from './index';
import { type GameRecord, newGameRecord } from './record/GameRecord';
import { ServerManager } from './ServerManager';
import { buildGameTables } from './tables/gameTables';
import { freshPlayer } from './testing/freshPlayer';
import { FuncType, userData } from './UserData';

const NOON = new Date(2026, 4, 10, 12).getTime();
const DAY = 86_400_000;
const server = ServerManager.instance;
const tables = buildGameTables();
const EVOLUTION = tables.evolve[1].coin;

let now: number;
let saves: { values: object; immediate?: boolean }[];
let reports: unknown[][];
/** What the server holds: the record that the player started with and every save since, as JSON. */
let archive: Partial<GameRecord>;

function start(record: Partial<GameRecord> = {}, basic = {}) {
  freshPlayer({ todayTime: now, ...record }, { ...tables, basic: { ...tables.basic, ...basic } });
  archive = server.snapshot();
  saves = [];
}

beforeEach(() => {
  SqlUtil.init('tester');
  now = NOON;
  saves = [];
  reports = [];
  archive = {};
  vi.spyOn(TimeUtil, 'getTime').mockImplementation(() => now);
  vi.spyOn(ReportUtil, 'reportEvent').mockImplementation((...event) => void reports.push(event));
  vi.spyOn(QoHttp.instance, 'setUserData').mockImplementation(async (values, immediate) => {
    saves.push({ values: structuredClone(values), immediate });
    Object.assign(archive, JSON.parse(JSON.stringify(values)));
  });
  start();
});

afterEach(() => {
  // Whatever a test did: a restart finds the record as it stands in memory.
  const record = server.snapshot();
  vi.restoreAllMocks();
  expect(archive).toEqual(record);
});

describe('loading', () => {
  test('a new player has 98 keys, and his day stamp is saved at once', () => {
    initPlayer({ client: {} });
    expect(Object.keys(server.snapshot())).toHaveLength(98);
    expect(server.snapshot()).toEqual(newGameRecord(NOON));
    expect(saves).toEqual([{ values: { todayTime: NOON }, immediate: true }]);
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
    archive = server.snapshot();
    expect(archive).toEqual({
      ...newGameRecord(NOON),
      diamond: 2 ** 40,
      era: 6,
      heroList: [16, 17, 18],
      unlockHeroList: [16],
      cards: { 1: 2 },
      dungeonLevels: { 1: 1, 2: 4, 3: 1 },
      levelBoxStates: { 1: [2, 1, 0] },
    });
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
    start(played);
    now += later;
    EventManager.instance.emit(AppEvent.DAY_UPDATE);
    expect(counters()).toEqual([left, left, left]);
    start({ ...played, todayTime: NOON });
    expect(counters()).toEqual([left, left, left]);
  });

  test('analytics events carry the level being played beside the highest', async () => {
    const register = vi.spyOn(ReportUtil, 'setExtraInfoCallback');
    start({ level: 5, silver: 7 });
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
    start(record);
    const before = server.snapshot();
    await expect((async () => operation())()).rejects.toMatchObject({ errCode: -1, errMsg });
    expect(server.snapshot()).toEqual(before);
    expect(saves).toEqual([]);
  });
});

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
    start({ levelBoxStates: { 1: [1, 0, 1] } });
    const answers = await Promise.all([
      server.getLevelBoxReward(1, 2, 200),
      server.getLevelBoxReward(1, 2, 100),
      server.getLevelBoxReward(1, 1, 25),
      server.getLevelBoxReward(2, 0, 10),
    ]);
    expect(answers.map((answer) => answer.diamond)).toEqual([200, 200, 200, 200]);
    expect(archive.levelBoxStates).toEqual({ 1: [1, 0, 2] });
  });

  test('an income is doubled once, by whichever screen asks first', async () => {
    void server.gameEnd(1, false, 300, 0);
    expect(await server.getGameResultIncome()).toEqual({ coin: 300, diamond: 0 });
    expect(await server.gameEndDouble()).toEqual({ coin: 600, doDoubleVideo: 1 });
    await expect(server.addMainCoin()).rejects.toBeDefined();
    expect((await server.getGameResultIncome()).coin).toBe(0);
  });

  test.each<[string, () => unknown]>([
    ['a battle', () => server.gameStart(1)],
    ['a mini mode', () => server.startDropGame()],
    ['a dungeon', () => server.dungeonStart(1, 1, false)],
    ['an evolution', () => server.addEvolve()],
  ])('the last income is no longer on offer after %s', async (_, next) => {
    await server.gameEnd(1, false, EVOLUTION, 0);
    await next();
    expect((await server.getGameResultIncome()).coin).toBe(0);
  });

  test('a supply comes at the second try and stops once it was taken', async () => {
    const tryLevel = async () => {
      const { weaponSupplyId } = await server.gameStart(1);
      await server.gameEnd(1, false, 9, 0);
      return weaponSupplyId;
    };
    expect([await tryLevel(), await tryLevel(), await tryLevel()]).toEqual([0, 1, 1]);
    await server.useWeaponSupply(1, true);
    expect(saves.at(-1)).toEqual({ values: { useWeaponSupply: { '1_1_1': 1 }, weaponSupplyId: 0 }, immediate: false });
    expect(await tryLevel()).toBe(0);
  });

  test.each([
    [0, 4],
    [1, 3],
  ])('energy videos start with the third battle; variant %d leaves %d after one', async (food_abtrest, left) => {
    start({ gameStartCount: 1 }, { food_abtrest });
    expect(await server.gameStart(1)).toMatchObject({ foodAdSum: 0, extraFoodAd: false });
    expect(await server.gameStart(1)).toMatchObject({ foodAdSum: 4, extraFoodAd: true });
    await server.foodAd(1);
    expect(saves.at(-1)).toEqual({ values: { foodAdSum: left }, immediate: true });
  });
});

describe('progress', () => {
  test('upgrades apply in call order; the closing call of a held button buys nothing', async () => {
    const price = (level: number) => GameConfig.getFoodInfo(level, 1, 1).price;
    start({ coin: 1000 });
    const answers = await Promise.all([true, true, false].map((pressed) => server.upgradeFoodSpeed(pressed, false)));
    const left = 1000 - price(1) - price(2);
    expect(answers).toEqual([
      { foodSpeedLv: 1, coin: 1000 - price(1) },
      { foodSpeedLv: 2, coin: left },
      { foodSpeedLv: 2, coin: left },
    ]);
    expect(saves).toHaveLength(2);
  });

  test('a new order is reported and left to the batch', async () => {
    await server.updateHeroList([3, 1, 2]);
    expect(saves).toEqual([{ values: { heroList: [3, 1, 2] }, immediate: false }]);
    expect(reports).toEqual([['weapon_sort', { value_list_old: [1, 2, 3], value_list_new: [3, 1, 2] }]]);
  });

  test('an evolution takes its price, starts levels and upgrades again, and keeps the boxes', async () => {
    start({
      coin: EVOLUTION + 100,
      level: 2,
      passLevel: 1,
      foodSpeedLv: 9,
      roleHpLv: 3,
      unlockHeroList: [1, 2],
      levelBoxStates: { 1: [2, 2, 1] },
    });
    expect(await server.addEvolve()).toEqual({
      heroList: [4, 5, 6],
      unlockHeroList: [4],
      coin: 100,
      era: 2,
      timeline: 1,
      level: 1,
      foodSpeedLv: 0,
      roleHpLv: 0,
      silver: 0,
      funcOpen: FuncType.BOSS_LEVEL,
    });
    expect(archive).toMatchObject({ passLevel: 1, levelBoxStates: { 1: [2, 2, 1] } });
  });

  test('from the first era into the fusion universes, mirror and record stay one and a restart finds both', async () => {
    for (let step = 0; step < 7 * 6; step++) {
      userData.takeOver(await server.gameEnd(6, true, 1e12, 0).then(({ coin, passLevel }) => ({ coin, passLevel })));
      if (userData.era === 6) {
        userData.upgradeTimeline(await server.addTimeline());
      } else {
        const next = GameConfig.getEvolveInfo(userData.era + 1, userData.getTimelineByEra(userData.era + 1))!;
        const left = userData.coin - userData.getEvolveCoin(next.coin);
        userData.upgradeEra(await server.addEvolve());
        expect(userData.coin).toBe(left);
      }
      const weapons = GameConfig.getCurHeroInfoList(userData.getHeroUseEra(), userData.getHeroUseTimeline()).map(
        (weapon) => weapon.id,
      );
      expect(userData.heroList).toEqual(weapons);
      initPlayer({ client: archive });
      expect(userData.heroList).toEqual(weapons);
    }
    // Two named universes with 18 + 5 x 9, and 18 for each jump out of a chaos universe.
    expect([userData.proTimeline, userData.timeline, userData.coin, userData.silver]).toEqual([
      8,
      1,
      0,
      2 * 63 + 4 * 18,
    ]);
  });
});

describe('dungeons and mini modes', () => {
  test('a dungeon counts its entries, pays a win and multiplies it once', async () => {
    await server.dungeonStart(1, 1, false);
    expect(await server.dungeonStart(1, 1, true)).toEqual({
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
      expect(await server[`start${Mode}Game`]()).toEqual({ [`${mode}GamePlayCount`]: 1 });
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
      expect(Object.keys(archive)).toHaveLength(98);
    },
  );
});

describe('cards and skills', () => {
  test('the first draw is free, and draws raise the draw level on the way', async () => {
    start({ diamond: 950 });
    const first = await server.drawCardOne(true);
    expect(first).toMatchObject({ diamond: 950, drawCardLevel: 1, drawCardNum: 1 });
    const ten = await server.drawCardTen();
    expect(ten).toMatchObject({ diamond: 0, drawCardLevel: 2, drawCardNum: 6 });
    expect(ten.cardIds.slice(0, 4).map((id) => GameConfig.getCardInfo(id)?.quality)).toEqual([1, 1, 1, 1]);
    for (const id of [first.cardId, ...ten.cardIds]) userData.addCard(id, 1);
    expect(archive).toMatchObject({ cards: userData.cards, drawCardSum: 11 });
  });

  test('the first copy makes a card owned, the others are spare, and an upgrade spends them', async () => {
    start({ diamond: 60, storeTimeGifts: [1, 2].map((ids) => ({ ids, num: 1, lastByTime: 0 })) });
    server.addCards(1, 3);
    expect(server.buyCard(1, 1, 60, 1)).toMatchObject({
      diamond: 0,
      storeTimeGifts: [{ lastByTime: NOON }, { lastByTime: NOON }],
    });
    expect(await server.upgradeCard(1)).toEqual({ cardId: 1, cardIdLevel: 2, cardIdNum: 1 });
  });

  test.each([
    ['never a locked skill, even at the lowest roll', 2, 0, 2],
    ['the last open skill at the highest roll', 2, 0.999999, 3],
    ['the first skill when none is open', 1, 0.5, 1],
  ])('a skill draw takes %s', async (_, timeline, roll, skillId) => {
    start({ timeline, silver: 8 });
    const skill = (id: number, from: number) => ({ id, timeline: from, era: 1, weight: 5, copywriting: '' });
    GameConfig.init({
      ...tables,
      skillCopywriting: { 1: skill(1, 3), 2: skill(2, 2), 3: skill(3, 2), 4: skill(4, 3) },
    });
    vi.spyOn(Math, 'random').mockReturnValue(roll);
    expect(await server.drawSkillOne()).toEqual({ skillId, silver: 0 });
    expect(archive).toMatchObject({ skills: { [skillId]: 0 }, skillLevel: { [skillId]: 1 } });
  });

  test('a skill stands in one slot at most, and taking it out twice harms no other', async () => {
    start({ useSkills: [0, 0, 3] });
    expect([await server.useSkill(1, 0), await server.useSkill(1, 1)]).toEqual([
      { skillId: 1, index: 0 },
      { skillId: 1, index: 0 },
    ]);
    expect([await server.unUseSkill(1), await server.unUseSkill(1)]).toEqual([
      { skillId: 1, index: 0 },
      { skillId: 1, index: -1 },
    ]);
    expect(archive.useSkills).toEqual([0, 0, 3]);
  });
});

describe('rewards', () => {
  const task = { id: 2, progress: 5, total: 5, state: 2 } as const;
  const signed = { ...newGameRecord(0).sevenSignState, 1: 1 } as const;
  const twice = (claim: () => unknown) => () => Promise.all([claim(), claim()]);

  test.each<[string, () => unknown, Partial<GameRecord>]>([
    ['diamondAd', () => server.diamondAd(), { diamond: 100, diamondSum: 100, diamondAd: 1, todayTime: NOON }],
    [
      'storeDiamondAd, unlimited',
      () => server.storeDiamondAd(50, false),
      { diamond: 50, diamondSum: 50, storeDiamondAd: 0, doDoubleVideo: 1, todayTime: NOON },
    ],
    [
      'the free gift',
      () => server.receiveStoreFreeTimeDiamond(30, 5000),
      { diamond: 30, diamondSum: 30, storeFreeDiamondTime: NOON + 5000 },
    ],
    [
      'a task, claimed twice',
      twice(() => server.receiveDailyTask(task, 20)),
      { diamond: 20, dailyTasks: { 2: task }, todayTime: NOON },
    ],
    [
      'a day of silver, claimed twice',
      twice(() => server.updateSevenSignResult(3, 1, 16, signed)),
      { silver: 16, silverSum: 16, sevenSignState: signed },
    ],
    [
      'a day with a card',
      () => server.updateSevenSignResult(4, 25, 1, signed),
      { cards: { 25: 0 }, cardLevel: { 25: 1 }, sevenSignState: signed },
    ],
    [
      'the shortcut, without a table value',
      () => server.shortcutReward(),
      { diamond: 200, diamondSum: 200, diamondAd: 1 },
    ],
    ['the sidebar, without a table value', () => server.sliderReward(), { coin: 0, coinSum: 0 }],
    ['the drop video after a win', () => server.endDropVideoReward(true, 70), { coin: 70, coinSum: 70 }],
  ])('%s saves exactly its keys, once', async (_, operation, values) => {
    start({}, { desktopReward: undefined, sliderReward: undefined });
    await operation();
    expect(saves).toEqual([{ values, immediate: true }]);
  });

  test('a guide shown twice in a row is reported once; finishing it sets its bit', async () => {
    start({ weakGuide: 2 });
    for (const id of [1, 1, 5, 1]) await server.showWeakGuide(id);
    expect(reports).toHaveLength(3);
    expect(await server.addWeakGuide(3, false)).toEqual({ weakGuide: 10 });
    expect(saves).toEqual([{ values: { weakGuide: 10 }, immediate: false }]);
  });

  test('a failed upload does not fail the operation', async () => {
    vi.spyOn(QoHttp.instance, 'setUserData').mockRejectedValue({ errCode: -1, errMsg: 'offline' });
    expect((await server.addGMCoin()).coin).toBe(1_000_000);
    archive = server.snapshot();
  });
});

describe('the GM panel', () => {
  test('a reset sends a whole new record', async () => {
    start({ coin: 5, era: 3, cards: { 1: 1 }, cardLevel: { 1: 1 } });
    await server.gmReset();
    expect(saves).toEqual([{ values: newGameRecord(NOON), immediate: true }]);
    expect(server.snapshot()).toEqual(newGameRecord(NOON));
  });

  test('typed values are kept within the tables', async () => {
    expect(await server.gmChange(5, NaN, 0, 99, 4, 3, 2, 2, -1, 0, 0)).toEqual({
      heroList: [19, 20, 21],
      unlockHeroList: [19],
    });
    expect(archive).toMatchObject({ coin: 5, diamond: 0, silver: 0, era: 1, level: 6, passLevel: 6, timeline: 2 });
  });
});
