import { installFolder } from '../installFolder';
import { stagePath, withBrowser } from '../seeing/withBrowser';
import { measureFrames, show, spreadOf, throttled } from './measure';

/** Each load with the most that it may cost, as a share of the flat sprites' time. */
const LOADS = { Battle: 0.6, Figures: 0.6, Balls: 0.75 };
const FRAMES = 240;
/** What a whole frame may take of the main thread, physics included. */
const MOST_MS = 8;

const kilobytes = (bytes: number) => +(bytes / 1000).toFixed(1);

/** Prints the main thread's time a frame (median / 95th percentile, ms) beside that of bare flat sprites. */
export async function main(names: string[]): Promise<void> {
  const rows: Record<string, object> = {};
  const overBudget: string[] = [];
  const pixi = installFolder('tools/bench/pixi', 'Fetching PixiJS, the yardstick (96 MB unpacked) ...');
  await withBrowser('stage', async (open) => {
    for (const [name, aim] of Object.entries(LOADS)) {
      if (names.length > 0 && !names.includes(name)) continue;
      const game = await open(stagePath('tools/bench/loads.stage.tsx', name), { pixelRatio: 0.5 });
      await game.page.addScriptTag({ path: `${pixi}/node_modules/pixi.js/dist/pixi.min.js` });
      const flatSprites = () => game.page.evaluate<number[]>(`measureFlatSprites(${FRAMES})`);
      await game.run(2);
      // Both sides are warmed up first: the compiler needs some hundred frames.
      await measureFrames(game, { frames: 2 * FRAMES });
      await flatSprites();
      for (const throttle of [1, 4]) {
        const ours = await measureFrames(game, { frames: FRAMES, throttle });
        const flat = spreadOf(await throttled(game, throttle, flatSprites));
        rows[`${name} ${throttle}x`] = {
          ...(await game.page.evaluate(() => probe.loop.screen.statistics)),
          ours: show(ours.withoutPhysics),
          'flat sprites': show(flat),
          share: +(ours.withoutPhysics.median / flat.median).toFixed(2),
          aim,
          physics: show(ours.physics),
          'garbage kB': kilobytes(ours.garbageWithoutPhysics),
          'of physics': kilobytes(ours.physicsGarbage),
        };
        if (throttle === 1 && ours.frame.median > MOST_MS) overBudget.push(name);
      }
      if (game.errors.length > 0) throw new Error(game.errors.join('\n'));
      await game.close();
    }
  });
  console.table(rows);
  if (overBudget.length > 0) throw new Error(`More than ${MOST_MS} ms a frame: ${overBudget.join(', ')}`);
}
