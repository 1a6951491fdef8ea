const COUNTED_DAYS = [0, 1, 2, 3, 4, 5, 6, 7, 14, 30];

/** The place of a day after registration in the per-day lists, or -1 for a day that is not counted. */
export const daySlot = (day: number): number => COUNTED_DAYS.indexOf(day);
