// A drawing is painted twice, first all in thick ink, then all in colour. That gives one dark outline around the whole
// drawing and only thin lines inside.
import { brush, fill } from '../../core/markup';
import { nums } from '../../core/paths';
import { INK, lit } from './light';
import { at } from './markup';
import type { Drawing, Shape } from './shapes';

const ROUND = 'stroke-linejoin="round" stroke-linecap="round"';

function paint(drawing: Drawing, paintShape: (shape: Shape) => string): string {
  if (Array.isArray(drawing)) return drawing.map((each) => paint(each, paintShape)).join('');
  if ('path' in drawing) return paintShape(drawing);
  return at(drawing.x, drawing.y, paint(drawing.shapes, paintShape), drawing);
}

/** The first pass alone: the silhouette with its rim. */
export function inkPass(drawing: Drawing, rim = 5, ink = INK): string {
  const body = paint(drawing, ({ path, form, width = 0, rim: rimmed }) => {
    if (form) return `<path d="${path}"/>`;
    return rimmed ? `<path d="${path}" fill="none" stroke-width="${nums(width + 2 * rim)}"/>` : '';
  });
  return `<g fill="${ink}" stroke="${ink}" stroke-width="${nums(2 * rim)}" ${ROUND}>${body}</g>`;
}

/** The second pass alone: the colours with thin lines. */
export function colourPass(drawing: Drawing, thin = 2.4): string {
  const body = paint(drawing, ({ path, colour, form, width, bare, opacity }) => {
    if (form) return `<path d="${path}" fill="${lit(colour, form)}"${bare ? '' : ` stroke="${INK}"`}/>`;
    return width ? brush(path, colour, width, opacity) : fill(path, colour, opacity);
  });
  return `<g stroke-width="${nums(thin)}" ${ROUND}>${body}</g>`;
}

export const inked = (drawing: Drawing, rim = 5, thin = 2.4) => inkPass(drawing, rim) + colourPass(drawing, thin);
