import { shuffled } from '../Tool/chance';
import { type Direction, packingMoves } from './rules/drift';
import { linkablePairs, type Path } from './rules/findPath';
import type { PlanOne } from './PlanOne';
import type { TileOne } from './TileOne';

/** Which tile stands on which cell. */
export class Board {
  constructor(
    readonly arrPlanOne: readonly (readonly PlanOne[])[],
    /** The cells that hold a tile. Its order decides which pair a hint finds. */
    public arrHasTile: PlanOne[],
  ) {}

  get tiles(): TileOne[] {
    return this.arrHasTile.map((cell) => cell.tile!);
  }

  firstLink(): Path<PlanOne> | null {
    return linkablePairs(this.arrPlanOne, this.arrHasTile).next().value;
  }

  remove({ planOne: cell }: TileOne): void {
    cell.tile = null;
    this.arrHasTile.splice(this.arrHasTile.indexOf(cell), 1);
  }

  /** Shares the filled cells out anew until something has moved and a pair can be linked. */
  shuffle(slideSeconds: number): void {
    const before = this.tiles;
    if (before.length < 2) return;
    let after: TileOne[];
    do {
      after = shuffled(before);
      after.forEach((tile, index) => tile.standOn(this.arrHasTile[index]));
    } while (after.every((tile, index) => tile === before[index]) || !this.firstLink());
    for (const tile of after) tile.slideHome(slideSeconds);
  }

  pack(direction: Direction, slideSeconds: number): void {
    const moves = packingMoves(this.arrPlanOne, direction);
    for (const [from, to] of moves) {
      const tile = from.tile!;
      from.tile = null;
      tile.standOn(to);
      tile.slideHome(slideSeconds);
    }
    this.arrHasTile = moves.map(([, to]) => to);
  }
}
