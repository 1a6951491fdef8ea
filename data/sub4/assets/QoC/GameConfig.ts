import { Logger } from '../QoLibs/core/Logger';
import { EBattlerType } from './enums/EBattlerType';
import type { BattleInfo, EnemyInfo, FoodLevelInfo, RoleLevelInfo, SupplyInfo } from './rows/battleRows';
import type { BossDungeonInfo, TitanDungeonInfo } from './rows/dungeonRows';
import type { GameTables } from './rows/GameTables';
import type { EvolveAward } from './rows/homeRows';
import { needed } from './rows/needed';
import { rateAt } from './rows/rateAt';

export { DailyTaskType } from './enums/DailyTaskType';
export { FuncOpenType } from './enums/FuncType';
export { EBattlerType };

const inEra = (era: number, timeline: number) => (row: { era: number; timeline: number }) =>
  row.era === era && row.timeline === timeline;
const inLevel = (level: number, timeline: number) => (row: { level: number; timeline: number }) =>
  row.level === level && row.timeline === timeline;
const byId = <Row extends { id: number }>(rows: readonly Row[], id: number) => rows.find((row) => row.id === id);
const byLevel = <Row extends { level: number }>(rows: readonly Row[], level: number) =>
  rows.find((row) => row.level === level);
const modeLevel = <Row>(rows: readonly Row[], level: number): Row | undefined => rows[level - 1];

function getDungeonInfo(type?: typeof EBattlerType.BOSS, level?: number): BossDungeonInfo | undefined;
function getDungeonInfo(type: typeof EBattlerType.TITAN, level?: number): TitanDungeonInfo | undefined;
function getDungeonInfo(type: EBattlerType, level?: number): BossDungeonInfo | TitanDungeonInfo | undefined;
function getDungeonInfo(type: EBattlerType = EBattlerType.BOSS, level = 1) {
  if (type !== EBattlerType.BOSS && type !== EBattlerType.TITAN) {
    Logger.error('副本异常::', type);
    return undefined;
  }
  const isBoss = type === EBattlerType.BOSS;
  const row = isBoss ? byId(tables.gameMode, level) : byId(tables.gameMode2, level);
  if (!row) Logger.error(`${isBoss ? '获取BOSS副本信息出错' : '获取巨物副本出错'}: type=${type}, level=${level}`);
  return row;
}

/** The boards that the game has for a mode's levels. A server's rows beyond them can't be played. */
const BOARDS = { dfGame: 6, sideGame: 10, pullerGame: 6, gunerGame: 4, waterGame: 8, bombardGame: 2 };
const lastLevel = (mode: keyof typeof BOARDS) => () => Math.min(tables[mode].length, BOARDS[mode]);

/** Empty until the start-up has fetched the config; no screen runs before that. */
const tables = {} as GameTables;

/**
 * The balance tables, each under its own name, and the lookups over them. Rows are shared: never change them. A lookup
 * that finds no row returns undefined (see `needed`). The getters differ in the order of their arguments.
 */
export const GameConfig = Object.assign(tables, {
  init(game: GameTables): void {
    Object.assign(tables, game);
  },

  getBattleInfo: (level: number, timeline: number) => tables.battle.find(inLevel(level, timeline)),
  getEnemyInfo: (id: number) => byId(tables.enemy, id),
  getCurEnemyInfoList: (level: number, timeline: number) => tables.enemy.filter(inLevel(level, timeline)),
  getDungeonBossInfo: (id: number) => byId(tables.boss, id),
  /** The row of a main level's boss, with `hp` and `damage` scaled by the level's `bossCorrections`. */
  getLevelBossInfo({ bossId, bossCorrections = 1 }: BattleInfo): EnemyInfo | undefined {
    const boss = byId(tables.boss, bossId);
    return boss && { ...boss, hp: Math.round(boss.hp * bossCorrections), damage: boss.damage * bossCorrections };
  },
  getWeaponSupplyInfo: (id: number) =>
    tables.supply.find((row): row is SupplyInfo => row.id === id && 'weaponId' in row),

  getHeroInfo: (id: number) => byId(tables.hero, id),
  getCurHeroInfoList: (era: number, timeline: number) => tables.hero.filter(inEra(era, timeline)),
  getRoleInfo: (era: number, timeline: number) => tables.role.find(inEra(era, timeline)),
  getRoleInfoById: (id: number) => byId(tables.role, id),

  getRoleLevelInfo(roleHpLv: number, era: number, timeline: number): RoleLevelInfo {
    const role = needed(tables.role.find(inEra(era, timeline)), 'role', timeline, era);
    return {
      hp: Math.round(role.hp * rateAt(role.hpRate, roleHpLv)),
      price: Math.round(role.price * rateAt(role.priceRate, roleHpLv)),
    };
  },

  getFoodInfo(foodSpeedLv: number, era: number, timeline: number): FoodLevelInfo {
    const food = needed(tables.food.find(inEra(era, timeline)), 'food', timeline, era);
    return {
      speed: food.speed + food.speedAdd * foodSpeedLv,
      quantum: food.quantum,
      price: Math.round(food.price * rateAt(food.priceRate, foodSpeedLv)),
    };
  },

  getEvolveInfo: (era: number, timeline: number) => tables.evolve.find(inEra(era, timeline)),
  getTimelineInfo: (timeline: number) => tables.timeline.find((row) => row.timeline === timeline),

  getMaxEvolve(): { timeline: number; era: number } {
    const { timeline, era } = needed(
      tables.evolve.findLast((row) => row.era),
      'evolve',
    );
    return { timeline, era };
  },

  checkEvolveAward(timeline: number, era: number): EvolveAward | undefined {
    const row = tables.evolve.find(inEra(era, timeline));
    return row && { rewardType: row.rewardType, rewardNum: row.rewardNum };
  },

  getDrawCardRateInfo: (drawLevel: number) => byLevel(tables.drawCardRate, drawLevel),
  /** The row that a draw uses and the odds popup shows; a level without a row has the top level's. */
  getDrawOdds: (drawLevel: number) =>
    needed(byLevel(tables.drawCardRate, drawLevel) ?? tables.drawCardRate.at(-1), 'drawCardRate', drawLevel),
  getCardInfo: (id: number) => byId(tables.drawCard, id),
  getCardAllInfo: (id: number) => tables.drawCard.filter((row) => row.id === id),
  getCardCopywriting: (id: number) => byId(tables.cardCopywriting, id),
  getCardNumInfo: (cardLevel: number) => byLevel(tables.cardNum, cardLevel),
  getQualityCard: (quality: number) => [
    ...new Set(tables.drawCard.filter((row) => row.quality === quality).map((row) => row.id)),
  ],
  getUselessCardIds: () => [...new Set(tables.drawCard.filter((row) => row.bye).map((row) => row.id))],

  getSkillInfo: (id: number) => byId(tables.skill, id),
  getSkillDetail: (id: number, kind: number) => tables.skill.find((row) => row.id === id && row.statsType === kind),
  getSkillNumInfo: (skillLevel: number) => byLevel(tables.skillNum, skillLevel),
  /** The values that fill "n1", "n2" of the skill's description; a level without an entry gives 0. */
  getSkillProperty: (id: number, skillLevel: number) =>
    tables.skill.filter((row) => row.id === id).map((row) => row.statsNum[skillLevel - 1] ?? 0),

  getDungeonInfo,
  getTitanInfo: (id: number) => byId(tables.titan, id),

  getDfGameInfo: (level: number) => modeLevel(tables.dfGame, level),
  getSideGameInfo: (level: number) => modeLevel(tables.sideGame, level),
  getPullerGameInfo: (level: number) => modeLevel(tables.pullerGame, level),
  getGunerGameInfo: (level: number) => modeLevel(tables.gunerGame, level),
  getDropGameInfo: (level: number) => modeLevel(tables.dropGame, level),
  getWaterInfo: (level: number) => modeLevel(tables.waterGame, level),
  getBombardGameInfo: (level: number) => modeLevel(tables.bombardGame, level),
  getOrganType: (id: number) => byId(tables.organType, id),
  getWaterOrgan: (id: number) => byId(tables.waterOrgan, id),

  getDfGameMaxLevel: lastLevel('dfGame'),
  getSideGameMaxLevel: lastLevel('sideGame'),
  getPullerGameMaxLevel: lastLevel('pullerGame'),
  getGunerGameMaxLevel: lastLevel('gunerGame'),
  getDropGameMaxLevel: () => tables.dropGame.length,
  getWaterGameMaxLevel: lastLevel('waterGame'),
  getBombardGameMaxLevel: lastLevel('bombardGame'),

  // Not used by any screen yet: for lists of a universe's weapons and eras, and for one dungeon's row.
  getHeroInfoByTimeline: (timeline: number, era: number) => tables.hero.filter(inEra(era, timeline)),
  getEvolveTimelines: (timeline: number) => tables.evolve.filter((row) => row.timeline === timeline),
  getBaseDungeonInfo: (id: number) => byId(tables.bossLevel, id),
});
