import { type Label, type Node, RichText, type Sprite } from '#engine';
import { DailyTaskMng } from '../../kv_res/dailyTask/DailyTaskMng';
import type { Savings } from '../../kv_res/kit/SavingsBar';
import { GameConfig } from '../../QoC/GameConfig';
import { NumUtil } from '../../QoC/NumUtil';
import { ServerManager } from '../../QoC/ServerManager';
import { AdPos, userData } from '../../QoC/UserData';
import { Logger } from '../../QoLibs/core/Logger';
import { gameMgr } from '../core/GameManager';
import type { BattleResultVo } from '../core/payloads';
import { weaponPicture } from '../weapons/weaponArt';
import type { BattleSummary } from './BattleSummary';
import { ResultPopupBase } from './ResultPopupBase';
import { evolutionTip, failTip, type FailTip, ruleTip } from './resultTips';

/** Advice after a loss is given from this many battles with all three weapons on. */
const BATTLES_BEFORE_ADVICE = 3;

/** The main battle's result popup: shows the coins earned, and offers to double them for a video. */
export class ResultPopup extends ResultPopupBase<BattleResultVo> {
  coinLabel!: Label;
  summary!: BattleSummary;
  /** Holds a node for each `FailTip`. */
  failedTipNode!: Node;
  orderLabel!: Label;
  /** The best order of the weapons, from the lowest floor up. */
  weapons: Sprite[] = [];
  savings!: Savings;
  /** Holds "lbDesc". */
  ruleTipNode!: Node;
  btnDouble!: Node;
  doubleLabel!: Label;
  private _income = 0;

  protected fill(result: BattleResultVo): void {
    // The hand at a finished task would point through the popup's shade.
    DailyTaskMng.instance.hideDailyTaskUI();
    const { doubleCoinCount, doubleCoinNum } = GameConfig.basic;
    this.coinLabel.text = `+${NumUtil.num2Str(result.income)}`;
    this._income = result.income;
    this.btnDouble.active = userData.gameStartCount >= doubleCoinCount;
    this.doubleLabel.text = `金币X${doubleCoinNum}`;
    this.summary.show(result.gameTime, result.killEnemyNum, result.enemySum);
    this._advise(result);
  }

  onBtnDouble(): void {
    void this.leaveByVideo({ name: '结算翻倍', pos: AdPos.RESULT_COIN_DOUBLE }, async () => {
      userData.takeOver(await ServerManager.instance.gameEndDouble());
    });
  }

  /**
   * The host is sent "over" once here and once in `showFailTip`, whether or not a tip is shown. Like every video, both
   * also write a line to the console, for hosts that listen there.
   */
  showRuleTips(): boolean {
    console.log('showRuleTips..');
    this.tellHostOnceStored('over');
    const tip = ruleTip(this._income);
    this.ruleTipNode.active = tip !== undefined;
    this.ruleTipNode.getChildByName('lbDesc')!.requireComponent(RichText).text = tip ?? '';
    return tip !== undefined;
  }

  showFailTip(): void {
    console.log('over..');
    this.tellHostOnceStored('over');
    const weaponIds = gameMgr.heroList.map((weapon) => weapon.id);
    this._showAdvice(failTip(weaponIds, this._income));
  }

  private _showAdvice(tip: FailTip | undefined): void {
    this.failedTipNode.active = tip !== undefined;
    for (const line of this.failedTipNode.children) line.active = line.name === tip?.line;
    if (tip?.line === 'tips1') {
      this.orderLabel.text = tip.text;
      this.weapons.forEach((weapon, floor) => {
        // A server may have a tip for a level whose best order it does not know.
        const id = tip.order.at(floor);
        weapon.node.parent!.active = id !== undefined;
        if (id !== undefined) weapon.frame = weaponPicture('hero', id);
      });
    } else if (tip?.line === 'evolve') {
      this.savings.show(userData.coin + this._income, tip.price, this._income);
    }
  }

  private _advise({ isWin, bUnlockAllWeapon }: BattleResultVo): void {
    this.failedTipNode.active = false;
    const toldOfGoal = this.showRuleTips();
    if (toldOfGoal) userData.setReusltAdTip(true);

    const battles = bUnlockAllWeapon ? userData.getPlayNumUnlockWp() + 1 : 0;
    userData.setPlayNumUnlockWp(battles);
    Logger.info(bUnlockAllWeapon ? `当前是解锁所有武器后的第${battles}局` : '当前还没有解锁所有武器');
    if (toldOfGoal || isWin) return;
    if (battles >= BATTLES_BEFORE_ADVICE) this.showFailTip();
    else this._showAdvice(evolutionTip());
  }
}
