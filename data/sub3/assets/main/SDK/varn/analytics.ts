import { guarded } from '#engine';
import { platformObject } from '../platforms';

/** An outside analytics SDK. A platform's build that has one puts it on the platform's object as `analytics`. */
export interface Analytics {
  start(app: { versionCode: number; versionName: string; displayName: string; appKey: string; channel: string }): void;
  setOpenId(openId: string): void;
  event(event: { id: string; params?: object }): void;
}

/** The game goes on if a report fails: analytics often do, as when their script was blocked. */
export function analyticsOn(platform: 'ks' | 'tt' | 'wx'): Analytics | undefined {
  const sdk = platformObject<{ analytics?: Analytics }>(platform)?.analytics;
  return (
    sdk && {
      start: (app) => guarded('analytics', () => sdk.start(app)),
      setOpenId: (openId) => guarded('analytics', () => sdk.setOpenId(openId)),
      event: (event) => guarded('analytics', () => sdk.event(event)),
    }
  );
}
