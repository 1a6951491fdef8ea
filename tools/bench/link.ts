// The link puzzle on a cheap phone: how soon it answers, what it loads until then, and what a frame of stones costs.
import { loadavg } from 'node:os';
import { gzipSync } from 'node:zlib';
import type { CDPSession, Page } from 'playwright-core';
import type { RigidBody } from '#engine';
import type { UIGame as PlayScreen } from '../../data/sub3/assets/main/UI/UIGame';
import { type OpenPage, PAGES, withBrowser } from '../seeing/withBrowser';
import { measureFrames, type Spread } from './measure';

declare const UIGame: PlayScreen;

const THROTTLE = 4;
/** The plank never rests, so its pile never sleeps; a tall screen has the most stones. */
const HEAVY_LEVEL = { storage: { Tovalink: JSON.stringify({ curLevel: 17 }) }, width: 390, height: 844 };

export const main = () =>
  withBrowser('build', async (open) => {
    console.log(`aim at ${THROTTLE}x: the menu 3 s after opening the page, the first tile 2 s after the start button`);
    for (const rate of [1, 1, THROTTLE, THROTTLE, THROTTLE]) await measureStart(open, rate);
    await measureDownload(open);
    await measureStones(open);
  });

/** Notes the moments in the page itself: on a busy machine a question from outside takes long to get there. */
const STOPWATCH = `
  window.marks = {};
  addEventListener('touchend', () => (marks.tap = performance.now()), true);
  setInterval(() => {
    if (!marks.menu && window.probe?.find('btn_start')) marks.menu = performance.now();
    if (marks.tap && !marks.tile && probe.find('shouZhi')) marks.tile = performance.now();
  }, 40);`;

/**
 * The button is pressed at once, so physics, which loads behind the menu, is still on its way. With few pixels, since
 * without a graphics card drawing would be all that is measured. On a busy machine trust only the unthrottled thread's time.
 */
async function measureStart(open: OpenPage, rate: number): Promise<void> {
  let devtools!: CDPSession;
  const before = async (page: Page) => {
    devtools = await page.context().newCDPSession(page);
    await devtools.send('Performance.enable');
    await devtools.send('Emulation.setCPUThrottlingRate', { rate });
    await page.addInitScript(STOPWATCH);
  };
  const game = await open(PAGES.link, { clock: 'real', pixelRatio: 0.5, before });
  const workUntil = async (mark: string) => {
    await game.page.waitForFunction(`marks.${mark}`, null, { polling: 100 });
    const { metrics } = await devtools.send('Performance.getMetrics');
    return metrics.find(({ name }) => name === 'ThreadTime')!.value;
  };
  const menuWork = await workUntil('menu');
  await game.tap('btn_start');
  const tileWork = (await workUntil('tile')) - menuWork;
  const { menu, tap, tile } = await game.page.evaluate<Record<string, number>>('marks');
  const lap = (ms: number, work: number) => `${(ms / 1000).toFixed(2)} s (main thread ${work.toFixed(2)})`;
  console.log(
    `${rate}x slower, load ${loadavg()[0].toFixed(1)}: menu ${lap(menu, menuWork)}, first tile ${lap(tile - tap, tileWork)}`,
  );
  await game.close();
}

/** On a screen that takes the sharper pictures. */
async function measureDownload(open: OpenPage): Promise<void> {
  const sizes = new Map<string, Promise<number>>();
  const before = async (page: Page) =>
    page.on('response', (response) => {
      const size = async () => gzipSync(await (await fetch(response.url())).arrayBuffer()).length;
      if (response.url().startsWith('http')) sizes.set(response.url(), size());
    });
  const game = await open(PAGES.link, { before, pixelRatio: 3 });
  await game.until('btn_start');
  await game.tap('btn_start');
  await game.until('shouZhi');
  await game.picture();
  const bytes = (await Promise.all(sizes.values())).reduce((sum, size) => sum + size);
  console.log(`loaded until then: ${sizes.size} files, compressed ${(bytes / 1e6).toFixed(2)} MB (aim: 3)`);
  await game.close();
}

async function measureStones(open: OpenPage): Promise<void> {
  const game = await open(PAGES.link, { ...HEAVY_LEVEL, pixelRatio: 0.5 });
  await game.until('btn_start');
  await game.tap('btn_start');
  await game.run(8);
  const { frame, physics, garbage } = await measureFrames(game, { throttle: THROTTLE });
  const awake = await game.page.evaluate(() => {
    const bodies = probe.find('ballParent')!.children.map((stone) => stone.getComponent('RigidBody') as RigidBody);
    return `${bodies.filter((body) => body.isAwake).length} of ${UIGame.mapMgr.ballCount}`;
  });
  const ms = ({ median, p95 }: Spread) => `${median.toFixed(1)} ms, 95th percentile ${p95.toFixed(1)}`;
  console.log(`a frame with ${awake} stones awake: ${ms(frame)} (aim: 8 and 14)`);
  console.log(`of that physics: ${ms(physics)}; garbage ${(garbage / 1000).toFixed(1)} kB`);
}
