/*
 * Draws a car of cracked rock with light inside. Dark, uneven outlines are laid first and glowing
 * lines or holes go over them. The wheel scales its cracks with the radius, while the other parts
 * use fixed coordinates.
 */
import { ball, line, poly, rect, ring } from '../../../core/paths';
import { dark } from '../../ink/light';
import { flat, solid, stroke } from '../../ink/shapes';
import type { CarStyle } from './CarStyle';

export const magma: CarStyle = {
  // The pale cores repeat points of the wider cracks, so both sets must be edited together. The
  // core is 2 wide on a glow of 6, leaving 2 of glow on both sides. The side branches begin at a
  // bend of the main crack, at -66,-20 and 60,14.
  front: ({ body, glow }, cloth) => [
    solid(poly('-96,-48 -78,-60 -40,-56 0,-61 48,-56 78,-60 80,10 74,58 -92,60 -99,10', 3), body),
    stroke(line('-86,-34 -66,-20 -72,8 -52,24 -58,52'), glow, 6),
    stroke(line('-66,-20 -44,-30'), glow, 4),
    stroke(line('74,-30 54,-18 60,14 44,30 50,54'), glow, 6),
    stroke(line('60,14 74,20'), glow, 4),
    stroke(line('-86,-34 -66,-20 -72,8 -52,24') + line('54,-18 60,14 44,30'), '#fff0a0', 2),
    solid(rect(-97, -62, 178, 12, 5), cloth, 'lying'),
  ],
  emblem: ({ body, glow }) => [
    solid(poly('-30,-34,1 -14,-22,4 14,-22,4 30,-34,1 26,2 0,24 -26,2', 8), dark(body, 0.35)),
    flat(poly('-20,-12 -4,-4 -16,-1,2', 1), glow),
    flat(poly('20,-12 4,-4 16,-1,2', 1), glow),
    flat(poly('-12,8 12,8 6,15 0,10 -6,15', 1), glow),
  ],
  // Nine points leave two high ones side by side where the ring closes, which keeps the rock
  // irregular. The cracks stay within about 0.81r, inside the edge, but their width of 5 does not
  // scale.
  wheel: ({ body, glow }, r) => [
    solid(poly(ring(9, (i) => r * (i % 2 ? 0.96 : 1.05), 5)), body, 'ball'),
    stroke(
      line([-r * 0.7, -r * 0.2], [-r * 0.3, 0], [-r * 0.4, r * 0.5]) +
        line([r * 0.1, -r * 0.8], [r * 0.3, -r * 0.4], [r * 0.75, -r * 0.3]) +
        line([r * 0.3, r * 0.7], [r * 0.45, r * 0.35]),
      glow,
      5,
    ),
    solid(ball(0, 0, r * 0.32), glow, 'glossy'),
  ],
  // The teeth hang from y 3 to 10 and must follow the glowing mouth, or it would cover them.
  ram: ({ body, glow }) => [
    solid(poly('-16,-36 18,-40,6 48,-18,4 62,-22,1 56,0 66,6,1 48,14 54,26,1 30,24 -16,32,4', 3), body),
    flat(poly('8,-22 28,-16 14,-10,2', 1), glow),
    flat(poly('10,4 44,2 40,14 12,18,3', 2), glow),
    [19, 31].map((x) =>
      flat(
        poly([
          [x - 3, 3, 1],
          [x + 3, 3, 1],
          [x, 10, 1],
        ]),
        '#fff6c0',
      ),
    ),
  ],
  // The lowest dip in the ridge is at y -10 and the glowing crack stays at -5 or below, so it does
  // not break the skyline.
  deck: ({ body, glow }) => [
    solid(
      poly(
        '-98,6,2 -96,-14,2 -82,-36,1 -70,-16 -50,-30,1 -36,-12 -10,-14 2,-28,1 14,-12 40,-14 52,-32,1 62,-14 78,-38,1 88,-10,2 88,6,2',
        3,
      ),
      body,
    ),
    stroke(line('-84,-4 -40,-2 -10,-5 40,-1 76,-5'), glow, 4),
  ],
};
