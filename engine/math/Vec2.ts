export interface Point {
  x: number;
  y: number;
}

/** A point or direction. Its methods change it in place and return it, so that frame steps can reuse one. */
export class Vec2 implements Point {
  // Not parameter properties: those start as undefined, and such a field boxes every fraction written to it.
  x = 0;
  y = 0;

  constructor(x = 0, y = 0) {
    this.set(x, y);
  }

  get length(): number {
    return Math.sqrt(this.x * this.x + this.y * this.y);
  }

  /** Degrees, counter-clockwise from the x axis. */
  get angle(): number {
    return Math.atan2(this.y, this.x) * DEGREES;
  }

  set(x: number, y: number): this {
    this.x = x;
    this.y = y;
    return this;
  }

  copy(from: Point): this {
    return this.set(from.x, from.y);
  }

  clone(): Vec2 {
    return new Vec2(this.x, this.y);
  }

  add(other: Point): this {
    return this.set(this.x + other.x, this.y + other.y);
  }

  subtract(other: Point): this {
    return this.set(this.x - other.x, this.y - other.y);
  }

  scale(factor: number): this {
    return this.set(this.x * factor, this.y * factor);
  }

  /** Length 1; the zero vector stays as it is. */
  normalize(): this {
    return this.scale(1 / (this.length || 1));
  }

  distanceTo(other: Point): number {
    const dx = other.x - this.x;
    const dy = other.y - this.y;
    return Math.sqrt(dx * dx + dy * dy);
  }
}

/** Multiply radians by this to get degrees. */
export const DEGREES = 180 / Math.PI;
/** Multiply degrees by this to get radians. */
export const RADIANS = Math.PI / 180;

export const clamp = (value: number, min: number, max: number): number =>
  value < min ? min : value > max ? max : value;
export const lerp = (from: number, to: number, ratio: number): number => from + (to - from) * ratio;
