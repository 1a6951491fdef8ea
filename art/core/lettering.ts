// Words as outlines from a packaged font (see NOTICE.md), so that no picture depends on the machine's fonts.
import { readFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import opentype, { type Font } from 'opentype.js';
import { nums } from './paths';

const FILE = '@fontsource/zcool-kuaile/files/zcool-kuaile-chinese-simplified-400-normal.woff';

let font: Font | undefined;

function loadFont(): Font {
  const bytes = readFileSync(createRequire(import.meta.url).resolve(FILE));
  return opentype.parse(new Uint8Array(bytes).buffer);
}

/** One line of text as a path whose middle is x, y. Chinese, Latin and digits. */
export function lettering(text: string, x: number, y: number, size: number, spacing = 0): string {
  font ??= loadFont();
  const commands = [];
  let pen = 0;
  for (const character of text) {
    const glyph = font.charToGlyph(character);
    if (!glyph.index) throw new Error(`The lettering font has no "${character}"`);
    commands.push(...glyph.getPath(pen, 0, size).commands);
    pen += (glyph.advanceWidth * size) / font.unitsPerEm + spacing;
  }
  const middle = (values: number[]) => (Math.min(...values) + Math.max(...values)) / 2;
  const dx = x - middle(commands.flatMap((command) => command.x ?? []));
  const dy = y - middle(commands.flatMap((command) => command.y ?? []));
  const point = (px?: number, py?: number) => (px === undefined || py === undefined ? [] : [px + dx, py + dy]);
  return commands.map((c) => c.type + nums(...point(c.x1, c.y1), ...point(c.x2, c.y2), ...point(c.x, c.y))).join('');
}
