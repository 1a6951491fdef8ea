import { Direction } from '../../zAuto/MyJson1';
import type { Cell, Grid } from './Cell';

/** Steps through a level's list of drift directions, one entry for each removal. */
export class DriftRule {
  constructor(
    private readonly moveRule: readonly Direction[],
    private moveLoop: number,
    public eliminateStep = 0,
  ) {}

  /** The direction of the drift after the next removal. */
  get next(): Direction | null {
    return this.moveRule[this.startsOver ? 0 : this.eliminateStep] ?? null;
  }

  copy(): DriftRule {
    return new DriftRule(this.moveRule, this.moveLoop, this.eliminateStep);
  }

  /** Counts a removal and returns its drift direction. */
  advance(): Direction | null {
    const direction = this.next;
    if (this.startsOver) {
      this.moveLoop--;
      this.eliminateStep -= this.moveRule.length;
    }
    this.eliminateStep++;
    return direction;
  }

  private get startsOver(): boolean {
    return this.moveLoop > 0 && this.eliminateStep >= this.moveRule.length;
  }
}

/** The moves that pack all tiles against one side, inside the ring. In this order, no move lands on a filled cell. */
export function packingMoves<C extends Cell>(grid: Grid<C>, direction: Direction): [from: C, to: C][] {
  const vertical = direction === Direction.up || direction === Direction.down;
  const backwards = direction === Direction.down || direction === Direction.right;
  const lines = vertical ? grid[0].map((_, col) => grid.map((row) => row[col])) : grid.map((row) => [...row]);
  return lines.flatMap((line) => {
    if (backwards) line.reverse();
    return line.filter((cell) => cell.tile).map((cell, index): [C, C] => [cell, line[index + 1]]);
  });
}
