import { game } from '#engine';
import { tellHost } from '../../../../../../box/bridge';
import type { FullScreenAd, VideoCloseRecord } from '../AdApi';

/** In the box the host app plays the video. It has no way to answer, so every video counts as watched. */
export class BrowserRewardedVideoAd implements FullScreenAd {
  readonly closeCallback: ((record: VideoCloseRecord) => void)[] = [];

  load(): Promise<void> {
    return Promise.resolve();
  }

  /** The page stands still while the host has the word, and the close listeners run before this returns. */
  show(): Promise<void> {
    if (!game.platform.browser) return new Promise((_, reject) => setTimeout(reject));
    tellHost('video');
    console.log('video..');
    for (const listener of this.closeCallback) listener({ isEnded: true, ecpm: 0 });
    return Promise.resolve();
  }

  onClose(listener: (record: VideoCloseRecord) => void): void {
    this.closeCallback.push(listener);
  }
  onLoad(): void {}
  onError(): void {}
  onClick(): void {}
  setCustomData(): void {}
}
