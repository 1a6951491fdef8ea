// What a phone has to load and to hold. Reads the built content: `npm test` builds it first.
import { readFileSync, statSync } from 'node:fs';
import sharp from 'sharp';
import { describe, expect, test } from 'vitest';
import type { Manifest } from '../engine/assets/formats';
import { LANDS } from './link/lands';
import { SKINS } from './link/skins';
import { contentFolder, manifestFile } from './pipeline/folders';
import type { Game } from './pipeline/games';

const MEGABYTE = 2 ** 20;

/** Of these a phone loads only what the player has chosen. */
const CHOSEN = /^(tile\d+|bg)$/;
const CHOSEN_KILOBYTES = 64;

const sizeOf = (files: string[]) => files.reduce((sum, file) => sum + statSync(file).size, 0);

describe.each<[Game, number]>([
  ['war', 11.1],
  ['link', 2],
])('%s', (game, megabytes) => {
  const folder = contentFolder(game);
  const manifest: Manifest = JSON.parse(readFileSync(manifestFile(game), 'utf8'));
  const filesAt = (level: number, belongs = (_atlas: string) => true) =>
    Object.entries(manifest.atlases).flatMap(([atlas, { pages }]) =>
      belongs(atlas) ? pages.map(({ files }) => folder + files[level]) : [],
    );

  test.each([1, 2])(`the pictures at %ix that every player may load take at most ${megabytes} MB`, (scale) => {
    const bytes = sizeOf(filesAt(scale - 1, (atlas) => !CHOSEN.test(atlas)));
    expect(bytes / MEGABYTE).toBeLessThanOrEqual(megabytes);
  });

  test(`each tile skin and background takes one file of at most ${CHOSEN_KILOBYTES} KB`, () => {
    const files = filesAt(1, (atlas) => CHOSEN.test(atlas));
    expect(files.length).toBe(game === 'link' ? SKINS.length + LANDS.length : 0);
    expect(files.filter((file) => sizeOf([file]) > CHOSEN_KILOBYTES * 1024)).toEqual([]);
  });

  test('no page is larger than every phone allows', async () => {
    for (const file of filesAt(1)) {
      const { width, height } = await sharp(file).metadata();
      expect(Math.max(width, height), file).toBeLessThanOrEqual(4096);
    }
  });
});
