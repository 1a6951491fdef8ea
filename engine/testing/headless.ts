// Plays scenes in Node.js, without a screen and as fast as the machine can: for tests and balance tools.
import { readFileSync } from 'node:fs';
import { resolve } from 'node:path';
import { setImmediate as nextTurn } from 'node:timers/promises';
import { content } from '../assets/content';
import { awaitLoads } from '../assets/pending';
import { PrefabAsset } from '../assets/PrefabAsset';
import { onFault } from '../faults';
import { director } from '../loop/director';
import { game } from '../loop/game';
import { DESIGN_HEIGHT, DESIGN_WIDTH, view } from '../loop/view';
import { seededRandom } from '../math/seededRandom';
import type { Point } from '../math/Vec2';
import { physics } from '../physics/physics';
import { instantiate } from '../prefab/instantiate';
import type { Prefab } from '../prefab/Prefab';
import { watchForBrokenTexts } from '../text/brokenTexts';
import { sweepDestroyed } from '../tree/destruction';
import type { Node } from '../tree/Node';
import { stopAllTweens } from '../tween/running';
import { drag } from './drag';
import { type FramePattern, FrameTimes } from './framePatterns';

export const FRAME = 1 / 60;

export interface HeadlessOptions {
  /** The game whose pictures, figures and sounds are there, as "data/sub4". */
  game?: string;
  /** See `reseed`. */
  seed?: number;
  /** The screen; the design's if left out. */
  width?: number;
  height?: number;
}

let elapsedMs = 0;
let openGame: string | undefined;
let choosePattern: ((seed: number) => FramePattern) | null = null;
let frameTimes: FrameTimes | null = null;

/** From the next seed on, frames come as on a real display. Without this, each lasts an exact sixtieth of a second. */
export function playOnDisplay(choose: typeof choosePattern): void {
  choosePattern = choose;
}

/** Restarts `Math.random` and the frame times: the same seed repeats the same run. */
export function reseed(seed = 1): void {
  Math.random = seededRandom(seed);
  frameTimes = choosePattern && new FrameTimes(choosePattern(seed), seed);
}

/** The pattern of the frames, for reports. */
export const currentPattern = (): string => frameTimes?.pattern ?? 'even';

/** Milliseconds that have passed in all frames so far. */
export const playedMs = (): number => elapsedMs;

/** Steps the engine. Faults that the engine would only log make the next step throw, unless they are taken. */
export class Headless {
  private readonly faults: Error[] = [];

  constructor() {
    onFault((where, cause) => this.faults.push(new Error(`${where}: ${String(cause)}`, { cause })));
    watchForBrokenTexts();
  }

  /** The faults since the last call, for tests that expect one. */
  takeFaults(): string[] {
    return this.faults.splice(0).map((fault) => fault.message);
  }

  /**
   * Runs frames synchronously: promises don't settle between them. After `playOnDisplay`, and without `dt`, it runs those
   * frames of the display that fall into as many sixtieths of a second.
   */
  step(frames = 1, dt?: number): void {
    for (let i = 0; i < frames; i++) {
      if (!frameTimes || dt !== undefined) this.advance(dt ?? FRAME);
      else for (const frame of frameTimes.within(FRAME)) this.advance(frame.dt, frame.elapsed);
    }
  }

  /** Frames as in a page: promises settle between them. */
  async run(seconds: number): Promise<void> {
    for (let frames = Math.round(seconds / FRAME); frames > 0; frames--) await this.frame();
  }

  /** Runs until the condition holds. Time stands still while code is being imported, so the limit is game time alone. */
  async until(condition: () => unknown, limitSeconds = 30): Promise<void> {
    for (let frames = limitSeconds / FRAME; !condition(); frames--) {
      if (frames <= 0) throw new Error(`Not within ${limitSeconds} s: ${String(condition)}`);
      await this.frame();
    }
  }

  /** Loads what the prefab names and puts an instance under the root, whose origin is the lower left corner. */
  async add(prefab: Prefab): Promise<Node> {
    return director.root.addChild(instantiate(await PrefabAsset.load('test', prefab)));
  }

  /** Taps a node's middle through the real hit test, so a node above it takes the touch instead. */
  tap(target: Node | Point): void {
    this.drag(target, target, 0);
  }

  drag(from: Node | Point, to: Node | Point, frames = 10): void {
    drag(from, to, frames, () => this.step());
  }

  private advance(dt: number, elapsed = 1000 * dt): void {
    elapsedMs += elapsed;
    director.step(dt);
    if (this.faults.length > 0) throw this.faults.splice(0)[0];
  }

  private async frame(): Promise<void> {
    do await nextTurn();
    while (await awaitLoads());
    this.step();
  }
}

/** An empty stage: whatever an earlier one left is destroyed. */
export async function headless(options: HeadlessOptions = {}): Promise<Headless> {
  director.input.cancel();
  director.root.destroyAllChildren();
  sweepDestroyed();
  stopAllTweens();
  director.scene = null;
  director.timeScale = 1;
  physics.enabled = true;
  director.step(0);
  game.clock = playedMs;
  view.setScreen(options.width ?? DESIGN_WIDTH, options.height ?? DESIGN_HEIGHT);
  reseed(options.seed);
  if (!content.isOpen || options.game !== openGame) await openFromDisk((openGame = options.game));
  await physics.load();
  return new Headless();
}

function openFromDisk(folder: string | undefined): Promise<void> {
  const read = (file: string) => readFileSync(resolve(`.content/public/${folder}/content`, file), 'utf8');
  const nothing = '{"atlases": {}, "figures": {}, "sounds": {}}';
  return content.open(resolve(`.content/${folder}/manifest.json`), {
    readJson: async <T>(file: string) => JSON.parse(folder ? read(file) : nothing) as T,
    readBytes: async () => new ArrayBuffer(0),
    readTexture: async () => ({ width: 1, height: 1, dispose() {} }),
  });
}
