/*
 * Draws another car style through the same five members, again as lists of shapes ordered from
 * back to front. Front, emblem, wheel and deck mix palette colours with fixed ones, while the ram
 * ignores the palette. Nothing is kept between calls. Many shapes overlap by a unit or more to
 * hide their joints, so moving one usually means moving its neighbour.
 */
import { mix } from '../../../core/colour';
import { ball, blob, line, poly, rect } from '../../../core/paths';
import { dark, INK } from '../../ink/light';
import { flat, solid, stroke } from '../../ink/shapes';
import type { CarStyle } from './CarStyle';
import { dots, eye, spokes } from './fittings';

export const sword: CarStyle = {
  // The two cloths leave a strip 4 wide between them, from x -12 to -8, where the body shows. The
  // dots sit at y 50, about the middle of the lower rail, which spans 42 to 59. The roof follows
  // the posts to cover their tops, and the white edge follows the roof.
  front: ({ body, frame, trim }, cloth) => [
    solid(rect(-92, -50, 166, 108, 4), body),
    [-62, -36, 16, 42].map((x) => stroke(line([x, -30], [x, 40]), dark(body, 0.34), 3)),
    solid(poly('-46,-40,2 -12,-40,1 -12,26 -46,30'), cloth),
    solid(poly('-8,-40,1 26,-40,2 26,30 -8,26'), cloth),
    solid(rect(-95, -48, 16, 108, 4), frame, 'standing'),
    solid(rect(61, -48, 16, 108, 4), frame, 'standing'),
    solid(rect(-97, 42, 176, 17, 4), frame, 'lying'),
    dots(
      [-88, -60, 42, 70].map((x) => [x, 50]),
      trim,
      3.6,
    ),
    solid(poly('-114,-34,2 -98,-62 80,-62 98,-36,2 72,-42 -86,-42', 6), mix(frame, body, 0.5)),
    solid(
      blob('-104,-50 -92,-68 -40,-66 0,-70 50,-66 78,-68 88,-52 66,-54 40,-50 6,-55 -30,-50 -64,-55 -88,-50', 0.4),
      '#fff',
    ),
  ],
  // The spread copies each spoke and sets its y to -5, replacing any y it had. The middle ball is
  // centred on y -5 too, so the two values must stay equal.
  emblem: ({ trim }) => [
    spokes(5, [solid(ball(0, -17, 12.5), '#ff7a8a', 'ball')], 0).map((s) => ({ ...s, y: -5 })),
    solid(ball(0, -5, 7), trim),
  ],
  // With r = 50 a blade runs from 7 to 39 out from the centre: its tip touches the rim of the dark
  // disc, and the hub, 15 in radius, hides its inner end. The blade's width stays 10 at any r.
  wheel: ({ frame, trim }, r) => [
    solid(ball(0, 0, r), frame, 'ball'),
    solid(ball(0, 0, r * 0.78), dark(frame, 0.5)),
    spokes(
      6,
      [
        solid(
          poly([
            [-5, -r * 0.14, 1],
            [-5, -r * 0.6, 1],
            [0, -r * 0.78, 1],
            [5, -r * 0.6, 1],
            [5, -r * 0.14, 1],
          ]),
          '#e6eef8',
          'standing',
        ),
      ],
      0,
    ),
    solid(ball(0, 0, r * 0.3), trim, 'glossy'),
  ],
  // Ears come before the head so that it overlaps them; stripes and face come after. A stripe row
  // is start x, y, then end x, y. The teeth end at y 18 and 17, inside the mouth.
  ram: () => [
    // white tiger
    solid(ball(-4, -34, 11), '#f4f6ff', 'ball'),
    solid(ball(24, -36, 10), '#f4f6ff', 'ball'),
    solid(blob('-20,-22 10,-38 42,-26 56,-2 44,22 12,32 -20,28'), '#f4f6ff', 'ball'),
    [
      [-2, -26, 4, -16],
      [-14, -10, -2, -8],
      [-14, 8, -2, 8],
      [12, -32, 14, -22],
    ].map(([a, b, c, d]) => stroke(line([a, b], [c, d]), '#4a4a78', 5)),
    eye(20, -10, 7),
    eye(42, -10, 6),
    stroke(line('10,-20 26,-17') + line('36,-17 48,-20'), INK, 4.4),
    flat(ball(38, 2, 6, 4.4), '#ff7a8a'),
    flat(poly('22,10 50,8 44,22,6 26,24,6', 3), '#7a1c30'),
    flat(poly('26,9 32,9 29,18', 1), '#fff'),
    flat(poly('41,8 47,8 44,17', 1), '#fff'),
  ],
  // Grip, guard and blade overlap by 2 and 1 units. Blades reach down to y 0, but the bar drawn
  // last starts at y -10, so the swords seem to stand in it. The grip colours repeat after three
  // swords.
  deck: ({ body, frame, trim }) => [
    [-82, -50, -18, 14, 46, 76].map((x, i) => [
      solid(rect(x - 4, -40, 8, 13, 3), ['#e8413c', body, '#4a4a78'][i % 3], 'standing'),
      solid(rect(x - 10, -29, 20, 6, 2), trim),
      solid(rect(x - 5, -24, 10, 24, 1), '#e6eef8', 'standing'),
    ]),
    solid(rect(-98, -10, 186, 15, 4), frame, 'lying'),
  ],
};
