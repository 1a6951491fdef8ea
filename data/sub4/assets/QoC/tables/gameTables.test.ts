import { describe, expect, test } from 'vitest';
import { GameConfig } from '../GameConfig';
import type { WaveRow } from '../rows/battleRows';
import { slotIndex, SLOTS, stageId, unitId } from '../rows/ids';
import { upTo } from './curves';
import { buildGameTables } from './gameTables';
import { AFTER_THE_BOSS } from './levels/LevelScript';
import { STAGES } from './stages';

const tables = buildGameTables();
GameConfig.init(tables);

const ids = (rows: readonly { id: number }[]) => rows.map((row) => row.id);
const enemiesIn = (rows: readonly WaveRow[]) => rows.reduce((sum, [, count]) => sum + count, 0);
const rises = (values: readonly number[]) => values.every((value, index) => index === 0 || value > values[index - 1]);
const strangers = (rows: readonly WaveRow[], level: number, timeline: number) =>
  rows.filter(([id]) => id !== 0 && !ids(GameConfig.getCurEnemyInfoList(level, timeline)).includes(id));

test('the tables survive JSON, so no value is missing, infinite or not a number', () => {
  expect(JSON.parse(JSON.stringify(tables))).toStrictEqual(tables);
});

test('level 1-1 is the level that the guides and boxes were made for', () => {
  const battle = GameConfig.getBattleInfo(1, 1)!;
  expect(battle).toMatchObject({
    hp: 500,
    initTime: 10,
    round: 23,
    rewardNum: { 1: 10, 2: 25, 3: 100 },
    conditionNum: { 1: 80, 2: 130, 3: 160 },
    sequence: [3, 1, 2],
    energyLevel: 32,
    rewardCoin: 3164,
    bossId: 2,
    coinReward: 452,
    seniorNum: [33, 134, 214],
    energyNum: [3, 6, 12],
  });
  expect(battle.initRule).toHaveLength(49);
  expect(battle.initRule.slice(0, 5).join(' ')).toBe('1,1,1 0,0,5.5 1,1,0.5 0,0,5 1,3,0.5');
  expect(battle.initRule[20][1]).toBe(10);
  expect(battle.initRule[22]).toEqual([1, 10, 0.1]);
  expect(GameConfig.getFoodInfo(0, 1, 1)).toMatchObject({ speed: 0.36, quantum: 1 });
  // Even a battle without a kill pays for the first upgrade.
  expect(GameConfig.getFoodInfo(1, 1, 1).price).toBeLessThanOrEqual(GameConfig.basic.gameEndCoin);
});

test('no two levels have the same waves', () => {
  const scripts = tables.battle.map(({ initRule }) => initRule.map(([id, count]) => [slotIndex(id), count]).join());
  expect(new Set(scripts).size).toBe(STAGES.length);
});

test('the ends of the curves', () => {
  expect([1, 2, 3, 16, 17, 18].map((id) => GameConfig.getHeroInfo(id)?.food)).toEqual([3, 5, 7, 8, 13, 19]);
  expect(GameConfig.getEvolveInfo(6, 1)?.coin).toBe(60_000_000_000);
  expect(GameConfig.getEvolveInfo(6, 3)?.coin).toBe(69_600_000_000);
  expect(GameConfig.getMaxEvolve()).toEqual({ timeline: 3, era: 6 });
});

describe.each(STAGES)('stage $timeline-$era', ({ timeline, era }) => {
  const battle = GameConfig.getBattleInfo(era, timeline)!;
  const units = SLOTS.map((slot) => unitId(timeline, era, slot));

  test('has its weapons, enemies, hero and boss under the ids that name their pictures', () => {
    expect(ids(GameConfig.getCurHeroInfoList(era, timeline))).toEqual(units);
    expect(ids(GameConfig.getCurEnemyInfoList(era, timeline))).toEqual(units);
    expect(GameConfig.getRoleInfo(era, timeline)?.id).toBe(stageId(timeline, era));
    expect(units).toContain(GameConfig.getEvolveInfo(era, timeline)?.icon);
    expect(battle.sequence?.toSorted((a, b) => a - b)).toEqual(units);
    const bossToEnemy = GameConfig.getLevelBossInfo(battle)!.hp / GameConfig.getEnemyInfo(units[1])!.hp;
    expect(bossToEnemy).toBeGreaterThan(10);
    expect(bossToEnemy).toBeLessThan(70);
  });

  test('advises the sturdiest weapon for the lowest floor', () => {
    const [lowest, middle, highest] = battle.sequence!.map((id) => GameConfig.getHeroInfo(id)!);
    expect([middle, highest].filter(({ hp, food }) => hp / food >= lowest.hp / lowest.food)).toEqual([]);
  });

  test('has waves that fill the last box and bring the horde, its warning, every carrier and the boss', () => {
    const rows = battle.initRule;
    expect(strangers(rows, era, timeline)).toEqual([]);
    expect(enemiesIn(rows)).toBeGreaterThanOrEqual(Math.max(battle.conditionNum[3], ...battle.seniorNum));
    expect(rows[battle.round - 1][1]).toBeGreaterThanOrEqual(10);
    expect(rows[battle.round - 3][1]).toBeGreaterThan(0);
    let ahead = battle.initTime;
    const firstLive = 1 + rows.findIndex(([, count, gap]) => (ahead -= Math.max(1, count) * gap) <= 0);
    const bossRow = firstLive + battle.bossNum;
    expect(bossRow).toBeLessThan(rows.length);
    // Whoever won before the boss came would miss nearly all coins.
    const bossAt = rows.slice(0, bossRow).reduce((sum, [, count, gap]) => sum + Math.max(1, count) * gap, 0);
    expect(bossAt - battle.initTime).toBeLessThan(100);
    // He comes right after his escort, or a battle could be lost after his death.
    if (stageId(timeline, era) > 1) expect(bossRow).toBe(rows.length - AFTER_THE_BOSS.length + 1);
  });

  test('sells every upgrade level, each better and dearer than the last', () => {
    const food = upTo(300).map((level) => GameConfig.getFoodInfo(level, era, timeline));
    const hero = upTo(300).map((level) => GameConfig.getRoleLevelInfo(level, era, timeline));
    const columns = [
      food.map((row) => row.speed),
      food.map((row) => row.price),
      hero.map((row) => row.hp),
      hero.map((row) => row.price),
    ];
    expect(columns.map(rises)).toEqual([true, true, true, true]);
    expect(GameConfig.getCurHeroInfoList(era, timeline).map((weapon) => weapon.unlockCoin > 0)).toEqual([
      false,
      true,
      true,
    ]);
  });
});

test('cards: odds add up, every quality that can be drawn has cards, and the time shop has stock', () => {
  for (const row of tables.drawCardRate)
    expect(row.level1Rate + row.level2Rate + row.level3Rate + row.level4Rate).toBeCloseTo(100);
  expect(tables.drawCard).toHaveLength(49);
  expect(tables.drawCard.filter((row) => row.bye)).toHaveLength(8);
  expect(ids(tables.cardCopywriting)).toEqual(upTo(30));
  expect(
    upTo(4)
      .flatMap(GameConfig.getQualityCard)
      .toSorted((a, b) => a - b),
  ).toEqual(upTo(30));
  expect(GameConfig.getCardAllInfo(25).map((row) => row.statsType)).toEqual([1, 2, 4]);
  for (const quality of upTo(4))
    expect(
      GameConfig.getQualityCard(quality).filter((id) => !GameConfig.getUselessCardIds().includes(id)).length,
    ).toBeGreaterThan(2);
});

test('cards and skills have a rising value for every level, and skills one for every placeholder', () => {
  for (const [rows, steps] of [
    [tables.drawCard, tables.cardNum],
    [tables.skill, tables.skillNum],
  ] as const) {
    expect(rows.filter((row) => row.statsNum.length !== steps.length || !rises(row.statsNum))).toEqual([]);
    expect(steps.findIndex((step) => step.nextLevelNum === -1)).toBe(steps.length - 1);
  }
  for (const [id, { copywriting }] of Object.entries(tables.skillCopywriting)) {
    expect(GameConfig.getSkillProperty(Number(id), 1)).toHaveLength(copywriting.match(/n\d/g)!.length);
  }
});

test('supplies, gifts, dungeons and modes name only rows that exist', () => {
  for (const supply of upTo(4).map((id) => GameConfig.getWeaponSupplyInfo(id)!)) {
    expect(ids(GameConfig.getCurHeroInfoList(supply.era, supply.timeline))).toContain(supply.weaponId);
  }
  for (const { rewardType, rewardNum } of tables.clock.filter((day) => day.rewardType > 3)) {
    expect(rewardType === 4 ? GameConfig.getCardInfo(rewardNum) : GameConfig.getSkillInfo(rewardNum)).toBeDefined();
  }
  for (const level of tables.gameMode) {
    expect(GameConfig.getDungeonBossInfo(level.boss)).toMatchObject({ timeline: level.timeline, level: level.level });
    expect(level.sequence.toSorted((a, b) => a - b)).toEqual(
      ids(GameConfig.getCurHeroInfoList(level.era, level.timeline)),
    );
    expect(strangers(level.initRule, level.level, level.timeline)).toEqual([]);
    const seconds = level.initRule.reduce((sum, [, count, gap]) => sum + Math.max(1, count) * gap, 0);
    // Killing the waves wins the level, so a boss that came near their end could be ignored.
    expect(seconds - level.initTime - level.time).toBeGreaterThanOrEqual(30);
  }
  for (const level of tables.gameMode2)
    expect([GameConfig.getTitanInfo(level.boss), GameConfig.getRoleInfoById(level.role)]).not.toContain(undefined);
  const boards = [...tables.sideGame, ...tables.pullerGame, ...tables.gunerGame];
  for (const level of [...boards, ...tables.dfGame])
    expect(strangers(level.initRule, level.levelEnemy, level.timeline)).toEqual([]);
  for (const level of boards) expect(GameConfig.getRoleInfo(level.era, level.timeline)?.type).toBe(2);
  for (const level of tables.dropGame)
    expect(level.organId?.map((id) => GameConfig.getOrganType(id)!.type).at(-1)).toEqual([5]);
  for (const [round] of tables.waterGame.flatMap((level) => level.organRule)) {
    if (round !== '0') expect(GameConfig.getWaterOrgan(parseInt(round))).toBeDefined();
  }
});
