import { Page } from '../assets/Page';
import { Quad } from '../draw/Quad';
import { view } from '../loop/view';
import { clamp } from '../math/Vec2';
import type { Typeface } from '../text/typeface';
import type { GpuTexture } from './GpuTexture';

export const FONT_FAMILY = '"PingFang SC", "Noto Sans CJK SC", "Noto Sans SC", system-ui, sans-serif';
const PAGE_SIZE = 1024;
/** With more glyph pages than this, the cache is cleared and the glyphs on screen are drawn again. */
const MOST_PAGES = 5;
const TALLEST = 384;
/** Holds all but the largest letters. */
const SMALL_PEN = { width: 160, height: 128 };
const DIGITS = '0123456789'.split('');
const MEASURING_SIZE = 100;
/** From the middle of a line down to the baseline, in font sizes: it centres digits and Chinese alike. */
const BASELINE = 0.37;

interface Sheet {
  readonly page: Page;
  readonly texture: GpuTexture;
  readonly shelves: { top: number; height: number; used: number }[];
}

function newPen(size: { width: number; height: number }): CanvasRenderingContext2D {
  const canvas = Object.assign(document.createElement('canvas'), size);
  const pen = canvas.getContext('2d', { willReadFrequently: true })!;
  return Object.assign(pen, { fillStyle: '#fff', strokeStyle: '#fff', lineJoin: 'round' });
}

/**
 * The glyph cache: letters and outlines of all sizes, drawn in white on a few shared pages and tinted when drawn. Some
 * thirty text styles take two pages, where a bitmap font for each would take 4 MiB and a texture slot.
 */
export class SystemTypeface implements Typeface {
  epoch = 0;
  /**
   * The 2D canvas on which each glyph is measured and drawn before it is copied to its page. It is small because browsers
   * copy the whole canvas for each glyph.
   */
  private readonly pen = newPen(SMALL_PEN);
  private largePen: CanvasRenderingContext2D | null = null;
  private readonly advances = new Map<number, Map<string, number>>();
  private readonly glyphs = new Map<number, Map<string, Quad | null>>();
  /** Glyphs that will be needed soon. Each frame draws one of them, so that none has to draw several. */
  private readonly ahead: (() => unknown)[] = [];
  private readonly sheets: Sheet[] = [];

  constructor(private readonly newTexture: (size: number) => GpuTexture) {}

  advance(cluster: string, weight: number): number {
    const known = tableOf(this.advances, weight);
    if (!known.has(cluster)) known.set(cluster, this.measure(cluster, MEASURING_SIZE, weight).width / MEASURING_SIZE);
    return known.get(cluster)!;
  }

  glyph(cluster: string, size: number, weight: number, outline: number): Quad | null {
    const known = tableOf(this.glyphs, (Math.round(size * 2) * 512 + Math.round(outline * 8)) * 10 + weight / 100);
    if (!known.has(cluster)) {
      if (DIGITS.includes(cluster)) this.drawDigitsSoon(known, size, weight, outline);
      known.set(cluster, cluster.trim() ? this.draw(cluster, size, weight, outline) : null);
    }
    return known.get(cluster)!;
  }

  /** Call it before the tree is drawn, so that no frame loses its glyphs halfway. */
  beginFrame(): void {
    if (this.sheets.length > MOST_PAGES) this.forget();
    this.ahead.pop()?.();
  }

  forget(): void {
    for (const { page } of this.sheets.splice(0)) page.unload();
    this.glyphs.clear();
    this.ahead.length = 0;
    this.epoch++;
  }

  /** Called for each new digit of a style; acts on the first. A counter shows all digits sooner or later. */
  private drawDigitsSoon(known: Map<string, unknown>, size: number, weight: number, outline: number): void {
    if (DIGITS.some((digit) => known.has(digit))) return;
    for (const digit of DIGITS) this.ahead.push(() => this.glyph(digit, size, weight, outline));
  }

  private measure(cluster: string, pixels: number, weight: number): TextMetrics {
    this.pen.font = `${weight} ${pixels}px ${FONT_FAMILY}`;
    return this.pen.measureText(cluster);
  }

  private draw(cluster: string, size: number, weight: number, outline: number): Quad {
    const density = clamp(view.scale, 1, 1.6);
    const box = this.measure(cluster, size * density, weight);
    const margin = outline * density + 2;
    const left = Math.ceil(box.actualBoundingBoxLeft + margin);
    const above = Math.ceil(box.actualBoundingBoxAscent + margin);
    const width = Math.min(PAGE_SIZE, left + Math.ceil(box.actualBoundingBoxRight + margin));
    const height = Math.min(TALLEST, above + Math.ceil(box.actualBoundingBoxDescent + margin));
    const { sheet, x, y } = this.findRoom(width, height);
    const pen = this.penFor(width, height);
    pen.clearRect(0, 0, width, height);
    pen.lineWidth = 2 * outline * density;
    if (outline > 0) pen.strokeText(cluster, left, above);
    pen.fillText(cluster, left, above);
    sheet.texture.write(x, y, width, height, pen.canvas);
    return new Quad(sheet.page)
      .show(x, y, width, height)
      .place(-left / density, (above - height) / density - size * BASELINE, width / density, height / density);
  }

  private penFor(width: number, height: number): CanvasRenderingContext2D {
    if (width <= SMALL_PEN.width && height <= SMALL_PEN.height) return this.pen;
    this.largePen ??= newPen({ width: PAGE_SIZE, height: TALLEST });
    this.largePen.font = this.pen.font;
    return this.largePen;
  }

  private findRoom(width: number, height: number): { sheet: Sheet; x: number; y: number } {
    const rounded = Math.ceil(height / 8) * 8;
    for (const sheet of this.sheets) {
      const last = sheet.shelves.at(-1);
      const top = last ? last.top + last.height : 0;
      let shelf = sheet.shelves.find((it) => it.height === rounded && it.used + width <= PAGE_SIZE);
      if (!shelf && top + rounded <= PAGE_SIZE) sheet.shelves.push((shelf = { top, height: rounded, used: 0 }));
      if (!shelf) continue;
      shelf.used += width;
      return { sheet, x: shelf.used - width, y: shelf.top };
    }
    const texture = this.newTexture(PAGE_SIZE);
    const page = Object.assign(new Page(PAGE_SIZE, PAGE_SIZE, () => Promise.resolve(texture)), { texture });
    this.sheets.push({ page, texture, shelves: [] });
    return this.findRoom(width, height);
  }
}

function tableOf<T>(tables: Map<number, Map<string, T>>, key: number): Map<string, T> {
  if (!tables.has(key)) tables.set(key, new Map());
  return tables.get(key)!;
}
