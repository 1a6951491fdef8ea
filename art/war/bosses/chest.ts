/*
 * Draws a chest as a boss head, painted from back to front: the mouth, the box below, the lid,
 * then the eyes. The box sits in a group that moves down by `open`, and the mouth behind it grows
 * by the same amount, so no gap appears.
 */
import { INK } from '../ink/light';
import { flat, solid, spots } from '../ink/shapes';
import { gape, glare, maw, type Head } from './features';

/** The box monster: a treasure chest whose lid is its upper jaw. */
export const chest: Head = (m, mood) => {
  const wood = '#b8703a';
  const gold = '#ffc22e';
  // The first 4 keep the mouth ajar at rest; a shout or death makes it 13.
  const open = 4 + gape(mood, 9);
  return [
    maw(m, -38, -2, 84, 16 + open),
    m.group(
      [
        spots('-16,12,8 0,10,9 17,12,8 32,11,7', gold, m),
        solid(m.rect(-44, 12, 94, 28, 5), wood),
        [-44, 38].map((x) => solid(m.rect(x, 10, 12, 31, 3), gold, 'standing')),
        solid(m.rect(3, 15, 18, 20, 4), gold, 'glossy'),
        flat(m.rect(10, 20, 4, 10, 2), INK),
      ],
      0,
      open,
    ),
    solid(m.poly('-44,0,3 -44,-46,22 50,-46,22 50,0,3'), wood, 'lying'),
    [-44, 38].map((x) => solid(m.rect(x, -44, 12, 45, 5), gold, 'standing')),
    m.group(glare(m, mood, '#4a1538'), 0, -8),
  ];
};
