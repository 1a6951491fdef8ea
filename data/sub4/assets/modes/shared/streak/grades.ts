/** The grades of a kill streak, lowest first. Each is an animation of the figure "grade/grade". */
const GRADES = ['c', 'b', 'a', 's', 's2', 's3'] as const;
type Grade = (typeof GRADES)[number];

/** `least` holds the minimum kills for each grade from "b" on. */
const graded =
  (...least: [number, number, number, number, number]) =>
  (kills: number): Grade =>
    GRADES[least.filter((it) => kills >= it).length];

export const getDfScoreName = graded(21, 50, 80, 100, 150);
export const getWaterScoreName = graded(3, 8, 14, 20, 30);

/** How a mode rates its kill streaks. */
export interface StreakRating {
  /** Shorter streaks are neither shown nor recorded. */
  readonly shownFrom: number;
  readonly scoreName: (kills: number) => Grade;
}

export const DEFENSE_STREAKS: StreakRating = { shownFrom: 10, scoreName: getDfScoreName };
/** In the water mode a streak is the kills of one round. */
export const WATER_STREAKS: StreakRating = { shownFrom: 3, scoreName: getWaterScoreName };
