/**
 * Which of the game's functions have their screens. A player's locks open during play whether or not
 * there is anything behind them, so the home asks here as well: a function that is not built keeps its
 * buttons hidden. The saved locks are never touched.
 */
const BUILT = {
  side: true,

  defense: true,

  drop: true,

  puller: true,

  bombard: true,

  water: true,

  gunner: true,
};

export type GameFunction = keyof typeof BUILT;

export const NOT_BUILT_TIP = '功能暂未开放，敬请期待';

export const isBuilt = (name: GameFunction): boolean => BUILT[name];
