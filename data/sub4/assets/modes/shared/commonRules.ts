import type { BattleRules, BattleSetup, JumpRules } from '../../kv_battle/core/BattleRules';
import { gameMgr } from '../../kv_battle/core/GameManager';
import { sumCardBonuses, unlockedWeapons } from '../../kv_battle/core/loadout';
import { countEnemies } from '../../kv_battle/waves/WaveSchedule';
import { GameConfig } from '../../QoC/GameConfig';
import type { BattleInfo, RoleInfo, WaveRow } from '../../QoC/rows/battleRows';
import { needed } from '../../QoC/rows/needed';
import { EUniverseMode, userData } from '../../QoC/UserData';
import { Logger } from '../../QoLibs/core/Logger';

/** In a small mode, the seconds of waves that are already on the road when the curtain opens. */
export const PRE_FILL = 10;

export const USUAL_JUMPS: JumpRules = { gap: [0.3, 1], reach: null, extraChance: 0, most: 13, crowdPower: 1.4 };

const isChaos = () => userData.universeMode >= EUniverseMode.E_Chaos;
const upgradedHeroHp = () => GameConfig.getRoleLevelInfo(userData.roleHpLv, userData.era, userData.timeline).hp;

/** The default of every rule. A mode spreads these and overrides what differs. */
export const commonRules = (): Omit<BattleRules, 'setup' | 'pools'> => ({
  look: {},
  winsBy: 'nothingElse',
  fastPlay: true,
  offersHelp: false,
  road: { distance: 0, houseHp: 0, runSpeed: 0 },
  waves: { initTime: 0, initRule: [] },
  enemyId: (id) => id,
  enemyHp: (row) => (isChaos() ? userData.getChaosEnemyHP(row.id) : row.hp),
  enemyAttack: (row) => (isChaos() ? userData.getChaosEnemyDamage(row.id) : row.damage),
  laneShift: 0,
  jumps: USUAL_JUMPS,
  pushesBelow: () => 2,
  dropsCoins: true,
  killsCountForTasks: true,
  sidesSwapped: false,
  bossShare: 1,
  bulletsLand: true,
  viewZoom: 1,
  bulletsPierce: false,
  shotMarks: userData.getTimeLineEra(),
  heroHp: () => withHeroCards(upgradedHeroHp()),
  heroEra: { timeline: userData.timeline, era: userData.era },
  heroBarLift: 0,
  heroAttackFactor: 1,
  weaponFactor: 1,
});

/** The hero's hit points, raised by the player's cards. */
export function withHeroCards(hp: number): number {
  const raised = hp * (1 + gameMgr.extraRoleHp);
  Logger.info('加成(roleHp):', upgradedHeroHp(), raised, gameMgr.extraRoleHp);
  return raised;
}

/** For `enemyId`: in a fusion universe a guest enemy replaces one of the level's enemies. */
export function _mapEnmeyID(id: number): number {
  const replaced = userData.universeMode >= EUniverseMode.E_Fusion && !userData.fusionEnemyArr.includes(id);
  return replaced ? userData.getFunsionRpEnemyID() : id;
}

/** For `setup`: the rows of a main level and of an era's hero. `ownWaves` replace the level's `initRule` in the count. */
export function levelRows(timeline: number, level: number, era: number, ownWaves?: readonly WaveRow[]) {
  const battleInfo = needed(GameConfig.getBattleInfo(level, timeline), 'battle', timeline, level);
  const roleInfo = needed(GameConfig.getRoleInfo(era, timeline), 'role', timeline, era);
  Logger.info('当前关卡信息: ', battleInfo);
  Logger.info('当前武器信息: ', roleInfo, userData.heroList);
  const enemySum = countEnemies(ownWaves ?? battleInfo.initRule) + countEnemies(battleInfo.rule);
  return { battleInfo, roleInfo, enemySum, baseEnergy: roleInfo.baseEnergy } satisfies BattleSetup;
}

/** For `road`: built from the result of `levelRows`. */
export function roadOf({ battleInfo, roleInfo }: { battleInfo: BattleInfo; roleInfo: RoleInfo }): BattleRules['road'] {
  return { distance: battleInfo.distance, houseHp: battleInfo.hp, runSpeed: roleInfo.runSpeed };
}

/** For `setup`: the player's own cards, weapons and energy rate. */
export function playerLoadout(timeline: number, era: number): BattleSetup {
  const bonuses = sumCardBonuses();
  const food = GameConfig.getFoodInfo(userData.foodSpeedLv, era, timeline);
  const foodSpeed = 1 / (food.speed + bonuses.extraFoodSpeed);
  return { ...bonuses, heroList: unlockedWeapons(), foodSpeed, foodQuantum: food.quantum };
}
