const COUNTED_DAYS = [0, 1, 2, 3, 4, 5, 6, 7, 14, 30];

/** The index in the per-day lists for `day` (days since registration), or -1 for a day that is not counted. */
export const daySlot = (day: number): number => COUNTED_DAYS.indexOf(day);
