// What makes the five figures different: colours, hair, hats and hems. The body below is the same for all.
import { place } from '../../core/markup';
import { ball, rect } from '../../core/paths';
import { INK } from '../palettes';
import { darkOf, stroke } from '../shading';
import type { shaded } from '../shading';

/** The shading function that a figure passes in, so that all its parts get the same rim and light. */
export type Paint = typeof shaded;

export interface Costume {
  skin: string;
  hair: string;
  robe: string;
  trim: string;
  glove: string;
  /** Bare hands below long sleeves. */
  hand?: string;
  shoe: string;
  iris: string;
  lips?: string;
  browColour?: string;
  lashes?: boolean;
  pearl?: boolean;
  shortSkirt?: boolean;
  beard?: 'full' | 'thin';
  fringe: keyof typeof FRINGES;
  backHair?: 'tail' | 'long' | 'braid';
  /** The ribbon in the back hair. */
  tie?: string;
  hem?: 'ermine' | 'lace' | 'waves';
  hat: (paint: Paint) => string;
}

const YELLOW = '#ffc531';
const ORANGE = '#f58a1f';

const crown =
  (gem: string, size = 1) =>
  (paint: Paint) =>
    place(
      paint('M-26 2L-33 -26L-16 -12L-1 -38L13 -13L30 -27L25 3Q0 10 -26 2Z', YELLOW, {
        shadow: [-5, -4],
        rim: 4.5,
        inside: `<path d="M-34 -4Q0 5 34 -4V12H-34Z" fill="${ORANGE}"/>`,
      }) +
        `<path d="${ball(-33, -28, 5)}${ball(-1, -40, 5.6)}${ball(30, -29, 5)}" fill="#ff4d6d" stroke="${INK}" stroke-width="3.2"/>` +
        `<path d="M0 -13L7 -6L0 1L-7 -6Z" fill="${gem}" stroke="${INK}" stroke-width="2.6" stroke-linejoin="round"/>`,
      0,
      0,
      size,
    );

const tiara = (paint: Paint) =>
  paint('M-26 4L-22 -12L-10 -4L0 -24L11 -4L22 -12L26 4Q0 12 -26 4Z', '#dff2ff', {
    shadow: [-4, -3],
    rim: 4.5,
    dark: '#8fb6e8',
  }) + `<path d="${ball(0, -4, 5)}" fill="#ff4d9a" stroke="${INK}" stroke-width="3"/>`;

const featherBand = (paint: Paint) =>
  paint('M-50 44C-46 24 -20 8 4 8C34 8 54 22 58 40L55 50C46 32 26 22 4 22C-20 22 -42 36 -47 56Z', '#ffd05a', {
    shadow: [0, -5],
    rim: 4,
  }) + paint('M-36 20C-50 0 -48 -24 -40 -38C-26 -28 -18 -8 -22 10Z', '#ff4d62', { shadow: [-4, -3], rim: 4 });

const beadHat = (paint: Paint) =>
  paint('M-26 6V-18H30V6Q2 12 -26 6Z', '#33234f', { shadow: [-5, 0], rim: 4.5 }) +
  paint('M-58 -18L-46 -34H50L66 -18Q4 -10 -58 -18Z', '#e0314a', { shadow: [0, -6], rim: 4.5, glint: [0, 3] }) +
  [-50, -40, 48, 58]
    .map(
      (x) =>
        `<path d="M${x} -15V6" stroke="${INK}" stroke-width="3"/>` +
        `<path d="${ball(x, -7, 4)}${ball(x, 2, 4)}${ball(x, 11, 4)}" fill="#ffe27a" stroke="${INK}" stroke-width="2.6"/>`,
    )
    .join('') +
  `<path d="${ball(2, -5, 6)}" fill="#21c7b4" stroke="${INK}" stroke-width="3"/>`;

export const COSTUMES: Record<string, Costume> = {
  meinv: {
    skin: '#ffd3b4',
    hair: '#4c2a80',
    robe: '#f0304f',
    trim: '#ffc23d',
    glove: '#fff3ea',
    shoe: '#ffb52e',
    lips: '#d3123f',
    lashes: true,
    iris: '#14a58f',
    fringe: 'side',
    backHair: 'tail',
    tie: YELLOW,
    hem: 'ermine',
    pearl: true,
    hat: crown('#2fd3ff'),
  },
  guowang: {
    skin: '#ffcfa8',
    hair: '#eef0fb',
    robe: '#2f6fe0',
    trim: '#ffc23d',
    glove: '#2f6fe0',
    hand: '#ffcfa8',
    shoe: '#8a4a2a',
    iris: '#3a6fd0',
    fringe: 'short',
    beard: 'full',
    browColour: '#ffffff',
    hem: 'ermine',
    hat: crown('#57e36a', 1.12),
  },
  gongzhu: {
    skin: '#ffdcc2',
    hair: '#ffb733',
    robe: '#ff7fb6',
    trim: '#fff3ea',
    glove: '#ffdcc2',
    shoe: '#b06cf0',
    lips: '#e8407a',
    lashes: true,
    iris: '#3f8cf0',
    fringe: 'part',
    backHair: 'long',
    hem: 'lace',
    hat: tiara,
  },
  velmira: {
    skin: '#f2b98c',
    hair: '#e2552b',
    robe: '#2faa62',
    trim: '#ffd98a',
    glove: '#a8602f',
    shoe: '#a8602f',
    lashes: true,
    iris: '#7a4a20',
    fringe: 'spiky',
    backHair: 'braid',
    tie: '#2faa62',
    shortSkirt: true,
    hat: featherBand,
  },
  huangshang: {
    skin: '#ffd0a2',
    hair: '#33234f',
    robe: '#ffb81f',
    trim: '#e0314a',
    glove: '#ffb81f',
    hand: '#ffd0a2',
    shoe: '#33234f',
    iris: '#5a3a20',
    fringe: 'short',
    beard: 'thin',
    hem: 'waves',
    hat: beadHat,
  },
};

/** Hair over the forehead. */
export const FRINGES = {
  side: 'M-44 14C-62 -10 -54 -58 -4 -62C42 -64 62 -34 52 -2C51 -18 46 -31 36 -37C26 -43 -6 -46 -20 -34C-30 -24 -26 -4 -33 4C-36 12 -42 15 -44 14Z',
  part: 'M-44 20C-62 -8 -54 -58 -4 -62C42 -64 62 -34 53 6C48 0 47 -14 42 -22C34 -26 25 -34 20 -42C10 -30 -8 -22 -24 -19C-28 -4 -30 12 -36 20C-40 22 -43 22 -44 20Z',
  short:
    'M-44 10C-62 -10 -54 -58 -4 -62C42 -64 62 -34 52 -6C49 -18 46 -28 38 -34C28 -38 0 -40 -20 -35C-29 -22 -26 -4 -33 4C-37 10 -42 12 -44 10Z',
  spiky:
    'M-44 14C-64 -10 -54 -60 -4 -63C42 -65 62 -34 52 -4L45 -24L38 -17L29 -31L19 -21L7 -34L-7 -22L-19 -30C-27 -18 -26 -4 -33 4C-36 12 -42 15 -44 14Z',
};

/** Hair that hangs behind the head; 0,0 is its joint at the top back of the head. */
export const BACK_HAIR = {
  tail: (paint: Paint, who: Costume) =>
    paint('M14 -8C-2 -22 -30 -12 -32 14C-33 34 -42 50 -55 56C-32 66 -6 56 4 32C10 20 22 8 14 -8Z', who.hair, {
      shadow: [-5, -5],
      inside: stroke('M-20 12C-20 28 -24 42 -32 50M-6 10C-4 22 -10 36 -18 46', 3.6, darkOf(who.hair)),
    }) +
    paint('M-4 -13C6 -20 20 -14 21 -4C21 6 8 11 0 7C-9 3 -11 -7 -4 -13Z', who.tie ?? who.trim, {
      rim: 4,
      shadow: [-3, -3],
    }),
  long: (paint: Paint, who: Costume) =>
    paint('M20 -10C-10 -16 -28 14 -26 48C-25 80 -40 92 -46 98C-20 112 30 104 44 86C56 60 50 20 20 -10Z', who.hair, {
      shadow: [-6, -6],
      inside: stroke('M-12 40C-12 66 -18 80 -24 90M8 44C10 70 4 84 0 94', 4, darkOf(who.hair)),
    }),
  braid: (paint: Paint, who: Costume) =>
    [
      [-15, 58, 11],
      [-13, 40, 13],
      [-8, 20, 14],
      [0, 0, 15],
    ]
      .map(([x, y, r]) => paint(ball(x, y, r, r * 0.92), who.hair, { rim: 4, shadow: [-4, -4] }))
      .join('') +
    paint('M-24 66C-30 80 -26 90 -18 94C-8 90 -4 78 -8 66Z', who.hair, { rim: 4, shadow: [-3, -3] }) +
    paint(rect(-26, 62, 20, 9, 4), who.tie ?? who.trim, { rim: 3.6, shadow: 0, glint: 0 }),
};

/** The lower edge of the robe. */
export const HEMS = {
  ermine: (who: Costume) =>
    '<path d="M-62 31Q-2 54 60 30V60H-62Z" fill="#fff3ea"/>' +
    stroke('M-60 28.5Q-2 51 60 27', 6, who.trim) +
    `<path d="${ball(-34, 43, 2.6)}${ball(-14, 48, 2.6)}${ball(6, 49, 2.6)}${ball(26, 46, 2.6)}${ball(42, 41, 2.4)}" fill="${INK}"/>`,
  lace: (who: Costume) =>
    `<path d="${[-46, -30, -14, 2, 18, 34, 50].map((x, i) => ball(x, [40, 46, 49, 50, 49, 46, 40][i], 10)).join('')}" fill="${who.trim}"/>` +
    stroke('M-58 22Q-2 44 58 20', 5, '#ffe277'),
  waves: (who: Costume) =>
    '<path d="M-62 30Q-2 53 60 29V60H-62Z" fill="#2f8fe0"/>' +
    stroke('M-46 40q7 -9 14 0t14 3t14 1t14 -1t14 -3t14 -4', 4, '#fff') +
    stroke('M-60 28Q-2 51 60 27', 5, who.trim),
  plain: (who: Costume) => stroke('M-44 22Q0 38 44 22', 6, who.trim),
};
