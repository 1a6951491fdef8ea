/** `AdManager`'s events. `RV_START` and `RV_END` may each be emitted twice in a row. */
export const AdEvent = {
  UPDATE: 'AD_UPDATE',
  SHOW_INTERSTITIAL_AD: 'AD_SHOW_INTERSTITIAL_AD',
  /** A full-screen ad was requested: the game should pause. */
  RV_START: 'AD_RV_START',
  /** No full-screen ad is open any more. */
  RV_END: 'AD_RV_END',
  /** A rewarded video has been watched to its end, or a tester has skipped it. The reward follows. */
  RV_WATCHED: 'AD_RV_WATCHED',
  CHANGE_UN_OPERATION: 'AD_CHANGE_UN_OPERATION',
} as const;

declare module '../core/EventManager' {
  interface BusEvents {
    [AdEvent.UPDATE]: [];
    [AdEvent.SHOW_INTERSTITIAL_AD]: [];
    [AdEvent.RV_START]: [];
    [AdEvent.RV_END]: [];
    [AdEvent.RV_WATCHED]: [];
    [AdEvent.CHANGE_UN_OPERATION]: [];
  }
}

/** The ad placement that a layer, popup or scene asks for. */
export enum ViewAdType {
  NONE,
  BANNER,
  CUSTOM,
  FULL_RANDOM_OR_BANNER,
  FULL_CUSTOM_OR_BANNER,
  FULL_BANNER_OR_NONE,
  RANDOM = 99,
}

/** Not used by any screen yet: `basicsProxy` counts the watched videos. */
export class AdData {
  addAdNum(_key: string): void {}
  getAdNum(_key: string): void {}
}
