// Not used by any screen yet: for a button that needs the player's name and picture.

import { Call } from '#engine';
import type { HostError } from '../host/HostApi';
import type { UserInfo } from '../host/PlatformApi';
import { qo } from '../host/qo';
import { screenRectOf } from '../host/screenRect';
import { loginProxy } from '../net/loginProxy';
import { QoHttp } from '../net/QoHttp';
import { TimerManager } from '../time/TimerManager';
import { Toast } from '../ui/Toast';
import { CoveredButton } from './CoveredButton';

/** Milliseconds for the layout to settle before the host's button is placed. */
const COVER_DELAY = 200;
/** With this error code the click goes through even when `force` is set. */
const CANNOT_ASK = -200;

/** Asks for the player's platform profile before passing a click to `clickEvents`. */
export class AuthorizeUserInfoButton extends CoveredButton {
  clickEvents: Call[] = [];
  /** When set, a refusal cancels the click. */
  force = false;
  /** Asks even when the login record has an avatar. */
  refresh = false;
  private _skipAuthorize = false;

  set skipAuthorize(skip: boolean) {
    this._skipAuthorize = skip;
    if (!skip) return;
    this.allowTaps(true);
    this.cover?.hide();
  }

  override start(): void {
    super.start();
    if (!this._wantsProfile) return;
    this.allowTaps(false);
    // A closure per instance: `TimerManager` identifies timers by callback, so a shared method would be one timer.
    TimerManager.instance.scheduleOnce(() => this.createUserInfoButton(), this, COVER_DELAY);
  }

  createUserInfoButton(): void {
    if (this._skipAuthorize) return this.allowTaps(true);
    if (!this.node.isValid) return;
    const button = qo.createUserInfoButton({ type: 'text', text: '', style: screenRectOf(this.node) });
    button?.onTap(({ userInfo }) => this._onCoverTap(userInfo));
    this.coverWith(button);
  }

  override onClick(): void {
    super.onClick();
    if (this.cover || !this._wantsProfile) return this.doClickEvent();
    qo.authorize({
      scope: 'scope.userInfo',
      success: () => this._fetchProfile(),
      fail: (error) => this._onRefusal(error),
    });
  }

  doClickEvent(): void {
    Call.fireAll(this.clickEvents);
  }

  reportUserInfo(info: UserInfo): void {
    loginProxy.setUserInfo(info);
    QoHttp.instance.reportUserInfo(info.avatarUrl, info.nickName, info.gender).catch(() => {});
  }

  private get _wantsProfile(): boolean {
    return this.refresh || !loginProxy.avatar;
  }

  private _onCoverTap(info: UserInfo | undefined): void {
    if (info) {
      this.cover?.destroy();
      this.cover = null;
      this.reportUserInfo(info);
    } else if (this.force) {
      return this._holdBack();
    }
    this.allowTaps(true);
    this.onClick();
  }

  private _fetchProfile(): void {
    qo.getUserInfo({
      success: ({ userInfo }) => {
        this.reportUserInfo(userInfo);
        this.doClickEvent();
        Toast.makeText(null, '更新信息成功', Toast.LENGTH_SHORT).show();
      },
      fail: () => (this.force ? this._holdBack() : this.doClickEvent()),
    });
  }

  private _onRefusal({ errCode }: HostError): void {
    if (!this.force || errCode === CANNOT_ASK) return this.doClickEvent();
    qo.openSetting();
    this._holdBack();
  }

  private _holdBack(): void {
    Toast.makeText(null, '授权失败，请重试', Toast.LENGTH_LONG).show();
  }
}
