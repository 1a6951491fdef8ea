import type { Point } from './Vec2';

/** A 2D transform: x' = a·x + c·y + tx, y' = b·x + d·y + ty. */
export class Affine {
  a = 1;
  b = 0;
  c = 0;
  d = 1;
  tx = 0;
  ty = 0;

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
