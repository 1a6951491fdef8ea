// The shared parts of boss heads. A head is about 90 wide, centred on 0,0, and faces +x.
import { points } from '../../core/paths';
import { BONE, INK } from '../ink/light';
import { flat, solid, spots, stroke, type Drawing, type Pen } from '../ink/shapes';
import type { Costume } from '../people/costume';
import type { Mood } from '../people/faces';

export type Head = NonNullable<Costume['head']>;

/** How far the jaw drops. */
export const gape = (mood: Mood, widest: number) => (mood === 'shout' || mood === 'dead' ? widest : 0);

/** Pupils at 'x,y,r ...', drawn as crosses when the mood is 'dead'. */
export const pupils = (m: Pen, mood: Mood, list: string, colour = INK): Drawing =>
  mood === 'dead'
    ? points(list).map(([x, y]) =>
        stroke(m.line([x - 6, y - 5], [x + 3, y + 4]) + m.line([x + 3, y - 5], [x - 6, y + 4]), colour, 3.2),
      )
    : spots(list, colour, m);

export const glare = (m: Pen, mood: Mood, sockets: string): Drawing => [
  spots('2,-12,10 22,-13,8.4', sockets, m),
  spots('3,-11,7 23,-12,5.8', '#fff6c8', m),
  pupils(m, mood, '5,-10,2.8 25,-11,2.5'),
];

/** An open mouth with a row of square teeth. */
export const maw = (m: Pen, x: number, y: number, width: number, height: number): Drawing => [
  flat(m.rect(x, y, width, height, 5), '#4a1538'),
  Array.from({ length: Math.floor(width / 9) }, (_, i) => flat(m.rect(x + 3 + i * 8.6, y, 7, 6, 1.5), BONE)),
];

export const tusk = (m: Pen, x: number, y: number, w: number, h: number) =>
  solid(
    m.poly([
      [x - w, y, 2],
      [x - w * 0.2, y - h * 0.6, 4],
      [x + w * 0.6, y - h, 1],
      [x + w, y - h * 0.4, 4],
      [x + w, y, 2],
    ]),
    BONE,
  );
