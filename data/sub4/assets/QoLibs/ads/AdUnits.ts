import { Logger } from '../core/Logger';
import type { FullScreenAd, VideoCloseRecord } from '../host/AdApi';
import { AdEventType } from '../report/ReportInterface';
import { ReportUtil } from '../report/ReportUtil';
import { TimeUtil } from '../time/TimeUtil';

export enum AdLoadStatus {
  LOAD_LOADING,
  LOAD_SUCCESS,
  LOAD_FAIL,
}

interface AdKind {
  /** The kind's name in log lines. */
  label: string;
  create(adUnitId: string): FullScreenAd | null;
  onClose(adUnitId: string, record: VideoCloseRecord): void;
}

/** The platform's ad objects of one full-screen kind: one per unit id, created once and kept loaded. */
export class AdUnits {
  private readonly _ads = new Map<string, FullScreenAd>();
  private readonly _status = new Map<string, AdLoadStatus>();

  constructor(private readonly _kind: AdKind) {}

  /** Null when the platform has no such ad. */
  obtain(adUnitId: string): FullScreenAd | null {
    const known = this._ads.get(adUnitId);
    if (known) return known;
    const { label } = this._kind;
    const ad = this._kind.create(adUnitId);
    if (!ad) return null;
    this._ads.set(adUnitId, ad);
    ad.onLoad(() => Logger.debug(`${label}加载成功`));
    ad.onError(({ errCode, errMsg }) => Logger.error(`${label}错误,errCode=`, errCode, 'errMsg=', errMsg));
    ad.onClose((record) => this._kind.onClose(adUnitId, record ?? {}));
    return ad;
  }

  preload(adUnitId: string, report: boolean): void {
    const ad = this.obtain(adUnitId);
    if (!ad || this._status.get(adUnitId) === AdLoadStatus.LOAD_LOADING) return;
    this._status.set(adUnitId, AdLoadStatus.LOAD_LOADING);
    Promise.resolve(ad.load()).then(
      () => {
        if (report) ReportUtil.adEvent({ type: AdEventType.PRELOAD, adUnitId, runTime: TimeUtil.runningTime });
        this._status.set(adUnitId, AdLoadStatus.LOAD_SUCCESS);
      },
      () => this._status.set(adUnitId, AdLoadStatus.LOAD_FAIL),
    );
  }

  /** Drops the cached ads after a change of player: each was created with the old user id. */
  forget(): void {
    this._ads.clear();
  }
}
