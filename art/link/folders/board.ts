// Tiles, links and what happens on the board.
import { flock } from '../../core/choreography';
import type { Art } from '../../core/content';
import { phase, track } from '../../core/keys';
import { fill, place } from '../../core/markup';
import { ball, line, pebble, polar, rect, ring, type Point } from '../../core/paths';
import { BUTTON, CONFETTI, INK, TILE } from '../palettes';
import { picture } from '../picture';
import { flat, icon, stroke } from '../shading';
import { hand, spark, star, SYMBOLS } from '../symbols';
import { centredTile, linkCorner, linkLine } from '../tiles';

const RING = rect(-50, -50, 100, 100, 24);
const CROSS = 'M-17 -17L17 17M17 -17L-17 17';

const tileRing = (wide: string, narrow: string) => stroke(RING, 15) + stroke(RING, 9, wide) + stroke(RING, 3, narrow);

/** A link that may be made, or one that may not. */
function rule(x: number, way: Point[], allowed: boolean): string {
  const end = ([tileX, tileY]: Point) => place(centredTile('cherries'), tileX, tileY, 0.6);
  const corners = way.slice(1, -1).map(([cornerX, cornerY]) => linkCorner(cornerX, cornerY, 8));
  const verdict = allowed ? SYMBOLS.check.replaceAll('#fff', '#5fe36a') : SYMBOLS.close.replaceAll('#fff', '#ff5c70');
  const link = linkLine(line(way), allowed ? 'made' : 'refused', 19);
  return place(link + corners.join('') + end(way[0]) + end(way.at(-1)!) + place(verdict, 72, 138, 1.05), x, -86);
}

const finger = flock(
  'board/finger',
  ['board/ring', 'board/ring', 'board/hand'].map((name) => ({ picture: name, x: -14, y: -4 })),
  {
    dianji: {
      seconds: 0.5,
      move(t, _, i) {
        const spread = phase(t, 0.3 + i * 0.15, 0.85 + i * 0.15, 'fast');
        if (i < 2) return { scale: 0.3 + spread * (1 - i * 0.35), opacity: spread && 1.4 * (1 - spread) };
        const lift = track(t, [
          [0, 1],
          [0.3, 0, 'late'],
          [0.55, 0],
          [1, 1],
        ]);
        return { x: 8 * lift, y: 12 * lift, scale: 0.88 + 0.12 * lift, turn: -8 * lift };
      },
    },
  },
);

/** A ring that spreads, and pieces that fly apart, fall a little and shrink away. */
const burst = (name: string, seconds: number, reach: number, pieces: string[]) =>
  flock(
    name,
    ['ring', ...pieces].map((piece) => ({ picture: `board/${piece}` })),
    {
      animation: {
        seconds,
        move(t, _, i) {
          const out = phase(t, 0, 1, 'fast');
          if (!i) return { scale: (0.5 + out) * (reach / 80), opacity: 1 - phase(t, 0.2, 0.7) };
          const [x, y] = polar((0.25 + out * (i % 2 ? 0.75 : 0.5)) * reach, (i * 360) / pieces.length + 12);
          return { x, y: y + 26 * t * t, turn: (i % 2 ? 160 : -120) * t, scale: 1.1 * (1 - phase(t, 0.35, 1, 'late')) };
        },
      },
    },
  );

/** One shot of a confetti cannon in the lower left corner: up and to the right, then slowly down. */
const confetti = flock(
  'board/confetti',
  Array.from({ length: 30 }, (_, i) => ({
    picture: i % 5 === 4 ? 'board/star' : `board/confetti${(i % CONFETTI.length) + 1}`,
  })),
  {
    animation: {
      seconds: 1.8,
      rate: 10,
      move(t, _, i) {
        const [aim, force] = [(i * 0.755) % 1, 0.35 + 0.65 * ((i * 0.57) % 1)];
        const way = force * (1 - (1 - t) ** 4);
        return {
          x: (40 + 720 * aim) * way,
          y: 420 * t * t - (1400 - 400 * aim) * way,
          scale: 1.25,
          turn: (i % 2 ? 700 : -500) * t + 40 * i,
          opacity: 1 - phase(t, 0.75, 1),
        };
      },
    },
  },
);

const repeat = (count: number, names: string[]) => Array.from({ length: count }, () => names).flat();

export const board: Art = {
  pictures: [
    picture('board/tile_picked', 98, 98, centredTile(null, 'picked')),
    picture(
      'board/back',
      98,
      98,
      centredTile(null, 'back') +
        stroke(rect(-34.6, -35.6, 69, 62, 13), 4, '#ffd23d') +
        star(0, -3.6, 19, 0, '#ffd23d', 3),
    ),
    picture('board/select', 116, 116, tileRing('#ffc21a', '#fffbd0')),
    // The hint button's bulb tells a hinted tile from a picked one even without colour.
    picture(
      'board/hinted',
      124,
      124,
      tileRing('#12c8ff', '#e2fbff') +
        flat(ball(-37, -37, 20), BUTTON.red[0], 3.5) +
        place(SYMBOLS.bulb, -37, -37, 0.44),
    ),
    picture('board/glow', 150, 150, fill(ball(0, 0, 74), '#ffe27a', 0.28)),
    picture('board/line', 16, 22, linkLine('M-20 0H20', 'made')),
    picture('board/line_refused', 16, 22, linkLine('M-20 0H20', 'refused')),
    picture('board/dot', 32, 32, linkCorner(0, 0)),
    // Shown at more than twice its size, with a number on it.
    picture('board/dot_refused', 32, 32, flat(ball(0, 0, 11), '#fff', 2) + fill(ball(0, 0, 9.2), BUTTON.red[0]), {
      density: 2,
    }),
    picture('board/cross', 64, 64, stroke(CROSS, 27) + stroke(CROSS, 18, '#fff') + stroke(CROSS, 11, '#ff2f48')),
    picture('board/bomb', 64, 64, icon('bomb', 0, 0, 58, 2.6)),
    picture('board/spark', 40, 40, spark(0, 0, 19, INK) + spark(0, 0, 14, '#fff6b0')),
    picture('board/star', 36, 36, star(0, 1, 15, 0, '#ffd94d', 2.6)),
    picture('board/chip', 24, 24, flat(pebble('-9,-7 8,-9 9,5 -3,9', 0.2), TILE.plain.face, 2.4)),
    ...CONFETTI.map((colour, i) => ({ name: `board/confetti${i + 1}`, svg: fill(rect(-9, -15, 18, 30, 4), colour) })),
    picture('board/ring', 96, 96, stroke(ball(0, 0, 43), 7, '#fff')),
    picture(
      'board/rule',
      540,
      190,
      rule(
        -225,
        [
          [0, 30],
          [0, 90],
          [144, 90],
          [144, 30],
        ],
        true,
      ) +
        rule(
          75,
          [
            [0, 90],
            [0, 30],
            [80, 30],
            [80, 90],
            [150, 90],
          ],
          false,
        ),
    ),
    { name: 'board/hand', svg: place(hand, 0, 0, 0.58) },
    {
      name: 'board/flame',
      svg:
        flat(
          pebble(
            ring(14, (i) => (i % 2 ? 26 : 42)),
            0.3,
          ),
          '#ff7a2a',
        ) +
        fill(
          pebble(
            ring(14, (i) => (i % 2 ? 14 : 26)),
            0.3,
          ),
          '#ffe14d',
        ),
    },
  ],
  figures: [
    finger,
    burst('board/burst', 0.4, 84, repeat(3, ['chip', 'star', 'spark'])),
    burst('board/blast', 0.6, 150, repeat(5, ['chip', 'flame'])),
    confetti,
  ],
};
