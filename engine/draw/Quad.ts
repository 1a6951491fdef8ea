import type { Page } from '../assets/Page';
import type { Picture } from '../assets/Picture';

const UV_ONE = 65535;

/** An upright rectangle in a node's space, y up, and the piece of a page that fills it. */
export class Quad {
  left = 0;
  bottom = 0;
  right = 0;
  top = 0;
  uLeft = 0;
  vBottom = 0;
  uRight = 0;
  vTop = 0;

  constructor(public page: Page) {}

  /** The picture with its own 0,0 at x, y. */
  static atPivot({ page, data }: Picture, x = 0, y = 0, scale = 1): Quad {
    const [, pageX, pageY, width, height, left, top, , , pivotX, pivotY] = data;
    const quad = new Quad(page).show(pageX, pageY, width, height);
    return quad.place(x + (left - pivotX) * scale, y + (pivotY - top - height) * scale, width * scale, height * scale);
  }

  /** The whole picture, trimmed edges included, fills the square from 0,0 to 1,1. */
  static inUnitSquare({ page, data }: Picture): Quad {
    const [, pageX, pageY, width, height, left, top, fullWidth, fullHeight] = data;
    const quad = new Quad(page).show(pageX, pageY, width, height);
    return quad.place(left / fullWidth, 1 - (top + height) / fullHeight, width / fullWidth, height / fullHeight);
  }

  place(left: number, bottom: number, width: number, height: number): this {
    this.left = left;
    this.bottom = bottom;
    this.right = left + width;
    this.top = bottom + height;
    return this;
  }

  /** Sets the quad's texture rectangle, in page units with y down. */
  show(x: number, y: number, width: number, height: number): this {
    const { page } = this;
    this.uLeft = Math.round((x / page.width) * UV_ONE);
    this.uRight = Math.round(((x + width) / page.width) * UV_ONE);
    this.vTop = Math.round((y / page.height) * UV_ONE);
    this.vBottom = Math.round(((y + height) / page.height) * UV_ONE);
    return this;
  }
}
