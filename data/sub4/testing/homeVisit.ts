// A headless visit to the home on a clock that the test sets: for the store, the tasks and the sign-in.
import { vi } from 'vitest';
import type { GameRecord } from '../assets/QoC/record/GameRecord';
import { ServerManager } from '../assets/QoC/ServerManager';
import { AdManager } from '../assets/QoLibs/ads/AdManager';
import { localError } from '../assets/QoLibs/core/CustomError';
import { bootWar, type War } from './bootWar';
import { onDay, setDeviceClock } from './gameClock';
import { ALL_GUIDES } from './presetRecord';
import { find, shown, texts } from './screen';

/** Long enough for a popup to spring open. */
const SETTLE_SECONDS = 0.6;

export const saved = (): GameRecord => ServerManager.instance.snapshot();

export const toastText = (): string | undefined => (shown('ToastUI') ? texts('ToastUI')[0] : undefined);

export class HomeVisit {
  constructor(readonly war: War) {}

  /** Taps each path in turn, and lets the screen settle after each tap. */
  async tap(...paths: string[]): Promise<void> {
    for (const path of paths) {
      this.war.stage.tap(find(path));
      await this.war.stage.run(SETTLE_SECONDS);
    }
  }

  /** Two synchronous taps: not even a promise settles between them. */
  async doubleTap(path: string): Promise<void> {
    const place = find(path).worldPosition;
    this.war.stage.tap(place);
    this.war.stage.tap(place);
    await this.war.stage.run(SETTLE_SECONDS);
  }
}

/** Opens the game at `time` with all guides done. `todayTime` is `time` unless the record sets it. */
export async function visitHome(record: Partial<GameRecord>, time = onDay(1)): Promise<HomeVisit> {
  setDeviceClock(time);
  return new HomeVisit(await bootWar({ record: { weakGuide: ALL_GUIDES, todayTime: time, ...record } }));
}

/** Keeps the next video open until the test calls `watched` or `closedEarly`. */
export function holdNextVideo() {
  const ends = { watched() {}, closedEarly() {} };
  vi.spyOn(AdManager.instance, 'showRewardedVideoAd').mockImplementationOnce(
    () =>
      new Promise((resolve, reject) => {
        ends.watched = () => resolve({ ecpm: 0, token: '' });
        ends.closedEarly = () => reject(localError('看完视频，才能获取奖励'));
      }),
  );
  return ends;
}
