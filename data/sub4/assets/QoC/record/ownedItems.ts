import type { Counts } from './GameRecord';

/**
 * Adds copies of a card or skill, changing both maps. The first copy makes the item owned at level 1; the others are
 * spares.
 */
export function addCopies(spares: Counts, levels: Counts, id: number, copies: number): void {
  if (levels[id]) {
    spares[id] = (spares[id] ?? 0) + copies;
  } else {
    levels[id] = 1;
    spares[id] = copies - 1;
  }
}
