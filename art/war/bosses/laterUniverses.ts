// The heads of the bosses of the second and third universe.
import { points, star } from '../../core/paths';
import { BONE, dark, INK, pale } from '../ink/light';
import { flat, solid, spots, stroke } from '../ink/shapes';
import { gape, glare, maw, pupils, tusk, type Head } from './features';

/** A rock golem that glows inside; the jaw floats free. */
export const golem: Head = (m, mood) => {
  // This differs from the '#7a5070' given as the golem's skin in `BOSSES`, so head and body are
  // recoloured separately.
  const rock = '#6a4460';
  // The glow colours the flame, the cracks and the mouth. The flame is painted before the skull,
  // which hides its foot; the mouth is painted before the jaw, so light shows in the gap between
  // the two rocks.
  const glow = '#ff8a2e';
  // The jaw and the lower teeth move down by this, while the upper teeth hang still. The rows are
  // set between each other, at x -10, 10, 30 and 0, 20. At rest the lower tips are at y 5 and the
  // upper ones at 19; with 8 the lower tips reach 13, so the rows still overlap.
  const open = gape(mood, 8);
  return [
    solid(m.poly('-36,-20,2 -62,-60,2 -40,-52 -20,-34'), rock),
    solid(m.poly('16,-36,2 46,-70,2 44,-44 36,-26'), rock),
    solid(m.poly('-16,-36 -4,-74 10,-50,3 18,-36,3', 2), glow),
    flat(m.poly('-6,-38 -2,-58 8,-38', 1), '#ffe46a'),
    solid(m.poly('-40,6 -42,-26,6 -18,-44,5 20,-42,6 42,-24,6 46,4 30,12 -20,14'), rock, 'ball'),
    flat(m.poly('-10,-18,2 13,-8,2 9,2 -8,-3'), '#ffd24a'),
    flat(m.poly('40,-16,2 20,-8,2 23,2 38,-3'), '#ffd24a'),
    pupils(m, mood, '3,-6,3.4 29,-6,3.2'),
    stroke(m.line('-30,-34 -20,-20 -30,-8'), glow, 5),
    stroke(m.line('34,-32 24,-24'), glow, 4.4),
    flat(
      m.poly([
        [-22, 9, 2],
        [38, 7, 2],
        [34, 22 + open, 2],
        [-18, 24 + open, 2],
      ]),
      glow,
    ),
    solid(
      m.poly([
        [-30, 14 + open, 4],
        [44, 12 + open, 4],
        [38, 36 + open, 7],
        [12, 42 + open, 6],
        [-20, 38 + open, 7],
      ]),
      dark(rock, 0.18),
      'ball',
    ),
    [-10, 10, 30].map((x) =>
      flat(
        m.poly([
          [x - 6, 15 + open, 1],
          [x + 6, 14 + open, 1],
          [x, 5 + open, 1],
        ]),
        BONE,
      ),
    ),
    [0, 20].map((x) =>
      flat(
        m.poly([
          [x - 5, 11, 1],
          [x + 5, 11, 1],
          [x, 19, 1],
        ]),
        BONE,
      ),
    ),
  ];
};

/** A toad king: one wide mouth with eyes on top. */
export const toad: Head = (m, mood) => {
  // The far eyelid is painted before the face and the near one after it, which puts one eye behind
  // the head and one in front. The eyes sit too high for `glare`, so the yellow discs and the
  // pupils are placed by hand.
  const skin = '#a86ae0';
  // The middle of the lower lip moves by one and a half times this, so the mouth sags as it opens:
  // the middle goes from 9 to 24 and the right corner from 8 to 18. The pale throat shifts as a
  // whole. The face's last point, at the back of the jaw, stays where it is.
  const open = gape(mood, 10);
  return [
    solid(m.poly('-38,-24 -50,-56 -36,-48,1 -30,-66 -20,-50,1 -8,-58 -12,-30', 2), '#ffc22e'),
    solid(m.ball(32, -30, 15), skin, 'ball'),
    solid(
      m.blob([
        [-46, 6],
        [-36, -26],
        [4, -32],
        [44, -22],
        [58, 4],
        [44, 32 + open],
        [0, 38 + open],
        [-34, 30],
      ]),
      skin,
      'ball',
    ),
    flat(
      m.blob([
        [-12, 22 + open],
        [20, 18 + open],
        [48, 16 + open],
        [38, 31 + open],
        [4, 35 + open],
      ]),
      '#ffe0b0',
    ),
    solid(m.ball(2, -32, 17), skin, 'ball'),
    spots('4,-32,11.5 34,-30,10', '#ffe04a', m),
    pupils(m, mood, '7,-30,4.4 36,-28,4'),
    stroke(m.line('-11,-45 17,-36') + m.line('23,-35 46,-41'), dark(skin, 0.66), 6),
    flat(
      m.poly([
        [-22, 10, 3],
        [14, -1, 20],
        [56, 0, 2],
        [50, 8 + open, 6],
        [12, 9 + open * 1.5, 20],
      ]),
      '#4a1538',
    ),
    solid(m.limb(26, 7, 30, 22 + open, 12, 15), '#ff7a9a', 'standing'),
    spots('26,-11,2 37,-11,2', INK, m),
    spots('-30,-8,6 -20,-18,3.6 -34,10,4 -16,-4,3', '#c8ff5a', m),
  ];
};

/** An empty suit of armour with a storm inside. */
export const knight: Head = (m, mood) => {
  // The order gives the helmet its depth: plume and far horn, then the steel, then the near horn
  // over its edge. The dark opening comes before the eyes and the visor because both lie on it.
  const steel = '#8a94c8';
  // The group moves the visor with its bars, so the bars need no term of their own. With 8 the
  // middle of its upper edge goes from 6 to 14, still above the opening's lower edge at 22, so
  // only darkness shows behind it.
  const open = gape(mood, 8);
  return [
    solid(m.poly('8,-46 0,-78,14 -34,-80,14 -62,-50,1 -44,-54,2 -56,-26,1 -30,-48,8 -10,-40'), '#d0508a', 'ball'),
    solid(m.poly('28,-34 52,-44,8 54,-74,1 66,-38,12 38,-16'), BONE),
    solid(m.poly('-38,34,5 -40,-44,24 40,-46,24 42,32,5'), steel, 'ball'),
    flat(m.rect(-14, -22, 54, 44, 6), '#241a4a'),
    mood === 'dead'
      ? pupils(m, mood, '4,-8,3 28,-8,3', '#fff06a')
      : [
          flat(m.poly('-8,-16 13,-8 10,-1 -5,-3', 1), '#fff06a'),
          flat(m.poly('38,-16 20,-8 23,-1 36,-3', 1), '#fff06a'),
        ],
    solid(m.poly('-22,-32 16,-22,2 46,-32 46,-21 16,-11,2 -22,-21', 2), '#ffc83a'),
    m.group(
      [
        solid(m.poly('-26,0 18,6,2 50,0 46,28 20,42 -18,32', 5), pale(steel, 0.2)),
        [2, 14, 26, 37].map((x) => stroke(m.line([x, 14], [x, 27]), INK, 4)),
      ],
      0,
      open,
    ),
    solid(m.poly('-24,-14 -52,-22,10 -58,-58,1 -40,-38,8 -20,-34'), BONE),
    solid(m.ball(-24, -2, 7), '#ffc83a', 'glossy'),
  ];
};

/** A fat, furious monk. */
export const monk: Head = (m, mood) => {
  // The white brows are painted after the eyes and partly cover them. The nose and the ear come
  // later still, in the skin colour, so that they overlap the mouth and the beads.
  const skin = '#b9e0cc';
  // One point of the face, at the front of the chin, takes the whole drop, and the beads take half
  // of it, 4.5 at most, so they give way without leaving the neck. The mouth ends at 13 + 10 +
  // `open`, and the tusks stand at 23 and 24 + `open` to stay on its lower lip.
  const open = gape(mood, 9);
  return [
    solid(
      m.blob([
        [-40, 14],
        [-32, -30],
        [0, -50],
        [30, -36],
        [40, -6],
        [50, 18],
        [34, 36 + open],
        [-14, 38],
      ]),
      skin,
      'ball',
    ),
    spots('-2,-40,2.4 8,-41,2.4 18,-38,2.4 0,-33,2.4 10,-34,2.4 20,-31,2.4', '#c8487a', m),
    glare(m, mood, dark(skin, 0.28)),
    solid(m.poly('13,-16,2 -2,-28 -24,-24,8 -22,-2,1 -14,-18,4', 4), '#ffffff', 'plain'),
    solid(m.poly('17,-17,2 34,-28 52,-24,8 50,-4,1 42,-19,4', 4), '#ffffff', 'plain'),
    spots('-9,8,7,5', '#ff9aa8', m),
    maw(m, 2, 13, 34, 10 + open),
    tusk(m, 6, 24 + open, 4, 14),
    tusk(m, 32, 23 + open, 4, 14),
    solid(m.ball(18, 1, 10, 7), skin, 'ball'),
    points('-34,32 -19,41 -2,46 16,47 33,43').map(([x, y]) => solid(m.ball(x, y + open / 2, 9), '#a8484a', 'glossy')),
    solid(m.limb(-31, -6, -34, 14, 12, 16), skin, 'ball'),
  ];
};

/** The snow ape, with horns of ice. */
export const yeti: Head = (m, mood) => {
  // Also the skin in `BOSSES`, so keep the two equal. One horn is painted before the fur and one
  // at the end, which sets them on the far and near side of the head.
  const face = '#7a9ae8';
  // The mouth's lower edge is at 24 + `open`, and the tusks stand 1 and 2 below it, so all three
  // numbers change together. The fur carries no such term: the face grows downwards inside it.
  const open = gape(mood, 9);
  return [
    solid(m.poly('20,-38 42,-52,6 40,-78,1 56,-48,8 38,-22'), '#9ae4ff', 'standing'),
    solid(m.poly(star(0, 0, 52, 13, 0.84), 3), '#f4f4ff', 'ball'),
    solid(
      m.blob([
        [-14, -22],
        [2, -27],
        [14, -22],
        [30, -27],
        [38, -10],
        [46, 12],
        [38, 32 + open],
        [6, 34 + open],
        [-14, 18],
        [-10, 0],
      ]),
      face,
      'ball',
    ),
    glare(m, mood, dark(face, 0.3)),
    stroke(m.line('-12,-25 13,-17 36,-25'), '#ffffff', 8),
    spots('14,1,2.4 22,1,2.4', INK, m),
    maw(m, -4, 9, 43, 15 + open),
    tusk(m, 2, 26 + open, 5, 20),
    tusk(m, 34, 25 + open, 5, 20),
    solid(m.poly('-22,-22 -50,-36,10 -46,-76,1 -34,-46,6 -14,-38'), '#9ae4ff', 'standing'),
  ];
};

/** A general from the opera: painted face, long beard, pheasant feathers. */
export const general: Head = (m, mood) => {
  // Only the face and nose have this colour; the body gets the '#b9e0cc' from `BOSSES`. The white
  // patches lie between the paint and the eyes, so their place in the list matters.
  const paint = '#e8485a';
  const gold = '#ffcf4a';
  // The beard's lowest point drops from 66 to 73, and its other points stay. The mouth is painted
  // over the beard and ends at 11 + 8 + 7 = 26 at its widest, which leaves the strands starting at
  // 36 clear of it.
  const open = gape(mood, 7);
  return [
    [m.arc(-4, -50, -20, -104, -66, -74), m.arc(10, -50, 26, -102, 62, -80)].map((feather) =>
      stroke(feather, '#7af0e0', 6, { rim: true }),
    ),
    solid(m.poly('-30,-30 -50,-4 -48,26 -22,24'), '#6a5ac0'),
    solid(m.blob('-32,4 -28,-28 2,-38 32,-28 40,0 32,26 0,32 -24,24'), paint, 'ball'),
    flat(m.poly('14,-6 -4,2,6 -20,-26,1 6,-22') + m.poly('16,-6 30,2,6 41,-26,1 22,-22'), '#fff'),
    glare(m, mood, INK),
    solid(
      m.poly(
        [
          [-16, 6],
          [16, 4],
          [42, 6],
          [44, 34],
          [18, 66 + open, 1],
          [-12, 36],
        ],
        9,
      ),
      '#3a3058',
      'standing',
    ),
    maw(m, 2, 11, 30, 8 + open),
    stroke(m.line('8,36 12,46') + m.line('26,36 23,46'), '#6a5a98', 2.6),
    solid(m.ball(16, 1, 7, 5), paint, 'ball'),
    solid(m.poly('-38,-14 -38,-44,12 -14,-48,2 2,-66,2 20,-48,2 42,-46,12 44,-22 14,-30,14', 4), gold),
    points('-30,-50,7 3,-43,8 36,-52,7').map(([x, y, r]) => solid(m.ball(x, y, r), '#ff5a7a', 'glossy')),
    solid(m.ball(-32, -4, 10), gold, 'glossy'),
  ];
};
