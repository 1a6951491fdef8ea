import { tellHost } from '../../../../../box/bridge';
import { ToastMgr } from '../../kv_main_js/ToastMgr';
import { DailyTaskType } from '../../QoC/GameConfig';
import { type AdPos, UserEvent } from '../../QoC/UserData';
import { AdManager } from '../../QoLibs/ads/AdManager';
import { EventManager } from '../../QoLibs/core/EventManager';
import { PopupBase } from '../../QoLibs/ui/PopupBase';
import { SceneManager } from '../../QoLibs/ui/SceneManager';
import { gameMgr } from '../core/GameManager';
import type { ResultBanner } from './ResultBanner';

/** What the result popups of all kinds of battle share: the banner, and the ways out, of which only one is taken. */
export abstract class ResultPopupBase<Result extends { isWin: boolean }> extends PopupBase<Result> {
  banner!: ResultBanner;
  private _canClick = false;

  override init(result: Result): void {
    this.banner.show(result.isWin);
    this._canClick = true;
  }

  onBtnBack(): void {
    if (!this._canClick) return;
    this._canClick = false;
    this._remove();
  }

  onBtnShare(): void {
    tellHost('share');
    gameMgr.recorder?.showRecord();
  }

  /** Shows a video, grants its reward and leaves. If either fails the player is told why and may choose again. */
  protected async leaveByVideo(video: { name: string; pos: AdPos }, grant: () => Promise<void>): Promise<void> {
    if (!this._canClick) return;
    this._canClick = false;
    try {
      await AdManager.instance.showRewardedVideoAd(video);
      await grant();
    } catch (error) {
      ToastMgr.instance.showToast(error);
      this._canClick = true;
      return;
    }
    this._remove();
    EventManager.instance.emit(UserEvent.DAILY_TASK, DailyTaskType.VIDEO);
  }

  protected _remove(): void {
    this.removeUI();
    SceneManager.instance.backScene();
  }
}
