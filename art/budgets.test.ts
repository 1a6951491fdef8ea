// What a phone has to load and to hold. Reads the built content: `npm test` builds it first.
import { readFileSync, statSync } from 'node:fs';
import sharp from 'sharp';
import { describe, expect, test } from 'vitest';
import type { Manifest } from '../engine/assets/formats';
import { contentFolder } from './pipeline/folders';
import type { Game } from './pipeline/games';

const MEGABYTE = 2 ** 20;

describe.each<[Game, number]>([
  ['war', 11],
  ['link', 2],
])('%s', (game, megabytes) => {
  const folder = contentFolder(game);
  const manifest: Manifest = JSON.parse(readFileSync(`${folder}manifest.json`, 'utf8'));
  const filesAt = (level: number) =>
    Object.values(manifest.atlases).flatMap(({ pages }) => pages.map(({ files }) => folder + files[level]));

  test.each([1, 2])(`all pictures at %ix take at most ${megabytes} MB`, (scale) => {
    const bytes = filesAt(scale - 1).reduce((sum, file) => sum + statSync(file).size, 0);
    expect(bytes / MEGABYTE).toBeLessThanOrEqual(megabytes);
  });

  test('no page is larger than every phone allows', async () => {
    for (const file of filesAt(1)) {
      const { width, height } = await sharp(file).metadata();
      expect(Math.max(width, height), file).toBeLessThanOrEqual(4096);
    }
  });
});
