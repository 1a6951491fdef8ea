import { clamp, type Point, RADIANS, type Rect, Vec2 } from '#engine';

/** The gravity of lobbed shots, in pixels per second squared. It is independent of the physics world's. */
const GRAVITY = 400 * -9.8;

/** Random numbers, ballistics and vector helpers for the battle. */
export class MathHelper {
  static probability(chance: number): boolean {
    return Math.random() < chance;
  }

  static getIntInclusiveInRange(min: number, max: number): number {
    return min + Math.floor(Math.random() * (max - min + 1));
  }

  static getRandomPointInRect(rect: Pick<Rect, 'x' | 'y' | 'width' | 'height'>, out: Point): void {
    out.x = MathHelper.getIntInclusiveInRange(rect.x, rect.x + rect.width);
    out.y = MathHelper.getIntInclusiveInRange(rect.y, rect.y + rect.height);
  }

  /** The time at which a lob comes down through `y1`. If it never gets that high: the time of its highest point. */
  static getTime(v: number, y1: number, y0: number): number {
    return Math.abs((v + Math.sqrt(Math.max(0, v * v + 2 * GRAVITY * (y1 - y0)))) / GRAVITY);
  }

  static getPosy(v: number, t: number, y0: number): number {
    return y0 + v * t + 0.5 * GRAVITY * t * t;
  }

  /** Reflects `v`, in place, off a surface with that unit normal. */
  static reflect_v2(v: Vec2, normal: Point): Vec2 {
    const twice = 2 * (v.x * normal.x + v.y * normal.y);
    return v.set(v.x - twice * normal.x, v.y - twice * normal.y);
  }

  /** `count` directions fanned out around `v`, `degrees` apart. Only an odd count includes `v` itself. */
  static getNewVector(v: Vec2, degrees = 15, count = 2): Vec2[] {
    const fan = count % 2 === 1 ? [v] : [];
    for (let turn = degrees * RADIANS; fan.length < count; turn += degrees * RADIANS) {
      fan.push(MathHelper.getRotateVector(v, turn), MathHelper.getRotateVector(v, -turn));
    }
    return fan;
  }

  static getRotateVector({ x, y }: Point, radians: number): Vec2 {
    const cos = Math.cos(radians);
    const sin = Math.sin(radians);
    return new Vec2(x * cos - y * sin, x * sin + y * cos);
  }

  // Not used by any screen yet: for skills and weapons to come.
  static readonly clamp = clamp;
  static clamp01(value: number): number {
    return clamp(value, 0, 1);
  }
  /** Without `allowRepeat` the result has at most as many numbers as the range holds. */
  static getRandomNums(min: number, max: number, count: number, allowRepeat = false): number[] {
    const wanted = allowRepeat ? count : Math.min(count, Math.ceil(max - min + 1));
    const drawn: number[] = [];
    while (drawn.length < wanted) {
      const value = MathHelper.getIntInclusiveInRange(min, max);
      if (allowRepeat || !drawn.includes(value)) drawn.push(value);
    }
    return drawn;
  }
  /** A control point for a curve from `a` to `b`: beside their midpoint, to the right unless `flip` is set. */
  static midpointOnLine(a: Point, b: Point, factor: number, flip = false): Vec2 {
    const normal = new Vec2(a.y - b.y, b.x - a.x);
    const offset = clamp(factor * normal.length, 10, 400);
    const reversed = flip ? normal.x > 0 : normal.x < 0;
    normal.normalize().scale(reversed ? -offset : offset);
    return normal.set((a.x + b.x) / 2 + normal.x, (a.y + b.y) / 2 + normal.y);
  }
  /** The upward speed that takes a lob from `y0` to `y1` in `t` seconds. */
  static getVelocity(t: number, y1: number, y0: number): number {
    return (y1 - y0 - 0.5 * GRAVITY * t * t) / t;
  }
  /** The same as `reflect_v2`, because the game has no z axis. */
  static readonly reflect = MathHelper.reflect_v2;
}
