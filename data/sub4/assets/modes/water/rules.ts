import type { BattleRules } from '../../kv_battle/core/BattleRules';
import { gameMgr } from '../../kv_battle/core/GameManager';
import type { PoolContents } from '../../kv_battle/core/poolContents';
import { GameConfig } from '../../QoC/GameConfig';
import type { WaterInfo } from '../../QoC/rows/modeRows';
import { needed } from '../../QoC/rows/needed';
import { userData } from '../../QoC/UserData';
import { Logger } from '../../QoLibs/core/Logger';
import { commonRules } from '../shared/commonRules';
import { BALL_KEY, enemyKey, ORGAN_KEYS, OrganKind } from './poolKeys';
import { enemiesOf, type OrganEntry, organsOf } from './rounds';

/** The row of the level that is being played. */
export const waterRow = (): WaterInfo => needed(userData.getWaterInfo(), 'waterGame', userData.curWaterGameLevel);

/** The battle of a water level: no road, cars or energy, and won when every enemy is dead or has escaped. */
export function initWaterGameBattle(): BattleRules {
  const { initRule, organRule } = waterRow();
  const bosses = organRule.flatMap(organsOf).filter(isBoss).length;
  const enemySum = initRule.flatMap(enemiesOf).length + bosses;
  Logger.info('水上战总敌人数量: ', enemySum, bosses);
  return {
    ...commonRules(),
    setup: { enemySum },
    pools: loadWaterGamePool,
    winsBy: 'killsAndEscapes',
    beforeWinTest: () => Logger.info('绿洲战况::', gameMgr.killEnemyNum, gameMgr.escapeEnemyNum, gameMgr.enemySum),
  };
}

/**
 * The win test for an enemy that left without a kill. A plain `checkWin` would emit progress, which extends the streak.
 */
export function winIfNoneIsLeft(): void {
  if (gameMgr.killEnemyNum + gameMgr.escapeEnemyNum >= gameMgr.enemySum) gameMgr.checkWin();
}

function isBoss({ id }: OrganEntry): boolean {
  const organ = GameConfig.getWaterOrgan(id);
  if (!organ) Logger.warn('机关异常::', id);
  return organ?.type === OrganKind.BOSS;
}

const loadWaterGamePool = (): PoolContents => ({
  artFolders: [],
  figures: [],
  lists: [
    { folder: 'entity/', keys: [enemyKey(1), enemyKey(2), BALL_KEY], spare: 2 },
    { folder: 'waterGame/', keys: Object.values(ORGAN_KEYS), spare: 1 },
  ],
});
