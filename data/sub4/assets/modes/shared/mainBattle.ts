import type { BattleRules } from '../../kv_battle/core/BattleRules';
import { GameConfig } from '../../QoC/GameConfig';
import { userData } from '../../QoC/UserData';
import { Logger } from '../../QoLibs/core/Logger';
import { _mapEnmeyID, commonRules, levelRows, playerLoadout, roadOf } from './commonRules';
import { loadPoolByLv } from './mainPools';

/** The main line: the selected level, fought with the player's own convoy. */
export function initMainBattle(): BattleRules {
  Logger.log('初始化主线战场数据');
  const { timeline, era, selectLevel: level } = userData;
  const rows = levelRows(timeline, level, era);
  const { bossId, seniorNum, energyNum, coinReward } = rows.battleInfo;
  const boss = GameConfig.getLevelBossInfo(rows.battleInfo);
  // A server may name a boss whom this version of the game lacks.
  if (!boss) Logger.error('加载boss异常::', bossId);
  return {
    ...commonRules(),
    setup: { ...rows, ...playerLoadout(timeline, era) },
    pools: () => loadPoolByLv(rows.roleInfo.id),
    look: {
      hero: { timeline, era },
      car: { timeline: userData.getHeroUseTimeline(), era: userData.getHeroUseEra() },
      land: { timeline, level },
    },
    offersHelp: true,
    title: { name: GameConfig.getEvolveInfo(era, userData.getTimelineByEra(era))?.name ?? '', level },
    road: roadOf(rows),
    waves: rows.battleInfo,
    enemyId: _mapEnmeyID,
    energyOf: (serial) => energyNum[seniorNum.indexOf(serial)],
    boss: boss && { info: boss, coins: coinReward },
    onBossDead: () => Logger.info('主线BOSS死亡...'),
  };
}
