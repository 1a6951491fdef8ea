import type { Node, Point } from '#engine';
import type { FramePattern } from '#engine/testing/framePatterns';

export const AGES = ['new', 'middle', 'late'] as const;
/** How far the player is whose record a run starts from. */
export type Age = (typeof AGES)[number];

export type GameName = 'war' | 'link';

/** What the monkey plays on: the engine alone, or a page in a browser. */
export interface Device {
  tap(target: Node | Point): void;
  drag(from: Node | Point, to: Node | Point, frames?: number): void;
  /** Runs frames, and lets the last one's promises settle: a save takes a few. */
  run(seconds: number): Promise<void>;
  /** Moves the clock without running frames. */
  skipTime(seconds: number): void;
  resize(width: number, height: number): void;
  /** Amounts that must level off in a long visit, after a garbage collection. */
  amounts(): Promise<Record<string, number>>;
}

/** A running game, as the monkey sees it. */
export interface Subject {
  /** The number of listeners of each event of the game's own bus. */
  listeners(): [event: string | number, count: number][];
  /** The name of the screen in front. */
  screen(): string;
  /** True on the screen that every other screen must lead back to. */
  isAtHome(): boolean;
  record(): object;
  /** Describes the totals and counts that no sound game can have. */
  impossibleTotals(): string[];
  /** The record's keys that should be in the storage by now, but are not: a kill at this moment would take them back. */
  unsaved(): string[];
  /** A move that random touches would hardly ever find. Returns false if there is none on this screen. */
  specialMove(device: Device, random: () => number): boolean;
}

/** One visit: the game is opened, played by the monkey and killed. */
export interface Visit {
  game: GameName;
  seed: number;
  seconds: number;
  frames: FramePattern;
  /** The device's clock and storage at the start. */
  now: number;
  storage: [string, string][];
}

export interface Play {
  seconds: number;
  /** The number of moves made on each screen. */
  screens: Record<string, number>;
  /** Each fault, with the moves that led to it. */
  faults: Record<string, string>;
  /** The device's amounts, whenever the game was at home. */
  amounts: Record<string, number>[];
}

export type VisitReport = Play & Pick<Visit, 'now' | 'storage' | 'frames'>;
