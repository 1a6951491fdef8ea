import type { GameManager } from '../../data/sub4/assets/kv_battle/core/GameManager';
import type { FireButtons } from '../../data/sub4/assets/kv_battle/hud/FireButtons';
import type { WaveSpawner } from '../../data/sub4/assets/kv_battle/waves/WaveSpawner';
import { openWarPage } from '../../data/sub4/testing/openWarPage';
import type { GamePage } from '../seeing/GamePage';
import { type OpenPage, withBrowser } from '../seeing/withBrowser';
import { threadTimes } from './battleThreadTime';
import { measureFrames, show } from './measure';
import { replayLevel, thickFramesOf } from './thickModes';

/** Milliseconds a frame on a processor that is four times slower. */
const AIM = { median: 8, p95: 14 };
const FRAMES = 360;

/** Runs in the page: 60 enemies, held a little before the guns so that bullets have a way to go, and nobody dies. */
function gatherCrowd(): void {
  const battle = probe.component('GameManager') as GameManager;
  const spawner = probe.component('WaveSpawner') as WaveSpawner;
  spawner['waves'] = null;
  battle.invincible = battle.foodNum = 1e6;
  battle.blockNum = 50;
  probe.find('Self/Walls')!.x += 60;
  for (let made = 0; made < 60; made++) {
    const enemy = spawner._createEnemy(1 + (made % 3), 0, false, true)!;
    enemy['_hp'] = enemy['fullHp'] = 1e12;
  }
  // As fast as in a craze at double speed; slow bullets keep the air full.
  for (const weapon of battle.heroList) {
    Object.assign(weapon, { attackSpeed: weapon.attackSpeed / 4, flightSpeed: 45 } satisfies Partial<typeof weapon>);
  }
}

/** Runs in the page. One piece after the other, as a player buys them: they don't all fire in one frame. */
async function buyPieces(): Promise<void> {
  const buttons = probe.component('FireButtons') as FireButtons;
  probe.loop.drawing = false;
  for (let piece = 0; piece < 135; piece++) {
    buttons.onBtnAdd(null, String(piece % 3));
    await fixedClock.frame();
  }
}

/** Runs in the page. Measured frames pass slower than real ones: by its own clock the mixer would let in far more sounds. */
function mixByGameTime(): void {
  const { audio, game } = probe.engine;
  const start = audio.output.now - game.runningTime / 1000;
  Object.defineProperty(audio.output, 'now', { get: () => start + game.runningTime / 1000 });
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

async function openThickBattle(open: OpenPage, pixelRatio = 0.5): Promise<GamePage> {
  // The guns ride on top, from where their bullets have the longest way.
  const record = { heroList: [1, 3, 2], unlockHeroList: [1, 2, 3], weakGuide: 2 ** 20 - 1 };
  const game = await openWarPage(open, { pixelRatio, record });
  await game.tap('btnGame');
  await game.until('btnPause');
  await game.page.evaluate(mixByGameTime);
  await game.page.evaluate(gatherCrowd);
  await game.run(4);
  await game.page.evaluate(buyPieces);
  // Long enough for the pile to settle and the compiler to finish.
  await game.run(40);
  return game;
}

async function heapMegabytes(game: GamePage): Promise<number> {
  await game.page.evaluate(() => (probe.sounds.length = 0));
  await game.devtools.send('HeapProfiler.collectGarbage');
  return +((await game.devtools.send('Runtime.getHeapUsage')).usedSize / 1e6).toFixed(2);
}

/** Each mode is measured right after the main battle, so that both meet the same load on the machine. */
async function compareModes(open: OpenPage, mainBattle: GamePage, args: string[]): Promise<void> {
  const rows: Record<string, object> = {};
  for (const [name, openThick] of await thickFramesOf(args)) {
    const game = await openThick(open);
    await game.page.evaluate(mixByGameTime);
    const [yardstick, own] = [await threadTimes(mainBattle, FRAMES, 4), await threadTimes(game, FRAMES, 4)];
    rows[name] = {
      '4x thread ms median / p95': show(own),
      'main battle': show(yardstick),
      ratio: show({ median: own.median / yardstick.median, p95: own.p95 / yardstick.p95 }),
      bodies: await game.page.evaluate(() => probe.engine.physics._bodies.size),
    };
    if (args.includes('levels')) {
      await replayLevel(game, 5);
      const before = await heapMegabytes(game);
      await replayLevel(game, 20);
      rows[name] = { ...rows[name], 'heap MB over 20 levels': `${before} to ${await heapMegabytes(game)}` };
    }
    if (game.errors.length > 0) throw new Error(game.errors.join('\n'));
    await game.close();
  }
  if (Object.keys(rows).length > 0) console.table(rows);
}

/**
 * Prints what a frame of the real main battle costs at its thickest, and with "memory" what ten minutes of it leave
 * behind. With the names of modes, or "modes" for all, their thickest frames follow; with "levels" their heaps too.
 */
export async function main(args: string[]): Promise<void> {
  await withBrowser('build', async (open) => {
    const game = await openThickBattle(open);
    await measureFrames(game, { frames: FRAMES });
    const rows: Record<string, object> = {};
    for (const throttle of [1, 4]) {
      const { frame, physics, garbage } = await measureFrames(game, { frames: FRAMES, throttle });
      rows[`${throttle}x`] = {
        ...(await game.page.evaluate(census)),
        'thread ms median / p95': show(await threadTimes(game, FRAMES, throttle)),
        'by the clock': show(frame),
        aim: throttle === 4 ? show(AIM) : '',
        physics: show(physics),
        'garbage kB': +(garbage / 1000).toFixed(1),
      };
    }
    console.table(rows);
    if (game.errors.length > 0) throw new Error(game.errors.join('\n'));
    await compareModes(open, game, args);
    if (!args.includes('memory')) return;
    const before = await heapMegabytes(game);
    await game.run(600);
    console.log(`Heap: ${before} MB, and ${await heapMegabytes(game)} MB ten minutes later`);
  });
}
