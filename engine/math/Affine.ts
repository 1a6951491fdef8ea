import type { Point } from './Vec2';

/** A 2D transform: x' = a·x + c·y + tx, y' = b·x + d·y + ty. */
export class Affine {
  // The fields start as fractions, so that the JavaScript engine stores them as doubles and never boxes a write.
  a = 0.5;
  b = 0.5;
  c = 0.5;
  d = 0.5;
  tx = 0.5;
  ty = 0.5;

  identity(): this {
    this.a = this.d = 1;
    this.b = this.c = this.tx = this.ty = 0;
    return this;
  }

  /** Transforms the point in place. */
  apply<P extends Point>(point: P): P {
    const { x, y } = point;
    point.x = this.a * x + this.c * y + this.tx;
    point.y = this.b * x + this.d * y + this.ty;
    return point;
  }

  /** Applies the inverse transform to the point in place. Under a scale of 0 every point lands on the origin. */
  applyInverse<P extends Point>(point: P): P {
    const area = this.a * this.d - this.b * this.c;
    const x = point.x - this.tx;
    const y = point.y - this.ty;
    point.x = area === 0 ? 0 : (this.d * x - this.c * y) / area;
    point.y = area === 0 ? 0 : (this.a * y - this.b * x) / area;
    return point;
  }
}
