import { App } from '../Core/App';

/**
 * The prices of the tile skins, and also of the backgrounds. Their number is how many of each the shop sells;
 * `tests/content/link.test.ts` names the pictures that a further one needs.
 */
export const THEME_PRICES = [0, 200, 300, 400, 500, 600, 700, 800, 900, 1000, 1500, 2000];

/** Whether the player can afford one of the items that are not in `owned`, which counts from 1. */
export const canAffordNew = (owned: readonly number[]): boolean =>
  THEME_PRICES.some((price, place) => price <= App.gameData.coin && !owned.includes(place + 1));
