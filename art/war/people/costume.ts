import type { Drawing, Pen, Side } from '../ink/shapes';
import type { Mood } from './faces';

/** The name of a hat, clothes or a weapon, and optional colours that replace its defaults. */
type Item = [name: string, main?: string, second?: string];

/** All that makes one figure differ from another on the same bones. */
export interface Costume {
  looks: Side;
  skin: string;
  /** Half the width of the body. */
  width: number;
  clothes: Item;
  weapon?: Item;
  /** A gun is held in the near hand, anything else in the far one, so that the face is not covered. */
  shoots?: boolean;
  hat?: Item;
  trousers?: string;
  shoes?: string;
  sleeves?: string;
  hair?: string;
  eyes?: string;
  hero?: boolean;
  /** Bosses bring a head of their own, and thicker limbs. */
  head?: (m: Pen, mood: Mood) => Drawing;
  limbs?: number;
}

/**
 * A costume in shorthand: names followed by colours, '-' for the default. A weapon that shoots starts with '>'. `limbs`
 * are the colours of trousers, shoes and sleeves.
 */
export type Outfit = [hat: string, clothes: string, weapon: string, limbs?: string];

const colours = (words: string[]) => words.map((word) => (word === '-' ? undefined : '#' + word));

function item(text: string): Item | undefined {
  const [name, ...words] = text.split(' ');
  const [main, second] = colours(words);
  return name ? [name, main, second] : undefined;
}

export function dress([hat, clothes, weapon, limbs = '-']: Outfit) {
  const [trousers, shoes, sleeves] = colours(limbs.split(' '));
  return {
    hat: item(hat),
    clothes: item(clothes)!,
    weapon: item(weapon.replace('> ', '')),
    shoots: weapon.startsWith('>'),
    trousers,
    shoes,
    sleeves,
  };
}
