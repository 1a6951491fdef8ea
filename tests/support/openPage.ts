import { chromium } from 'playwright-core';
import { expect, inject, onTestFinished } from 'vitest';
import { GamePage, type PageOptions } from '#tools/seeing/GamePage';
import { noteShown } from './shownScreens';

/**
 * Opens a page of the built package for the running test, with an empty storage of its own. The test fails if the page
 * had an error that the test has not taken with `takeErrors`.
 */
export async function openPage(path: string, options?: PageOptions): Promise<GamePage> {
  const browser = await chromium.connect(inject('browserEndpoint'));
  let game: GamePage | null = null;
  onTestFinished(async () => {
    await browser.close();
    if (!game) return;
    noteShown(game);
    expect(game.errors.join('\n'), `errors in ${path}`).toBe('');
  });
  return (game = await GamePage.open(browser, new URL(path, inject('packageUrl')).href, options));
}
