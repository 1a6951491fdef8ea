// What the calendar, the sign-in, the shop and the lists add to the interface kit. They load when such a screen is opened.
import type { Art, Picture } from '../../core/content';
import { fill, place, times } from '../../core/markup';
import { ball, polar, rect } from '../../core/paths';
import { badge, button, panel } from '../controls';
import { BUTTON, CURTAIN, GOLD, INK, TILE, type ButtonColour } from '../palettes';
import { picture } from '../picture';
import { flat, icon, stroke } from '../shading';
import { spark, star, SYMBOLS } from '../symbols';
import { centredTile } from '../tiles';

const sliced = (name: string, size: number, border: number, svg: string): Picture =>
  picture(`panels/${name}`, size, size, svg, { borders: [border, border, border, border] });

const arrowButton = (name: string, colour: ButtonColour, turn: number): Picture =>
  picture(
    `panels/${name}`,
    86,
    108,
    button(-37, -38, 74, 76, colour, { corner: 24 }) + place(SYMBOLS.back, 0, -4, 0.8, turn),
  );

const row = (name: string, face: string, side: string): Picture =>
  picture(`panels/row_${name}`, 80, 80, panel(-36, -36, 72, 72, { corner: 28, fill: face, side, edge: 7 }), {
    borders: [34, 34, 34, 41],
  });

const halo =
  fill(ball(0, 0, 150), '#ffe3a0') +
  fill(ball(0, 0, 118), '#fff3c4') +
  spark(-137, -88, 18, BUTTON.gold[0]) +
  spark(145, 72, 22, BUTTON.gold[0]) +
  spark(125, -102, 12, BUTTON.gold[0]);

const spinner = times(8, (i) => flat(ball(...polar(40, i * 45), 5 + i), GOLD.base, 3));

export const panels: Art = {
  pictures: [
    sliced('plaque', 96, 42, panel(-40, -40, 80, 80, { corner: 32, fill: CURTAIN.base, side: CURTAIN.dark, rim: 6 })),
    sliced('counter', 62, 30, panel(-27, -27, 54, 54, { corner: 26 })),
    row('picked', TILE.picked.face, TILE.picked.edge),
    row('used', '#d8f7c4', BUTTON.green[0]),
    sliced(
      'ring_gold',
      80,
      38,
      stroke(rect(-33, -33, 66, 66, 26), 10, '#fff') + stroke(rect(-36, -36, 72, 72, 29), 7, '#ffd23d'),
    ),
    // These two are white, to be tinted.
    sliced('patch', 64, 30, fill(rect(-32, -32, 64, 64, 28), '#fff')),
    picture('panels/cap', 64, 40, fill(rect(-32, -20, 64, 100, 28), '#fff'), { borders: [30, 30, 30, 4] }),

    ...(['plain', 'picked', 'lost'] as const).map((look) =>
      picture(`panels/tile_${look}`, 100, 100, centredTile(null, look), { density: look === 'plain' ? 1.5 : 1 }),
    ),
    arrowButton('button_back', 'gold', 0),
    arrowButton('button_last', 'blue', 0),
    arrowButton('button_next', 'blue', 180),
    picture('panels/button_plus', 48, 48, badge(19, 'green') + place(SYMBOLS.plus, 0, 0, 0.58)),
    picture('panels/choice_off', 66, 66, flat(ball(0, 0, 27), '#e9dcc4', 4.5)),
    picture('panels/choice_on', 66, 66, flat(ball(0, 0, 27), BUTTON.green[0], 4.5) + place(SYMBOLS.check, 0, 0, 0.72)),
    picture('panels/tick', 120, 100, place(SYMBOLS.check.replaceAll('#fff', '#5fe36c'), 0, 0, 1.9)),
    picture('panels/lock', 80, 90, place(SYMBOLS.lock, 0, 0, 1.3)),
    picture('panels/star', 70, 70, star(0, 0, 29, 0, GOLD.base)),
    picture('panels/place', 66, 66, flat(ball(0, 0, 29), BUTTON.violet[0])),
    picture('panels/portrait', 88, 88, stroke(rect(-38, -38, 76, 76, 12), 7, INK)),
    picture('panels/globe', 72, 72, icon('globe-with-meridians', 0, 0, 60, 4)),
    // A heart pays for a challenge. A life, which is red, pays for a level: see `ui/life`.
    picture('panels/heart', 88, 88, icon('light-blue-heart', 0, 0, 76, 4.5)),
    picture('panels/heart_large', 268, 268, icon('light-blue-heart', 0, 0, 250, 7)),
    picture('panels/spinner', 116, 116, spinner),
    picture('panels/halo', 340, 320, halo, { coarse: true }),
  ],
  figures: [],
};
