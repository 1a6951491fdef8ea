const WINNING_SHARE = 0.85;

interface StoneScore {
  /** The goal that the counter shows after its slash. */
  target: number;
  /** The bar's fill. */
  ratio: number;
  isWon: boolean;
}

/**
 * `count` is the first filling, 0 while it is still pouring. Plank levels refill, so their goal is based on twice that.
 */
export function stoneScore(fallen: number, count: number, isPlank: boolean): StoneScore {
  const target = Math.floor(WINNING_SHARE * count);
  if (fallen === 0 || count === 0) return { target, ratio: 0, isWon: false };
  if (!isPlank) return { target, ratio: fallen / count, isWon: fallen >= target };
  const ratio = fallen / (2 * count);
  return { target: 2 * count, ratio, isWon: ratio >= WINNING_SHARE };
}
