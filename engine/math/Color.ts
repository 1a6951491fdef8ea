/** A colour, or its text: "#rgb", "#rrggbb" or "#rrggbbaa". */
export type ColorLike = Color | string;

/** Channels from 0 to 255. */
export class Color {
  r = 255;
  g = 255;
  b = 255;
  a = 255;

  constructor(r = 255, g = 255, b = 255, a = 255) {
    this.set(r, g, b, a);
  }

  static from(color: ColorLike): Color {
    return new Color().copy(color);
  }

  set(r: number, g: number, b: number, a = 255): this {
    this.r = r;
    this.g = g;
    this.b = b;
    this.a = a;
    return this;
  }

  copy(from: ColorLike): this {
    if (typeof from !== 'string') return this.set(from.r, from.g, from.b, from.a);
    if (!/^#([\da-f]{3}|[\da-f]{6}|[\da-f]{8})$/i.test(from)) throw new Error(`"${from}" is no colour`);
    const digits = from.length === 4 ? from.slice(1).replace(/./g, '$&$&') : from.slice(1);
    const value = parseInt(digits.padEnd(8, 'f'), 16);
    return this.set(value >>> 24, (value >>> 16) & 255, (value >>> 8) & 255, value & 255);
  }

  /** "#rrggbb". */
  get hex(): string {
    return `#${((1 << 24) | (this.r << 16) | (this.g << 8) | this.b).toString(16).slice(1)}`;
  }
}
