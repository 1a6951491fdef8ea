import type { Node, Point } from '#engine';
import type { Cell, Grid } from '../rules/Cell';

interface SolidCell extends Cell {
  readonly tile: (Cell['tile'] & { readonly fillsCell: boolean }) | null;
}

/** A cell that holds this many stones has no room for another. */
const STONES_PER_CELL = 5;

/** The block of tiles in the stones scene's coordinates: x = 0 is its middle, y = 0 its top edge. */
export class TileBlock {
  constructor(
    /** Includes the empty outer ring. */
    private readonly grid: Grid<SolidCell>,
    readonly width: number,
    readonly height: number,
    readonly tiles: number,
  ) {}

  /** True if the stone lies inside a tile, which happens when a tile drifts over it. */
  encloses(stone: Point): boolean {
    return this.cellAt(stone)?.tile?.fillsCell ?? false;
  }

  /**
   * Moves an enclosed stone into the nearest free cell with room, or onto the top of the block.
   * Never downwards: that would carry the stone through the floor that the player has yet to open.
   */
  release(stone: Node): void {
    const from = this.cellAt(stone)!;
    const taken = stone.parent!.children.map((other) => this.cellAt(other));
    const hasRoom = (cell: SolidCell) =>
      cell.row === 0 || (!cell.tile && taken.filter((other) => other === cell).length < STONES_PER_CELL);
    const distance = ({ row, col }: Cell) => Math.hypot(row - from.row, col - from.col);
    // Skip the ring's side columns: they lie inside the walls.
    const to = this.grid
      .slice(0, from.row + 1)
      .flatMap((row) => row.slice(1, -1).filter(hasRoom))
      .reduce((nearest, cell) => (distance(cell) <= distance(nearest) ? cell : nearest));
    // Scattered, so that several stones don't land on one point.
    const scatter = () => (Math.random() - 0.5) / 2;
    stone.x = (to.col - 0.5 + scatter()) * this.cellWidth - this.width / 2;
    stone.y = (0.5 - to.row + scatter()) * this.cellHeight;
  }

  private get cellWidth(): number {
    return this.width / (this.grid[0].length - 2);
  }

  private get cellHeight(): number {
    return this.height / (this.grid.length - 2);
  }

  private cellAt({ x, y }: Point): SolidCell | null {
    if (y >= 0 || y <= -this.height || Math.abs(x) >= this.width / 2) return null;
    return this.grid[Math.ceil(-y / this.cellHeight)][Math.ceil((x + this.width / 2) / this.cellWidth)];
  }
}
