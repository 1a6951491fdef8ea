import type { BattleRules } from '../../kv_battle/core/BattleRules';
import { AnimNode, ESkillType } from '../../kv_battle/core/GameConst';
import { gameMgr } from '../../kv_battle/core/GameManager';
import type { PoolContents } from '../../kv_battle/core/poolContents';
import { enemyNeedNodes, PoolKey } from '../../kv_battle/core/poolKeys';
import { skillMng } from '../../kv_battle/skills/SkillManager';
import { countEnemies, enemyKinds } from '../../kv_battle/waves/WaveSchedule';
import { carFolder, heroFigure, landFolder } from '../../kv_res/theme/themeNames';
import { EBattlerType, GameConfig } from '../../QoC/GameConfig';
import type { BossDungeonInfo } from '../../QoC/rows/dungeonRows';
import { stageId } from '../../QoC/rows/ids';
import { needed } from '../../QoC/rows/needed';
import { userData } from '../../QoC/UserData';
import { Logger } from '../../QoLibs/core/Logger';
import { withHeroCards } from '../shared/commonRules';
import { convoyNeedNodes } from '../shared/convoyPools';
import { DUNGEON_ANIMATIONS, dungeonLoadout, dungeonRules } from '../shared/dungeon/dungeonRules';

/**
 * The boss dungeon lends the player a convoy. Killing all wave enemies wins; the boss's death does not end the battle.
 */
export function initDungeon(): BattleRules {
  const usual = dungeonRules('BOSS战');
  const level = userData.selectDungeonLv;
  const row = needed(GameConfig.getDungeonInfo(EBattlerType.BOSS, level), 'gameMode', level);
  const roleInfo = needed(GameConfig.getRoleInfoById(row.role), 'role', row.role);
  const heroList = row.sequence.map((id) => needed(GameConfig.getHeroInfo(id), 'hero', id));
  const dungeonEnemyIds = enemyKinds(row.initRule);
  const enemySum = countEnemies(row.initRule);
  Logger.info('当前副本关卡信息: ', row, roleInfo, dungeonEnemyIds, enemySum);
  return {
    ...usual,
    setup: { ...dungeonLoadout(row), dungeonBattlerInfo: row, dungeonEnemyIds, roleInfo, heroList, enemySum },
    pools: () => loadPoolByDungeon(row),
    look: { hero: row, car: row, land: row },
    winsBy: 'kills',
    road: { distance: row.distance, houseHp: 0, runSpeed: roleInfo.runSpeed },
    waves: { initTime: row.initTime, initRule: row.initRule },
    enemyHp: ({ hp }) => hp * row.enemyCorrections,
    enemyAttack: ({ damage }) => damage * row.enemyCorrections,
    bossShare: row.skillAttenuation / 100,
    onBossDead() {
      Logger.info('副本BOSS死亡...');
      gameMgr.setBossDie();
    },
    shotMarks: stageId(row.timeline, row.era),
    heroHp: () => withHeroCards(roleInfo.hp) * row.roleCorrections,
    heroEra: row,
    heroAttackFactor: row.roleCorrections,
    weaponFactor: row.eraCorrections,
  };
}

function loadPoolByDungeon(row: BossDungeonInfo): PoolContents {
  const { timeline, era, level } = row;
  const enemies = gameMgr.getDungeonEnemyIds().map((id) => needed(GameConfig.getEnemyInfo(id), 'enemy', id));
  const entities = [...enemies.flatMap(enemyNeedNodes), ...convoyNeedNodes(gameMgr.heroList, row.role, row)];
  const refundedEnergy = userData.hasSkill(ESkillType.E_Explosion) ? [AnimNode.ENERGY_ITEM] : [];
  return {
    artFolders: [landFolder(timeline, level), carFolder(timeline, era), 'skill'],
    figures: [heroFigure(timeline, era)],
    lists: [
      { folder: 'entity/', keys: entities, spare: 5 },
      { folder: 'entity/', keys: [PoolKey.boss(row.boss)], spare: 1 },
      { folder: 'anim/', keys: [...DUNGEON_ANIMATIONS, ...refundedEnergy], spare: 2 },
      { folder: 'entity/skillItem/', keys: skillMng.getPreloadSkillItems(), spare: 5 },
    ],
    loadedLog: ['副本资源池加载::', row],
  };
}
