import { appendFileSync, readFileSync, rmSync } from 'node:fs';
import { expect } from 'vitest';
import type { GamePage } from '#tools/seeing/GamePage';

/** What the last run of the browser tests has shown: a line "name of a node, tab, file of the test" for each. */
const FILE = '.content/shown.tsv';

export function forgetShown(): void {
  rmSync(FILE, { force: true });
}

/** Notes what a page has shown, when its test ends. */
export function noteShown({ shown }: GamePage): void {
  const test = expect.getState().testPath?.replace(/.*\/tests\//, '');
  appendFileSync(FILE, [...shown].map((name) => `${name}\t${test}\n`).join(''));
}

export const shownNames = (): Set<string> =>
  new Set(
    readFileSync(FILE, 'utf8')
      .split('\n')
      .map((line) => line.split('\t')[0]),
  );
