// The title of the game. Its letters are drawn as strokes, so it needs no font.
import { mix } from '../core/colour';
import { place } from '../core/markup';
import { ball } from '../core/paths';
import { LETTERS, LINK } from './palettes';
import { flat, stroke } from './shading';
import { centredTile } from './tiles';

const STROKES: Record<string, string> = {
  // in a field of 60 x 62
  T: 'M9 12H51M30 12V52',
  O: 'M30 12A20 20 0 1 0 30 52A20 20 0 1 0 30 12Z',
  V: 'M10 11L30 51L50 11',
  A: 'M10 52L30 11L50 52M19 38H41',
  L: 'M16 11V51H47',
  I: 'M30 11V51M17 11H43M17 51H43',
  N: 'M13 52V11L47 52V11',
  K: 'M15 11V52M47 11L17 32L48 52',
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
  { word: 'TOVA', colours: [0, 1, 2, 3], turns: [-7, 4, -3, 6], lifts: [10, -6, 2, -8] },
  { word: 'LINK', colours: [3, 0, 1, 4], turns: [5, -4, 6, -6], lifts: [2, 8, -4, 8] },
].flatMap(({ word, colours, turns, lifts }, row) =>
  word.split('').map((character, i) => ({
    svg: place(centredTile(null) + place(letter(character, LETTERS[colours[i]]), -36, -42.5, 1.2), 0, 0, 1.24),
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
