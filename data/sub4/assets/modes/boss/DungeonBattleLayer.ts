import type { BattleRules } from '../../kv_battle/core/BattleRules';
import { gameMgr } from '../../kv_battle/core/GameManager';
import { gameNodePool } from '../../kv_battle/core/GameNodePool';
import { PoolKey } from '../../kv_battle/core/poolKeys';
import { EnmeyBoss } from '../../kv_battle/enemies/EnmeyBoss';
import { bossDungeonReward } from '../../QoC/dungeons';
import { GameConfig } from '../../QoC/GameConfig';
import { needed } from '../../QoC/rows/needed';
import { ServerManager } from '../../QoC/ServerManager';
import { Logger } from '../../QoLibs/core/Logger';
import { DungeonLayer, type DungeonReward, type EndReport } from '../shared/dungeon/DungeonLayer';
import { initDungeon } from './rules';

/** The boss dungeon: the waves of its row, and a boss who drops in when the row's time is up. */
export class DungeonBattleLayer extends DungeonLayer {
  private _hasShowBoss = false;

  override update(): void {
    const row = gameMgr.dungeonBattlerInfo;
    // `gameTime` stands still before the start, in a pause and after the end.
    if (this._hasShowBoss || !row || !gameMgr.gameInit || gameMgr.isEnd || gameMgr.gameTime < row.time) return;
    this._hasShowBoss = true;
    this._createBoss(row.boss);
  }

  protected makeRules(): BattleRules {
    return initDungeon();
  }

  protected reward(): DungeonReward {
    return { income: bossDungeonReward(), rewardType: gameMgr.dungeonBattlerInfo?.rewardType };
  }

  protected end(...report: EndReport) {
    return ServerManager.instance.dungeonEnd(...report);
  }

  private _createBoss(id: number): void {
    const info = needed(GameConfig.getDungeonBossInfo(id), 'boss', id);
    const boss = gameNodePool.take(PoolKey.boss(id), EnmeyBoss);
    Logger.warn('生产boss...', id);
    if (boss) this.spawner.dropBoss(boss, info, ++gameMgr.enemyNum);
  }
}
