// Faces on the common head, which looks towards +x.
import { mix } from '../../core/colour';
import { dark, INK } from '../ink/light';
import { flat, spots, stroke, type Drawing, type Pen } from '../ink/shapes';
import type { Costume } from './costume';

/** 'sad' comes last because only heroes use it: other figures leave its picture out. */
export const MOODS = ['calm', 'shout', 'aim', 'dead', 'sad'] as const;
export type Mood = (typeof MOODS)[number];

const HERO_BROW = '#7a2f14';
const HERO_MOUTH = '#7a1c30';

const fang = (m: Pen, x: number, y: number, length = 6.5) =>
  flat(
    m.poly(
      [
        [x - 3.2, y],
        [x + 3.2, y],
        [x, y + length],
      ],
      1,
    ),
    '#fffbe8',
  );
const scar = (m: Pen, skin: string) => stroke(m.line('-18,8 -9,14') + m.line('-16,14 -11,8'), dark(skin, 0.5), 2.6);

const sadFace = (m: Pen): Drawing => [
  spots('6,-2,7,8 23,-2,5.6,7.4', '#fff', m),
  spots('7.6,1,4,4.8 23.8,1,3.4,4.4', INK, m),
  spots('6.6,-0.8,1.6 23,-0.8,1.4', '#fff', m),
  stroke(m.line('-4,-10 12,-16'), HERO_BROW, 5.6),
  stroke(m.line('20,-16 31,-10'), HERO_BROW, 5.2),
  stroke(m.line('9,19 13,15 20,14.5 24,18'), HERO_MOUTH, 4),
  flat(m.blob('-3,5 1,13 -3,18 -7,13'), '#8fe0ff'),
];

export const FACES: Record<'zombie' | 'dead' | 'hero', (m: Pen, costume: Costume, mood: Mood) => Drawing> = {
  zombie: (m, { skin, eyes = '#fff6c8' }, mood) => {
    const open = mood === 'shout' ? 4 : 0;
    const squint = mood === 'aim';
    const brow = dark(skin, 0.62);
    return [
      spots('5,-3,13,13.5 23,-4,9.5,12', dark(skin, 0.26), m),
      flat(m.ball(6, -3, 10, 10.8), eyes),
      flat(m.ball(23, -4, 7.4, squint ? 4 : 9.4), eyes),
      flat(m.ball(9.5, -1.5, 3.6, 4), INK),
      flat(m.ball(25, -3, 3, squint ? 2.6 : 3.6), INK),
      stroke(m.line([-7, -13 - open], [15, -9]), brow, 5.4),
      stroke(m.line([18, squint ? -7 : -10], [31, -15 - open]), brow, 5),
      flat(
        m.poly([
          [0, 11 - open / 2, 5],
          [14, 9 - open / 2, 3],
          [29, 10 - open / 2, 5],
          [25, 21 + open, 5],
          [5, 22 + open, 6],
        ]),
        '#4a1538',
      ),
      fang(m, 9, 10 - open / 2),
      fang(m, 23.5, 9.5 - open / 2),
      fang(m, 16, 21.6 + open, -6.5),
      scar(m, skin),
    ];
  },
  dead: (m, { skin }) => [
    spots('5,-3,13,13.5 23,-4,9.5,12', dark(skin, 0.26), m),
    stroke(m.line('-2,-10 12,4') + m.line('12,-10 -2,4'), INK, 4.6),
    stroke(m.line('18,-10 28,3') + m.line('28,-10 18,3'), INK, 4.2),
    flat(m.blob('4,12 16,9 28,12 26,22 14,25 4,21'), '#4a1538'),
    flat(m.blob('12,18 24,17 30,28 24,34 16,28'), '#ff7a8a'),
    fang(m, 9.5, 10.5),
    scar(m, skin),
  ],
  hero: (m, { skin }, mood) => {
    if (mood === 'sad') return sadFace(m);
    const open = mood === 'shout' ? 4 : 0;
    return [
      spots('6,-4,7,9.4 23,-4,5.6,8.6', '#fff', m),
      spots('8.6,-3,4,5.6 24.6,-3,3.4,5.2', INK, m),
      spots('7.6,-5.4,1.6 23.8,-5.4,1.4', '#fff', m),
      stroke(m.line('-4,-18 13,-14'), HERO_BROW, 5.6),
      stroke(m.line('19,-14 31,-18'), HERO_BROW, 5.2),
      flat(m.ball(-4, 9, 5, 3.4), mix(skin, '#ff4a4a', 0.4)),
      flat(
        m.poly([
          [6, 10, 3],
          [28, 8, 4],
          [24, 18 + open, 6],
          [11, 19 + open, 6],
        ]),
        HERO_MOUTH,
      ),
      flat(m.poly('8,10 27,8.4 26,13,2 9,14,2', 1), '#fff'),
    ];
  },
};
