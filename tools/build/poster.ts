import { readFileSync } from 'node:fs';
import type { Manifest } from '../../engine/assets/formats.ts';

export type Poster = Readonly<Record<string, { frame: string; y: number }>>;

/**
 * Pictures of a game's content as markup, fitted to the screen as the engine fits its design. On a cheap phone
 * they stand a second before the scripts have drawn anything, and the game finds their files in the cache.
 * They appear together, when all files are whole (see `box/splash.html`).
 */
export function posterMarkup(gameFolder: string, poster: Poster): string {
  const { atlases } = JSON.parse(readFileSync(`.content/${gameFolder}/manifest.json`, 'utf8')) as Manifest;
  const pieces = Object.values(poster).map(({ frame, y }) => {
    const cut = frame.lastIndexOf('/');
    const { pages, pictures } = atlases[frame.slice(0, cut)];
    const [index, pageX, pageY, width, height, left, top, fullWidth, fullHeight] = pictures[frame.slice(cut + 1)];
    const page = pages[index];
    const place = `x="${left - fullWidth / 2}" y="${top - fullHeight / 2 - y}" width="${width}" height="${height}"`;
    const image = `<image vite-ignore href="./content/${page.files[0]}" width="${page.width}" height="${page.height}" onload="this.classList.add('whole')"/>`;
    return `<svg ${place} viewBox="${pageX} ${pageY} ${width} ${height}">${image}</svg>`;
  });
  return `<svg id="splash_poster" viewBox="-375 -667 750 1334">${pieces.join('')}</svg>`;
}
