export class RandomUtil {
  /** A real number from `min` up to `max`. */
  static random(min: number, max: number): number {
    return min + Math.random() * (max - min);
  }

  /** A whole number from 0 to `a` - 1, or from `a` to `b` - 1: the upper bound never comes. */
  static randomInt(a: number, b?: number): number {
    return Math.floor(b === undefined ? this.random(0, a) : this.random(a, b));
  }

  /** An index, as likely as its weight is high; 0 when nothing has weight. */
  static randomArray(weights: readonly number[]): number {
    let rest = Math.random() * weights.reduce((sum, weight) => sum + weight, 0);
    let chosen = 0;
    for (let i = 0; i < weights.length && rest >= 0; i++) {
      if (weights[i] > 0) chosen = i;
      rest -= weights[i];
    }
    return chosen;
  }
}
