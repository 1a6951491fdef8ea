import { Component } from '#engine';
import type { Cell } from './rules/Cell';
import type { TileOne } from './TileOne';

export const TILE_WIDTH = 97.3;
export const TILE_HEIGHT = 97.5;
/** More than any board has rows. */
const RAISED = 100;

/** One cell of the board. The node of its tile is its child. */
export class PlanOne extends Component implements Cell {
  row = 0;
  col = 0;
  tile: TileOne | null = null;

  init(row: number, col: number, rows: number, cols: number): void {
    this.row = row;
    this.col = col;
    this.node.setSize(TILE_WIDTH - 2, TILE_HEIGHT - 2);
    this.node.setPosition((col - cols / 2 + 0.5) * TILE_WIDTH, (rows / 2 - row - 0.5) * TILE_HEIGHT);
    this.refreshOrder();
  }

  /** Lower rows are drawn over upper ones, and a selected tile over all. */
  refreshOrder(): void {
    this.node.zIndex = this.row + (this.tile?.isSelect ? RAISED : 0);
  }
}
