import type { HostError } from './HostApi';

/** A rectangle in the host's screen units, measured from the top left corner. */
export interface ScreenRect {
  left: number;
  top: number;
  width: number;
  height: number;
}

export interface VideoCloseRecord {
  isEnded?: boolean;
  ecpm?: number;
  /** How many videos were watched in this showing. */
  count?: number | string;
}

/** A rewarded video or an interstitial. The host must call the close listeners once after every successful `show`. */
export interface FullScreenAd {
  load(): Promise<void> | void;
  show(): Promise<void> | void;
  onLoad(listener: () => void): void;
  onError(listener: (error: HostError) => void): void;
  onClose(listener: (record?: VideoCloseRecord) => void): void;
}

/** A banner or a custom ad. */
export interface PlacedAd {
  style?: ScreenRect;
  show(): Promise<void> | void;
  hide(): void;
  onError(listener: (error: HostError) => void): void;
}

/** The host's ad factories. Null means that the host has no ads of that kind. */
export interface AdApi {
  createRewardedVideoAd(options: { adUnitId: string; userId: string; adInfo: unknown }): FullScreenAd | null;
  createInterstitialAd(options: { adUnitId: string }): FullScreenAd | null;
  createBannerAd(options: { adUnitId: string; style: ScreenRect }): PlacedAd | null;
  createCustomAd(options: { adUnitId: string; style: ScreenRect }): PlacedAd | null;
}
