// Faces: eyes, brows and mouth are chosen by name; all figures share them. 0,0 is the middle of the head.
import { place } from '../../core/markup';
import { ball, round } from '../../core/paths';
import { INK } from '../palettes';
import { flat, stroke } from '../shading';
import type { Costume } from './wardrobe';

export interface Face {
  eyes: 'open' | 'wide' | 'wet' | 'blink' | 'happy' | 'shut' | 'cross';
  brows: keyof typeof BROWS;
  mouth: keyof typeof MOUTHS;
  /** A face at hard work: the figure sweats, and shows flat hands in place of fists. */
  working?: boolean;
}

export const FACES = {
  calm: { eyes: 'open', brows: 'soft', mouth: 'smile' },
  blink: { eyes: 'blink', brows: 'soft', mouth: 'smile' },
  happy: { eyes: 'happy', brows: 'soft', mouth: 'laugh' },
  joy: { eyes: 'open', brows: 'up', mouth: 'laugh' },
  push: { eyes: 'wide', brows: 'worry', mouth: 'grit', working: true },
  strain: { eyes: 'shut', brows: 'angry', mouth: 'grit', working: true },
  scared: { eyes: 'wide', brows: 'up', mouth: 'yell', working: true },
  plead: { eyes: 'wet', brows: 'worry', mouth: 'wave' },
  dead: { eyes: 'cross', brows: 'worry', mouth: 'wave' },
} satisfies Record<string, Face>;
export type FaceName = keyof typeof FACES;

/** The near and the far eye: x, y, half the width, half the height. */
const EYES = [
  [-3, 3, 12.5, 16.5],
  [34, 3, 10, 15.5],
];

/** An eye with white, iris and pupil. "wet" eyes beg: they shine more and hold a tear at the lower edge. */
const openEye = (x: number, y: number, a: number, b: number, far: number, look: Face['eyes'], who: Costume) => {
  const wide = look === 'wide';
  const wet = look === 'wet';
  const grow = wide ? 1.1 : 1;
  const iris = wide ? 0.5 : 0.78;
  const px = x + (wide ? 3.5 : 1.5) * (far ? 0.8 : 1);
  const py = y + (wide ? 0 : 1);
  const A = a * grow;
  const B = b * grow;
  const rim = (t: number) => `${round(x + Math.cos(t) * A)} ${round(y - Math.sin(t) * B)}`;
  const lid = far ? [2.3, 0.25] : [2.9, 0.75];
  return (
    `<path d="${ball(x, y, A, B)}" fill="#fff" stroke="${INK}" stroke-width="2.4"/>` +
    `<path d="${ball(px, py, a * iris, b * iris)}" fill="${who.iris}"/>` +
    `<path d="${ball(px, py - b * iris * 0.14, a * iris * 0.66, b * iris * 0.62)}" fill="${INK}"/>` +
    `<path d="${ball(px - a * 0.24, py - b * iris * 0.42, a * (wet ? 0.36 : 0.27), b * (wet ? 0.3 : 0.23))}${ball(px + a * 0.28, py + b * iris * 0.48, a * (wet ? 0.24 : 0.13))}" fill="#fff"/>` +
    (wet
      ? `<path d="M${round(x - a * 0.8)} ${round(y + b * 0.62)}Q${x} ${round(y + b * 0.3)} ${round(x + a * 0.8)} ${round(y + b * 0.62)}Q${x} ${round(y + b * 1.3)} ${round(x - a * 0.8)} ${round(y + b * 0.62)}Z" fill="#8fe4ff" stroke="${INK}" stroke-width="2.2"/>`
      : '') +
    stroke(`M${rim(lid[0])}A${round(A)} ${round(B)} 0 0 1 ${rim(lid[1])}`, who.lashes ? 5.4 : 4) +
    (!who.lashes
      ? ''
      : far
        ? stroke(`M${rim(0.45)}l5 -4`, 3.4)
        : stroke(`M${rim(2.8)}l-7 -2.5M${rim(2.35)}l-5.5 -6`, 3.4))
  );
};

const eye =
  (look: Face['eyes'], who: Costume) =>
  ([x, y, a, b]: number[], far: number) => {
    const lash = (d: string) => (who.lashes && !far ? stroke(d, 3.4) : '');
    const k = far ? 0.8 : 1;
    switch (look) {
      case 'open':
      case 'wide':
      case 'wet':
        return openEye(x, y, a, b, far, look, who);
      case 'blink':
        return stroke(`M${x - a} ${y + 2}Q${x} ${y + 11} ${x + a} ${y + 2}`, 5) + lash(`M${x - a} ${y + 3}l-6 2`);
      case 'happy':
        return stroke(`M${x - a} ${y + 5}Q${x} ${y - 18} ${x + a} ${y + 5}`, 5.8) + lash(`M${x - a} ${y + 4}l-6 -3`);
      case 'shut':
        return stroke(
          far
            ? `M${x + 8} ${y - 8}L${x - 6} ${y}L${x + 8} ${y + 8}`
            : `M${x - 10} ${y - 9}L${x + 8} ${y}L${x - 10} ${y + 9}`,
          5.6,
        );
      case 'cross':
        return stroke(`M${x - 8 * k} ${y - 9}l${16 * k} 18M${x + 8 * k} ${y - 9}l${-16 * k} 18`, 5.8);
    }
  };

/** How much the outer and the inner end of a brow are lowered. */
const BROWS = { worry: [5, -5], up: [1, -3], angry: [-3, 7], soft: [2, 0] };

const brow =
  (face: Face, who: Costume) =>
  ([x, y, , b]: number[], far: number) => {
    const [out, inn] = BROWS[face.brows];
    const top = y - b * (face.eyes === 'wide' ? 1.1 : 1) - (face.brows === 'up' ? 12 : 9);
    const d = `M${round(far ? x + 10 : x - 11)} ${round(top + out)}Q${round(x)} ${round(top + (out + inn) / 2 - 4)} ${round(far ? x - 8 : x + 9)} ${round(top + inn)}`;
    return who.browColour ? stroke(d, 10) + stroke(d, 5.4, who.browColour) : stroke(d, who.lashes ? 5.2 : 7);
  };

const filled = (d: string, colour: string, line = 0) =>
  `<path d="${d}" fill="${colour}"${line ? ` stroke="${INK}" stroke-width="${line}" stroke-linejoin="round"` : ''}/>`;

const MOUTHS = {
  smile: (who: Costume) =>
    who.lips
      ? filled('M8 27.5Q12.5 24.5 17 26.8Q21.5 24.5 27 27Q25 34.5 17.5 35Q10.5 34.5 8 27.5Z', who.lips) +
        stroke('M6 26.8Q17 31 29 26.4', 2.6)
      : stroke('M7 27Q18 36 29 26', 4.6),
  laugh: () =>
    filled('M3 24Q18 28 33 23Q32 44 18 44Q5 43 3 24Z', '#8a1238', 3.4) +
    filled('M9 38Q18 31 27 37Q24 42.4 18 42.4Q12.5 42 9 38Z', '#ff6f7d') +
    filled('M5.4 26Q18 29 31.2 25.4L30.4 30Q18 33 6.6 30Z', '#fff'),
  yell: () =>
    filled('M7 27Q17 18 28 25Q33 43 19 45Q5 45 7 27Z', '#8a1238', 3.4) +
    filled('M10 39Q18 32 27 38Q25 43 19 43.4Q12 43 10 39Z', '#ff6f7d'),
  grit: () =>
    filled('M4 26Q18 21.5 32 25Q36 31 32 37Q18 41 6 38Q1 32 4 26Z', '#fff', 3.4) +
    stroke('M4 32Q18 29 34 31M12 25V38.5M20 24V39M27.5 24V38', 2),
  wave: () => stroke('M4 33q4.5 -7 9 0t9 0t9 -1', 4.8),
};

export const drawEyes = (face: Face, who: Costume) => EYES.map(eye(face.eyes, who)).join('');
export const drawBrows = (face: Face, who: Costume) => EYES.map(brow(face, who)).join('');
export const drawMouth = (face: Face, who: Costume) => MOUTHS[face.mouth](who);

const drop = (x: number, y: number, size: number, turn: number) =>
  place(
    flat('M0 -12C6 -3 8.5 2 8.5 6A8.5 8.5 0 0 1 -8.5 6C-8.5 2 -6 -3 0 -12Z', '#8fe4ff', 3.5) +
      stroke('M-3.6 5a4 4 0 0 0 3 4.4', 2.6, '#fff'),
    x,
    y,
    size,
    turn,
  );
export const SWEAT = drop(74, -48, 1.05, 38) + drop(88, -20, 0.8, 58) + drop(-70, -62, 0.9, -40);
