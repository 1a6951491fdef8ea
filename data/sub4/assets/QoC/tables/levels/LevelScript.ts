// The helpers with which the main levels' waves are written.
import type { WaveRow } from '../../rows/battleRows';
import { type Slot, unitId } from '../../rows/ids';

/**
 * Enemies of one slot and the seconds between them; slot 0 is a pause. A wave of fewer than three keeps to the middle
 * lane.
 */
export type Wave = readonly [slot: Slot | 0, count: number, gap: number];

export const small = (count: number, gap = 0.15): Wave => [1, count, gap];
export const shooters = (count: number, gap = 0.3): Wave => [2, count, gap];
export const big = (count: number, gap = 0.5): Wave => [3, count, gap];
export const pause = (seconds: number): Wave => [0, 0, seconds];

/** A strong convoy kills a lone enemy about this many seconds after it comes into view. */
const TRICKLE_GAP = 0.8;
/** Small enemies, just often enough that the road is never empty; fills the time between two assaults. */
export const trickle = (seconds: number): Wave => small(Math.round(seconds / TRICKLE_GAP), TRICKLE_GAP);

/**
 * The end of every level but the first: the boss comes right after the two big ones. He may take a minute to beat, and
 * whoever does still has time to get to the fortress: a battle lost after his death pays more than a win on the level
 * below. The last three waves defeat a convoy of only sturdy pieces, which would otherwise win by a slow grind; a
 * well-built one never meets them.
 */
export const AFTER_THE_BOSS = [big(2), small(95, 1.2), small(16, 0.6), shooters(20, 0.12), big(20, 2.5)];

/** A count that goes from `first` in the first assault to `last` in the last. */
type Growing = (first: number, last: number) => number;

/** Assaults grow slowly at first, so that a weak convoy gets somewhere and earns its next upgrade. */
const GROWTH = 1.7;
/** Repeats an assault `times` times, each bigger than the last. */
export function assaults(times: number, assault: (from: Growing) => readonly Wave[]): Wave[] {
  const shares = Array.from({ length: times }, (_, index) => (index / (times - 1)) ** GROWTH);
  return shares.flatMap((share) => assault((first, last) => Math.round(first + (last - first) * share)));
}

/** Factors on the hit points and damage of the enemy kinds that a level features. */
export type Build = Partial<Record<'small' | 'shooters' | 'big' | 'boss' | 'fortress', number>>;

/**
 * Enemies need about 14 seconds from the fortress to the screen, less as the convoy comes nearer. The boss appears on
 * screen at once, 36 waves after those that were played ahead.
 *
 * Small enemies that start within half a second of each other in one lane touch, and from then on walk a third slower.
 * So the first assaults are loose, or the road would be empty for seconds before them. For the same reason a wave must
 * not end exactly with the seconds played ahead: the whole next one would start at once.
 */
export interface LevelScript {
  readonly build?: Build;
  /** Against these crowds the lobber does better in the middle than on top (see `npm run balance:war -- --orders`). */
  readonly lobberInTheMiddle?: true;
  /** The last wave but one triggers the horde warning, so it must not be a pause. */
  readonly opening: readonly Wave[];
  readonly horde: Wave;
  readonly rest: readonly Wave[];
}

export const wavesOf = ({ opening, horde, rest }: LevelScript): Wave[] => [...opening, horde, ...rest];

/** A level is won after about this many seconds of its script. */
const SECONDS_OF_A_WIN = 140;

/** The slots of the enemies that a winner meets, one entry for each. */
export function metInAWin(script: LevelScript): Slot[] {
  let seconds = 0;
  return wavesOf(script)
    .flatMap(([slot, count, gap]) => Array.from({ length: count || 1 }, () => ({ slot, due: (seconds += gap) })))
    .flatMap(({ slot, due }) => (slot && due <= SECONDS_OF_A_WIN ? slot : []));
}

/** The waves with the ids of a level's enemies. */
export const rowsOf = (waves: readonly Wave[], timeline: number, level: number): WaveRow[] =>
  waves.map(([slot, count, gap]) => [slot && unitId(timeline, level, slot), count, gap]);
