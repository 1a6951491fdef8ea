import { platformObject } from '../platforms';

/** An outside analytics SDK. A platform's build that has one puts it on the platform's object as `analytics`. */
export interface Analytics {
  start(app: { versionCode: number; versionName: string; displayName: string; appKey: string; channel: string }): void;
  setOpenId(openId: string): void;
  event(event: { id: string; params?: object }): void;
}

export const analyticsOn = (platform: 'ks' | 'tt' | 'wx'): Analytics | undefined =>
  platformObject<{ analytics?: Analytics }>(platform)?.analytics;
