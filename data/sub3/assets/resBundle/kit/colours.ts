export const INK = '#2c1440';
export const DARK = '#28124c';

/** The rim of white text on a button of each colour. */
export const TEXT_RIM = {
  gold: '#8a3d00',
  green: '#0f5a3a',
  red: '#7a0c38',
  blue: '#123f86',
  violet: '#3a1a78',
  grey: '#57516e',
};
export type ButtonColour = keyof typeof TEXT_RIM;
