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

// Waves for dungeons and mini modes to borrow; the main levels' are in `levels/`. A line is an assault.
// prettier-ignore
export const WAVE_SCRIPTS = {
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
