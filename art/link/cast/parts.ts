// The figures, cut into parts. Every part is drawn with its joint at 0,0.
import { mix } from '../../core/colour';
import { place } from '../../core/markup';
import { ball } from '../../core/paths';
import { INK } from '../palettes';
import { darkOf, lightOf, shaded, stroke, GLINT, SHADOW, type Shading } from '../shading';
import { drawBrows, drawEyes, drawMouth, type Face } from './faces';
import { BONES } from './skeleton';
import { BACK_HAIR, FRINGES, HEMS, type Costume, type Paint } from './wardrobe';

/**
 * By hand: its whole shape, and its rim, which stays open at the wrist. The arm hangs downwards;
 * "palm" is bent, so that a stretched arm shows a flat hand.
 */
const HANDS = {
  fist: [
    'M-8 -4C-12 3 -11 14 -4 17C5 20 12 14 11 5C15 3 14 -5 9 -5Z',
    'M-8 -4C-12 3 -11 14 -4 17C5 20 12 14 11 5C15 3 14 -5 9 -5',
  ],
  palm: [
    'M-8 -5C-15 -5 -17 4 -11 7C-10 15 -3 17 4 16L22 13C28 12 28 4 22 4L8 3L8 -5Z',
    'M-8 -5C-15 -5 -17 4 -11 7C-10 15 -3 17 4 16L22 13C28 12 28 4 22 4L8 3',
  ],
};

const SHOE = 'M-11 -6C-13 6 -12 12 -10 14H20C26 14 26 4 17 1C11 -2 9 -4 9 -7Z';

const SKIRTS = {
  wide: 'M-20 -8C-30 10 -46 22 -54 40C-32 55 32 55 52 40C44 22 30 8 22 -8Z',
  robe: 'M-20 -8C-28 8 -38 26 -44 44C-30 56 30 56 44 44C38 26 28 8 22 -8Z',
  short: 'M-20 -8C-26 6 -34 14 -38 24C-24 36 26 36 40 24C34 14 28 6 22 -8Z',
};

const WHITE_BEARD_SHADE = '#b9bfe2';

/** An arm or leg segment from the joint downwards. Its rim stays open at the joint, so that two segments meet without a seam. */
const limb = (paint: Paint, length: number, top: number, end: number, colour: string, light = false) =>
  paint(`M${-top} 0A${top} ${top} 0 0 1 ${top} 0L${end} ${length}A${end} ${end} 0 0 1 ${-end} ${length}Z`, colour, {
    rimPath: `M${-top} 0L${-end} ${length}A${end} ${end} 0 0 0 ${end} ${length}L${top} 0`,
    rimCap: 'butt',
    ...(light ? { shadow: [-3.5, -1], glint: [2, 1] } : { shadow: 0, glint: 0 }),
  });

const beard = (paint: Paint, who: Costume) =>
  who.beard === 'full'
    ? paint(
        'M-33 8C-26 18 -14 20 -4 18C8 12 26 12 36 17C42 18 48 14 51 6C56 34 40 66 14 68C-16 68 -38 40 -33 8Z',
        who.hair,
        {
          shadow: [-5, -6],
          rim: 4,
          dark: WHITE_BEARD_SHADE,
        },
      )
    : who.beard
      ? paint('M8 42C10 56 14 66 22 72C28 64 30 52 28 41Z', who.hair, { shadow: [-3, -3], rim: 3.4 })
      : '';

const moustache = (paint: Paint, who: Costume) =>
  who.beard === 'full'
    ? paint('M17 17C10 12 -2 14 -10 24C0 27 12 26 18 21C24 26 36 26 45 22C38 13 24 12 17 17Z', who.hair, {
        rim: 3.4,
        shadow: [-2, -3],
        dark: WHITE_BEARD_SHADE,
      })
    : who.beard
      ? stroke('M15 20Q4 19 -4 28M21 20Q32 19 39 27', 6)
      : '';

/** The head without its face; 0,0 is the chin. */
const head = (paint: Paint, who: Costume) =>
  place(
    paint('M-44 14C-62 -10 -54 -58 -4 -62C42 -64 62 -34 52 -2C50 14 46 24 40 28H-30Z', who.hair, { shadow: [-6, -6] }) +
      paint('M-33 -8C-34 -48 48 -52 50 -6C54 16 47 38 20 46C-8 48 -35 32 -33 -8Z', who.skin, {
        shadow: [-5, -5],
        rim: 4,
      }) +
      beard(paint, who) +
      paint('M-34 4C-44 -4 -49 10 -39 18C-32 21 -27 14 -28 8Z', who.skin, { rim: 4, shadow: [-2, -2] }) +
      (who.pearl ? `<path d="${ball(-39, 26, 6)}" fill="#fff" stroke="${INK}" stroke-width="3"/>` : '') +
      `<path d="${ball(-15, 23, 10, 6)}${ball(43, 22, 6, 5.5)}" fill="${mix(who.skin, '#ff6f80', 0.6)}"/>` +
      paint(FRINGES[who.fringe], who.hair, {
        shadow: [-5, -6],
        rim: 4,
        dark: who.beard === 'full' ? WHITE_BEARD_SHADE : undefined,
        inside: stroke('M-45 -22C-37 -44 -16 -54 6 -53M19 -52L25 -51', 7, lightOf(who.hair)),
      }),
    0,
    -46,
  );

/** What is laid over the head to give it a face. */
export const drawFace = (who: Costume, face: Face) =>
  place(drawEyes(face, who) + drawMouth(face, who) + moustache(shaded, who) + drawBrows(face, who), 0, -46);

/** Every part of a figure but its face. For one that is shown mirrored the light is turned round, so that it still comes from the left. */
export function drawParts(who: Costume, facesLeft = false) {
  const turn = (shift: Shading['shadow']): Shading['shadow'] => (shift && facesLeft ? [-shift[0], shift[1]] : shift);
  const paint: Paint = (d, colour, { shadow = SHADOW, glint = GLINT, ...more } = {}) =>
    shaded(d, colour, { rim: 4.8, shadow: turn(shadow), glint: turn(glint), reach: 160, ...more });
  const upperArm = limb(paint, 32, 8.5, 8, who.glove);
  const forearm = ([hand, handRim]: string[]) =>
    limb(paint, 22, 8, 7.5, who.glove) +
    place(
      paint(hand, who.hand ?? who.glove, { shadow: 0, glint: 0, rimPath: handRim, rimCap: 'butt' }) +
        (who.hand ? stroke('M-9 -5H9', 5.5, who.trim) : ''),
      0,
      25,
    );
  const sleeve = paint(ball(0, -3, 18.5, 17), who.robe, { shadow: [-4, -5] });
  const thigh = limb(paint, 30, 10, 9, who.skin, true);
  const shin =
    limb(paint, 24, 9, 8, who.shortSkirt ? who.shoe : who.skin, true) +
    place(paint(SHOE, who.shoe, { shadow: [-4, -4] }), 0, 18);
  const skirt = paint(SKIRTS[who.beard ? 'robe' : who.shortSkirt ? 'short' : 'wide'], who.robe, {
    shadow: [-8, -5],
    inside:
      HEMS[who.hem ?? 'plain'](who) +
      stroke(
        who.shortSkirt ? 'M-10 2L-13 20M14 2L17 20' : 'M-14 2Q-22 18 -26 32M15 2Q22 18 25 32',
        4,
        darkOf(who.robe),
      ),
  });
  const torso =
    paint(
      'M-22 -2C-25 -14 -17 -24 -21 -36C-22 -52 -12 -58 4 -58C20 -58 27 -50 26 -36C24 -24 21 -14 24 -2C14 6 -12 6 -22 -2Z',
      who.robe,
      {
        shadow: [-6, -3],
        inside:
          `<path d="M-10 -62L9 -30L28 -62Z" fill="${who.skin}"/>` +
          stroke('M-11 -61L9 -29L29 -61', 6, who.trim) +
          `<path d="M-30 -10Q4 -2 30 -10V0Q4 8 -30 0Z" fill="${who.trim}"/>`,
      },
    ) + `<path d="${ball(9, -4.5, 6)}" fill="#21c7b4" stroke="${INK}" stroke-width="3"/>`;

  return {
    ...(who.backHair && { backHair: BACK_HAIR[who.backHair](paint, who) }),
    upperArm,
    fist: forearm(HANDS.fist),
    palm: forearm(HANDS.palm),
    sleeve,
    thigh,
    shin,
    skirt,
    torso,
    head: head(paint, who),
    hat: who.hat(paint),
  };
}

/** Head, hair and hat alone; 0,0 is the chin. */
export function drawBust(who: Costume, face: Face, facesLeft = false): string {
  const parts = drawParts(who, facesLeft);
  const at = (svg: string, [, x, y]: (typeof BONES)['hat']) => place(svg, x, y);
  return at(parts.backHair ?? '', BONES.hairB) + parts.head + drawFace(who, face) + at(parts.hat, BONES.hat);
}
