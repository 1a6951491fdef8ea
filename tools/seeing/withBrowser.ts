import { chromium } from 'playwright-core';
import { findBrowser } from './findBrowser';
import { GamePage, type PageOptions } from './GamePage';
import { serveBuild, serveSources } from './servers';

export const PAGES = { war: 'data/sub4/index.html', link: 'data/sub3/index.html' };

/** The address of a prefab alone: an export of a module. In a build only the `*.stage.tsx` files are there. */
export const stagePath = (file: string, name: string, game = 'data/sub4'): string =>
  `tools/seeing/stage.html?${new URLSearchParams({ file, name, game })}`;

/** Sound stays locked until a touch, as on a phone. */
export const launchOptions = async () => ({
  executablePath: await findBrowser(),
  args: [
    '--autoplay-policy=document-user-activation-required',
    '--enable-precise-memory-info',
    '--js-flags=--expose-gc',
  ],
});

export type OpenPage = (path: string, options?: PageOptions) => Promise<GamePage>;

/**
 * For tools: serves the sources or a fresh build, starts a browser, and ends both after the work. The build "stage" has
 * that page alone; in "monkey" the monkey sits in the pages.
 */
export async function withBrowser<T>(
  what: 'sources' | 'build' | 'stage' | 'monkey',
  work: (open: OpenPage) => Promise<T>,
): Promise<T> {
  const served = await (what === 'sources' ? serveSources() : serveBuild(what === 'build' ? 'test' : what));
  const browser = await chromium.launch(await launchOptions());
  try {
    return await work((path, options) => GamePage.open(browser, served.url + path, options));
  } finally {
    await browser.close();
    await served.close();
  }
}
