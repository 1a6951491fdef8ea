import type { SoundName } from '#engine';
import type { CardQuality } from '../../../QoC/rows/itemRows';

/** The reveal effects for one quality. */
export interface Shine {
  /** The colour of the rings, the sparks and the halo. */
  readonly light: string;
  /** The colours of the stage's ground and of its rays. */
  readonly stage: readonly [ground: string, rays: string];
  readonly sparks: number;
  readonly rings: number;
  /** The cell swells by this factor as its face shows. */
  readonly swell: number;
  /** Effects that keep glowing behind the cell. */
  readonly halo?: boolean;
  readonly beams?: boolean;
  /** The peak opacity of a full-screen flash. */
  readonly flash?: number;
  readonly confetti?: boolean;
  readonly sound?: SoundName;
}

// oxfmt-ignore
export const SHINES: Readonly<Record<CardQuality, Shine>> = {
  1: { light: '#c9b0ff', stage: ['#2a1744', '#4f3079'], sparks: 6, rings: 1, swell: 1.08 },
  2: { light: '#6cc0ff', stage: ['#1c2160', '#2c459e'], sparks: 14, rings: 1, swell: 1.16, halo: true, sound: 'draw_rare' },
  3: { light: '#d67dff', stage: ['#3c1470', '#6f27b3'], sparks: 26, rings: 2, swell: 1.28, halo: true, beams: true, flash: 80, sound: 'draw_epic' },
  4: { light: '#ffd25e', stage: ['#9c3a1c', '#d9731e'], sparks: 44, rings: 3, swell: 1.42, halo: true, beams: true, flash: 170, confetti: true, sound: 'draw_legend' },
};
