// What lies behind the stage. Scenery has no ink rim and stays pale.
import { fill, newId, place, times } from '../core/markup';
import { ball, rect, round } from '../core/paths';
import { FAR, PIT, SKY } from './palettes';
import { tile, FACES_1 } from './tiles';

/** Backdrops reach this far above the usual screen, for tall phones. */
export const HEADROOM = 500;

/** Where the figures of the menu and the win screen stand. */
export const FLOOR = 978;

/** The sky down to `bottom`, with the sun and its rings. */
export function sky(bottom: number, sunX: number, sunY: number, rings: number[], colours = SKY): string {
  const fade = newId();
  return (
    `<linearGradient id="${fade}" gradientUnits="userSpaceOnUse" x2="0" y2="${bottom}">` +
    `<stop stop-color="${colours.top}"/><stop offset="1" stop-color="${colours.bottom}"/></linearGradient>` +
    fill(rect(0, -HEADROOM, 750, bottom + HEADROOM), `url(#${fade})`) +
    rings.map((r) => fill(ball(sunX, sunY, r), colours.ring, 0.17)).join('') +
    fill(ball(sunX, sunY, 74), colours.sun, 0.95)
  );
}

export const cloud = (x: number, y: number, scale: number, opacity = 0.8) =>
  `<path transform="translate(${x} ${y}) scale(${scale})" fill="#fff" opacity="${opacity}" ` +
  'd="M-60 18a20 20 0 0 1 4 -39a30 30 0 0 1 54 -12a24 24 0 0 1 42 12a20 20 0 0 1 12 39Z"/>';

export const castle = (x: number, y: number, scale: number, flags = true, colours = FAR) =>
  place(
    `<path d="M-150 0V-90H-140V-104H-128V-92H-116V-104H-104V-90H-92V-170L-66 -214L-40 -170V-120H-30V-132H-18V-120H-8V-210L22 -264L52 -210V-120H64V-132H76V-120H88V-150L110 -186L132 -150V-84H144V-96H156V0Z" fill="${colours.castle}"/>` +
      `<path d="M-92 -170L-66 -214L-40 -170ZM-8 -210L22 -264L52 -210ZM88 -150L110 -186L132 -150Z" fill="${colours.roof}"/>` +
      `<path d="M12 -180a10 10 0 0 1 20 0v22h-20ZM-74 -146a8 8 0 0 1 16 0v18h-16ZM102 -128a8 8 0 0 1 16 0v16h-16ZM4 0v-40a18 18 0 0 1 36 0V0Z" fill="${colours.roof}"/>` +
      (flags ? `<path d="M21 -262v-28h2l23 9l-23 9v10ZM-67 -212v-24h2l19 8l-19 8v8Z" fill="${colours.flag}"/>` : ''),
    x,
    y,
    scale,
  );

export const hills = (y: number, width = 750, height = 1, colours = FAR) =>
  `<path d="M0 ${y}Q70 ${y - 70 * height} 160 ${y - 26 * height}T330 ${y - 40 * height}T520 ${y - 30 * height}T${width} ${y - 60 * height}V${y + 400}H0Z" fill="${colours.hill}"/>` +
  `<path d="M0 ${y + 50 * height}Q110 ${y - 20 * height} 230 ${y + 28 * height}T470 ${y + 20 * height}T${width} ${y + 10 * height}V${y + 500}H0Z" fill="${colours.meadow}"/>`;

export const bricks = (
  x: number,
  y: number,
  w: number,
  h: number,
  wall: string,
  brick: string,
  brickWidth = 70,
  brickHeight = 35,
) => {
  let d = '';
  for (let row = 0; row * brickHeight < h; row++)
    for (let i = -1; i * brickWidth + (row % 2 ? brickWidth / 2 : 0) < w; i++) {
      const start = x + i * brickWidth + (row % 2 ? brickWidth / 2 : 0);
      const left = Math.max(x, start + 3);
      const right = Math.min(x + w, start + brickWidth - 3);
      const bottom = Math.min(y + h, y + (row + 1) * brickHeight - 3);
      if (right - left > 6 && bottom - y - row * brickHeight > 6)
        d += rect(
          round(left),
          y + row * brickHeight + 3,
          round(right - left),
          round(bottom - y - row * brickHeight - 3),
          6,
        );
    }
  return `<rect x="${x}" y="${y}" width="${w}" height="${h}" fill="${wall}"/><path d="${d}" fill="${brick}"/>`;
};

/** The floor of the menu and the result screens, from y = 0 down: the game's own tiles, fading into the dark. */
export function tileFloor(height: number): string {
  const pitch = 99.2;
  const fade = newId();
  // The eighth tile of a row is the first one again: there a copy of the picture goes on.
  const face = (i: number) => FACES_1[((i % 8 < 7 ? i : i - 7) * 7 + 1) % FACES_1.length];
  return (
    fill(rect(0, 0, 750, height), PIT.wall) +
    times(32, (i) => place(tile(face(i)), round(-22 + (i % 8) * pitch), round(4 + Math.floor(i / 8) * pitch), 1.02)) +
    `<linearGradient id="${fade}" x2="0" y2="1"><stop stop-color="#3d1a78" stop-opacity="0"/>` +
    `<stop offset=".27" stop-color="#3d1a78" stop-opacity=".72"/><stop offset=".9" stop-color="${PIT.wall}"/></linearGradient>` +
    fill(rect(0, 60, 750, height - 60), `url(#${fade})`)
  );
}
