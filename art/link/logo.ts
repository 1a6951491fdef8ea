// The title of the game. Its letters are drawn as strokes, so it needs no font.
import { mix } from '../core/colour';
import { place } from '../core/markup';
import { ball } from '../core/paths';
import { LETTERS, LINK } from './palettes';
import { flat, stroke } from './shading';
import { centredTile } from './tiles';

const STROKES: Record<string, string> = {
  // in a field of 60 x 62
  B: 'M14 31H31C48 31 48 7 31 7H14V55H33C52 55 52 31 33 31Z',
  R: 'M14 54V8H31C51 8 51 34 31 34H14M31 35L47 54',
  I: 'M30 9V53M17 9H43M17 53H43',
  M: 'M7 53V10L30 38L53 10V53',
  V: 'M10 9L30 53L50 9',
  A: 'M9 54L30 8L51 54M18 41H42',
  L: 'M16 8V54H47',
  E: 'M46 8H15V54H46M15 31H40',
};

const letter = (character: string, colour: string) => {
  const d = STROKES[character];
  return (
    place(stroke(d, 25), 0, 4) +
    stroke(d, 25) +
    place(stroke(d, 15, mix(colour, '#4a0a5a', 0.32)), 0, 3.5) +
    stroke(d, 15, colour) +
    place(stroke(d, 4.5, mix(colour, '#ffffff', 0.6)), -2.5, -3.5)
  );
};

const PITCH = 118;

export const LOGO_TILES = [
  { word: 'BRIM', colours: [0, 1, 2, 3], turns: [-7, 4, -3, 6], lifts: [10, -6, 2, -8] },
  { word: 'VALE', colours: [3, 0, 1, 4], turns: [5, -4, 6, -6], lifts: [2, 8, -4, 8] },
].flatMap(({ word, colours, turns, lifts }, row) =>
  word.split('').map((character, i) => ({
    svg: place(centredTile(null) + place(letter(character, LETTERS[colours[i]]), -32.4, -39.5, 1.08), 0, 0, 1.24),
    x: (i - 1.5) * PITCH,
    y: (row - 0.5) * PITCH + lifts[i],
    turn: turns[i],
  })),
);

const LOOP = `M0 ${-PITCH / 2}H92V${PITCH / 2}H0`;

/** A link runs round each end of the title, as on the board. This is the right one; 0,0 lies between the last tiles. */
export const LOGO_LINK = {
  x: PITCH * 1.5,
  svg:
    stroke(LOOP, 30) +
    stroke(LOOP, 19, LINK.made[0]) +
    stroke(LOOP, 7, LINK.made[1]) +
    flat(ball(92, -PITCH / 2, 15) + ball(92, PITCH / 2, 15), '#fff', 5),
};
