import { chromium } from 'playwright-core';
import { inject, onTestFinished } from 'vitest';
import { GamePage, type PageOptions } from '#tools/seeing/GamePage';

/** Opens a page of the built package for the running test, with an empty storage of its own. */
export async function openPage(path: string, options?: PageOptions): Promise<GamePage> {
  const browser = await chromium.connect(inject('browserEndpoint'));
  onTestFinished(() => browser.close());
  return GamePage.open(browser, new URL(path, inject('packageUrl')).href, options);
}
