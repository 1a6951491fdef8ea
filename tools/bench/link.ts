// The link puzzle on a cheap phone: how soon it answers, what it loads until then, and what a frame of stones costs.
import { gzipSync } from 'node:zlib';
import type { CDPSession, Page } from 'playwright-core';
import type { UIGame as PlayScreen } from '../../data/sub3/assets/main/UI/UIGame';

import { type OpenPage, PAGES, withBrowser } from '../seeing/withBrowser';
import { measureFrames, type Spread } from './measure';

declare const UIGame: PlayScreen;

const THROTTLE = 4;
/** The plank never rests, so its pile never sleeps; a tall screen has the most stones. */
const HEAVY_LEVEL = { storage: { Tovalink: JSON.stringify({ curLevel: 17 }) }, width: 390, height: 844 };

export const main = () =>
  withBrowser('build', async (open) => {
    await measureStart(open);
    await measureDownload(open);
    await measureStones(open);
  });

/** With few pixels, since without a graphics card drawing would be all that is measured. */
async function measureStart(open: OpenPage): Promise<void> {
  let devtools!: CDPSession;
  const before = async (page: Page) => {
    devtools = await page.context().newCDPSession(page);
    await devtools.send('Performance.enable');
    await devtools.send('Emulation.setCPUThrottlingRate', { rate: THROTTLE });
  };
  const game = await open(PAGES.link, { clock: 'real', pixelRatio: 0.5, before });
  let last = [0, 0];
  // The thread's own time is the figure to trust on a busy machine.
  const lap = async () => {
    const { metrics } = await devtools.send('Performance.getMetrics');
    const wall = await game.page.evaluate(() => performance.now() / 1000);
    const now = [wall, metrics.find(({ name }) => name === 'ThreadTime')!.value];
    const [passed, worked] = now.map((seconds, index) => (seconds - last[index]).toFixed(2));
    last = now;
    return `${passed} s, the main thread at work for ${worked}`;
  };
  await game.until('btn_start');
  console.log(`menu after opening the page: ${await lap()} (aim: 3)`);
  await game.tap('btn_start');
  await game.until('shouZhi');
  console.log(`first tile of the lesson after the start button: ${await lap()} (aim: 2)`);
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
    const bodies = probe.find('ballParent')!.children.map((stone) => stone.getComponent('RigidBody')!);
    return `${bodies.filter((body) => Reflect.get(body, 'isAwake')).length} of ${UIGame.mapMgr.ballCount}`;
  });
  const ms = ({ median, p95 }: Spread) => `${median.toFixed(1)} ms, 95th percentile ${p95.toFixed(1)}`;
  console.log(`a frame with ${awake} stones awake: ${ms(frame)} (aim: 8 and 14)`);
  console.log(`of that physics: ${ms(physics)}; garbage ${(garbage / 1000).toFixed(1)} kB`);
}
