import { content } from '../assets/content';
import { Color } from '../math/Color';
import { Drawable } from './Drawable';
import { Quad } from './Quad';
import { ALPHA, FRAME, type QuadList } from './QuadList';

/** A unit square or disc centred on 0,0, and the matrix that places it. */
interface Shape {
  round: boolean;
  readonly matrix: Float32Array;
  readonly color: Color;
}

/** Discs and lines in its `color` at the time of the call. Redrawing every frame allocates nothing. */
export class Graphics extends Drawable {
  lineWidth = 2;
  private readonly shapes: Shape[] = [];
  private count = 0;
  private penX = 0;
  private penY = 0;
  private square: Quad | null = null;
  private disc: Quad | null = null;

  clear(): this {
    this.count = 0;
    return this;
  }

  fillCircle(x: number, y: number, radius: number): this {
    return this.add(true, 2 * radius, 0, 2 * radius, x, y);
  }

  moveTo(x: number, y: number): this {
    this.penX = x;
    this.penY = y;
    return this;
  }

  lineTo(x: number, y: number): this {
    const { penX, penY } = this;
    return this.add(false, x - penX, y - penY, this.lineWidth, (x + penX) / 2, (y + penY) / 2).moveTo(x, y);
  }

  _draw(out: QuadList, at: number): void {
    this.square ??= Quad.atPivot(content.picture('white')!).place(-0.5, -0.5, 1, 1);
    this.disc ??= Quad.atPivot(content.picture('disc')!).place(-0.5, -0.5, 1, 1);
    for (let i = 0; i < this.count; i++) {
      const { round, matrix, color } = this.shapes[i];
      out.stack.set(matrix, at + FRAME);
      out.compose(at, at + FRAME);
      out.setPaint(this, color, at, this.additive);
      out.put(round ? this.disc : this.square, at + FRAME);
    }
  }

  /** A shape that reaches along `alongX, alongY` and is `thickness` wide. */
  private add(round: boolean, alongX: number, alongY: number, thickness: number, x: number, y: number): this {
    const shape = (this.shapes[this.count++] ??= { round, matrix: new Float32Array(FRAME), color: new Color() });
    const across = thickness / (Math.sqrt(alongX * alongX + alongY * alongY) || 1);
    const { matrix } = shape;
    shape.round = round;
    shape.color.copy(this.color);
    matrix[0] = alongX;
    matrix[1] = alongY;
    matrix[2] = -alongY * across;
    matrix[3] = alongX * across;
    matrix[4] = x;
    matrix[5] = y;
    matrix[ALPHA] = 1;
    return this;
  }
}
