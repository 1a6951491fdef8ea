import type { Label, Node, Sprite } from '#engine';
import { ToastMgr } from '../../kv_res/toast/ToastMgr';
import type { SupplyInfo } from '../../QoC/rows/battleRows';
import { AdPos } from '../../QoC/UserData';
import { AdManager } from '../../QoLibs/ads/AdManager';
import { toErrorRecord } from '../../QoLibs/core/CustomError';
import { PopupBase } from '../../QoLibs/ui/PopupBase';
import { gameMgr } from '../core/GameManager';
import { weaponPicture } from '../weapons/weaponArt';

export interface SupplyOffer {
  supplyInfo: SupplyInfo;
  /** Called once, before the popup closes. */
  callback?: (taken: boolean) => void;
}

/** Offers a batch of weapon pieces, free or for a video. The callback grants them. */
export class WeaponSupplyPopup extends PopupBase<SupplyOffer> {
  titleLabel!: Label;
  contentLabel!: Label;
  weaponSprite!: Sprite;
  weaponNumLabel!: Label;
  adNode!: Node;
  freeNode!: Node;
  closeNode!: Node;
  private _canClick = true;
  private _callback: SupplyOffer['callback'];

  override init({ supplyInfo, callback }: SupplyOffer): void {
    const byVideo = supplyInfo.ad !== 0;
    this._callback = callback;
    this._canClick = true;
    this.titleLabel.text = supplyInfo.title;
    this.contentLabel.text = supplyInfo.content;
    this.weaponSprite.frame = weaponPicture('hero', supplyInfo.weaponId);
    this.weaponNumLabel.text = supplyInfo.num;
    this.adNode.active = this.closeNode.active = byVideo;
    this.freeNode.active = !byVideo;
  }

  onBtnFree(): void {
    if (this._canClick) this.answer(true);
  }

  onBtnClose(): void {
    if (this._canClick) this.answer(false);
  }

  async onBtnAd(): Promise<void> {
    if (!this._canClick) return;
    this._canClick = false;
    try {
      await AdManager.instance.showRewardedVideoAd({ name: '武器补给', pos: AdPos.WEAPON_SUPPLY_AD });
    } catch (error) {
      // The end of a video resumes the battle, but the offer still covers it.
      if (this.isValid) gameMgr.pauseGame();
      ToastMgr.instance.showToast(toErrorRecord(error, '视频播放失败'));
      this._canClick = true;
      return;
    }
    if (this.isValid) this.answer(true);
  }

  private answer(taken: boolean): void {
    this._canClick = false;
    this._callback?.(taken);
    this.removeUI();
  }
}
