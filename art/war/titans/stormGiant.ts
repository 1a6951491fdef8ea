/*
 * Draws a bare-armed giant with crown, beard and a skirt of cloud as separate parts for the shared
 * rig. One skin colour and its darker version feed the limb helpers, while gold and cloud are
 * shared by several parts. Shapes are layered from back to front within each part, which is how
 * the beard comes to lie over the chin and the mouth over the beard.
 */
import { arc, ball, blob, limb, line, poly } from '../../core/paths';
import { bolt } from '../effects/sparks';
import { dark } from '../ink/light';
import { flat, solid, spots, stroke } from '../ink/shapes';
import { billow, type TitanParts } from './TitanParts';

/** An old king with a thunderbolt in the far hand. */
export const stormGiant = (): TitanParts => {
  const skin = '#6a8ae0';
  const shady = dark(skin, 0.26);
  // Hair, brows, beard and skirt share this colour, so they change together.
  const cloud = '#e4e8fa';
  const gold = '#ffc83a';
  // Only the skin takes c; the gold band and the boot look alike on both legs. Band and boot
  // overlap between 70 and 74, so no skin shows between them.
  const leg = (c: string) => [
    solid(limb(0, -6, 0, 48, 56, 44), c, 'standing'),
    solid(poly('-27,28,6 27,28,6 25,74 -25,74'), gold, 'standing'),
    solid(poly('-30,70 28,70 54,84 52,98,4 -32,98,4', 8), '#7a5a98'),
  ];
  // The ball around the joint keeps the shoulder round at whatever angle the rig turns the arm.
  const arm = (c: string) => [
    solid(ball(0, 2, 38, 36), c, 'ball'),
    solid(limb(0, 18, -4, 78, 46, 38), c, 'standing'),
    solid(poly('-27,74 20,74 24,112 -30,112', 5), gold, 'standing'),
    solid(blob('-30,122 -20,106 14,106 28,124 20,148 -20,148'), c, 'ball'),
  ];
  // The thunderbolt is listed before the far arm, so the fist closes over its middle: the bolt
  // sits at 132, the fist's outline runs from 106 to 148. It belongs to the arm's drawing and
  // therefore swings with it.
  return {
    farLeg: leg(shady),
    nearLeg: leg(skin),
    farArm: [bolt(-2, 132, 1.35), arm(shady)],
    nearArm: arm(skin),
    body: [
      solid(poly('-92,-170,30 86,-170,30 92,-110,26 54,-24 -60,-24 -100,-110,26', 14), skin, 'ball'),
      stroke(
        arc(-58, -96, -18, -74, 4, -98) + arc(6, -98, 36, -76, 66, -98) + line('4,-66 4,-40'),
        dark(skin, 0.36),
        5,
      ),
      solid(poly('-104,-176,16 -44,-188,10 20,-120 8,-98 -14,-112 -100,-140,12', 6), gold),
      bolt(4, -116, 0.4, '#fff'),
      billow('-92,2 -96,-34 -64,-50 -30,-42 4,-54 40,-42 72,-48 92,-24 84,12 52,26 20,14 -14,30 -50,16', cloud),
      bolt(-44, 30, 0.44),
      bolt(46, 34, 0.44),
    ],
    eyes: '9,-11 38,-12',
    head: [
      billow('-52,26 -66,-14 -54,-52 -20,-74 20,-70 42,-50 20,-38 -10,-34 -22,0 -30,30', cloud),
      solid(blob('-34,8 -30,-36 8,-48 42,-34 50,-4 40,28 0,36'), skin, 'ball'),
      spots('10,-12,10,9 36,-13,8,8.4', dark(skin, 0.3)),
      spots('11,-11,7 36,-12,6', '#fff27a'),
      stroke(line('-8,-27 20,-19'), cloud, 9, { rim: true }),
      stroke(line('29,-20 52,-28'), cloud, 9, { rim: true }),
      solid(ball(28, 2, 8, 6.4), skin, 'ball'),
      billow('-36,14 -14,12 8,14 26,8 48,10 62,26 50,44 46,64 24,68 10,88 -10,70 -30,64 -44,42', cloud),
      flat(poly('10,20 46,17 40,32,6 16,34,6'), '#3a2450'),
      flat(poly('13,21 43,18 41,24 15,27', 1), '#fff'),
      solid(poly('-30,-34,4 -34,-62 -14,-50,3 0,-78 14,-52,3 34,-68 38,-38,4 6,-44,8', 2), gold),
      solid(ball(4, -52, 6), '#ff6a8a', 'glossy'),
    ],
  };
};
