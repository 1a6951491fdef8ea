import { BATTLE_BUNDLE } from '../../../kv_battle/core/GameConst';
import { gameMgr } from '../../../kv_battle/core/GameManager';
import type { BattleResultVo } from '../../../kv_battle/core/payloads';
import { BattleLayer } from '../../../kv_battle/layer/BattleLayer';
import { DailyTaskMng } from '../../../kv_res/dailyTask/DailyTaskMng';
import { booked, type Booking } from '../../../QoC/Booking';
import type { RecordChange } from '../../../QoC/record/GameRecord';
import type { ServerManager } from '../../../QoC/ServerManager';
import { userData } from '../../../QoC/UserData';
import { Logger } from '../../../QoLibs/core/Logger';

export type DungeonReward = Pick<BattleResultVo, 'income' | 'rewardType'>;
export type EndReport = Parameters<ServerManager['dungeonEnd']>;

/**
 * The base of both dungeon layers. Unlike the main battle: no opening glide, a fixed reward, and another result popup.
 */
export abstract class DungeonLayer extends BattleLayer {
  protected override readonly resultPopup = { bundleName: BATTLE_BUNDLE, path: 'popup/BossResultPopup' } as const;

  /** The reward for a win. */
  protected abstract reward(): DungeonReward;

  /** Calls the dungeon's end operation. */
  protected abstract end(...report: EndReport): Promise<RecordChange>;

  override start(): void {
    gameMgr.battlerType = userData.selectBattleType;
    super.start();
  }

  /** The daily tasks do not count in the dungeons, so their strip is hidden before the curtain opens. */
  protected override _initStatus(): void {
    super._initStatus();
    DailyTaskMng.instance.hideDailyTaskUI();
  }

  protected override placeCamera(): void {
    this.camera.x = 0;
  }

  protected override _moveBattleScene(): void {
    gameMgr.startGame();
  }

  protected override resultOf(isWin: boolean): BattleResultVo {
    return { ...super.resultOf(isWin), ...this.reward() };
  }

  protected book({ isWin, income, killEnemyNum, gameTime, wpCountArr }: BattleResultVo): Booking {
    const { selectDungeonID, selectDungeonLv } = userData;
    const paid = isWin ? income : 0;
    const report = this.end(selectDungeonID, selectDungeonLv, isWin, paid, killEnemyNum, gameTime, wpCountArr);
    return booked(report, (reply) => {
      Logger.log('boss结算信息', isWin, paid, reply);
      userData.takeOver(reply);
    });
  }
}
