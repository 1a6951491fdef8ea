const ToolUtil = {
  /** A random whole number from `min` to `max`, both included. */
  randomNumber(min: number, max: number): number {
    return min + Math.floor(Math.random() * (max - min + 1));
  },

  /** A new list with the same elements in random order. */
  shuffle<T>(list: readonly T[]): T[] {
    const mixed = [...list];
    for (let last = mixed.length - 1; last > 0; last--) {
      const other = ToolUtil.randomNumber(0, last);
      [mixed[last], mixed[other]] = [mixed[other], mixed[last]];
    }
    return mixed;
  },

  /** An index drawn in proportion to its weight. A weight of 0 is never drawn, unless all are 0: then it is the first. */
  weightedIndex(weights: readonly number[]): number {
    let rest = Math.random() * weights.reduce((sum, weight) => sum + weight, 0);
    let drawn = 0;
    for (const [index, weight] of weights.entries()) {
      if (weight <= 0) continue;
      drawn = index;
      rest -= weight;
      if (rest <= 0) break;
    }
    return drawn;
  },
};
export default ToolUtil;
