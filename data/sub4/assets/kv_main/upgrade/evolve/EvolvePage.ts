import type { Label, Node, Particles } from '#engine';
import { HomeEvent } from '../../../kv_res/HomeConst';
import type { Savings } from '../../../kv_res/kit/SavingsBar';
import { ToastMgr } from '../../../kv_res/toast/ToastMgr';
import { RewardType } from '../../../QoC/enums/RewardType';
import { GameConfig } from '../../../QoC/GameConfig';
import { ServerManager } from '../../../QoC/ServerManager';
import { SoundsName } from '../../../QoC/SoundsName';
import { userData } from '../../../QoC/UserData';
import { AudioManager } from '../../../QoLibs/audio/AudioManager';
import { EventManager } from '../../../QoLibs/core/EventManager';
import { PopupManager } from '../../../QoLibs/ui/PopupManager';
import { PlayerView } from '../PlayerView';
import type { PriceTag } from '../PriceTag';
import { universeName } from './eras';
import type { EraTrack } from './EraTrack';
import { playSilverFly } from './playSilverFly';
import type { SilverBadge } from './SilverBadge';

/** Shows the universe's eras and sells the next one. */
export class EvolvePage extends PlayerView {
  track!: EraTrack;
  timelineLabel!: Label;
  priceTag!: PriceTag;
  savings!: Savings;
  /** Shines behind the button while the player can pay. */
  glow!: Node;
  /** Shown instead of savings and button at the last era in the tables. */
  nodeAwait!: Node;
  /** Shown instead of them at the last era of every other universe. */
  universeDone!: Node;
  silverBadge!: SilverBadge;
  confetti!: Particles;
  /** True from the evolve request until the track's animation ends. */
  private _evolving = false;
  /** The universe and era that the track shows. */
  private _shownStage = '';

  override onEnable(): void {
    this._shownStage = '';
    super.onEnable();
  }

  onBtnAddEvolve(): void {
    const price = userData.evolutionPrice;
    if (price === undefined || this._evolving) return;
    if (userData.coin < price) return ToastMgr.instance.showToast('金币不足');
    if (userData.proTimeline > 1 || userData.era > 1) return void this._evolve();
    const params = { callback: () => void this._evolve() };
    PopupManager.instance.show({ path: 'popup/EvolveTipPopup', bundleName: 'kv_main', params });
  }

  protected refresh(): void {
    const price = userData.evolutionPrice;
    const last = GameConfig.getMaxEvolve();
    this.timelineLabel.text = universeName();
    this.priceTag.button.active = this.savings.node.active = price !== undefined;
    this.glow.active = price !== undefined && this.priceTag.show(price);
    if (price !== undefined) this.savings.show(userData.coin, price);
    this.nodeAwait.active = userData.timeline === last.timeline && userData.era === last.era;
    this.universeDone.active = price === undefined && !this.nodeAwait.active;
    if (this._evolving) return;
    this.silverBadge.checkSilverReward(userData.timeline, userData.era + 1);
    const stage = `${userData.proTimeline}_${userData.era}`;
    if (stage !== this._shownStage) this.track.initEvolveList();
    this._shownStage = stage;
  }

  private async _evolve(): Promise<void> {
    if (this._evolving) return;
    this._evolving = true;
    this.track.setEvolveScrollPos();
    try {
      const evolved = await ServerManager.instance.addEvolve();
      userData.upgradeEra(evolved);
      if (evolved.coin > 0) EventManager.instance.emit(HomeEvent.INCOME_COIN);
      this._shownStage = `${userData.proTimeline}_${userData.era}`;
      await this.track.playEvolveScroll();
      this._celebrate();
    } catch (error) {
      ToastMgr.instance.showToast(error);
    }
    this._evolving = false;
    this.refresh();
  }

  private _celebrate(): void {
    for (const path of [SoundsName.BTN_UPGRADE, SoundsName.VICTORY]) AudioManager.instance.playEffect({ path });
    this.confetti.restart();
    const award = GameConfig.checkEvolveAward(userData.timeline, userData.era);
    if (award?.rewardType === RewardType.SILVER && award.rewardNum) void playSilverFly();
  }
}
