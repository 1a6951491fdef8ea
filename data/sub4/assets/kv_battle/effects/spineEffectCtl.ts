import { Color, Component, lerp, type Skeleton } from '#engine';

const FADED_GREEN = 50;
/** The figure's red channel is removed while the flash is nearer to its midpoint than this (0 to 1). */
const RED_THRESHOLD = 100 / 255;
/** Without its own red a figure looks frozen or poisoned, so a hit also paints it red. */
const HIT = { color: new Color(255, 92, 64), share: 0.85 };
/** Without its green a figure looks bruised, so one that appears begins pale. */
const PALE = { color: new Color(255, 244, 220), share: 0.8 };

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
    this.paint(PALE, 1);
  }

  override update(dt: number): void {
    const { skeleton } = this;
    if (this._time > 0) {
      this._time = Math.max(0, this._time - dt);
      const offPeak = Math.abs((2 * this._time) / this.duration - 1);
      // A weak flash takes away even less of the red, because its paint makes up for less.
      skeleton.color.r = offPeak < RED_THRESHOLD ? 255 * (1 - this.strength ** 2) : 255;
      this.paint(HIT, this.strength * Math.min(1, (1 - offPeak) / (1 - RED_THRESHOLD)));
    }
    if (this.showing.left > 0) {
      const done = this.showing.advance(dt);
      skeleton.color.g = lerp(FADED_GREEN, 255, done);
      if (this._time === 0) this.paint(PALE, 1 - done);
    }
    if (this.dissolving.left > 0) this.showDissolved(this.dissolving.advance(dt));
  }

  private paint({ color, share }: typeof HIT, strength: number): void {
    this.skeleton.flashColor = color;
    this.skeleton.flash = share * strength;
  }

  private showDissolved(done: number): void {
    const { color } = this.skeleton;
    color.g = lerp(this.dissolving.from, FADED_GREEN, done);
    color.a = 255 * (1 - done);
    if (this.dissolving.left <= 0) this.toClear?.enemyClear();
  }
}
