const WINNING_SHARE = 0.85;

interface StoneScore {
  /** The goal that the counter shows after its slash. */
  target: number;
  /** The bar's fill. */
  ratio: number;
  isWon: boolean;
}

/** `count` is the first filling, 0 while it is still pouring. Plank levels refill, so they ask for twice as many stones. */
export function stoneScore(fallen: number, count: number, isPlank: boolean): StoneScore {
  const all = isPlank ? 2 * count : count;
  const target = Math.floor(WINNING_SHARE * all);
  return { target, ratio: all > 0 ? fallen / all : 0, isWon: target > 0 && fallen >= target };
}
