import { type HostWord, tellHost } from '../../../../../box/bridge';
import { ToastMgr } from '../../kv_res/toast/ToastMgr';
import type { Booking, Outcome } from '../../QoC/Booking';
import type { AdPos } from '../../QoC/UserData';
import { AdManager } from '../../QoLibs/ads/AdManager';
import { Logger } from '../../QoLibs/core/Logger';
import { QoHttp } from '../../QoLibs/net/QoHttp';
import { PopupBase } from '../../QoLibs/ui/PopupBase';
import { SceneManager } from '../../QoLibs/ui/SceneManager';
import { gameMgr } from '../core/GameManager';
import type { ResultBanner } from './ResultBanner';

/**
 * The base of all result popups: the banner and the exits, of which only one can be taken. The host is told when the
 * result is stored: it may answer with an ad, which is when players close the app.
 */
export abstract class ResultPopupBase<Result extends { isWin: boolean }, Taken = unknown> extends PopupBase<
  Outcome<Result, Taken>
> {
  banner!: ResultBanner;
  private _canClick = false;
  private _outcome: Outcome<Result, Taken> | null = null;
  private readonly _hostWords: HostWord[] = [];

  override init(outcome: Outcome<Result, Taken>): void {
    ToastMgr.instance.moveTo('low');
    this.banner.show(outcome.result.isWin);
    this._canClick = true;
    if (outcome === this._outcome) return;
    this._outcome = outcome;
    this.fill(outcome.result);
    void this._settle(outcome.booking);
  }

  override onDestroy(): void {
    ToastMgr.instance.moveTo('usual');
    super.onDestroy();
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

  /** Sets texts and buttons. `userData` is still as it was before the battle. */
  protected abstract fill(result: Result): void;

  /** Brings the result into `userData`. A failure is logged; the popup stays usable. */
  protected async takeOver(booking: Booking<Taken>): Promise<void> {
    await booking();
  }

  /** For use in `fill`: queues `word` until the result has been stored. */
  protected tellHostOnceStored(word: HostWord): void {
    this._hostWords.push(word);
  }

  /**
   * Shows a video, grants its reward and leaves. If the video or the grant fails, a toast says why and the popup stays
   * usable.
   */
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
  }

  protected _remove(): void {
    this.removeUI();
    SceneManager.instance.backScene();
  }

  private async _settle(booking: Booking<Taken>): Promise<void> {
    await this.takeOver(booking).catch((error: unknown) => Logger.error('结算失败', error));
    await QoHttp.instance.flushSaves();
    for (const word of this._hostWords.splice(0)) tellHost(word);
  }
}
