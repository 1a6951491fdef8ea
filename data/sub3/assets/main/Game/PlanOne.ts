import { Component, tween, Vec2 } from '#engine';
import { App } from '../Core/App';
import type { Cell } from './rules/Cell';
import type { TileOne } from './TileOne';

/** The size of the tile pictures, which a level also gives its cells. */
export const TILE_WIDTH = 97.3;
export const TILE_HEIGHT = 97.5;
/** Added to a cell's `zIndex` to raise it above all others: more than any board has rows. */
const RAISED = 100;

/** One cell of the board. The tile's node is a child of the cell's node. */
export class PlanOne extends Component implements Cell {
  row = 0;
  col = 0;
  tile: TileOne | null = null;
  /** The cell's position on the board. */
  readonly toP = new Vec2();

  init(row: number, col: number, rows: number, cols: number): void {
    this.row = row;
    this.col = col;
    const { tileWidth, tileHeight } = App.GameManage;
    this.node.setSize(tileWidth - 2, tileHeight - 2);
    this.node.position = this.toP.set((col - cols / 2 + 0.5) * tileWidth, (rows / 2 - row - 0.5) * tileHeight);
    this.refreshOrder();
  }

  /** Not used by any screen yet: for a board that appears cell by cell. Fades the cell in while moving it to `toP`. */
  onShow(): void {
    this.node.opacity = 0;
    tween(this.node).to(0.3, { opacity: 255, position: this.toP }).start();
  }

  /** Lower rows are drawn over upper ones, and a selected or hinted tile, with its ring, over all. */
  refreshOrder(): void {
    this.node.zIndex = this.row + (this.tile?.isSelect || this.tile?.isOnTip ? RAISED : 0);
  }
}
