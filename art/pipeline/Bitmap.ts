import type { Box, Picture } from '../core/content';

/** Pixels as red, green, blue and alpha bytes, row by row. */
export class Bitmap {
  constructor(
    readonly width: number,
    readonly height: number,
    readonly bytes: Uint8Array = new Uint8Array(width * height * 4),
  ) {}

  /** The smallest box round all that can be seen, or null. */
  bounds(): Box | null {
    let [left, top, right, bottom] = [this.width, this.height, -1, -1];
    for (let y = 0, alpha = 3; y < this.height; y++) {
      for (let x = 0; x < this.width; x++, alpha += 4) {
        if (!this.bytes[alpha]) continue;
        if (x < left) left = x;
        if (x > right) right = x;
        if (y < top) top = y;
        bottom = y;
      }
    }
    return right < 0 ? null : [left, top, right - left + 1, bottom - top + 1];
  }

  /**
   * Copies a piece of `source` to x, y, and a margin round it. Filtering reads the margin, so it holds what lies
   * beside the piece: the source's own pixels, and beyond its edge the edge again or, if tiled, the opposite side.
   */
  paste(
    source: Bitmap,
    [left, top, width, height]: Box,
    x: number,
    y: number,
    margin: number,
    tiled: Picture['tiled'],
  ) {
    const inside = (at: number, size: number, wraps?: boolean) =>
      wraps ? ((at % size) + size) % size : Math.max(0, Math.min(size - 1, at));
    const columns = Array.from({ length: width + 2 * margin }, (_, i) =>
      inside(left + i - margin, source.width, tiled?.includes('x')),
    );
    const [from, to] = [source.words(), this.words()];
    for (let row = -margin; row < height + margin; row++) {
      const read = inside(top + row, source.height, tiled?.includes('y')) * source.width;
      const write = (y + row) * this.width + x - margin;
      for (let i = 0; i < columns.length; i++) to[write + i] = from[read + columns[i]];
    }
  }

  private words(): Uint32Array {
    return new Uint32Array(this.bytes.buffer, this.bytes.byteOffset, this.width * this.height);
  }
}
