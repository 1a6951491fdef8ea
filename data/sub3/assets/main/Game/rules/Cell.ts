/** A cell as the rules see it. Row 0 is the top, column 0 the left. */
export interface Cell {
  readonly row: number;
  readonly col: number;
  readonly tile: { readonly type: number } | null;
}

export type Grid<C extends Cell = Cell> = readonly (readonly C[])[];
