import type { AdCb } from './AdAdapter';

/** How long a platform may take to open an ad, and to report the end of an open one. */
export const AD_OPENS_WITHIN_MS = 10_000;
export const AD_ENDS_WITHIN_MS = 120_000;

/**
 * Lets the game go on when a platform stops answering, by reporting the ad as closed. A late reward is still granted,
 * because the player may have followed the ad to a shop.
 */
export class AdTimeout {
  private timer?: ReturnType<typeof setTimeout>;

  /** `onGivenUp` undoes what the adapter set up for the ad, such as a pause. */
  constructor(private readonly onGivenUp: () => void) {}

  start(request: AdCb, milliseconds: number): void {
    this.stop();
    this.timer = setTimeout(() => {
      console.error('The platform does not answer an ad request');
      this.onGivenUp();
      request.report('onClose');
    }, milliseconds);
  }

  stop(): void {
    clearTimeout(this.timer);
  }
}
