import { loadavg } from 'node:os';
import type { Page } from 'playwright-core';
import { PAGES, withBrowser } from '../seeing/withBrowser';

const RUNS = 5;

/** Notes when the loading screen is first drawn and when the home scene's start button stands. */
const STOPWATCH = `
  window.marks = {};
  addEventListener('game-shown', () => (marks.loading = performance.now()));
  const watch = setInterval(() => {
    if (window.probe?.engine.director.scene?.name !== 'Main' || !probe.find('btnGame')) return;
    marks.home = performance.now();
    clearInterval(watch);
  }, 20);`;

const median = (values: number[]) => Math.round(values.toSorted((a, b) => a - b)[values.length >> 1]);

/** A new player's first start of the war-car game, in milliseconds of wall time: run it on an idle machine. */
export async function main([pixelRatio = '0.5']: string[]): Promise<void> {
  await withBrowser('build', async (open) => {
    for (const rate of [1, 4]) {
      const before = async (page: Page) => {
        await (await page.context().newCDPSession(page)).send('Emulation.setCPUThrottlingRate', { rate });
        await page.addInitScript(STOPWATCH);
      };
      const runs: { loading: number; home: number }[] = [];
      while (runs.length < RUNS) {
        // Few pixels by default: without a graphics chip the machine would mostly time its own drawing.
        const game = await open(PAGES.war, { clock: 'real', pixelRatio: Number(pixelRatio), before });
        await game.page.waitForFunction('marks.home', null, { polling: 250 });
        runs.push(await game.page.evaluate('marks'));
        await game.close();
      }
      const [loading, home] = [median(runs.map((run) => run.loading)), median(runs.map((run) => run.home))];
      console.log(
        `${rate}x slower: loading screen ${loading}, home ${home} (machine's load ${loadavg()[0].toFixed(1)})`,
      );
    }
  });
}
