// Logo: the name of the game, cut from planks. The letters are polygons, so no font is needed.
import { ball, limb, poly } from '../../core/paths';
import { eraNamed } from '../eras/eras';
import { INK } from '../ink/light';
import { at, type Markup } from '../ink/markup';
import { inked, inkPass } from '../ink/passes';
import { facing, flat, group, solid } from '../ink/shapes';
import { hatOf, headOf } from '../people/body';
import type { Costume } from '../people/costume';
import { enemyCostumes } from '../people/enemyOutfits';
import { HAND_WEAPONS } from '../people/handWeapons';
import { heroCostume } from '../people/heroOutfits';

// Each letter in a box 130 high: outline, width, hole.
const LETTERS: Record<string, [outline: string, width: number, hole?: string]> = {
  C: ['98,30 74,0 26,0 0,28 0,102 26,130 74,130 100,104 78,82 64,96 46,96 36,84 36,46 46,34 62,34 76,50', 100],
  L: ['0,4 38,0 36,92 86,88 90,126 2,130', 90],
  A: ['34,0 78,0 112,128 72,130 67,108 44,108 40,130 0,128', 112, '55,34 63,78 47,78'],
  S: [
    '96,24 70,0 26,0 2,22 2,56 24,78 58,80 64,86 62,96 40,98 20,80 0,106 24,130 76,130 100,108 100,68 78,48 44,46 38,40 42,32 58,32 76,48',
    100,
  ],
  H: ['0,0 38,3 37,46 66,46 66,0 104,2 102,130 65,128 66,82 36,82 38,130 1,128', 104],
  M: ['0,2 40,0 63,46 86,0 126,2 126,130 90,128 90,66 72,100 54,100 36,66 36,130 0,128', 126],
  E: ['0,0 88,2 84,34 37,33 37,48 76,49 75,80 37,81 37,97 88,96 92,130 0,128', 92],
  R: ['0,0 70,0 98,24 98,60 80,80 104,130 62,128 46,88 37,88 38,130 0,128', 104, '37,32 57,32 62,38 62,50 56,57 37,57'],
};
const GLEAM: Record<string, number> = { A: 42, C: 34, S: 34 }; // where the white dash sits; 11 in all other letters
const word = (text: string, colour: string, gap: number, swing: number) => {
  const letters = text.split('');
  const middle = (letters.length - 1) / 2;
  const total = letters.reduce((w, letter) => w + LETTERS[letter][1] + gap, -gap);
  let x = -total / 2;
  return letters.map((letter, i) => {
    const [outline, width, hole] = LETTERS[letter];
    const bent = (i - middle) / middle;
    const centre = x + width / 2;
    const dash = GLEAM[letter] ?? 11;
    x += width + gap;
    const shapes = [
      solid(poly(outline, 7), colour),
      hole ? flat(poly(hole, 3), INK) : [],
      flat(limb(dash, 12, dash + 16, 12, 8), '#fff', 0.9),
    ];
    return group([group(shapes, -width / 2, -65)], centre, bent ** 2 * swing, bent * swing * 0.35);
  });
};

/** The name in two rows, 660 x 420, centred on 0,0, with a hero and a zombie behind it. */
export function logo(): Markup {
  const era = eraNamed('1_1');
  const top = group(word('CLASH', '#ffc22e', 12, 26), 0, -20, 0, 1.16);
  const low = group(word('MERE', '#fff3d8', 10, -8), 0, 126, 0, 0.84);
  const board = solid(poly('-232,66 232,60 250,124,4 236,190 -238,194 -252,130,4', 10), '#b8264a');
  const nails = [-216, 214].map((x) => solid(ball(x, 128, 9), '#ffc22e', 'glossy'));
  const weapon = (name: string) => inked(HAND_WEAPONS[name](facing(1)), 3.6, 1.8);
  const portrait = (costume: Costume) => inked([headOf(costume, 'shout'), hatOf(costume)], 4.6, 2.2);
  return [
    at(27, -60, weapon('axe'), { turn: -38, scale: 2.6 }),
    at(-27, -38, weapon('spear'), { turn: 38, scale: 2.6 }),
    at(-214, -132, portrait(heroCostume(era)), { scale: 1.7, turn: -10 }),
    at(212, -130, portrait(enemyCostumes(era)[0]), { scale: 1.6, turn: 10 }),
    at(0, 12, inkPass([board, top], 13)),
    inked([board, nails], 9, 3),
    at(0, 9, inkPass(low, 9)),
    inkPass(top, 12),
    inked(top, 9, 3.4),
    inked(low, 8, 3),
  ];
}
