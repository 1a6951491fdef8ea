import type { Label, Node } from '#engine';
import { gameMgr } from '../../kv_battle_js/core/GameManager';
import type { BattleResultVo } from '../../kv_battle_js/core/payloads';
import { type BattleSummary, battleTimeText } from '../../kv_battle_js/result/BattleSummary';
import { ResultPopupBase } from '../../kv_battle_js/result/ResultPopupBase';
import { ToastMgr } from '../../kv_res/toast/ToastMgr';
import { NumUtil } from '../../QoC/NumUtil';
import { ServerManager } from '../../QoC/ServerManager';
import { AdPos, userData, UserEvent } from '../../QoC/UserData';
import { EventManager } from '../../QoLibs/core/EventManager';
import { Logger } from '../../QoLibs/core/Logger';

type EndReport = Parameters<ServerManager['dungeonEnd']>;

async function endBossDungeon(...report: EndReport) {
  const reply = await ServerManager.instance.dungeonEnd(...report);
  userData.bossDungeonLv = reply.bossDungeonLv;
  userData.bossDungeonWinTimes = reply.bossDungeonWinTimes;
  return reply;
}

/** Closes a battle of either dungeon: shows the outcome, books it, and offers to multiply a win's reward for a video. */
export class BossResultPopup extends ResultPopupBase<BattleResultVo> {
  /** The reward's labels, one in each currency's row. */
  coinLabels: Label[] = [];
  rewardDia!: Node;
  rewardKy!: Node;
  lossRoot!: Node;
  /** Time and kills for the boss dungeon; the titan dungeon counts no kills and shows `timeRow` instead. */
  summary!: BattleSummary;
  timeRow!: Node;
  timeLabel!: Label;
  doubleLabel!: Label;
  btnDoubleReward!: Node;
  btnGetReward!: Node;
  btnClose!: Node;
  private isTitan = false;
  private booking: Promise<unknown> = Promise.resolve();

  onBtnDouble(): void {
    void this.leaveByVideo({ name: '副本结算翻倍', pos: AdPos.RESULT_COIN_DOUBLE }, async () => {
      // Wait for the end report: a later reply would overwrite the multiplied total with the older one.
      await this.booking;
      const reply = await ServerManager.instance.dungeonEndDouble(!this.isTitan, this.isTitan);
      if (this.isTitan) userData.silver = reply.silver;
      else userData.diamond = reply.diamond;
    });
  }

  /** Unlike the main battle's result popup, this one does not notify the host. */
  override onBtnShare(): void {
    gameMgr.recorder?.showRecord();
  }

  protected fill(result: BattleResultVo): void {
    const { isWin, income, enemySum, gameTime } = result;
    const isTitan = (this.isTitan = gameMgr.isTitanDungeon());
    result.killEnemyNum = Math.min(result.killEnemyNum, enemySum);
    for (const label of this.coinLabels) label.text = `+${NumUtil.num2Str(income)}`;
    this.rewardDia.active = isWin && !isTitan;
    this.rewardKy.active = isWin && isTitan;
    this.btnGetReward.active = this.btnDoubleReward.active = isWin;
    this.lossRoot.active = this.btnClose.active = !isWin;
    this.doubleLabel.text = isTitan ? '氪银X2' : '钻石X3';
    this.timeRow.active = isTitan;
    this.summary.node.active = !isTitan;
    if (isTitan) this.timeLabel.text = battleTimeText(gameTime);
    else this.summary.show(gameTime, result.killEnemyNum, enemySum);
  }

  protected book(result: BattleResultVo): Promise<void> {
    const booked = this._gameEnd(result);
    // The popup already shows the reward, so a failed report must be shown to the player.
    this.booking = booked.catch((error: unknown) => ToastMgr.instance.showToast(error));
    return booked;
  }

  private async _gameEnd({ isWin, income, killEnemyNum, gameTime, wpCountArr }: BattleResultVo): Promise<void> {
    const { selectDungeonID, selectDungeonLv } = userData;
    const paid = isWin ? income : 0;
    const report: EndReport = [selectDungeonID, selectDungeonLv, isWin, paid, killEnemyNum, gameTime, wpCountArr];
    const reply = await (this.isTitan ? ServerManager.instance.dungeonTitanEnd(...report) : endBossDungeon(...report));
    Logger.log('boss结算信息', isWin, paid, reply);
    userData.dungeonLevels = reply.dungeonLevels;
    userData.diamond = reply.diamond;
    userData.silver = reply.silver;
    EventManager.instance.emit(UserEvent.DAILY_TASK_SAVE);
  }
}
