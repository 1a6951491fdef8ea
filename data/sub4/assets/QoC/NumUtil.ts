const UNITS = ['', 'K', 'M', 'B', 'T', 'Q'];

export const NumUtil = {
  /**
   * Formats an amount in at most five characters: 999, 3.2K, 86.5K, 452K, 1.86M. Rounds down, so the player never sees
   * more than they own.
   */
  num2Str(amount: number): string {
    if (!Number.isFinite(amount)) return '0';
    if (amount < 0) return `-${NumUtil.num2Str(-amount)}`;
    const whole = Math.floor(amount);
    if (whole < 1000) return String(whole);
    const unit = Math.min(Math.floor(Math.log10(whole) / 3), UNITS.length - 1);
    const dropped = 10 ** (Math.floor(Math.log10(whole)) - 2);
    return `${(Math.floor(whole / dropped) * dropped) / 1000 ** unit}${UNITS[unit]}`;
  },

  /** The difference of the whole parts of `a` and `b`. */
  diffIntNum(a: number, b: number): number {
    return Math.floor(a) - Math.floor(b);
  },
};
