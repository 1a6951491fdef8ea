// Every colour that is used in more than one place.

export const INK = '#2c1440'; // the one outline colour of the whole game

export const SKY = { top: '#3fc1e6', bottom: '#c9f4e4', ring: '#fff6c9', sun: '#fffbe0' };
export const SAD_SKY = { top: '#4d5f9c', bottom: '#b9c6dc', ring: '#e6ecff', sun: '#e9eefb' };
export const FAR = { castle: '#9ee3dc', roof: '#80cfcb', flag: '#ff7f8e', hill: '#7ad0c0', meadow: '#57b9a4' };
export const SAD_FAR = { castle: '#9fb0d2', roof: '#8798c2', flag: '#8798c2', hill: '#8494bd', meadow: '#66769f' };
export const PIT = { wall: '#28124c', brick: '#311859', trim: '#5b3a94', trimLight: '#7c58b8' };

export const CURTAIN = { base: '#7a48c4', light: '#9a69e0', dark: '#5a2f9c', pattern: '#8553cf' };
export const GOLD = { base: '#ffc23d', light: '#fff0a6' };
export const WOOD = { base: '#d98943', light: '#f6b469', plank: '#ffae45', gap: '#a8541c' };
export const STEEL = {
  base: '#dfe6f7',
  dark: '#98a0cf',
  plate: '#4f5f9a',
  tip: '#ff3b52',
  tipDark: '#b8123c',
  rivet: '#ffd05a',
};
export const CREAM = { base: '#fff3d6', edge: '#d98a3d' };

/** Stones: side, top, bright cut. 1 = grey-blue, 2 = clay. */
export const STONE = { 1: ['#7387b4', '#94a9d3', '#bccdec'], 2: ['#c07a5e', '#dd9a78', '#f2b997'] };

/** Tiles: face, bright rim, lower rim, edge, bottom of the edge. */
export const TILE = {
  plain: { face: '#fffaf0', rim: '#fff', dim: '#f3dfc0', edge: '#e3a04e', under: '#b96f2a' },
  picked: { face: '#fff3a8', rim: '#fff', dim: '#ffd968', edge: '#ff9d00', under: '#d96b00' },
  back: { face: '#8a55e0', rim: '#b58cf7', dim: '#7443c8', edge: '#5a2ca8', under: '#43208a' },
  lost: { face: '#d9dbe8', rim: '#f1f2fa', dim: '#b9bdd2', edge: '#8d93b4', under: '#666d92' },
};

/** Links: outside the ink come a wide and a narrow stripe. */
export const LINK = { made: ['#ffbe1a', '#fffbd0'], refused: ['#ff4d62', '#ffd3d6'] };

/** Buttons, bars and badges: face, upper half, edge, rim of the text on them. */
export const BUTTON = {
  gold: ['#ffb400', '#ffd94d', '#d96b00', '#8a3d00'],
  green: ['#3fc950', '#83e86a', '#1e8a4c', '#0f5a3a'],
  red: ['#ff4d62', '#ff8a86', '#c01848', '#7a0c38'],
  blue: ['#2fa8f5', '#7bd3ff', '#1868c4', '#123f86'],
  violet: ['#8a55e0', '#b58cf7', '#5a2ca8', '#3a1a78'],
  grey: ['#b9b4c9', '#d6d2e2', '#8882a0', '#57516e'],
};

export const LETTERS = ['#ff3d5a', '#ff9a1f', '#2fc04f', '#2f8df5', '#8a4fe8']; // title letters, in this order
export const CONFETTI = ['#ff4d62', '#ffb400', '#3fc950', '#2fa8f5', '#8a55e0', '#ff7fb6'];

export type ButtonColour = keyof typeof BUTTON;
