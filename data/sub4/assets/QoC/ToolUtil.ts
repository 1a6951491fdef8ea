import { RandomUtil } from '../QoLibs/math/RandomUtil';

const ToolUtil = {
  /** A random whole number from `min` to `max`, both included. */
  randomNumber(min: number, max: number): number {
    return RandomUtil.randomInt(min, max + 1);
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
};
export default ToolUtil;
