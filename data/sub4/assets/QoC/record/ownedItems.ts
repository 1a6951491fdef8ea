import type { Counts } from './GameRecord';

/** Cards and skills alike: the first copy makes the item owned at level 1, every further one is spare. Changes both maps. */
export function addCopies(spares: Counts, levels: Counts, id: number, copies: number): void {
  if (levels[id]) {
    spares[id] = (spares[id] ?? 0) + copies;
  } else {
    levels[id] = 1;
    spares[id] = copies - 1;
  }
}
