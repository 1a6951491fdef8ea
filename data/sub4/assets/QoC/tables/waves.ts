import type { WaveRow } from '../rows/battleRows';
import { type Slot, unitId } from '../rows/ids';

/** Enemies of one slot, the seconds between them, and the pause after the last. */
type Wave = readonly [slot: Slot, count: number, gap: number, pause: number];

export interface WaveScript {
  readonly waves: readonly Wave[];
  /** The wave that is the horde, counted from 1. The wave before it raises the warning. */
  readonly horde: number;
  /** Seconds played ahead. */
  readonly initTime: number;
}

// Every script has more than 214 enemies and some 25 waves: the convoy reaches the house after about 140 of them,
// and the boss comes with the twenty-first wave to those who take longer.
// prettier-ignore
export const WAVE_SCRIPTS = {
  /** One kind at a time, so that a new player meets each. */
  lesson: { horde: 12, initTime: 10, waves: [
    [1, 1, 1, 5.5], [1, 1, 0.5, 5], [1, 3, 0.5, 5], [1, 3, 0.5, 4.5], [2, 2, 0.6, 4], [1, 5, 0.4, 4.5], [3, 1, 0.5, 3],
    [1, 7, 0.4, 4], [2, 4, 0.5, 4], [3, 2, 0.8, 4], [1, 10, 0.4, 5], [1, 10, 0.1, 6], [2, 6, 0.4, 3], [1, 14, 0.3, 4],
    [3, 4, 0.8, 3], [1, 16, 0.25, 4], [2, 8, 0.4, 3], [1, 18, 0.25, 4], [3, 5, 0.7, 3], [1, 20, 0.2, 5], [2, 10, 0.4, 4],
    [1, 22, 0.2, 4], [3, 8, 0.6, 3], [2, 14, 0.3, 3], [1, 28, 0.15, 0],
  ] },
  /** Crowds of small ones: food for splash weapons. */
  swarm: { horde: 13, initTime: 8, waves: [
    [1, 1, 1, 4], [1, 2, 0.5, 5], [1, 3, 0.5, 5], [1, 4, 0.4, 5], [2, 2, 0.6, 3.5], [1, 6, 0.35, 4.5], [1, 7, 0.3, 4],
    [3, 1, 0.5, 3], [1, 9, 0.3, 4], [2, 3, 0.5, 3], [3, 2, 0.8, 3.5], [1, 8, 0.4, 5], [1, 24, 0.1, 7], [2, 5, 0.4, 3],
    [1, 14, 0.25, 4], [3, 3, 0.8, 3], [1, 18, 0.2, 4], [2, 6, 0.4, 3], [1, 20, 0.2, 4], [3, 4, 0.7, 4], [1, 20, 0.2, 4],
    [2, 10, 0.3, 3], [1, 24, 0.15, 4], [3, 7, 0.6, 3], [1, 30, 0.12, 0],
  ] },
  /** Shooters behind a thin screen: they outrange weapons that strike. */
  volley: { horde: 12, initTime: 7, waves: [
    [1, 1, 1, 4], [1, 2, 0.5, 5], [2, 1, 0.5, 4], [1, 4, 0.5, 4], [2, 3, 0.6, 5], [1, 5, 0.4, 3], [2, 4, 0.5, 5],
    [3, 1, 0.5, 2], [2, 5, 0.5, 5], [1, 8, 0.3, 4], [2, 6, 0.5, 5], [1, 20, 0.1, 6], [2, 8, 0.4, 4], [3, 3, 0.8, 2],
    [2, 9, 0.35, 4], [1, 15, 0.25, 3], [2, 10, 0.35, 4], [1, 16, 0.2, 4], [3, 4, 0.7, 3], [2, 12, 0.3, 5], [1, 20, 0.2, 4],
    [2, 14, 0.3, 4], [3, 7, 0.6, 3], [1, 24, 0.15, 3], [2, 18, 0.2, 0],
  ] },
  /** Big ones that hold the convoy up, and a late horde. */
  siege: { horde: 17, initTime: 6, waves: [
    [1, 1, 1, 4], [1, 2, 0.5, 5], [1, 3, 0.5, 5], [3, 1, 0.5, 5], [1, 4, 0.4, 4], [2, 3, 0.5, 4], [3, 2, 1, 4],
    [1, 7, 0.3, 4], [2, 4, 0.5, 3], [3, 2, 0.8, 3], [1, 11, 0.3, 4], [3, 3, 0.8, 3], [2, 7, 0.4, 3], [1, 14, 0.25, 4],
    [3, 4, 0.8, 3], [1, 12, 0.3, 5], [1, 30, 0.1, 7], [2, 8, 0.4, 3], [3, 5, 0.7, 3], [1, 18, 0.2, 5], [2, 10, 0.3, 3],
    [1, 22, 0.2, 3], [3, 8, 0.6, 3], [2, 12, 0.3, 3], [1, 30, 0.12, 0],
  ] },
} as const satisfies Record<string, WaveScript>;

/** The script's first `count` waves with a level's enemies: rows of enemies and rows of pause in turn. */
export function waveRows({ waves }: WaveScript, timeline: number, level: number, count = waves.length): WaveRow[] {
  const rows = waves.slice(0, count).flatMap(([slot, enemies, gap, pause]): WaveRow[] => [
    [unitId(timeline, level, slot), enemies, gap],
    [0, 0, pause],
  ]);
  return rows.slice(0, -1);
}

/** The horde's row among them, counted from 1. */
export const hordeRow = ({ horde }: WaveScript): number => 2 * horde - 1;
