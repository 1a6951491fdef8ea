import type { Label, Node } from '#engine';
import { gameMgr } from '../../../kv_battle/core/GameManager';
import type { BattleResultVo } from '../../../kv_battle/core/payloads';
import { type BattleSummary, battleTimeText } from '../../../kv_battle/result/BattleSummary';
import { ResultPopupBase } from '../../../kv_battle/result/ResultPopupBase';
import { ToastMgr } from '../../../kv_res/toast/ToastMgr';
import type { Booking } from '../../../QoC/Booking';
import { NumUtil } from '../../../QoC/NumUtil';
import { ServerManager } from '../../../QoC/ServerManager';
import { AdPos, userData } from '../../../QoC/UserData';

/** What differs between the two dungeons' results. */
interface Ending {
  readonly currency: 'diamond' | 'silver';
  /** The caption of the button that multiplies the reward for a video. */
  readonly offer: string;
  readonly countsKills: boolean;
}

const BOSS: Ending = { currency: 'diamond', offer: '钻石X3', countsKills: true };
const TITAN: Ending = { currency: 'silver', offer: '氪银X2', countsKills: false };

/** Closes a battle of either dungeon: shows the outcome, and offers to multiply a win's reward for a video. */
export class BossResultPopup extends ResultPopupBase<BattleResultVo> {
  /** The reward's labels, one in each currency's row. */
  coinLabels: Label[] = [];
  rewardDia!: Node;
  rewardKy!: Node;
  lossRoot!: Node;
  /** Time and kills. A dungeon that counts no kills shows `timeRow` instead. */
  summary!: BattleSummary;
  timeRow!: Node;
  timeLabel!: Label;
  doubleLabel!: Label;
  btnDoubleReward!: Node;
  btnGetReward!: Node;
  btnClose!: Node;
  private ending = BOSS;
  private booking: Promise<unknown> = Promise.resolve();

  onBtnDouble(): void {
    void this.leaveByVideo({ name: '副本结算翻倍', pos: AdPos.RESULT_COIN_DOUBLE }, async () => {
      // Wait for the end report: a later reply would overwrite the multiplied total with the older one.
      await this.booking;
      userData.takeOver(await ServerManager.instance.dungeonEndDouble(this.ending === BOSS, this.ending === TITAN));
    });
  }

  protected fill(result: BattleResultVo): void {
    const { isWin, income, enemySum, killEnemyNum, gameTime } = result;
    this.ending = gameMgr.isTitanDungeon() ? TITAN : BOSS;
    const { currency, offer, countsKills } = this.ending;
    for (const label of this.coinLabels) label.text = `+${NumUtil.num2Str(income)}`;
    this.rewardDia.active = isWin && currency === 'diamond';
    this.rewardKy.active = isWin && currency === 'silver';
    this.btnGetReward.active = this.btnDoubleReward.active = isWin;
    this.lossRoot.active = this.btnClose.active = !isWin;
    this.doubleLabel.text = offer;
    this.timeRow.active = !countsKills;
    this.summary.node.active = countsKills;
    if (countsKills) this.summary.show(gameTime, killEnemyNum, enemySum);
    else this.timeLabel.text = battleTimeText(gameTime);
  }

  protected override takeOver(booking: Booking): Promise<void> {
    const taken = super.takeOver(booking);
    // The popup already shows the reward, so a failed report must be shown to the player.
    this.booking = taken.catch((error: unknown) => ToastMgr.instance.showToast(error));
    return taken;
  }
}
