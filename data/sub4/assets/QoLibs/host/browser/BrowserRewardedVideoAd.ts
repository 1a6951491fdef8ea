import { game } from '#engine';
import { tellHost } from '../../../../../../box/bridge';
import type { FullScreenAd, VideoCloseRecord } from '../AdApi';

/** Asks the host app to play a video. The host cannot answer, so every video counts as watched. */
export class BrowserRewardedVideoAd implements FullScreenAd {
  readonly closeCallback: ((record: VideoCloseRecord) => void)[] = [];

  load(): Promise<void> {
    return Promise.resolve();
  }

  /** `tellHost` blocks the page during the video, so the close listeners run before `show` returns. */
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
