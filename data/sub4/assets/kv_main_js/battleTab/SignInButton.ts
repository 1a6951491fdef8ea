import type { Node } from '#engine';
import { FuncOpenType, GameConfig } from '../../QoC/GameConfig';
import { userData } from '../../QoC/UserData';
import { TimeUtil } from '../../QoLibs/time/TimeUtil';
import { ComponentBase } from '../../QoLibs/ui/ComponentBase';
import { PopupManager } from '../../QoLibs/ui/PopupManager';
import { isBuilt } from '../builtFunctions';

/** A day is done when its reward has been taken a second time, for a video. */
const DAY_DONE = 2;

function hasRewardWaiting(): boolean {
  const began = userData.getSevenSignTime();
  if (!began) return true;
  const today = TimeUtil.getDiffDayNum(TimeUtil.getTime(), began) + 1;
  return Object.entries(userData.getSevenSignState()).some(
    ([day, state]) => Number(day) <= today && state !== DAY_DONE,
  );
}

/** Shows the battle tab's sign-in button once enough battles have been played. It sits on the page, not on the button. */
export class SignInButton extends ComponentBase {
  btnSign!: Node;
  redDot!: Node;

  override onEnable(): void {
    super.onEnable();
    this._checkSignOpen();
  }

  private _checkSignOpen(): void {
    const rule = GameConfig.funcOpen[FuncOpenType.SIGN];
    this.btnSign.active = isBuilt('signIn') && rule?.conditionType === 1 && userData.gameCount >= rule.conditionNum;
    this._checkSignRedLogic();
  }

  onBtnSevenSign(): void {
    const params = { callback: () => this._checkSignRedLogic() };
    PopupManager.instance.show({ bundleName: 'kv_main', path: 'popup/SevenSignPopup', params });
  }

  private _checkSignRedLogic(): void {
    this.redDot.active = hasRewardWaiting();
  }
}
