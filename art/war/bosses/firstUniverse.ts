// The heads of the first universe's bosses.
import { star } from '../../core/paths';
import { BONE, dark, INK, pale } from '../ink/light';
import { flat, solid, spots, stroke } from '../ink/shapes';
import { gape, glare, maw, pupils, tusk, type Head } from './features';

/** A tribal chief: a huge jaw, feathers and a bone through the nose. */
export const chief: Head = (m, mood) => {
  // The same colour is passed as this boss's skin in `BOSSES`, and nothing ties the two together.
  // Changing only one gives the chief a face that differs from his body. The nose and ear also use
  // it, as they are painted after the skull and have to blend in.
  const skin = '#a4d64e';
  // This is 0 or 7 and is added to the y of the jaw, the tusks and the mouth's lower corners, so
  // they sink together while the upper lip stays at 9 and 7. The mouth ends at 20 + `open` on the
  // left and the jaw begins at 16 + `open`, so the jaw covers the mouth's edge in both states. A
  // new part on the jaw needs the same term.
  const open = gape(mood, 7);
  return [
    (
      [
        [-34, -74, '#c8487a'],
        [-52, -52, '#8d63c8'],
        [-12, -84, '#5f7ad8'],
        [-58, -26, '#c8487a'],
      ] as const
    ).map(([x, y, c]) => [
      solid(m.limb(-18, -24, x, y, 8, 20), c),
      stroke(m.line([-20, -26], [x, y]), dark(c, 0.4), 3),
    ]),
    solid(m.blob('-34,4 -30,-28 -6,-42 20,-36 30,-14 48,8 42,30 6,36 -24,26'), skin, 'ball'),
    glare(m, mood, dark(skin, 0.28)),
    stroke(m.line('-12,-25 13,-17 33,-24'), dark(skin, 0.66), 7.5),
    solid(m.limb(4, 1, 36, -1, 5), BONE),
    solid(m.ball(4, 1, 4.6), BONE),
    solid(m.ball(37, -1, 4.6), BONE),
    solid(m.ball(19, -1, 8.4, 6), skin, 'ball'),
    flat(
      m.poly([
        [-8, 9, 4],
        [46, 7, 4],
        [46, 18 + open, 3],
        [-4, 20 + open, 3],
      ]),
      '#4a1538',
    ),
    solid(
      m.poly([
        [-14, 16 + open, 7],
        [54, 13 + open, 7],
        [50, 36 + open, 11],
        [18, 43 + open, 11],
        [-10, 38 + open, 11],
      ]),
      pale(skin, 0.12),
      'ball',
    ),
    tusk(m, 4, 20 + open, 6, 24),
    tusk(m, 40, 18 + open, 6.4, 26),
    tusk(m, 22, 18 + open, 4, 12),
    solid(m.ball(-26, -2, 8, 10), skin, 'ball'),
    stroke(m.ball(-28, 10, 5), '#ffc22e', 3.4, { rim: true }),
    solid(m.poly('-33,-14,4 -28,-30 -2,-42,8 22,-36 30,-25,4 4,-30 -20,-18,5', 6), '#6a4a9a'),
    [-18, -2, 14].map((x, i) =>
      flat(
        m.poly([
          [x - 4, -30 - (i % 2) * 4, 1],
          [x + 5, -33 - (i % 2) * 4, 1],
          [x + 2, -21 - (i % 2) * 4, 1],
        ]),
        BONE,
      ),
    ),
  ];
};

/** An angry iron stove. */
export const boiler: Head = (m, mood) => {
  // The chimney and the pipe are painted before the iron body so that it hides their inner ends.
  // The rivets belong to the band across the brow: their y of -28.5 is its middle, -34 + 11 / 2,
  // so move the two together.
  const iron = '#7a84a8';
  // The furnace mouth, the bars and the feet of the flames go down by this amount, but the tips
  // and notches of the flames do not. The fire therefore stretches instead of sliding: the outer
  // flame's left foot goes from 30 to 36 while its first tip stays at 16. The bars come last so
  // that they stand in front of the fire.
  const open = gape(mood, 6);
  return [
    solid(m.rect(-33, -78, 18, 44, 3), '#5a6288', 'standing'),
    solid(m.rect(-38, -84, 28, 11, 4), '#c87a4a', 'lying'),
    solid(m.poly('-36,-6 -56,-4,6 -56,30,8 -40,32 -40,14 -34,12,2'), '#c87a4a'),
    solid(m.poly('-40,26 -42,-26,20 -20,-46 22,-46 44,-26,20 44,26 20,40,10 -18,40,10', 16), iron, 'ball'),
    solid(m.rect(-42, -34, 88, 11, 4), '#c87a4a', 'lying'),
    [-34, -16, 2, 20, 36].map((x) => flat(m.ball(x, -28.5, 2.8), '#ffe0a0')),
    solid(m.ball(2, -10, 12), '#ffd98a', 'ball'),
    solid(m.ball(28, -10, 9.6, 11), '#ffd98a', 'ball'),
    pupils(m, mood, '3,-9,3.4 29,-9,3'),
    stroke(m.line('-14,-25 15,-17') + m.line('20,-17 43,-23'), INK, 6.5),
    solid(
      m.poly([
        [-10, 9, 6],
        [42, 7, 6],
        [40, 30 + open, 6],
        [-6, 32 + open, 6],
      ]),
      '#3a1f3a',
      'plain',
    ),
    flat(
      m.poly([
        [-5, 30 + open, 2],
        [1, 16, 1],
        [7, 24, 2],
        [15, 10, 1],
        [22, 22, 2],
        [30, 13, 1],
        [36, 29 + open, 2],
      ]),
      '#ff8a2e',
    ),
    flat(
      m.poly([
        [3, 31 + open, 2],
        [8, 24, 1],
        [15, 19, 1],
        [22, 25, 1],
        [29, 30 + open, 2],
      ]),
      '#ffe46a',
    ),
    [2, 15, 28].map((x) => stroke(m.line([x, 8], [x, 31 + open]), '#5a6288', 4)),
    solid(m.ball(-28, 6, 7), '#ffc22e', 'glossy'),
  ];
};

/** A pirate with a large hat and beard. */
export const captain: Head = (m, mood) => {
  // `glare` draws both eyes, and the patch then hides the far one, so it has to come later in the
  // list. It reaches from x 13.5 to 32.5, just enough to cover a socket that reaches from 13.6 to
  // 30.4, and it hides the cross of a dead eye as well.
  const skin = '#a4d64e';
  const beard = '#e8583a';
  // Only three tips of the beard carry this term, so they grow 7 longer while the notches between
  // them stay. The mouth's upper edge is fixed too, which keeps the gold tooth in place: it covers
  // the third tooth of `maw`, which starts at 0 + 3 + 2 * 8.6 = 20.2.
  const open = gape(mood, 7);
  return [
    solid(m.blob('-34,4 -30,-26 0,-36 30,-28 40,0 34,26 0,32 -26,24'), skin, 'ball'),
    glare(m, mood, dark(skin, 0.28)),
    stroke(m.line('-30,-12 38,-26'), INK, 3.4),
    flat(m.ball(23, -12, 9.5, 10), INK),
    stroke(m.line('-11,-24 12,-18'), dark(beard), 7),
    solid(
      m.poly(
        [
          [-30, -2],
          [-12, 8],
          [44, 2],
          [52, 26],
          [42, 26, 1],
          [42, 48 + open, 1],
          [28, 40, 1],
          [16, 60 + open, 1],
          [4, 42, 1],
          [-14, 50 + open, 1],
          [-16, 32, 1],
          [-34, 30, 1],
        ],
        5,
      ),
      beard,
      'ball',
    ),
    maw(m, 0, 14, 38, 12 + open),
    flat(m.rect(20, 14, 8, 8, 1), '#ffc22e'),
    solid(m.ball(19, 2, 10, 7), skin, 'ball'),
    solid(m.ball(-29, -2, 7, 9), skin, 'ball'),
    stroke(m.ball(-32, 10, 5), '#ffc22e', 3.4, { rim: true }),
    solid(m.poly('-28,-50 -58,-78,8 -44,-84,6 -14,-60'), '#ff7ac0'),
    solid(m.poly('-56,-20,3 -50,-44,8 -28,-50 -14,-74,12 22,-74,12 34,-52 54,-46,8 60,-24,3 4,-34,20'), '#3f3a78'),
    stroke(m.arc(-52, -25, 4, -46, 56, -29), '#ffc94a', 4.4),
    solid(m.ball(5, -57, 9, 8), BONE, 'ball'),
    solid(m.rect(0, -52, 10, 7, 2), BONE),
    spots('1.5,-57,2.2 8.5,-57,2.2', INK, m),
  ];
};

/** A soldier with a tank turret for a helmet. */
export const sergeant: Head = (m, mood) => {
  const skin = '#a4d64e';
  // The barrel, its muzzle and the hatch are painted before the turret, which hides where they
  // join it. The brim and the star follow because they lie on top.
  const steel = '#5f6f98';
  // The chin and the mouth both stretch by this, but the stubble does not. With 7 the mouth ends
  // at 10 + 13 + 7 = 30, and the highest dots begin at about 30.4. A larger drop would put the
  // stubble on the open mouth.
  const open = gape(mood, 7);
  return [
    solid(
      m.poly(
        [
          [-32, -28],
          [34, -28],
          [36, 2],
          [46, 12],
          [44, 38 + open],
          [-20, 36 + open],
          [-34, 16],
        ],
        10,
      ),
      skin,
      'ball',
    ),
    glare(m, mood, dark(skin, 0.28)),
    maw(m, -4, 10, 42, 13 + open),
    spots('6,32,1.6 16,34,1.6 26,32,1.6 35,33,1.6', dark(skin, 0.5), m),
    solid(m.ball(17, 0, 8, 5.4), skin, 'ball'),
    solid(m.rect(-30, -20, 9, 46, 4), '#8a5a40', 'standing'),
    solid(m.ball(-27, -4, 10, 12), steel, 'ball'),
    stroke(m.line('-26,-50 -34,-84'), '#8d86aa', 3, { rim: true }),
    solid(m.poly('-34,-85 -56,-76 -31,-68', 1), '#e0485a'),
    solid(m.rect(24, -49, 44, 13, 3), steel, 'lying'),
    solid(m.rect(60, -53, 14, 21, 4), dark(steel), 'lying'),
    solid(m.rect(-14, -66, 28, 10, 4), dark(steel)),
    solid(m.poly('-42,-20,3 -34,-58,12 28,-58,12 42,-20,3'), steel, 'ball'),
    solid(m.rect(-46, -27, 94, 10, 5), dark(steel), 'lying'),
    flat(m.poly(star(0, -42, 11), 1), '#ffc94a'),
  ];
};

/** A robot steered by the brain in its jar. */
export const mech: Head = (m, mood) => {
  // The eyes are slanted shapes while the robot lives. `pupils` is called only for the 'dead'
  // mood, since in other moods it would draw round dots instead of crosses.
  const hull = '#d8def4';
  // The jaw plate keeps its own coordinates and is moved as a whole by the group. The dark box
  // behind it grows from 16 to 24 high, so the widening gap shows darkness and not the background.
  const open = gape(mood, 8);
  return [
    solid(m.poly('-28,-28,1 -28,-70,26 30,-70,26 30,-28,1'), '#9ae8ff', 'glossy'),
    solid(m.blob('-18,-36 -18,-52 0,-60 19,-52 20,-36'), '#ff8ab8', 'ball'),
    stroke(m.arc(-10, -44, -4, -54, 2, -44) + m.arc(4, -48, 10, -52, 13, -42), '#c8487a', 2.6),
    solid(m.poly('-40,-8 -60,-52,2 -50,-52,2 -32,-22'), '#ff7a3d'),
    solid(m.rect(-18, 10, 56, 16 + open, 2), '#3a1f3a', 'plain'),
    solid(m.poly('-40,22 -40,-34 42,-34 46,12 -12,12 -18,24', 9), hull),
    solid(m.rect(-14, -22, 58, 22, 10), '#2f2858', 'plain'),
    mood === 'dead'
      ? pupils(m, mood, '4,-11,3 28,-11,3', '#ff5f8a')
      : [
          flat(m.poly('-7,-18 14,-11 12,-4 -4,-5', 2), '#ff5f8a'),
          flat(m.poly('39,-18 20,-11 22,-4 37,-5', 2), '#ff5f8a'),
        ],
    m.group(
      solid(m.poly('-24,18 -6,20 0,13,1 6,20 14,20 20,13,1 26,20 34,20 42,11,1 48,20 42,38,8 -18,38,8', 2), '#8a94b8'),
      0,
      open,
    ),
    solid(m.ball(-30, 2, 13), '#ff7a3d', 'ball'),
    solid(m.ball(-30, 2, 5), '#5df2ff', 'glossy'),
  ];
};
