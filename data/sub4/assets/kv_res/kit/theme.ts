export const Colors = {
  ink: '#2b1838',
  white: '#ffffff',
  gold: '#ffc22e',
  green: '#63cf3f',
  red: '#ff5648',
  /** Amounts on violet. */
  amount: '#ffe27a',
  /** Text on cream, and its second line. */
  brown: '#6a2f1a',
  tan: '#a05c32',
  /** Small print on violet. */
  lilac: '#e8dcf8',
  /** The darkened screen behind popups and guides. */
  shade: '#1a0e28b4',
} as const;

/** Gold is the main action, green takes or pays, blue is neutral, violet an extra, red danger, grey off. */
export type Hue = 'gold' | 'green' | 'blue' | 'violet' | 'red' | 'orange' | 'pink' | 'grey';

/** The minimum side of a touch area, however small the button's picture. */
export const LEAST_TOUCH = 80;

export const TOP_BAR_HEIGHT = 86;
export const TAB_BAR_HEIGHT = 118;
