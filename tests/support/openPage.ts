import { chromium } from 'playwright-core';
import { expect, inject, onTestFinished } from 'vitest';
import { GamePage, type PageOptions } from '#tools/seeing/GamePage';
import { webkit } from '#tools/webkit/webkit';
import { noteShown } from './shownScreens';

/** Whether the tests run in the host's own engine: for the few that only another one can pass. */
export const inWebKit = inject('browserEndpoint') === null;

/**
 * Opens a page of the built package for the running test, with an empty storage of its own. The test fails if the page
 * had an error that the test has not taken with `takeErrors`.
 */
export async function openPage(path: string, options?: PageOptions): Promise<GamePage> {
  const endpoint = inject('browserEndpoint');
  const browser = endpoint ? await chromium.connect(endpoint) : webkit();
  let game: GamePage | null = null;
  onTestFinished(async () => {
    await browser.close();
    if (!game) return;
    noteShown(game);
    expect(game.errors.join('\n'), `errors in ${path}`).toBe('');
  });
  return (game = await GamePage.open(browser, new URL(path, inject('packageUrl')).href, options));
}
