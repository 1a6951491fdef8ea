import type { WaveRow } from '../rows/battleRows';
import { type Slot, unitId } from '../rows/ids';

/** Enemies of one slot, the seconds between them, and the pause after the last; without one the next follow at once. */
type Wave = readonly [slot: Slot, count: number, gap: number, pause?: number];

export interface WaveScript {
  /** Seconds played ahead. */
  readonly initTime: number;
  /** The last of these raises the warning of the horde. */
  readonly opening: readonly Wave[];
  readonly horde: Wave;
  readonly rest: readonly Wave[];
}

// A line is an assault. Enemies come in bursts, because only a burst outlives the guns long enough to pile up, and
// the bursts grow as the convoy does. The boss drops in after about 95 seconds, before the fortress is in reach.
// prettier-ignore
export const WAVE_SCRIPTS = {
  /** One kind at a time, so that a new player meets each. The third box takes a long stand at the fortress. */
  lesson: { initTime: 10, opening: [
    [1, 1, 1, 5.5], [1, 1, 0.5, 5], [1, 3, 0.5, 5], [1, 3, 0.4, 5],
    [1, 3, 0.3], [2, 1, 0.5, 6],
    [3, 1, 0.5], [1, 2, 0.3, 6],
    [1, 6, 0.25], [2, 2, 0.4, 7],
    [3, 1, 0.5], [2, 2, 0.4, 6],
    [1, 10, 0.3, 2.5],
  ], horde: [1, 10, 0.1, 10], rest: [
    [3, 1, 0.5], [1, 8, 0.2], [2, 3, 0.3, 6],
    [1, 8, 0.15], [3, 1, 0.4], [1, 8, 0.15], [2, 3, 0.3, 8],
    [3, 1, 0.5], [1, 10, 0.15], [2, 4, 0.3], [1, 10, 0.15, 6],
    [3, 2, 0.4], [2, 3, 0.3], [1, 16, 0.12, 16],
    [1, 24, 0.12], [2, 6, 0.3, 22],
    [1, 28, 0.15, 10],
    [3, 8, 0.5], [2, 26, 0.15],
  ] },
  /** Crowds of small ones: food for splash weapons. */
  swarm: { initTime: 8, opening: [
    [1, 1, 1, 4], [1, 2, 0.5, 5], [1, 2, 0.4, 6],
    [1, 3, 0.3], [2, 1, 0.5, 6],
    [1, 6, 0.25, 7],
    [3, 1, 0.5], [1, 4, 0.2], [2, 2, 0.4, 7],
    [1, 11, 0.2], [2, 2, 0.4, 7],
    [3, 1, 0.5], [1, 8, 0.2], [2, 3, 0.3, 8],
  ], horde: [1, 26, 0.1, 10], rest: [
    [3, 1, 0.5], [1, 8, 0.15], [2, 3, 0.3], [1, 8, 0.15, 6],
    [3, 1, 0.5], [1, 12, 0.12], [2, 4, 0.3], [1, 12, 0.12, 7],
    [3, 1, 0.5], [1, 8, 0.15], [2, 4, 0.3], [1, 8, 0.15], [3, 1, 0.4, 2],
    [1, 14, 0.12, 12],
    [1, 32, 0.1], [2, 6, 0.3, 11],
    [3, 3, 0.5], [1, 28, 0.12, 10],
    [1, 20, 0.15],
  ] },
  /** Shooters behind a screen: they outrange weapons that strike. */
  volley: { initTime: 7, opening: [
    [1, 1, 1, 4], [1, 2, 0.5, 5], [1, 2, 0.4, 5],
    [1, 2, 0.3], [2, 1, 0.5, 7],
    [1, 4, 0.25], [2, 1, 0.4, 7],
    [1, 4, 0.3], [2, 3, 0.4, 7],
    [1, 8, 0.2], [2, 4, 0.4, 7],
    [3, 1, 0.5], [1, 5, 0.2], [2, 5, 0.3, 8],
  ], horde: [1, 24, 0.1, 9], rest: [
    [3, 1, 0.5], [1, 6, 0.15], [2, 7, 0.25], [1, 6, 0.15, 6],
    [3, 1, 0.5], [1, 10, 0.12], [2, 8, 0.2], [1, 10, 0.12, 7],
    [3, 1, 0.5], [1, 6, 0.15], [2, 8, 0.2], [1, 6, 0.15], [3, 1, 0.4, 2],
    [1, 14, 0.12, 12],
    [1, 26, 0.1], [2, 10, 0.2, 11],
    [3, 3, 0.5], [1, 22, 0.12, 10],
    [2, 14, 0.2],
  ] },
  /** Big ones that hold the convoy up, and a late horde. */
  siege: { initTime: 6, opening: [
    [1, 1, 1, 3], [1, 2, 0.5, 5], [1, 2, 0.4, 6],
    [1, 4, 0.3, 6],
    [1, 4, 0.25], [2, 1, 0.5, 7],
    [3, 1, 0.5], [1, 4, 0.2], [2, 2, 0.4, 7],
    [3, 2, 0.6], [1, 5, 0.2], [2, 1, 0.4, 7],
    [3, 2, 0.6], [1, 8, 0.2], [2, 2, 0.3, 7],
    [3, 2, 0.6], [1, 10, 0.15], [2, 3, 0.3, 9],
  ], horde: [1, 32, 0.1, 10], rest: [
    [3, 2, 0.5], [1, 9, 0.12], [2, 4, 0.3], [1, 9, 0.12, 7],
    [3, 2, 0.5], [1, 8, 0.15], [2, 4, 0.3], [1, 8, 0.15], [3, 1, 0.4, 2],
    [1, 14, 0.12, 12],
    [3, 3, 0.4], [1, 26, 0.1], [2, 5, 0.3, 12],
    [3, 4, 0.5], [1, 30, 0.12],
  ] },
} as const satisfies Record<string, WaveScript>;

const rowsOf = (waves: readonly Wave[], enemyOf: (slot: Slot) => number): WaveRow[] =>
  waves.flatMap(([slot, count, gap, pause]): WaveRow[] => {
    const enemies: WaveRow = [enemyOf(slot), count, gap];
    return pause ? [enemies, [0, 0, pause]] : [enemies];
  });

/** The script's first `count` waves with a level's enemies. */
export function waveRows(
  { opening, horde, rest }: WaveScript,
  timeline: number,
  level: number,
  count?: number,
): WaveRow[] {
  return rowsOf([...opening, horde, ...rest].slice(0, count), (slot) => unitId(timeline, level, slot));
}

/** The horde's row among them, counted from 1. */
export const hordeRow = ({ opening }: WaveScript): number => rowsOf(opening, (slot) => slot).length + 1;
