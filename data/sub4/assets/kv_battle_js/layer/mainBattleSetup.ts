import { GameConfig } from '../../QoC/GameConfig';
import { needed } from '../../QoC/rows/needed';
import { userData } from '../../QoC/UserData';
import { Logger } from '../../QoLibs/core/Logger';
import { type BattleSetup, type PoolList, sumCardBonuses, unlockedWeapons } from '../core/BattleSetup';
import { AnimNode, ESkillType } from '../core/GameConst';
import { enemyNeedNodes, isBurningEra, PoolKey, roleNeedNodes, weaponNeedNodes } from '../core/poolKeys';
import { carFolder, landFolder } from '../theme/themeNames';
import { countEnemies } from '../waves/WaveSchedule';

/** The level that the player has chosen on the main line. Throws when the tables lack a row for it. */
export function mainBattleSetup(skillItems: readonly string[]): BattleSetup {
  const { selectLevel, timeline, era } = userData;
  const battleInfo = needed(GameConfig.getBattleInfo(selectLevel, timeline), 'battle', timeline, selectLevel);
  const roleInfo = needed(GameConfig.getRoleInfo(era, timeline), 'role', timeline, era);
  const food = GameConfig.getFoodInfo(userData.foodSpeedLv, era, timeline);
  const bonuses = sumCardBonuses();
  Logger.info('当前关卡信息: ', battleInfo);
  Logger.info('当前武器信息: ', roleInfo, userData.heroList);
  return {
    battleInfo,
    roleInfo,
    heroList: unlockedWeapons(),
    enemySum: countEnemies(battleInfo.initRule) + countEnemies(battleInfo.rule),
    bonuses,
    foodSpeed: 1 / (food.speed + bonuses.extraFoodSpeed),
    foodQuantum: food.quantum,
    artFolders: [
      carFolder(userData.getHeroUseTimeline(), userData.getHeroUseEra()),
      landFolder(timeline, selectLevel),
      'skill',
    ],
    pools: mainPools(roleInfo.id, skillItems),
  };
}

function mainPools(roleId: number, skillItems: readonly string[]): PoolList[] {
  const { selectLevel, timeline, era } = userData;
  const entities = [
    // This call draws a fusion universe's guest enemy, so it is made once for a battle.
    ...userData.getUseEnemyInfo(selectLevel, timeline).flatMap(enemyNeedNodes),
    // Locked weapons too: a supply may bring one.
    ...GameConfig.getCurHeroInfoList(userData.getHeroUseEra(), userData.getHeroUseTimeline()).flatMap(weaponNeedNodes),
    ...roleNeedNodes(roleId),
    ...(userData.hasSkill(ESkillType.E_SuperHero) ? roleNeedNodes(userData.getNextHeroId()) : []),
    PoolKey.shotStop(userData.getTimeLineEra()),
    ...(isBurningEra(timeline, era) ? [PoolKey.burning(era)] : []),
  ];
  return [
    { folder: 'entity/', keys: entities, spare: 5 },
    { folder: 'anim/', keys: Object.values(AnimNode), spare: 2 },
    { folder: 'entity/skillItem/', keys: skillItems, spare: 5 },
  ];
}
