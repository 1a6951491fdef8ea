export class RandomUtil {
  /** A real number in [min, max). */
  static random(min: number, max: number): number {
    return min + Math.random() * (max - min);
  }

  /** An integer in [0, a), or in [a, b) when `b` is given. */
  static randomInt(a: number, b?: number): number {
    return Math.floor(b === undefined ? this.random(0, a) : this.random(a, b));
  }

  /** A random index, weighted by `weights`; 0 when all weights are 0. */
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
