// The large pictures of single screens. Each screen has a folder of its own, so that it loads no other's.
import type { Art } from '../../core/content';
import { lettering } from '../../core/lettering';
import { clipped, fill, place, times } from '../../core/markup';
import { ball, line, poly, polar, rect, star } from '../../core/paths';
import { panel } from '../controls';
import { BUTTON, CURTAIN, GOLD, INK, PIT, SKY } from '../palettes';
import { picture } from '../picture';
import { castle, cloud, hills, sky } from '../scenery';
import { flat, icon, stroke } from '../shading';
import { hand, spark } from '../symbols';
import { centredTile } from '../tiles';

/** A picture in a thick ink frame, as the revive offer has one. */
function inWindow(width: number, height: number, svg: string): string {
  const opening = rect(-width / 2, -height / 2, width, height, 22);
  return flat(opening, INK, 8) + clipped(opening, svg);
}

const rays = (colour: string, opacity: number) =>
  times(12, (i) => fill(line([0, 0], polar(520, i * 30), polar(520, i * 30 + 15)), colour, opacity));

const digit = (value: number) => {
  const d = lettering(String(value), 0, 0, 190);
  return place(stroke(d, 26), 0, 7) + stroke(d, 26) + stroke(d, 9, '#fff') + fill(d, '#fff');
};

const blast = inWindow(
  508,
  400,
  fill(rect(-260, -200, 520, 400), PIT.wall) +
    rays(BUTTON.red[2], 0.55) +
    flat(poly(star(0, 0, 205, 11, 0.7), 6), '#ff9a1f', 6) +
    fill(poly(star(0, 0, 160, 11, 0.72, -74), 6), BUTTON.gold[1]) +
    place(centredTile('crown'), -200, -132, 0.85, -24) +
    place(centredTile('cherries'), 204, 128, 0.85, 28) +
    place(centredTile('key'), -198, 140, 0.7, 16) +
    icon('bomb', 22, -22, 330, 7),
);

const STEPS_OF_PODIUM = [
  { medal: '2nd', x: -186, top: 130 },
  { medal: '3rd', x: 186, top: 180 },
  { medal: '1st', x: 0, top: 50 },
];

const podium = inWindow(
  578,
  690,
  place(sky(600, 375, 250, [330, 240, 160]) + cloud(170, 110, 1) + cloud(590, 190, 0.8) + hills(520), -375, -345) +
    spark(-96, -206, 20) +
    spark(120, -150, 14) +
    STEPS_OF_PODIUM.map(
      ({ medal, x, top }) =>
        panel(x - 90, top, 180, 400, { rim: 5, fill: CURTAIN.base, side: CURTAIN.dark }) +
        fill(rect(x - 90, top + 20, 180, 9), GOLD.base) +
        icon(`${medal}-place-medal`, x, top + 92, 104, 4),
    ).join(''),
);

/** A phone whose screen shows one step of the way to the side bar's reward. */
const phone = (screen: string, tapX: number, tapY: number) =>
  flat(rect(-62, -104, 124, 208, 22), CURTAIN.dark, 5) +
  clipped(rect(-53, -95, 106, 190, 14), screen) +
  place(hand, tapX, tapY, 0.36, -14);

const ground = (colour: string) => fill(rect(-60, -100, 120, 200), colour);

const STEPS = [
  phone(
    ground(SKY.top) +
      castle(0, 96, 0.36) +
      flat(ball(-26, -66, 20), BUTTON.gold[0], 3) +
      stroke('M-35 -74h18M-35 -66h18M-35 -58h18', 4),
    -16,
    -48,
  ),
  phone(
    ground(PIT.trim) +
      fill(rect(-60, -100, 96, 200), '#fffaf0') +
      stroke('M-40 -74h58M-40 -54h40M-40 56h58M-40 76h40', 8, '#e2d3b4') +
      place(centredTile('crown'), -10, -2, 0.68),
    8,
    16,
  ),
  phone(ground(BUTTON.gold[1]) + rays('#fff', 0.5) + icon('wrapped-gift', 0, -14, 84, 3.5), 12, 22),
];

export const vignettes: Art = {
  pictures: [
    picture('bombRevive/blast', 528, 420, blast),
    ...[0, 1, 2, 3, 4, 5].map((value) => picture(`bombRevive/digit${value}`, 160, 190, digit(value))),
    picture('rank/podium', 598, 710, podium),
    picture('rank/trophy', 210, 210, icon('trophy', 0, 0, 190, 6)),
    ...STEPS.map((svg, index) => picture(`sideBar/step${index + 1}`, 140, 224, svg)),
  ],
  figures: [],
};
