// The plain name of this package does not load in Node.js.
declare module 'maxrects-packer/dist/maxrects-packer.mjs' {
  export * from 'maxrects-packer';
}

// The package has no types; this is what lettering uses of it.
declare module 'opentype.js' {
  export interface Command extends Partial<Record<'x' | 'y' | 'x1' | 'y1' | 'x2' | 'y2', number>> {
    type: string;
  }
  export interface Glyph {
    index: number;
    advanceWidth: number;
    getPath(x: number, y: number, size: number): { commands: Command[] };
  }
  export interface Font {
    unitsPerEm: number;
    charToGlyph(character: string): Glyph;
  }
  const opentype: { parse(file: ArrayBuffer): Font };
  export default opentype;
}
