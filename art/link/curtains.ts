// The violet cloth of the theatre.
import { clipped, fill, place, times } from '../core/markup';
import { ball, rect, round } from '../core/paths';
import { CURTAIN, GOLD } from './palettes';
import { HEADROOM } from './scenery';
import { flat, stroke } from './shading';

const fold = (d: string, i: number) => (i % 2 ? stroke(d, 12, CURTAIN.light) : stroke(d, 17, CURTAIN.dark));

/** The violet cloth with a gold fringe at the top of every screen. */
export const valance = (width: number, height: number) => {
  const folds = 15;
  const scallop = width / folds;
  let cloth = `M-10 -10H${width + 10}V${height}H${width}`;
  for (let i = folds - 1; i >= 0; i--) cloth += `A${round(scallop / 2)} 13 0 0 1 ${round(i * scallop)} ${height}`;
  cloth += 'H-10Z';
  let diamonds = '';
  for (let i = 0; i <= folds; i++)
    for (let y = 10; y < height - 10; y += 50) {
      const x = round(i * scallop);
      const cut = ((height - 16 - y - 25) * scallop) / 50;
      diamonds +=
        y + 50 > height - 14
          ? `M${x} ${y}L${round(x + scallop / 2)} ${y + 25}L${round(x + scallop / 2 - cut)} ${height - 16}H${round(x - scallop / 2 + cut)}L${round(x - scallop / 2)} ${y + 25}Z`
          : `M${x} ${y}l${round(scallop / 2)} 25l${round(-scallop / 2)} 25l${round(-scallop / 2)} -25Z`;
    }
  return (
    `<path d="${cloth}" fill="#14062e" opacity=".22" transform="translate(0 12)"/>` +
    flat(cloth, GOLD.base) +
    `<path d="${cloth}" fill="${CURTAIN.base}" transform="translate(0 -8)"/><path d="${diamonds}" fill="${CURTAIN.pattern}"/>` +
    `<path d="M0 0H${width}V10H0Z" fill="${CURTAIN.light}"/><path d="M0 ${height - 16}H${width}v5H0Z" fill="${CURTAIN.dark}"/>`
  );
};

/** The left side curtain from `-HEADROOM` down to y = h, gathered at the wall by a gold cord. */
export function sideCurtain(w: number, h: number): string {
  const fall = (x: number) =>
    `${x} ${-HEADROOM - 40}V0C${x + 4} ${h * 0.3} ${x * 0.86} ${h * 0.5} ${x * 0.46} ${h * 0.66}` +
    `C${x * 0.52} ${h * 0.78} ${x * 0.62} ${h * 0.9} ${x * 0.66} ${h}`;
  const edge = `M-20 ${-HEADROOM - 40}L${fall(w)}H-20Z`;
  const folds = [0.2, 0.45, 0.7, 0.9].map((t, i) => fold(`M${fall(w * t)}`, i)).join('');
  const cord = `M-12 ${h * 0.63}Q${w * 0.26} ${h * 0.69} ${w * 0.5} ${h * 0.645}`;
  const rope = stroke(cord, 30) + stroke(cord, 19, GOLD.base) + place(stroke(cord, 5, GOLD.light), 0, -5);
  return flat(edge, CURTAIN.base, 6) + clipped(edge, folds) + rope;
}

/** The left half of the closed front curtain, down to y = h. Its edge bulges and leaves a gap to peep through. */
export function frontCurtain(h: number, gap: number): string {
  const fall = (x: number, pull: number) =>
    `${x} ${-HEADROOM - 40}V60C${x} ${h * 0.42} ${x} ${h * 0.5} ${x - pull} ${h * 0.66}` +
    `C${x - pull * 0.8} ${h * 0.82} ${x - 6} ${h * 0.9} ${x - 4} ${h}`;
  const edge = `M-20 ${-HEADROOM - 40}L${fall(380, gap)}H-20Z`;
  const folds = times(9, (i) => fold(`M${fall(20 + i * 44, Math.max(0, i - 5) * gap * 0.24)}`, i));
  const spotlight = [300, 240].map((r) => fill(ball(375, 700, r), '#d9b0ff', 0.2)).join('');
  const fringe =
    flat(rect(-20, h - 26, 420, 26), GOLD.base, 6) +
    stroke(
      times(20, (i) => `M${i * 20} ${h - 24}v24`),
      3,
      '#d98a1a',
    );
  return flat(edge, CURTAIN.base, 6) + clipped(edge, folds + spotlight + fringe);
}
