import type { GameManager } from '../../data/sub4/assets/kv_battle_js/core/GameManager';
import type { FireButtons } from '../../data/sub4/assets/kv_battle_js/hud/FireButtons';
import type { WaveSpawner } from '../../data/sub4/assets/kv_battle_js/waves/WaveSpawner';
import { openWarPage } from '../../data/sub4/testing/openWarPage';
import type { GamePage } from '../seeing/GamePage';
import { type OpenPage, withBrowser } from '../seeing/withBrowser';
import { measureFrames, type Spread } from './measure';

/** Milliseconds a frame on a processor that is four times slower. */
const AIM = { median: 8, p95: 14 };
const FRAMES = 480;

const show = ({ median, p95 }: Spread) => `${median.toFixed(2)} / ${p95.toFixed(2)}`;

/** Runs in the page: 135 pieces that fire as fast as they can at 60 enemies, and nobody dies. */
function thicken(): void {
  const battle = probe.component('GameManager') as GameManager;
  const buttons = probe.component('FireButtons') as FireButtons;
  const spawner = probe.component('WaveSpawner') as WaveSpawner;
  Reflect.set(spawner, 'waves', null);
  battle.invincible = battle.foodNum = 1e6;
  for (const [slot, weapon] of battle.heroList.entries()) {
    if (slot > 0) Object.assign(weapon, { attackSpeed: 0.21, flightSpeed: 150 });
    for (let piece = 0; piece < 45; piece++) buttons.onBtnAdd(null, String(slot));
  }
  for (let made = 0; made < 60; made++) {
    Object.assign(spawner._createEnemy(1 + (made % 3), 0, false, true)!, { _hp: 1e12, fullHp: 1e12 });
  }
}

function census() {
  const battle = probe.component('GameManager') as GameManager;
  return {
    enemies: battle.checkEnemies.length,
    pieces: battle.heroList.reduce((sum, _, slot) => sum + battle.getCarEquipNum(slot), 0),
    bullets: probe.find('Stage/bullet')!.children.length,
    ...probe.loop.screen.statistics,
  };
}

export async function openThickBattle(open: OpenPage, pixelRatio = 0.5): Promise<GamePage> {
  const game = await openWarPage(open, { pixelRatio, record: { unlockHeroList: [1, 2, 3], weakGuide: 2 ** 20 - 1 } });
  await game.tap('btnGame');
  await game.until('btnPause');
  await game.page.evaluate(thicken);
  await game.run(10);
  return game;
}

/** Milliseconds that the page's thread has really worked: unlike the clock, this holds on a busy machine. */
async function threadTime(game: GamePage): Promise<number> {
  const { metrics } = await game.devtools.send('Performance.getMetrics');
  return 1000 * metrics.find(({ name }) => name === 'ThreadTime')!.value;
}

async function heapMegabytes(game: GamePage): Promise<number> {
  await game.page.evaluate(() => (probe.sounds.length = 0));
  await game.devtools.send('HeapProfiler.collectGarbage');
  return +((await game.devtools.send('Runtime.getHeapUsage')).usedSize / 1e6).toFixed(2);
}

/** Prints what a frame of the real main battle costs at its thickest, and with "memory" what ten minutes of it leave behind. */
export async function main(args: string[]): Promise<void> {
  await withBrowser('build', async (open) => {
    const game = await openThickBattle(open);
    await game.devtools.send('Performance.enable');
    await measureFrames(game, { frames: FRAMES });
    const rows: Record<string, object> = {};
    for (const throttle of [1, 4]) {
      const began = await threadTime(game);
      const { frame, physics, garbage } = await measureFrames(game, { frames: FRAMES, throttle });
      const worked = ((await threadTime(game)) - began) / FRAMES;
      rows[`${throttle}x`] = {
        ...(await game.page.evaluate(census)),
        'ms median / p95': show(frame),
        aim: throttle === 4 ? show(AIM) : '',
        'mean thread ms': throttle === 1 ? +worked.toFixed(2) : '',
        physics: show(physics),
        'garbage kB': +(garbage / 1000).toFixed(1),
      };
    }
    console.table(rows);
    if (game.errors.length > 0) throw new Error(game.errors.join('\n'));
    if (!args.includes('memory')) return;
    const before = await heapMegabytes(game);
    await game.run(600);
    console.log(`Heap: ${before} MB, and ${await heapMegabytes(game)} MB ten minutes later`);
  });
}
