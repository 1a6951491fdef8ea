import { Component, lerp, type Skeleton } from '#engine';

const FADED_GREEN = 50;
/** The figure's red channel is removed while the flash is nearer to its midpoint than this (0 to 1). */
const RED_THRESHOLD = 100 / 255;
const PEAK_WHITE = 0.7;
/** The share of a flash after which the red is back. */
const RED_RETURNS = (1 + RED_THRESHOLD) / 2;

interface Clearable {
  enemyClear(): void;
}

/** A fade of the green channel; it runs while `left` is above 0. */
class Fade {
  from = 255;
  seconds = 0;
  left = 0;

  begin(from: number, seconds: number): void {
    this.from = from;
    this.seconds = this.left = seconds;
  }

  /** Returns the share of the fade that is done, 0 to 1. */
  advance(dt: number): number {
    this.left = Math.max(0, this.left - dt);
    return 1 - this.left / this.seconds;
  }
}

/**
 * Tints a unit's figure: hit flash, fade-in and fade-out. A request for an effect that is already running is ignored.
 */
export class spineEffectCtl extends Component {
  skeleton!: Skeleton;
  /** The length of a flash, in seconds. */
  duration = 0.25;
  /**
   * The strength of a flash, 0 to 1. A figure that is hit all the time must not flicker at full strength.
   */
  strength = 1;
  private _time = 0;
  private readonly dissolving = new Fade();
  private readonly showing = new Fade();
  private toClear: Clearable | null = null;

  doFlash(): void {
    if (this._time === 0) this._time = this.duration;
  }

  recoveSpine(): void {
    const { skeleton } = this;
    this._time = 0;
    skeleton.flash = 0;
    skeleton.color.r = skeleton.color.g = skeleton.color.a = 255;
  }

  doDiss(target: Clearable | null = null, time = 0.5, clear = true): void {
    if (this.dissolving.left > 0) return;
    this.toClear = clear ? target : null;
    this.dissolving.begin(this.skeleton.color.g, time);
    if (time <= 0) this.showDissolved(1);
  }

  doShow(time = 1): void {
    if (this.showing.left > 0) return;
    this.skeleton.color.g = FADED_GREEN;
    this.showing.begin(FADED_GREEN, time || 1);
  }

  override update(dt: number): void {
    const { skeleton } = this;
    if (this._time > 0) {
      this._time = Math.max(0, this._time - dt);
      const offPeak = Math.abs((2 * this._time) / this.duration - 1);
      skeleton.color.r = offPeak < RED_THRESHOLD ? 255 * (1 - this.strength) : 255;
      // Without red a unit looks frozen or poisoned, so add white until the red is back.
      const whiteness = 1 - (1 - this._time / this.duration) / RED_RETURNS;
      skeleton.flash = this.strength * PEAK_WHITE * Math.sqrt(Math.max(0, whiteness));
    }
    if (this.showing.left > 0) skeleton.color.g = lerp(FADED_GREEN, 255, this.showing.advance(dt));
    if (this.dissolving.left > 0) this.showDissolved(this.dissolving.advance(dt));
  }

  private showDissolved(done: number): void {
    const { color } = this.skeleton;
    color.g = lerp(this.dissolving.from, FADED_GREEN, done);
    color.a = 255 * (1 - done);
    if (done >= 1) this.toClear?.enemyClear();
  }
}
