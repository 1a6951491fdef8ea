// The link puzzle on a cheap phone: how soon it answers, what it loads until then, and what a frame of stones costs.
import { gzipSync } from 'node:zlib';
import type { Page } from 'playwright-core';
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
    await measureStones(open);
  });

async function measureStart(open: OpenPage): Promise<void> {
  const sizes: Promise<number>[] = [];
  const before = async (page: Page) => {
    const devtools = await page.context().newCDPSession(page);
    await devtools.send('Emulation.setCPUThrottlingRate', { rate: THROTTLE });
    page.on('response', (response) => {
      if (response.url().startsWith('http'))
        sizes.push(
          response.body().then(
            (body) => gzipSync(body).length,
            () => 0,
          ),
        );
    });
  };
  const game = await open(PAGES.link, { clock: 'real', before });
  const now = () => game.page.evaluate(() => performance.now() / 1000);
  await game.until('btn_start');
  console.log(`menu after opening the page: ${(await now()).toFixed(2)} s (aim: 3)`);

  const pressed = await now();
  await game.tap('btn_start');
  await game.until('shouZhi');
  console.log(`first tile of the lesson after the start button: ${((await now()) - pressed).toFixed(2)} s (aim: 2)`);
  const bytes = (await Promise.all(sizes)).reduce((sum, size) => sum + size);
  console.log(`loaded until then, compressed: ${(bytes / 1e6).toFixed(2)} MB (aim: 3)`);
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
