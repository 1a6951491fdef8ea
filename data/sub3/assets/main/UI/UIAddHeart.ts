import { App } from '../Core/App';
import type { ButtonName } from '../Core/ButtonName';
import { ui } from '../Core/ui';
import { AdManage } from '../SDK/AdManage';
import { auto_UIAddHeart } from '../zAuto/UI/extraScreens';

export const HEARTS_PER_VIDEO = 5;

/** The out-of-hearts popup: a video gives five hearts, even above the maximum. */
export class UIAddHeart extends ui('UIAddHeart', auto_UIAddHeart) {
  override onClick(name: ButtonName): void {
    if (name === 'btn_close') this.doClose();
    else if (name === 'btn_ad') AdManage.showRewardAd('', () => this.onReward());
  }

  private onReward(): void {
    App.gameData.heart += HEARTS_PER_VIDEO;
    if (this.isOpen) this.doClose();
  }
}
