// Buttons, panels, bars and badges. x, y = top left corner unless said otherwise.
import { clipped, fill, newId, place } from '../core/markup';
import { ball, rect, round } from '../core/paths';
import { BUTTON, CREAM, CURTAIN, GOLD, INK } from './palettes';
import type { ButtonColour } from './palettes';
import { flat } from './shading';

/** A button: soft shadow, ink rim, edge, face, lighter upper half, white gloss. */
export const button = (
  x: number,
  y: number,
  w: number,
  h: number,
  colour: ButtonColour = 'gold',
  { corner = h * 0.36, edge = Math.round(h * 0.11), rim = 5 } = {},
) => {
  const [face, upper, side] = BUTTON[colour];
  const faceHeight = h - edge;
  const dash = Math.min(w * 0.22, 90);
  const thick = Math.max(5, h * 0.07);
  const left = x + corner * 0.7;
  const top = y + rim * 1.7;
  return (
    `<path d="${rect(x, y + rim, w, h, corner)}" fill="${INK}" opacity=".28" transform="translate(0 ${rim})" stroke="${INK}" stroke-width="${rim * 2}"/>` +
    `<path d="${rect(x, y, w, h, corner)}" fill="${side}" stroke="${INK}" stroke-width="${rim * 2}" paint-order="stroke"/>` +
    `<path d="${rect(x, y, w, faceHeight, corner)}" fill="${face}"/>` +
    clipped(
      rect(x, y, w, faceHeight, corner),
      `<path d="${rect(x + rim * 0.8, y + rim * 0.7, w - rim * 1.6, faceHeight * 0.5, corner * 0.82)}" fill="${upper}"/>` +
        `<path d="${rect(round(left), round(top), round(dash), round(thick), 9)}${ball(round(left + dash + h * 0.1), round(top + thick / 2), round(Math.max(2.6, h * 0.036)))}" fill="#fff" opacity=".9"/>`,
    )
  );
};

export const panel = (
  x: number,
  y: number,
  w: number,
  h: number,
  { corner = 22, edge = 6, rim = 4, fill = CREAM.base, side = CREAM.edge } = {},
) => flat(rect(x, y, w, h, corner), side, rim) + `<path d="${rect(x, y, w, h - edge, corner)}" fill="${fill}"/>`;

export const well = (x: number, y: number, w: number, h: number, { corner = h / 2, rim = 4, fill = '#43246e' } = {}) =>
  flat(rect(x, y, w, h, corner), fill, rim) +
  `<path d="${rect(x, y, w, h * 0.42, corner)}" fill="${INK}" opacity=".35"/>`;

export const videoBadge = (x: number, y: number, scale = 1) =>
  place(
    flat(rect(-21, -15, 42, 30, 9), '#ff4d62', 3.5) +
      '<path d="M-6 -8.5L9 0L-6 8.5Z" fill="#fff" stroke="#fff" stroke-width="3" stroke-linejoin="round"/>',
    x,
    y,
    scale,
  );

/** A glow at the edges of the screen, which fades inwards; nothing else in the game is soft. It is white, to be tinted. */
export const edgeGlow = (size: number, width: number) => {
  const side = (x1: number, y1: number, x2: number, y2: number, area: string) => {
    const id = newId();
    return `<linearGradient id="${id}" x1="${x1}" y1="${y1}" x2="${x2}" y2="${y2}"><stop stop-color="#fff" stop-opacity=".72"/><stop offset=".4" stop-color="#fff" stop-opacity=".26"/><stop offset="1" stop-color="#fff" stop-opacity="0"/></linearGradient><path d="${area}" fill="url(#${id})"/>`;
  };
  return (
    side(0, 0, 1, 0, `M0 0H${width}V${size}H0Z`) +
    side(1, 0, 0, 0, `M${size} 0H${size - width}V${size}H${size}Z`) +
    side(0, 0, 0, 1, `M0 0H${size}V${width}H0Z`) +
    side(0, 1, 0, 0, `M0 ${size}H${size}V${size - width}H0Z`)
  );
};

/** The filling of a bar. */
export const barFill = (x: number, y: number, w: number, h: number) =>
  clipped(
    rect(x, y, w, h, h / 2),
    fill(rect(x, y, w, h), BUTTON.green[0]) + fill(rect(x, y, w, h * 0.45), BUTTON.green[1]),
  );

export const badge = (r: number, colour: ButtonColour) =>
  flat(ball(0, 0, r), BUTTON[colour][0], 3.5) + fill(`M${-r} 0a${r} ${r} 0 0 1 ${2 * r} 0Z`, BUTTON[colour][1]);

/** A large panel: violet frame with a golden line, cream inside. */
export const frame = (x: number, y: number, w: number, h: number) =>
  fill(rect(x, y + 12, w, h, 44), INK, 0.35) +
  flat(rect(x, y, w, h, 44), CURTAIN.dark, 7) +
  fill(rect(x, y, w, h - 12, 44), CURTAIN.base) +
  fill(rect(x + 5, y + 5, w - 10, h - 40, 36), CURTAIN.light) +
  fill(rect(x + 5, y + 13, w - 10, h - 33, 36), CURTAIN.base) +
  flat(rect(x + 18, y + 18, w - 36, h - 48, 30), GOLD.base) +
  fill(rect(x + 24, y + 24, w - 48, h - 60, 25), CREAM.base);

/** A switch, 156 x 66. */
export const toggle = (x: number, y: number, on: boolean) => {
  const [face, upper] = on ? BUTTON.green : BUTTON.grey;
  const knob = on ? x + 122 : x + 34;
  return (
    flat(rect(x, y, 156, 66, 33), face, 5) +
    `<path d="${rect(x, y, 156, 26, 26)}" fill="${INK}" opacity=".16"/><path d="${rect(x + 8, y + 38, 140, 20, 10)}" fill="${upper}" opacity=".7"/>` +
    flat(ball(knob, y + 33, 29), '#e2d3b4', 5) +
    `<path d="${ball(knob, y + 30, 27)}" fill="#fffaf0"/><path d="${ball(knob - 9, y + 20, 6)}" fill="#fff"/>`
  );
};
