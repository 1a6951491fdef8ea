import type { Node } from '#engine';
import { FuncOpenType, GameConfig } from '../../QoC/GameConfig';
import { hasSignRewardWaiting } from '../../QoC/gifts/signIn';
import { userData, UserEvent } from '../../QoC/UserData';
import { ComponentBase } from '../../QoLibs/ui/ComponentBase';
import { PopupManager } from '../../QoLibs/ui/PopupManager';
import type { SevenSignParams } from '../signIn/SevenSignPopup';

/**
 * Shows the battle tab's sign-in button once enough battles have been played. Sits on the page, because the button may
 * be inactive.
 */
export class SignInButton extends ComponentBase {
  btnSign!: Node;
  redDot!: Node;

  override onLoad(): void {
    super.onLoad();
    this.hearWhileShown(UserEvent.DAY_RENEWED, this._checkSignRedLogic);
  }

  override onEnable(): void {
    super.onEnable();
    this._checkSignOpen();
  }

  private _checkSignOpen(): void {
    const rule = GameConfig.funcOpen[FuncOpenType.SIGN];
    this.btnSign.active = rule?.conditionType === 1 && userData.gameCount >= rule.conditionNum;
    this._checkSignRedLogic();
  }

  onBtnSevenSign(): void {
    const params: SevenSignParams = { callback: () => this._checkSignRedLogic() };
    PopupManager.instance.show({ bundleName: 'kv_main', path: 'popup/SevenSignPopup', params });
  }

  private _checkSignRedLogic(): void {
    if (this.isValid) this.redDot.active = hasSignRewardWaiting();
  }
}
