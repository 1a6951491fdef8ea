/** The grades of a kill streak, lowest first. Each is an animation of the figure "grade/grade". */
const GRADES = ['c', 'b', 'a', 's', 's2', 's3'] as const;

/** How a mode rates its kill streaks. */
export interface StreakScale {
  /** Shorter streaks are neither shown nor recorded. */
  readonly shownFrom: number;
  /** The minimum kills for each grade from "b" on. */
  readonly gradesFrom: readonly [number, number, number, number, number];
}

export const DEFENSE_STREAKS: StreakScale = { shownFrom: 10, gradesFrom: [21, 50, 80, 100, 150] };

export const gradeOf = (kills: number, { gradesFrom }: StreakScale) =>
  GRADES[gradesFrom.filter((least) => kills >= least).length];

export const getDfScoreName = (kills: number) => gradeOf(kills, DEFENSE_STREAKS);
