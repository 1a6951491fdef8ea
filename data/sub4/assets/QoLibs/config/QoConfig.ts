export interface AdConfig {
  open: boolean;
  rewardedVideoIds?: string[];
  interstitialIds?: string[];
  bannerIds?: string[];
  customIds?: string[];
  /** The server's name for `customIds`. */
  customAdIds?: string[];
  /** By ad unit id; passed to the platform unchanged. */
  rewardedVideoAdInfo?: Record<string, unknown>;
}

export interface FrameworkSwitches {
  showUUID: boolean;
  ad: AdConfig | null;
  pay: { open: boolean; ios: boolean; debug: boolean } | null;
  share: { open: boolean; title?: string[] | null; imageUrl?: string[] | null } | null;
  invite: { open: boolean } | null;
  subscribeMessage: { tmpIds?: string[] } | null;
}

/**
 * The framework's feature switches. The server's config replaces whole sections, and only those listed here. Null means
 * off.
 */
export const QoConfig: FrameworkSwitches = {
  showUUID: false,
  ad: { open: false },
  pay: { open: false, ios: false, debug: false },
  share: { open: false },
  invite: { open: false },
  subscribeMessage: {},
};

/** The bundles of the framework's own prefabs and texts. */
export const QoBundle = {
  COMMON: 'kv_res',
  CONFIG: 'QoC_CONFIG',
};
