import { QoConfig } from '../config/QoConfig';
import { localError, toErrorRecord, type ErrorRecord } from '../core/CustomError';
import { EventManager } from '../core/EventManager';
import { Logger } from '../core/Logger';
import type { FullScreenAd, PlacedAd, ScreenRect, VideoCloseRecord } from '../host/AdApi';
import type { HostError } from '../host/HostApi';
import { qo } from '../host/qo';
import { loginProxy } from '../net/loginProxy';
import { QoHttp } from '../net/QoHttp';
import { AdEventType } from '../report/ReportInterface';
import { ReportUtil } from '../report/ReportUtil';
import { basicsProxy } from '../save/basicsProxy';
import { AdEvent } from './AdProxy';
import { AdUnits } from './AdUnits';

export interface RewardedVideoRequest {
  /** The reward's name, for the reports. */
  name: string;
  /** The ad position's code. Either `pos` or `position` is required. */
  pos?: number;
  /** Like `pos`, but also asks the server for an ad token. */
  position?: number;
  /** Index into the configured ad unit ids. */
  adId?: number;
}

export interface RewardedVideoResult {
  ecpm: number;
  token: string;
  /** How many videos were credited. Absent for testers, who skip the video. */
  count?: number;
}

/** A request that waits for its ad to close. */
interface Showing {
  adUnitId: string;
  /** True once the host has had time to bring the ad up. */
  isUp: boolean;
  close(record: VideoCloseRecord): void;
  /** Does nothing once the ad has closed. */
  fail(error: unknown, verb: string): void;
}

const TESTER_TOKEN_DELAY = 1500;
/** Milliseconds in which a host must load an ad, bring it up, and report the end of one that has gone. */
export const HOST_ANSWERS_WITHIN = 10_000;

const wait = (milliseconds: number) => new Promise((resolve) => setTimeout(resolve, milliseconds));

async function limit(): Promise<never> {
  await wait(HOST_ANSWERS_WITHIN);
  throw new Error('The host has not loaded the ad in time');
}

function stageError(error: HostError | undefined): string {
  return error ? `${error.errCode ?? 0}_${error.errMsg ?? '未知错误'}` : '未知错误';
}

/**
 * The entry point for all ads. Emits `AdEvent.RV_START` and `RV_END` around full-screen ads, so that the game pauses.
 */
export class AdManager {
  static readonly instance = new AdManager();

  private _userId = '';
  private _isRVAdShowing = false;
  private _isISAdShowing = false;
  private readonly _showing: Record<'video' | 'interstitial', Showing | null> = { video: null, interstitial: null };
  private readonly _bannerAds: (PlacedAd | null)[] = [];
  private readonly _customAds: (PlacedAd | null)[] = [];

  private readonly _videos: AdUnits = new AdUnits({
    label: '激励',
    create: (adUnitId) =>
      qo.createRewardedVideoAd({
        adUnitId,
        userId: this._userId,
        adInfo: QoConfig.ad?.rewardedVideoAdInfo?.[adUnitId],
      }),
    onClose: (adUnitId, record) => this._onClose('video', this._videos, adUnitId, record),
  });

  private readonly _interstitials: AdUnits = new AdUnits({
    label: '插屏',
    create: (adUnitId) => qo.createInterstitialAd({ adUnitId }),
    onClose: (adUnitId, record) => this._onClose('interstitial', this._interstitials, adUnitId, record),
  });

  get isRewardedVideoAdShowing(): boolean {
    return this._isRVAdShowing;
  }
  private set isRewardedVideoAdShowing(showing: boolean) {
    this._isRVAdShowing = showing;
    this._checkAdEvent();
  }

  get isInterstitialAdShowing(): boolean {
    return this._isISAdShowing;
  }
  private set isInterstitialAdShowing(showing: boolean) {
    this._isISAdShowing = showing;
    this._checkAdEvent();
  }

  /** Creates and preloads every configured ad unit, so that requests need not wait for a load. */
  async init(): Promise<void> {
    const config = QoConfig.ad;
    if (!config?.open) return;
    const userId = String(loginProxy.userId);
    if (userId !== this._userId) this._videos.forget();
    this._userId = userId;
    for (const id of config.rewardedVideoIds ?? []) this._videos.preload(id, true);
    for (const id of config.interstitialIds ?? []) this._interstitials.preload(id, true);
  }

  /**
   * Resolves once the video has been watched. Pay the reward straight away, before any animation: saves of the next
   * second are uploaded at once. Rejects with an `ErrorRecord` to show to the player.
   */
  async showRewardedVideoAd({ name, pos, position, adId = 0 }: RewardedVideoRequest): Promise<RewardedVideoResult> {
    if (this._isRVAdShowing) throw localError('视频正在加载中...');
    const place = position || pos;
    if (!place) throw localError('pos和position不能同时为空');
    this.isRewardedVideoAdShowing = true;

    let token = '';
    let record: VideoCloseRecord;
    const adUnitId = QoConfig.ad?.rewardedVideoIds?.[adId];
    try {
      if (position) ({ token } = await QoHttp.instance.getAdToken(position));
      if (loginProxy.isTest) {
        await wait(position ? TESTER_TOKEN_DELAY : 0);
        this.isRewardedVideoAdShowing = false;
        EventManager.instance.emit(AdEvent.RV_WATCHED);
        return { ecpm: 0, token };
      }
      if (!adUnitId) throw localError('视频出了小差，请稍后再来体验吧~');
      const ad = this._videos.obtain(adUnitId);
      if (!ad) throw localError('视频出了小差，请稍后再试');
      record = await this._playVideo(ad, { adUnitId, position: place, tag: name });
    } catch (error) {
      this.isRewardedVideoAdShowing = false;
      // A host that throws gives a plain `Error`, whose toast would be an empty box.
      throw this.getError(error, '视频出了小差，请稍后再试');
    }
    if (!record.count) throw localError('看完视频，才能获取奖励');
    QoHttp.instance.hurrySaves();
    EventManager.instance.emit(AdEvent.RV_WATCHED);
    return { ecpm: record.ecpm ?? 0, token, count: Number(record.count) };
  }

  /**
   * Call this for every touch on the game. An ad may last as long as it likes, but a touch gets through only when it has
   * gone: if the host doesn't report its end, the request then fails, so that the game goes on.
   */
  noteTouch(): void {
    for (const showing of Object.values(this._showing)) {
      if (!showing?.isUp) continue;
      showing.isUp = false;
      const end = new Error("The host has not reported the ad's end");
      setTimeout(() => showing.fail(end, '展示'), HOST_ANSWERS_WITHIN);
    }
  }

  // Not used by any screen yet: for an ad between two screens.
  /** Resolves when the interstitial has closed. */
  async showInterstitialAd({ name, adId = 0 }: { name: string; adId?: number }): Promise<void> {
    if (this._isISAdShowing) throw localError('插屏正在展示中...');
    this.isInterstitialAdShowing = true;
    try {
      if (loginProxy.isTest) {
        await wait(0);
        this.isInterstitialAdShowing = false;
        return;
      }
      const adUnitId = QoConfig.ad?.interstitialIds?.[adId];
      if (!adUnitId) throw localError('插屏广告id错误');
      const ad = this._interstitials.obtain(adUnitId);
      if (!ad) throw localError('插屏出了小差，请稍后再试');
      await this._play('interstitial', ad, adUnitId, {
        onStage: (type, errMsg) => type === AdEventType.PLAY && !errMsg && ReportUtil.reportEvent('is_ad', { name }),
        onClose: () => (this.isInterstitialAdShowing = false),
      });
    } catch (error) {
      this.isInterstitialAdShowing = false;
      throw error;
    }
  }

  // Not used by any screen yet: for `BannerAdComponent` and `CustomAdComponent`.
  /** The banner is created once per index: the `style` of later calls is ignored. */
  getBannerAd(index: number, style: ScreenRect): PlacedAd | null {
    const adUnitId = QoConfig.ad?.bannerIds?.[index];
    return (this._bannerAds[index] ??= this._place('横幅', adUnitId ? qo.createBannerAd({ adUnitId, style }) : null));
  }
  getCustomAd(index: number, style: ScreenRect): PlacedAd | null {
    const adUnitId = (QoConfig.ad?.customIds ?? QoConfig.ad?.customAdIds)?.[index];
    return (this._customAds[index] ??= this._place('原生', adUnitId ? qo.createCustomAd({ adUnitId, style }) : null));
  }

  getError(error: unknown, defaultText: string): ErrorRecord {
    return toErrorRecord(error, defaultText);
  }

  /** Resolves with the close record; its `count` is the number of videos credited. */
  private _playVideo(ad: FullScreenAd, video: { adUnitId: string; position: number; tag: string }) {
    ReportUtil.adEvent({ type: AdEventType.LOAD_START, ...video });
    return this._play('video', ad, video.adUnitId, {
      onStage: (type, errMsg) => ReportUtil.adEvent({ type, ...video, ...(errMsg ? { errMsg } : {}) }),
      onClose: ({ count: given, isEnded, ecpm }): VideoCloseRecord => {
        this.isRewardedVideoAdShowing = false;
        const count = Number(given) || (isEnded ? 1 : 0);
        if (count) {
          loginProxy.adSum += count;
          basicsProxy.addAdNum(`rv_${video.position}`, video.tag, count);
        }
        ReportUtil.adEvent({ type: AdEventType.END, ...video, isEnded, total: loginProxy.adSum });
        return { count, ecpm };
      },
    });
  }

  /** Loads and shows the ad. `onClose` runs inside the platform's close callback, which may come inside `show`. */
  private _play<Result>(
    kind: 'video' | 'interstitial',
    ad: FullScreenAd,
    adUnitId: string,
    hooks: { onStage(type: AdEventType, errMsg?: string): unknown; onClose(record: VideoCloseRecord): Result },
  ): Promise<Result> {
    const noun = kind === 'video' ? '视频' : '插屏';
    return new Promise((resolve, reject) => {
      const showing: Showing = {
        adUnitId,
        isUp: false,
        close: (record) => resolve(hooks.onClose(record)),
        fail: (error, verb) => {
          if (this._showing[kind] !== showing) return;
          this._showing[kind] = null;
          Logger.warn(`${noun}${verb}失败`, error);
          reject(this.getError(error, `${noun}${verb}失败，请稍后再试`));
        },
      };
      /** Runs one stage. A failure is reported and ends the request. */
      const passes = async (type: AdEventType, verb: string, step: () => Promise<void> | void) => {
        try {
          await step();
        } catch (error) {
          hooks.onStage(type, stageError(error as HostError | undefined));
          showing.fail(error, verb);
          return false;
        }
        hooks.onStage(type);
        return true;
      };
      this._showing[kind] = showing;
      void passes(AdEventType.LOAD, '加载', () => Promise.race([ad.load(), limit()])).then((loaded) => {
        if (!loaded) return;
        setTimeout(() => (showing.isUp = true), HOST_ANSWERS_WITHIN);
        void passes(AdEventType.PLAY, '展示', () => ad.show());
      });
    });
  }

  /** Ignores a close that no request waits for, such as a duplicate close of one showing. */
  private _onClose(kind: 'video' | 'interstitial', units: AdUnits, adUnitId: string, record: VideoCloseRecord): void {
    const showing = this._showing[kind];
    if (showing?.adUnitId !== adUnitId) return;
    this._showing[kind] = null;
    showing.close(record);
    units.preload(adUnitId, false);
  }

  private _place(label: string, ad: PlacedAd | null): PlacedAd | null {
    ad?.onError(({ errCode, errMsg }) => Logger.error(`${label}广告错误,errCode=`, errCode, 'errMsg=', errMsg));
    return ad;
  }

  private _checkAdEvent(): void {
    if (this._isRVAdShowing && this._isISAdShowing) return;
    EventManager.instance.emit(this._isRVAdShowing || this._isISAdShowing ? AdEvent.RV_START : AdEvent.RV_END);
  }
}
