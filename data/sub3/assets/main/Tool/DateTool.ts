export const DAY_MS = 86_400_000;

export const DateTool = {
  /** Each field is compared on its own, so a clock set back across a month can count as a new day. */
  isNextDay: (a: Date, b: Date): boolean =>
    a.getFullYear() > b.getFullYear() || a.getMonth() > b.getMonth() || a.getDate() > b.getDate(),

  /** Today's local midnight in ms. */
  midnight: (): number => new Date().setHours(0, 0, 0, 0),

  unixNow: (): number => Math.floor(Date.now() / 1000),
};
