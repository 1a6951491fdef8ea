import type { Headless } from '#engine/testing/headless';

export const AGES = ['new', 'middle', 'late'] as const;
/** How far the player is whose record a run starts from. */
export type Age = (typeof AGES)[number];

/** A running game, as the monkey sees it. */
export interface Subject {
  stage: Headless;
  /** The number of listeners of each event of the game's own bus. */
  listeners(): [event: string | number, count: number][];
  /** The name of the screen in front. */
  screen(): string;
  /** True on the screen that every other screen must lead back to. */
  isAtHome(): boolean;
  record(): object;
  /** Describes the totals of the record that contradict each other. */
  impossibleTotals(): string[];
  /** The record's keys that should be in the storage by now, but are not: a kill at this moment would take them back. */
  unsaved(): string[];
  /** A move that random touches would hardly ever find. Returns false if there is none on this screen. */
  specialMove?(random: () => number): boolean;
}

/** Starts a game on `storage`, which the game then writes to. An empty storage first gets a record of that age. */
export type OpenSubject = (storage: Map<string, string>, age: Age, seed: number) => Promise<Subject>;
