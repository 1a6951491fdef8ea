// One folder of pictures becomes pages of WebP, and the numbers that find each picture on them.
import { MaxRectsPacker } from 'maxrects-packer/dist/maxrects-packer.mjs';
import sharp from 'sharp';
import type { AtlasData, PageData, PictureData } from '../../engine/assets/formats';
import type { Box, Picture } from '../core/content';
import { Bitmap } from './Bitmap';
import { rasterise, type Raster } from './rasterise';
import type { Emit } from './Store';

/** The side of a 1x page in pixels; the 2x page is then the largest texture that every phone allows. */
const PAGE_SIZE = 2048;
const MARGIN = 2;
/** A picture with more pixels gets a page of its own: it would leave a shared one half empty. */
const LARGE = 700 * 700;
/** WebP quality of the 1x and the 2x page: compression artefacts look half as large at 2x. */
const QUALITY = [85, 72];

/** Pixels on a page, shown under one name or several. */
interface Piece extends Raster {
  pictures: Picture[];
}

interface Slot {
  piece: Piece;
  x: number;
  y: number;
  width: number;
  height: number;
}

interface Layout {
  width: number;
  height: number;
  places: { piece: Piece; x: number; y: number }[];
}

export function groupBy<Item>(items: Item[], keyOf: (item: Item) => string): Map<string, Item[]> {
  const groups = new Map<string, Item[]>();
  for (const item of items) {
    const key = keyOf(item);
    groups.set(key, [...(groups.get(key) ?? []), item]);
  }
  return groups;
}

async function drawPiece(pictures: Picture[]): Promise<Piece> {
  try {
    const raster = await rasterise(pictures[0]);
    if (Math.max(raster.kept[2], raster.kept[3]) + 2 * MARGIN > PAGE_SIZE) throw new Error('It is larger than a page');
    return { ...raster, pictures };
  } catch (cause) {
    throw new Error(`The picture "${pictures[0].name}" cannot be drawn`, { cause });
  }
}

function packWithin(maxWidth: number, pieces: Piece[]): Layout[] {
  const packer = new MaxRectsPacker<Slot>(maxWidth, PAGE_SIZE, 0, { smart: true, pot: false, square: false });
  packer.addArray(
    pieces.map((piece) => ({
      piece,
      x: 0,
      y: 0,
      width: piece.kept[2] + 2 * MARGIN,
      height: piece.kept[3] + 2 * MARGIN,
    })),
  );
  return packer.bins.map(({ rects }) => ({
    width: Math.max(...rects.map(({ x, width }) => x + width)),
    height: Math.max(...rects.map(({ y, height }) => y + height)),
    places: rects.map(({ piece, x, y }) => ({ piece, x: x + MARGIN, y: y + MARGIN })),
  }));
}

/** Of several page widths, the one with the fewest pages and then the least memory. */
function pack(pieces: Piece[]): Layout[] {
  const widest = Math.max(...pieces.map(({ kept }) => kept[2] + 2 * MARGIN));
  const cost = (pages: Layout[]) => pages.reduce((sum, page) => sum + PAGE_SIZE ** 2 + page.width * page.height, 0);
  return [256, 384, 512, 768, 1024, 1280, 1536, PAGE_SIZE]
    .map((width) => packWithin(Math.max(width, widest), pieces))
    .reduce((best, pages) => (cost(pages) < cost(best) ? pages : best));
}

function encode({ width, height, places }: Layout, level: number): Promise<Buffer> {
  const scale = level + 1;
  const page = new Bitmap(width * scale, height * scale);
  for (const { piece, x, y } of places) {
    const kept = piece.kept.map((value) => value * scale) as Box;
    page.paste(piece.bitmaps[level], kept, x * scale, y * scale, MARGIN * scale, piece.pictures[0].tiled);
  }
  return sharp(page.bytes, { raw: { width: page.width, height: page.height, channels: 4 } })
    .webp({ quality: QUALITY[level], smartSubsample: true, effort: 4, alphaQuality: 80 })
    .toBuffer();
}

async function writePage(folder: string, layout: Layout, emit: Emit): Promise<PageData> {
  const { bitmaps, pictures } = layout.places[0].piece;
  const { density = 1 } = pictures[0];
  const [plain, dense = plain] = await Promise.all(
    bitmaps.map(async (_, level) => emit(`${folder}@${level + 1}x`, 'webp', await encode(layout, level))),
  );
  return { width: layout.width / density, height: layout.height / density, files: [plain, dense] };
}

function describe(picture: Picture, page: number, { piece, x, y }: Layout['places'][number]): PictureData {
  const { density = 1, borders } = picture;
  const [keptX, keptY, width, height] = piece.kept.map((value) => value / density);
  const [left, top] = [piece.shown[0] + keptX, piece.shown[1] + keptY];
  const [boxX, boxY, fullWidth, fullHeight] = picture.box ?? [left, top, width, height];
  const onPage = [page, x / density, y / density, width, height];
  const inWhole = [left - boxX, top - boxY, fullWidth, fullHeight, -boxX, -boxY];
  const numbers = [...onPage, ...inWhole].map((value) => Math.round(value * 100) / 100 + 0);
  return (borders ? [...numbers, borders] : numbers) as PictureData;
}

export async function buildAtlas(folder: string, pictures: Picture[], emit: Emit): Promise<AtlasData> {
  const equals = groupBy(pictures, (picture) => JSON.stringify({ ...picture, name: '' }));
  const pieces = await Promise.all([...equals.values()].map(drawPiece));
  const pageMates = groupBy(pieces, ({ kept, pictures: [{ name, density = 1, coarse = false }] }) =>
    kept[2] * kept[3] > LARGE ? name : `${density} ${coarse}`,
  );
  const layouts = [...pageMates.values()].flatMap(pack);
  const described = layouts.flatMap(({ places }, page) =>
    places.flatMap((place) =>
      place.piece.pictures.map((picture) => [picture.name.slice(folder.length + 1), describe(picture, page, place)]),
    ),
  );
  return {
    pages: await Promise.all(layouts.map((layout) => writePage(folder, layout, emit))),
    pictures: Object.fromEntries(described),
  };
}
