// Every solid shape has three tones with hard edges, and the light always comes from the upper left.
// A tone is a mix with cream (light) or violet (dark), never a change of brightness alone.
import { mix } from '../../core/colour';

export const INK = '#2b1838';
export const BONE = '#fff1d6';
export const SHADE = '#4a1c74';
const GLOW = '#fff2bf';

export const dark = (colour: string, amount = 0.3) => mix(colour, SHADE, amount);
export const pale = (colour: string, amount = 0.3) => mix(colour, '#fff', amount);

/** The gradient of a form, and where each of its tones ends. */
const FORMS = {
  panel: ['linearGradient', 'x1=".3" y1="0" x2=".5" y2="1"', 'light .13, base .7, dark 1'],
  ball: ['radialGradient', 'cx=".42" cy=".38" r=".66"', 'base .74, dark 1'],
  glossy: ['radialGradient', 'cx=".36" cy=".3" r=".8"', 'white .17, light .36, base .66, dark 1'],
  lying: ['linearGradient', 'x2="0" y2="1"', 'base .12, light .34, base .66, dark 1'],
  standing: ['linearGradient', 'x2="1" y2="0"', 'base .1, light .3, base .62, dark 1'],
};
export type Form = keyof typeof FORMS | 'plain';

/** The fill for a colour on a form. The id encodes the whole gradient, so that `gradientsOf` can generate it later. */
export const lit = (colour: string, form: Form) => (form === 'plain' ? colour : `url(#${form}-${colour.slice(1)})`);

/** Two flat tones for scenery: right of `split` the colour is slightly more violet. */
export const twoTones = (colour: string, amount = 0.13, split = 0.6) =>
  `url(#paper-${colour.slice(1)}-${amount}-${split})`;

const stop = (offset: number | string, colour: string) => `<stop offset="${offset}" stop-color="${colour}"/>`;

function gradient(id: string): string {
  const [form, digits, amount, split] = id.split('-');
  const base = '#' + digits;
  if (form === 'paper') {
    const stops = stop(split, base) + stop(split, mix(base, '#5a3a8a', Number(amount)));
    return `<linearGradient id="${id}" x2="1" y2=".16">${stops}</linearGradient>`;
  }
  const [element, direction, bands] = FORMS[form as keyof typeof FORMS];
  const tones: Record<string, string> = {
    white: pale(base, 0.75),
    light: mix(base, GLOW, 0.45),
    base,
    dark: dark(base, 0.36),
  };
  let start = 0;
  const stops = bands.split(', ').map((band) => {
    const [tone, end] = band.split(' ');
    const both = stop(start.toFixed(2), tones[tone]) + stop(end, tones[tone]);
    start = Number(end) + 0.02;
    return both;
  });
  return `<${element} id="${id}" ${direction}>${stops.join('')}</${element}>`;
}

/** The definitions of all gradients that the markup uses. */
export const gradientsOf = (svg: string) =>
  [...new Set(svg.match(/(?<=url\(#)[a-z]+-[\da-f][^)]*/g))].map(gradient).join('');
