// Scenery has a cut-paper look: no ink, two flat tones for each prop.
import { mix } from '../../../core/colour';
import { fill } from '../../../core/markup';
import { twoTones } from '../../ink/light';
import { at } from '../../ink/markup';

export const twoTone = (path: string, colour: string, amount?: number, split?: number) =>
  fill(path, twoTones(colour, amount, split));

/** A darker tone for the openings and shaded parts of a distant prop. */
export const deep = (colour: string, amount: number) => mix(colour, '#422a6a', amount);

export const cloud = (x: number, y: number, scale: number, colour: string, opacity = 1) =>
  at(
    x,
    y,
    [
      fill('M-70 14a22 22 0 0 1 6-42a34 34 0 0 1 60-16a28 28 0 0 1 46 12a24 24 0 0 1 22 46z', colour, opacity),
      fill('M-70 14a22 22 0 0 1-14-20c20 10 120 14 158-6a24 24 0 0 1-10 26z', mix(colour, '#8a6ac0', 0.12), opacity),
    ],
    { scale },
  );
