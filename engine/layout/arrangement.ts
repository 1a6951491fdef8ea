/** An enabled `Widget` or `Layout`. */
export interface Arranger {
  /** @internal Arranges if something that it depends on has changed; true if it did. */
  _arrange(): boolean;
}

export const arrangers = new Set<Arranger>();

/** Layouts grow with their children and widgets follow their parents, so one change can take several rounds. */
const MOST_ROUNDS = 5;

export function arrange(): void {
  for (let round = 0, changed = true; changed && round < MOST_ROUNDS; round++) {
    changed = false;
    for (const arranger of arrangers) changed = arranger._arrange() || changed;
  }
}

/**
 * Adds a number to a hash of what an arranger depends on. The result is a small integer: V8 allocates memory for larger
 * ones. A plain sum would miss changes that cancel each other out.
 */
export const addToPrint = (print: number, value: number): number => Math.imul(print ^ (value * 64), 0x9e3779b1) >>> 2;
