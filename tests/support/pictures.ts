import { existsSync, mkdirSync, writeFileSync } from 'node:fs';
import sharp from 'sharp';
import { expect } from 'vitest';

/** Pictures are compared small, where the smoothing of different machines no longer counts. For texts see `bringFonts`. */
const WIDTH = 188;
const CHANNEL_TOLERANCE = 48;

/**
 * Compares with `tests/pictures/<name>.png`; at most `share` of the pixels may differ.
 * `UPDATE_PICTURES=1` writes that file instead: look at it before you commit it.
 */
export async function expectPicture(png: Buffer, name: string, share = 0.005): Promise<void> {
  const file = `tests/pictures/${name}.png`;
  const small = await sharp(png).resize(WIDTH).removeAlpha().png().toBuffer();
  if (process.env.UPDATE_PICTURES) writeFileSync(file, small);
  expect(existsSync(file), `${file} is missing: run with UPDATE_PICTURES=1`).toBe(true);
  const [actual, expected] = await Promise.all([small, file].map((it) => sharp(it).raw().toBuffer()));
  expect(actual.length, 'the size of the picture').toBe(expected.length);
  let different = 0;
  for (let i = 0; i < actual.length; i += 3) {
    if ([0, 1, 2].some((k) => Math.abs(actual[i + k] - expected[i + k]) > CHANNEL_TOLERANCE)) different++;
  }
  const found = different / (actual.length / 3);
  const evidence = `.content/failed/${name}.png`;
  if (found > share) {
    mkdirSync('.content/failed', { recursive: true });
    writeFileSync(evidence, png);
  }
  expect(found, `the share of pixels that differ from ${file}; see ${evidence}`).toBeLessThanOrEqual(share);
}
