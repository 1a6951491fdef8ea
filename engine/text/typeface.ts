import type { Quad } from '../draw/Quad';

/** The system font. A cluster is one character, or a whole word of a script whose letters join. */
export interface Typeface {
  /** Rises when the glyph quads that were handed out have become invalid. */
  readonly epoch: number;
  /** The cluster's advance width at a font size of 1. */
  advance(cluster: string, weight: number): number;
  /**
   * The glyph in white, starting at x 0 with the middle of the line at y 0. An `outline` makes it that much fatter all
   * round.
   */
  glyph(cluster: string, size: number, weight: number, outline: number): Quad | null;
}

const NARROW = " .,:;!|'iIjlft()[]";
const WIDE = 'mwMW%@';

/** Without a screen, widths are estimates and nothing is drawn. */
const estimates: Typeface = {
  epoch: 0,
  advance(cluster) {
    if (cluster.charCodeAt(0) >= 0x2e80) return 1;
    if (cluster.length > 1) return cluster.length * 0.5;
    return NARROW.includes(cluster)
      ? 0.32
      : WIDE.includes(cluster)
        ? 0.92
        : cluster >= 'A' && cluster <= 'Z'
          ? 0.68
          : 0.59;
  },
  glyph: () => null,
};

export const typeface = { current: estimates };
