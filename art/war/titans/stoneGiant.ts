/*
 * Draws a titan of stone, moss and glowing marks as separate parts for the shared rig. The colours
 * are set once per call, and the two limb helpers run twice, with the shaded stone for the far
 * side and the plain one for the near side. Nothing is kept between calls, so each call gives new
 * drawings.
 */
import { ball, blob, limb, line, poly, rect } from '../../core/paths';
import { BONE, dark, INK } from '../ink/light';
import { flat, solid, spots, stroke } from '../ink/shapes';
import { billow, type TitanParts } from './TitanParts';

/** A giant made of a mossy hill. */
export const stoneGiant = (): TitanParts => {
  const stone = '#9a94b4';
  const shady = dark(stone, 0.24);
  const moss = '#86b84e';
  // Stays at full strength on the shaded far arm as well, since the arm helper darkens only what
  // it is given as c.
  const glow = '#6affd8';
  // Three grooves at the front of the sole split the foot into four toes. Their colour is derived
  // from c, so they stay darker than the stone on both legs.
  const leg = (c: string) => [
    solid(poly('-34,-16,12 32,-16,12 34,50,8 52,78,8 52,96 -38,96 -38,50,10', 5), c, 'ball'),
    [-14, 10, 34].map((x) => stroke(line([x, 82], [x, 95]), dark(c, 0.45), 4)),
  ];
  // The three fingers come after the fist and reach 160 below the shoulder, 146 plus their half
  // height of 14.
  const arm = (c: string) => [
    solid(limb(0, 0, -6, 66, 62, 50), c, 'standing'),
    solid(blob('-52,100 -34,60 24,58 46,96 36,140 -34,144'), c, 'ball'),
    [-26, 0, 25].map((x) => solid(ball(x, 146, 15, 14), c, 'ball')),
    stroke(line('-30,84 -16,98 -28,112'), glow, 6),
  ];
  // The trunk and its crown come first in the body, so that the hill hides the trunk's foot at
  // -172. The eye points lie close to the glowing spots, near enough for the white discs of radius
  // 15 to cover them when the titan is beaten.
  return {
    farLeg: leg(shady),
    nearLeg: leg(stone),
    farArm: arm(shady),
    nearArm: arm(stone),
    body: [
      solid(rect(-84, -232, 13, 60, 3), '#8a5a40', 'standing'),
      billow('-126,-236 -118,-268 -84,-286 -46,-270 -38,-238 -62,-222 -102,-220', moss),
      [
        [-96, -252],
        [-66, -244],
      ].map(([x, y]) => flat(ball(x, y, 6), '#ff8a7a')),
      solid(blob('-112,-40 -126,-116 -84,-178 4,-196 92,-170 116,-96 92,-14 0,16 -84,10'), stone, 'ball'),
      stroke(line('-60,-150 -30,-110 -52,-74') + line('66,-40 40,-20 52,4'), dark(stone, 0.42), 6),
      stroke(line('-96,-70 -74,-56'), dark(stone, 0.42), 5),
      solid(poly('-22,-96 8,-120 38,-96 30,-58 -14,-58'), dark(stone, 0.3)),
      stroke('M8-104L24-74H-8z', glow, 6),
      billow('-122,-128 -104,-172 -50,-196 10,-202 30,-188 8,-170 -22,-178 -44,-158 -70,-168 -90,-138 -108,-146', moss),
      [
        [-78, -172],
        [-34, -186],
      ].map(([x, y]) => flat(ball(x, y, 5), '#ffd86a')),
    ],
    eyes: '6,-6 44,-8',
    head: [
      solid(poly('-50,18,8 -56,-34,14 -28,-66,12 26,-68,12 56,-44,12 62,0,8 50,34 4,48 -36,40', 10), stone, 'ball'),
      flat(poly('-8,-18 18,-14 16,2,5 -4,0,5'), INK),
      flat(poly('56,-20 32,-14 34,2,5 54,-2,5'), INK),
      spots('8,-8,6 43,-9,5.4', glow),
      solid(poly('-24,-32 22,-22,3 30,-22,3 64,-34 60,-14 28,-10 -18,-18'), dark(stone, 0.18)),
      solid(poly('18,-8,3 34,-8,3 38,12 16,12'), stone),
      flat(poly('-4,20 52,16 46,34,6 2,38,6'), '#3a2450'),
      [6, 22, 38].map((x) => flat(rect(x, 19, 10, 9, 1), BONE)),
      billow('-58,-34 -40,-66 0,-78 34,-72 40,-60 14,-58 -10,-62 -28,-42 -46,-24', moss),
    ],
  };
};
