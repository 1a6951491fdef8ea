/** A colour, or its text: "#rgb", "#rrggbb" or "#rrggbbaa". */
export type ColorLike = Color | string;

/** A cache of parsed colour texts: games set the same few again and again, a whole board of tiles at a time. */
const parsed = new Map<string, Color>();
const MOST_PARSED = 500;

function parse(text: string): Color {
  if (!/^#([\da-f]{3}|[\da-f]{6}|[\da-f]{8})$/i.test(text)) throw new Error(`"${text}" is no colour`);
  const digits = text.length === 4 ? text.slice(1).replace(/./g, '$&$&') : text.slice(1);
  const value = parseInt(digits.padEnd(8, 'f'), 16);
  const color = new Color(value >>> 24, (value >>> 16) & 255, (value >>> 8) & 255, value & 255);
  if (parsed.size === MOST_PARSED) parsed.clear();
  parsed.set(text, color);
  return color;
}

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
    const { r, g, b, a } = typeof from === 'string' ? (parsed.get(from) ?? parse(from)) : from;
    return this.set(r, g, b, a);
  }
}
