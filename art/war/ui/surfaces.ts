// The few forms that all controls are made of. Each fills a box of the given size, centred on 0,0, including its
// outline.
import { mix } from '../../core/colour';
import type { Picture } from '../../core/content';
import { clipped, fill } from '../../core/markup';
import { ball, rect } from '../../core/paths';
import { dark, INK, pale } from '../ink/light';
import { at, joined, picture, type Markup } from '../ink/markup';

const RIM = 5;
/** The extra thickness of the ink below a raised surface. */
const DROP = 3;

export interface Relief {
  radius: number;
  /** Height of the dark lower edge. */
  lip: number;
  glossy?: boolean;
}

export function raised(width: number, height: number, colour: string, { radius, lip, glossy }: Relief): string {
  const [w, h] = [width - 2 * RIM, height - 2 * RIM - DROP];
  const gloss = [
    fill(rect(4, 4, w - 8, (h - lip) * 0.42, radius - 4), pale(colour, 0.34)),
    fill(rect(radius * 0.62, 8, radius * 0.6, 5, 2.5), '#fff', 0.9),
  ];
  return at(RIM - width / 2, RIM - height / 2, [
    fill(rect(-RIM, -RIM, width, height, radius + RIM), INK),
    fill(rect(0, 0, w, h, radius), dark(colour, 0.42)),
    fill(rect(0, 0, w, h - lip, radius), colour),
    glossy ? gloss : [],
  ]);
}

export function sunk(width: number, height: number, colour: string, radius = height, rim = 4): string {
  const [w, h] = [width - 2 * rim, height - 2 * rim];
  const hollow = rect(-w / 2, -h / 2, w, h, radius);
  return joined([
    fill(rect(-width / 2, -height / 2, width, height, radius + rim), INK),
    fill(hollow, mix(colour, '#1b0f2c', 0.45)),
    clipped(hollow, at(0, Math.min(6, h / 5), fill(hollow, colour))),
  ]);
}

/** The fill of a progress bar; it has no outline. */
export const liquid = (w: number, h: number, colour: string) =>
  at(-w / 2, -h / 2, [
    fill(rect(0, 0, w, h, h), dark(colour, 0.28)),
    fill(rect(0, 0, w, h * 0.78, h), colour),
    fill(rect(h * 0.35, h * 0.16, w - h * 0.7, h * 0.2, h), '#fff', 0.6),
  ]);

/** A round button, 96 x 102. */
export const medal = (colour: string): Markup => [
  fill(ball(0, -3, 48) + ball(0, 3, 48), INK),
  fill(ball(0, 3, 43), dark(colour, 0.5)),
  fill(ball(0, -3, 43), colour),
  fill('M-36-18A40 40 0 0 1 36-18A60 60 0 0 0-36-18z', '#fff', 0.4),
];

/** A picture whose middle stretches; `borders` as in CSS's shorthand for sides, top and bottom. */
export const sliced = (
  name: string,
  width: number,
  height: number,
  [side, top = 0, bottom = top]: number[],
  draw: (width: number, height: number) => Markup,
): Picture => ({
  ...picture(name, draw(width, height), width, height),
  borders: [side, top, side, bottom],
});

/** A plate that is shown at an angle needs some clear `edge`: filtering then smooths its outline. */
export function slicedPlate(
  name: string,
  width: number,
  height: number,
  colour: string,
  relief: Relief,
  edge = 0,
): Picture {
  const corner = relief.radius + RIM + edge;
  const borders = [relief.glossy ? Math.ceil(corner * 1.3) : corner, corner, corner + DROP + relief.lip];
  return sliced(name, width, height, borders, (w, h) => raised(w - 2 * edge, h - 2 * edge, colour, relief));
}

export const slicedLiquid = (name: string, width: number, height: number, colour: string) =>
  sliced(name, width, height, [Math.ceil(height / 2)], (w, h) => liquid(w, h, colour));

export const slicedGroove = (name: string, width: number, height: number, colour: string, rim = 4) =>
  sliced(name, width, height, [Math.ceil(height / 2)], (w, h) => sunk(w, h, colour, h, rim));
