import { loadavg } from 'node:os';
import type { Page } from 'playwright-core';
import { type OpenPage, PAGES, withBrowser } from '../seeing/withBrowser';
import { spreadOf } from './measure';

const RUNS = 5;
const MARKS = ['picture', 'loading', 'home'] as const;

/** Notes when the page has painted the loading screen's picture, when the game takes it over, and when the home's start button stands. */
const STOPWATCH = `
  window.marks = {};
  new PerformanceObserver((list) => {
    for (const { url, startTime } of list.getEntries()) if (url) marks.picture = startTime;
  }).observe({ type: 'largest-contentful-paint' });
  addEventListener('game-shown', () => (marks.loading = performance.now()));
  const watch = setInterval(() => {
    if (window.probe?.engine.director.scene?.name !== 'Main' || !probe.find('btnGame')) return;
    marks.home = performance.now();
    clearInterval(watch);
  }, 20);`;

/** Without a graphics chip the page waits for every frame's pixels, which a phone does not: this leaves them out. */
const NO_PIXELS = `WebGL2RenderingContext.prototype.drawElements = WebGL2RenderingContext.prototype.clear = () => {}`;

const CASES = [
  { name: 'full speed', rate: 1, script: '' },
  { name: '4x slower', rate: 4, script: '' },
  { name: '4x slower, no pixels', rate: 4, script: NO_PIXELS },
];

async function timeStart(open: OpenPage, { rate, script }: (typeof CASES)[number], pixelRatio: number) {
  const before = async (page: Page) => {
    await (await page.context().newCDPSession(page)).send('Emulation.setCPUThrottlingRate', { rate });
    await page.addInitScript(`${STOPWATCH};${script}`);
  };
  const game = await open(PAGES.war, { clock: 'real', pixelRatio, before });
  await game.page.waitForFunction('marks.home', null, { polling: 250 }).catch(async () => {
    throw new Error(['The home never came.', ...(await game.texts()), ...game.log, ...game.errors].join('\n'));
  });
  const marks = await game.page.evaluate<Record<(typeof MARKS)[number], number>>('marks');
  await game.close();
  return marks;
}

/** A new player's first start of the war-car game, in milliseconds of wall time: run it on an idle machine. */
export async function main([pixelRatio = '0.5']: string[]): Promise<void> {
  await withBrowser('build', async (open) => {
    for (const setting of CASES) {
      const runs: Awaited<ReturnType<typeof timeStart>>[] = [];
      while (runs.length < RUNS) runs.push(await timeStart(open, setting, Number(pixelRatio)));
      const [picture, loading, home] = MARKS.map((mark) => Math.round(spreadOf(runs.map((run) => run[mark])).median));
      console.log(
        `${setting.name}: picture ${picture}, live loading screen ${loading}, home ${home} (machine's load ${loadavg()[0].toFixed(1)})`,
      );
    }
  });
}
