import sharp from 'sharp';
import type { Box, Picture } from '../core/content';
import { Bitmap } from './Bitmap';

/**
 * A picture without a box is measured in a coarse sketch: `REACH` round 0,0, at `SKETCH_STEP` design pixels to a pixel.
 */
const REACH = 1024;
const SKETCH_STEP = 8;

export interface Raster {
  /** For 1x and, unless the picture is coarse, for 2x screens. */
  bitmaps: Bitmap[];
  /** The part of the drawing that the bitmaps show. */
  shown: Box;
  /** The trimmed rectangle of the 1x bitmap. */
  kept: Box;
}

async function draw(svg: string, box: Box, width: number, height: number): Promise<Bitmap> {
  const document =
    `<svg xmlns="http://www.w3.org/2000/svg" xmlns:xlink="http://www.w3.org/1999/xlink" width="${width}" ` +
    `height="${height}" viewBox="${box.join(' ')}" preserveAspectRatio="none">${svg}</svg>`;
  const bytes = await sharp(Buffer.from(document), { unlimited: true }).ensureAlpha().raw().toBuffer();
  return new Bitmap(width, height, bytes);
}

async function findBox(svg: string): Promise<Box> {
  const size = (2 * REACH) / SKETCH_STEP;
  const bounds = (await draw(svg, [-REACH, -REACH, 2 * REACH, 2 * REACH], size, size)).bounds();
  const [x, y, width, height] = (bounds ?? [size / 2, size / 2, 0, 0]).map((value) => value * SKETCH_STEP);
  return [x - REACH - SKETCH_STEP, y - REACH - SKETCH_STEP, width + 2 * SKETCH_STEP, height + 2 * SKETCH_STEP];
}

export const staysWhole = (picture: Picture) => Boolean(picture.borders ?? picture.tiled);

export async function rasterise(picture: Picture): Promise<Raster> {
  const { svg, density = 1 } = picture;
  const [x, y, boxWidth, boxHeight] = picture.box ?? (await findBox(svg));
  const [width, height] = [Math.ceil(boxWidth * density), Math.ceil(boxHeight * density)];
  const shown: Box = [x, y, width / density, height / density];
  const scales = picture.coarse ? [1] : [1, 2];
  const bitmaps = await Promise.all(scales.map((scale) => draw(svg, shown, width * scale, height * scale)));
  return { bitmaps, shown, kept: staysWhole(picture) ? [0, 0, width, height] : (bitmaps[0].bounds() ?? [0, 0, 1, 1]) };
}
