import type { Label } from '#engine';
import { EventManager } from '../core/EventManager';
import { qo } from '../host/qo';
import { PopupBase } from '../ui/PopupBase';
import { SliderButton, SliderStatus } from './SliderButton';

/** Sends the player to the host's sidebar, and pays the reward once the game has been entered from there. */
export class SliderPopup extends PopupBase {
  /** The label of the claim button; its parent node is the button. */
  btnLabel!: Label;

  override onLoad(): void {
    super.onLoad();
    EventManager.instance.on(SliderButton.SLIDER_STATUS, this._showStatus, this);
    this._showStatus(SliderButton.status);
  }

  async onBtnGet(): Promise<void> {
    if (SliderButton.status === SliderStatus.AVAILABLE) return qo.navigateToScene({ scene: 'sidebar' });
    if (SliderButton.status === SliderStatus.CLAIMED) return;
    // Set before the payment, so that a second press finds nothing to claim.
    SliderButton.status = SliderStatus.CLAIMED;
    await this.getReward();
    this.removeUI();
  }

  onBtnRemove(): void {
    this.removeUI();
  }

  /** Override to pay the reward. The popup closes once it resolves. */
  protected async getReward(): Promise<void> {}

  private _showStatus(status: SliderStatus): void {
    if (status === SliderStatus.CLAIMED) this.btnLabel.node.parent!.active = false;
    else this.btnLabel.text = status === SliderStatus.AVAILABLE ? '跳转侧边栏' : '领取奖励';
  }
}
