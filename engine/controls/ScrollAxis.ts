import { clamp, lerp } from '../math/Vec2';
import { EASINGS } from '../tween/easing';

/** Per second: how fast the speed follows the finger. Smoothed, as touches and frames don't tick together. */
const FOLLOW = 30;
/** Per second: how fast a coasting list slows down, within its range and beyond, and how fast it springs back. */
const FRICTION = 3;
const BRAKE = 28;
const SPRING = 14;
/** The speed, in design pixels a second, below which the list counts as at rest. */
const RESTING = 12;

/** The motion of a scroll view along one axis: dragged, coasting, springing back or gliding to a goal. */
export class ScrollAxis {
  offset = 0;
  max = 0;
  private speed = 0;
  private dragged = 0;
  private glide: { from: number; to: number; seconds: number; elapsed: number } | null = null;

  stop(): void {
    this.speed = this.dragged = 0;
    this.glide = null;
  }

  drag(distance: number, elastic: boolean): void {
    this.dragged += distance;
    this.offset += this.overshoot ? distance * 0.4 : distance;
    if (!elastic) this.offset -= this.overshoot;
  }

  glideTo(offset: number, seconds: number): void {
    this.stop();
    const to = clamp(offset, 0, this.max);
    if (seconds > 0) this.glide = { from: this.offset, to, seconds, elapsed: 0 };
    else this.offset = to;
  }

  /** Moves the offset by one frame; true while the axis is still moving. */
  advance(dt: number, held: boolean, elastic: boolean): boolean {
    if (dt <= 0) return true;
    if (held) {
      this.speed = lerp(this.speed, this.dragged / dt, 1 - Math.exp(-dt * FOLLOW));
      this.dragged = 0;
      return true;
    }
    if (this.glide) {
      const { from, to, seconds } = this.glide;
      const ratio = Math.min(1, (this.glide.elapsed += dt) / seconds);
      this.offset = lerp(from, to, EASINGS.cubicOut(ratio));
      if (ratio === 1) this.glide = null;
      return true;
    }
    this.offset += this.speed * dt;
    this.speed *= Math.exp(-dt * (this.overshoot ? BRAKE : FRICTION));
    if (Math.abs(this.speed) < RESTING) this.speed = 0;
    const springs = elastic && Math.abs(this.overshoot) > 0.5;
    this.offset -= this.overshoot * (springs ? 1 - Math.exp(-dt * SPRING) : 1);
    return springs || this.speed !== 0;
  }

  private get overshoot(): number {
    return this.offset - clamp(this.offset, 0, this.max);
  }
}
