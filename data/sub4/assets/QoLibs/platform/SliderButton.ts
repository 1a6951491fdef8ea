import { AppEvent } from '../core/AppEvent';
import { EventManager } from '../core/EventManager';
import type { LaunchSource } from '../host/HostApi';
import { qo } from '../host/qo';
import { basicsProxy } from '../save/basicsProxy';
import type { BundleName, PrefabPath } from '../ui/assetPaths';
import { PopupManager } from '../ui/PopupManager';
import { CustomButton } from '../widgets/CustomButton';

export enum SliderStatus {
  UNAVAILABLE = -1,
  /** The host has a sidebar, and the game was not entered from it. */
  AVAILABLE,
  ENTERED,
  /** Today's reward has been taken. */
  CLAIMED,
}

const SIDEBAR_CHANNEL = 'bilibili小游戏';
const COUNTER = 'sliderBar';

const isFromSidebar = (source?: LaunchSource) =>
  source?.launch_from === 'homepage' && source.location === 'sidebar_card';

/** Opens the popup of the daily reward for entering the game from the host's sidebar. */
export class SliderButton extends CustomButton {
  /** Bus event, emitted with the new status. */
  static readonly SLIDER_STATUS = 'SLIDER_STATUS';
  /** The most recently started button. */
  static sInstance: SliderButton | null = null;
  private static _status = SliderStatus.UNAVAILABLE;

  /** Shared by all buttons. Never goes back to a lower status. */
  static get status(): SliderStatus {
    return this._status;
  }
  static set status(status: SliderStatus) {
    if (status < this._status) return;
    this._status = status;
    if (status === SliderStatus.CLAIMED) basicsProxy.updateTodayNum(COUNTER, 1);
    EventManager.instance.emit(this.SLIDER_STATUS, status);
    if (this.sInstance?.isValid) this.sInstance._follow(status);
  }

  popupPath!: PrefabPath;
  popupBundle!: BundleName;

  override onLoad(): void {
    super.onLoad();
    // Hidden here, because a frame may be drawn before `start`.
    if (qo.getChannel() !== SIDEBAR_CHANNEL) this.node.active = false;
  }

  override start(): void {
    super.start();
    SliderButton.sInstance = this;
    if (basicsProxy.getTodayNum(COUNTER) > 0) SliderButton.status = SliderStatus.CLAIMED;
    else if (isFromSidebar(qo.getEnterOptionsSync()?.extra)) SliderButton.status = SliderStatus.ENTERED;
    else {
      const success = ({ isExist }: { isExist: boolean }) => this._onSidebarChecked(isExist);
      qo.checkScene({ scene: 'sidebar', success, fail: () => this._onSidebarChecked(false) });
    }
  }

  override onClick(): void {
    super.onClick();
    this._showPopup();
  }

  private _onSidebarChecked(exists: boolean): void {
    if (exists) EventManager.instance.on(AppEvent.GAME_SHOW, this._checkScene, this);
    SliderButton.status = exists ? SliderStatus.AVAILABLE : SliderStatus.UNAVAILABLE;
  }

  private _checkScene(options?: LaunchSource): void {
    if (!isFromSidebar(options)) return;
    EventManager.instance.off(AppEvent.GAME_SHOW, this._checkScene, this);
    SliderButton.status = SliderStatus.ENTERED;
  }

  private _follow(status: SliderStatus): void {
    if (status === SliderStatus.ENTERED) this._showPopup();
    else if (status !== SliderStatus.AVAILABLE) this.node.active = false;
  }

  private _showPopup(): void {
    PopupManager.instance.show({ path: this.popupPath, bundleName: this.popupBundle });
  }
}

declare module '../core/EventManager' {
  interface BusEvents {
    [SliderButton.SLIDER_STATUS]: [status: SliderStatus];
  }
}
