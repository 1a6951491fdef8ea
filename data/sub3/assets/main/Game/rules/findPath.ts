import type { Cell, Grid } from './Cell';

export const MAX_TURNS = 2;

export interface Path<C extends Cell = Cell> {
  turnPoints: C[];
  /** Every cell from the start to the end. */
  pathArr: C[];
  /** The start, the corners and the end: the points through which a link is drawn. */
  pathPoints: C[];
}

// Up, left, right, down. The order settles ties, and opposite directions add up to 3.
const ROW_STEPS = [-1, 0, 0, 1];
const COL_STEPS = [0, -1, 1, 0];

/** The path with the fewest turns, then with the fewest cells, then the first found. */
export function findPath<C extends Cell>(
  grid: Grid<C>,
  start: C,
  end: C,
  emptyOnly = true,
  maxTurns = MAX_TURNS,
): Path<C> | null {
  const cells = [start];
  const corners: C[] = [];
  let best: Path<C> | null = null;
  let limit = maxTurns;

  function arrive(): void {
    if (best && corners.length === limit && cells.length >= best.pathArr.length) return;
    best = { turnPoints: [...corners], pathArr: [...cells], pathPoints: [start, ...corners, end] };
    limit = corners.length;
  }

  /**
   * A path that may not turn again reaches the end only if it lies straight ahead. Asking that first makes the search three
   * times as fast.
   */
  const isStraightAhead = ({ row, col }: C, direction: number) =>
    Math.sign(end.row - row) === ROW_STEPS[direction] && Math.sign(end.col - col) === COL_STEPS[direction];

  function walk(from: C, heading: number | null): void {
    for (let direction = 0; direction < 4; direction++) {
      const turns = heading !== null && direction !== heading;
      if (turns && direction + heading === 3) continue;
      if (corners.length + (turns ? 1 : 0) > limit) continue;
      const next: C | undefined = grid[from.row + ROW_STEPS[direction]]?.[from.col + COL_STEPS[direction]];
      if (!next || (emptyOnly && next.tile && next !== end)) continue;
      cells.push(next);
      if (turns) corners.push(from);
      if (next === end) arrive();
      else if (corners.length < limit || isStraightAhead(next, direction)) walk(next, direction);
      if (turns) corners.pop();
      cells.pop();
    }
  }

  walk(start, null);
  return best;
}

/** Yields the path of every pair that can be linked, in the order of `filled`. */
export function* linkablePairs<C extends Cell>(grid: Grid<C>, filled: readonly C[]): Generator<Path<C>, null> {
  for (let first = 0; first < filled.length; first++) {
    for (let second = first + 1; second < filled.length; second++) {
      if (filled[first].tile?.type !== filled[second].tile?.type) continue;
      const path = findPath(grid, filled[first], filled[second]);
      if (path) yield path;
    }
  }
  return null;
}
