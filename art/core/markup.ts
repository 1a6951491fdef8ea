// Small helpers for SVG text.

let counter = 0;

/** An id for a clip path or a gradient. The pipeline renumbers ids, so their order costs no redrawing. */
export const newId = () => `n${counter++}`;

/** Gives every id in the markup, and every reference to it, another name. */
export const renameIds = (svg: string, rename: (id: string) => string) =>
  svg.replace(/(\bid="|url\(#|href="#)([^")]+)/g, (_, before: string, id: string) => before + rename(id));

/** Puts a drawing somewhere else; `turn` in degrees, clockwise. */
export const place = (svg: string, x: number, y: number, scale = 1, turn = 0) =>
  `<g transform="translate(${x} ${y})${turn ? ` rotate(${turn})` : ''}${scale === 1 ? '' : ` scale(${scale})`}">${svg}</g>`;

const faded = (opacity: number) => (opacity < 1 ? ` opacity="${opacity}"` : '');

/** A shape in one flat colour. */
export const fill = (path: string, colour: string, opacity = 1) =>
  `<path d="${path}" fill="${colour}"${faded(opacity)}/>`;

/** A line with round ends and corners. */
export const brush = (path: string, colour: string, width: number, opacity = 1) =>
  `<path d="${path}" fill="none" stroke="${colour}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round"${faded(opacity)}/>`;

/** Shows only what lies within the path. */
export function clipped(path: string, svg: string): string {
  const id = newId();
  return `<clipPath id="${id}"><path d="${path}"/></clipPath><g clip-path="url(#${id})">${svg}</g>`;
}

/** The markup of `count` things. */
export const times = (count: number, draw: (i: number) => string) =>
  Array.from({ length: count }, (_, i) => draw(i)).join('');
