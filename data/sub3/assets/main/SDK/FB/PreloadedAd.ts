import { game } from '#engine';
import { App } from '../../Core/App';
import type { AdCb } from '../AdAdapter';
import { AD_ENDS_WITHIN_MS, AdTimeout } from '../adTimeout';
import { type InstantAd, messageOf } from './instantApi';

/** An Instant Games ad, which can be shown only once: the next one is fetched after every show. */
export class PreloadedAd {
  private loaded: InstantAd | null = null;
  private readonly timeout = new AdTimeout(resumeGame);

  constructor(
    private readonly kind: 'Interstitial' | 'Rewarded video',
    private readonly unit: string,
    private readonly create: (unit: string) => Promise<InstantAd>,
  ) {
    void this.preload();
  }

  get isReady(): boolean {
    return this.loaded !== null;
  }

  async preload(): Promise<void> {
    this.loaded = null;
    console.log(this.unit);
    try {
      const ad = await this.create(this.unit);
      await ad.loadAsync();
      this.loaded = ad;
      console.log(`${this.kind} preloaded`);
    } catch (error) {
      console.log(`${this.kind} failed to preload: ${messageOf(error)}`);
    }
  }

  /** Shows the ad with the engine and the music paused. Resolves to whether the ad ran to its end. */
  async show(request: AdCb): Promise<boolean> {
    const ad = this.loaded!;
    this.loaded = null;
    game.paused = true;
    App.AudioManage.pause();
    this.timeout.start(request, AD_ENDS_WITHIN_MS);
    try {
      await ad.showAsync();
      return true;
    } catch (error) {
      console.error(messageOf(error));
      return false;
    } finally {
      this.timeout.stop();
      resumeGame();
      void this.preload();
    }
  }
}

function resumeGame(): void {
  game.paused = false;
  App.AudioManage.resume();
}
