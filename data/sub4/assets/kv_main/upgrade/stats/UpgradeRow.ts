import { director, type Label, type Node, type Particles, TouchType } from '#engine';
import { bounce } from '../../../kv_res/kit/bounce';
import { ToastMgr } from '../../../kv_res/toast/ToastMgr';
import { SoundsName } from '../../../QoC/SoundsName';
import { userData } from '../../../QoC/UserData';
import { AudioManager } from '../../../QoLibs/audio/AudioManager';
import { Logger } from '../../../QoLibs/core/Logger';
import { PlayerView } from '../PlayerView';
import type { PriceTag } from '../PriceTag';
import type { UpgradeGuides } from '../UpgradeGuides';
import { nextLevelPrice, type Press, UPGRADE_STATS, type UpgradeStat } from './upgradeStats';

const REPEAT_SECONDS = 0.2;

/** Sells levels of energy speed or hero hit points: one per tap, or repeatedly while the button is held. */
export class UpgradeRow extends PlayerView {
  stat: UpgradeStat = 'foodSpeedLv';
  valueLabel!: Label;
  icon!: Node;
  sparks!: Particles;
  priceTag!: PriceTag;
  guides!: UpgradeGuides;
  private _held = false;
  private _pressTime = 0;
  /** Whether the current press has repeated (`_upgrade`), and whether a purchase was refused during it (`_tip`). */
  private _upgrade = false;
  private _tip = false;

  override onLoad(): void {
    super.onLoad();
    const { button } = this.priceTag;
    button.on(TouchType.START, this._touchStart, this);
    button.on(TouchType.END, this._touchEnd, this);
    button.on(TouchType.CANCEL, this._touchCancel, this);
  }

  override onDisable(): void {
    this._held = false;
    super.onDisable();
  }

  override update(dt: number): void {
    if (!this._held || this.guides.wantsSingleTap) return;
    this._pressTime += dt;
    if (this._pressTime <= REPEAT_SECONDS) return;
    this._pressTime = 0;
    this._upgrade = true;
    // Another finger does not end a hold that buys.
    director.input.isDrag = !this._tip;
    if (!this._tip) void this._buy('repeat');
  }

  protected refresh(): void {
    this.valueLabel.text = UPGRADE_STATS[this.stat].text(userData[this.stat]);
    this.priceTag.show(nextLevelPrice(this.stat));
  }

  private _touchStart(): void {
    this._held = true;
    this._pressTime = 0;
    this._upgrade = this._tip = false;
  }

  private _touchEnd(): void {
    if (this._held) void this._buy(this._upgrade ? 'release' : 'tap');
    this._held = false;
  }

  private _touchCancel(): void {
    this._held = false;
  }

  private async _buy(press: Press): Promise<void> {
    if (this.stat === 'foodSpeedLv') await this.guides.energyPressed(press);
    try {
      userData.takeOver(await UPGRADE_STATS[this.stat].buy(press));
      if (press !== 'release' && this.isValid) this._celebrate();
    } catch (error) {
      this._tip = true;
      Logger.error(error);
      ToastMgr.instance.showToast(error);
    }
  }

  private _celebrate(): void {
    AudioManager.instance.playEffect({ path: SoundsName.BTN_UPGRADE });
    bounce(this.valueLabel.node);
    bounce(this.icon);
    this.sparks.restart();
  }
}
