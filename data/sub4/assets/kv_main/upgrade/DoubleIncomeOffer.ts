import type { Label, Node } from '#engine';
import { HomeEvent } from '../../kv_res/HomeConst';
import { ToastMgr } from '../../kv_res/toast/ToastMgr';
import { GameConfig } from '../../QoC/GameConfig';
import { NumUtil } from '../../QoC/NumUtil';
import type { Income } from '../../QoC/operations/Ledger';
import { ServerManager } from '../../QoC/ServerManager';
import { AdPos, userData } from '../../QoC/UserData';
import { AdManager } from '../../QoLibs/ads/AdManager';
import { EventManager } from '../../QoLibs/core/EventManager';
import { PlayerView } from './PlayerView';

/** Offers the last battle's coins a second time for a video, for as long as they have not been doubled. */
export class DoubleIncomeOffer extends PlayerView {
  row!: Node;
  doubleCoinLabel!: Label;
  /** The income on offer. */
  private _income?: Income;
  private _canClick = true;
  /** True if the video was watched but the coins were not granted: the next tap retries without a video. */
  private _owed = false;

  async onBtnDoubleAd(): Promise<void> {
    if (!this._canClick) return;
    this._canClick = false;
    // The video may end after the next battle has started, but pays for the battle it was offered for.
    const income = this._income;
    try {
      if (!this._owed) await AdManager.instance.showRewardedVideoAd({ name: '结算翻倍2', pos: AdPos.MAIN_COIN_DOUBLE });
      this._owed = true;
      const reply = await ServerManager.instance.addMainCoin(income);
      this._owed = this.row.active = false;
      userData.takeOver(reply);
      EventManager.instance.emit(HomeEvent.INCOME_COIN);
    } catch (error) {
      ToastMgr.instance.showToast(error);
    }
    this._canClick = true;
  }

  protected refresh(): void {
    if (GameConfig.basic.openOutCoin === 0) return;
    void ServerManager.instance.getGameResultIncome().then((income) => {
      if (!this.isValid) return;
      this._income = income;
      this.row.active = income.coin > 0 && income.mayDouble;
      this.doubleCoinLabel.text = `+${NumUtil.num2Str(income.coin)}`;
    });
  }
}
