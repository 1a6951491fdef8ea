// Pictures from the icon set "Fluent Emoji Flat" (see NOTICE.md).
import { readFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { newId, renameIds } from './markup';
import { nums } from './paths';

interface IconSet {
  icons: Record<string, { body: string; width?: number; height?: number }>;
  aliases: Record<string, { parent: string }>;
  width: number;
  height: number;
}

const SET: IconSet = JSON.parse(
  readFileSync(createRequire(import.meta.url).resolve('@iconify-json/fluent-emoji-flat/icons.json'), 'utf8'),
);

/** An icon round x, y. Its rim is the same shapes once more behind it, in ink and with a thick stroke. */
export function emoji(name: string, x: number, y: number, size: number, rim = 0, ink = '#000'): string {
  const icon = SET.icons[name] ?? SET.icons[SET.aliases[name]?.parent];
  if (!icon) throw new Error(`The icon set has no "${name}"`);
  const { body, width = SET.width, height = SET.height } = icon;
  const scale = size / Math.max(width, height);
  const copy = () => {
    const prefix = newId();
    return renameIds(body, (id) => prefix + id);
  };
  const silhouette = copy()
    .replace(/<defs>.*?<\/defs>/gs, '')
    .replace(/ (fill|stroke|opacity|fill-opacity|stroke-width|filter)="[^"]*"/g, '');
  const outline = `<g fill="${ink}" stroke="${ink}" stroke-width="${((2 * rim) / scale).toFixed(2)}" stroke-linejoin="round">${silhouette}</g>`;
  const corner = nums(x - (width * scale) / 2, y - (height * scale) / 2);
  return `<g transform="translate(${corner}) scale(${scale.toFixed(4)})">${rim ? outline : ''}${copy()}</g>`;
}
