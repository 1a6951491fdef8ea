// The blank tile of each skin: its colours, and what is painted on its face.
import { clipped, fill } from '../core/markup';
import { ball, rect } from '../core/paths';
import { INK, TILE } from './palettes';
import { spark } from './symbols';

/** The face of a tile whose cell has its corner at 0,0. */
const FACE = rect(3, 3, 91, 82, 19);

export interface Plate {
  face: string;
  /** The bright edge at the upper left and the dim one at the lower right. */
  rim: string;
  dim: string;
  /** The front of the tile below its face, and its lowest part. */
  edge: string;
  under: string;
  /** Painted on the face, so pale that the picture on it stands out. */
  pattern?: string;
}

export const blank = ({ face, rim, dim, edge, under, pattern = '' }: Plate) =>
  `<path d="${rect(3, 3, 91, 91, 19)}" fill="${under}" stroke="${INK}" stroke-width="5"/>` +
  fill(rect(3, 3, 91, 87, 19), edge) +
  fill(FACE, face) +
  (pattern && clipped(FACE, pattern)) +
  fill('M3 66v-44a19 19 0 0 1 19 -19h53a19 19 0 0 1 19 19v3a19 19 0 0 0 -19 -17h-48a17 17 0 0 0 -18 17v44Z', rim) +
  fill('M94 22v44a19 19 0 0 1 -19 19h-53a19 19 0 0 1 -17 -10q6 5 15 5h50a19 19 0 0 0 19 -19v-50q5 4 5 11Z', dim);

const line = (d: string, colour: string, width: number) =>
  `<path d="${d}" fill="none" stroke="${colour}" stroke-width="${width}" stroke-linecap="round"/>`;

/** Four marks in the corners of the face, the first given for the upper left. */
const corners = (mark: (x: number, y: number) => string) =>
  [
    [17, 16],
    [80, 16],
    [17, 72],
    [80, 72],
  ]
    .map(([x, y]) => mark(x, y))
    .join('');

const checks = Array.from({ length: 7 * 6 }, (_, i) => [i % 7, Math.floor(i / 7)])
  .filter(([column, row]) => (column + row) % 2)
  .map(([column, row]) => `M${3 + column * 13} ${3 + row * 13.7}h13v13.7h-13Z`)
  .join('');

const frame = (colour: string, width: number) => line(rect(8, 8, 81, 72, 15), colour, width);

export const PLATES = {
  ivory: TILE.plain,
  toyBox: {
    face: '#fff7d6',
    rim: '#fff',
    dim: '#ffd9a0',
    edge: '#ff5a5f',
    under: '#b0203f',
    pattern: corners((x, y) => fill(ball(x, y, 6), (x + y) % 2 ? '#ffd34d' : '#ff9d9d')),
  },
  melon: {
    face: '#fbffe0',
    rim: '#f4ffd8',
    dim: '#b9e08a',
    edge: '#3fa548',
    under: '#1d6132',
    pattern: frame('#d3efa0', 9),
  },
  lagoon: {
    face: '#e2f8fd',
    rim: '#fff',
    dim: '#8fd6ea',
    edge: '#128fb8',
    under: '#0b567c',
    pattern:
      fill('M0 60q12 -10 24 0t24 0t24 0t24 0V90H0Z', '#b3e8f4') +
      line(ball(19, 19, 6) + ball(80, 28, 4) + ball(72, 15, 3), '#b3e8f4', 3),
  },
  icing: {
    face: '#f5b878',
    rim: '#fff',
    dim: '#e89a63',
    edge: '#c9763a',
    under: '#83421f',
    pattern:
      fill('M0 0H97V69q-5 15 -12 4t-13 5t-13 -3t-13 6t-13 -6t-12 4t-12 -3t-12 -5Z', '#ffe3ee') +
      line('M13 24l3 -7M81 13l5 5M87 42l-2 8M11 48l4 6', '#ff86b4', 5) +
      line('M27 12l7 -1M87 28l1 -1M12 36l0 0M62 11l6 2', '#6fcdf2', 5),
  },
  plank: {
    face: '#ffeccb',
    rim: '#fff8e8',
    dim: '#dfb074',
    edge: '#a8622c',
    under: '#683814',
    pattern:
      line('M0 30H97M0 57H97', '#ecc995', 3.5) +
      line('M8 17q30 -5 62 2M24 44q30 4 66 -2M8 70q40 5 70 0', '#f8dfb6', 3) +
      fill(
        corners((x, y) => ball(x - 2, y - 1, 3)),
        '#b9803f',
      ),
  },
  flowerPot: {
    face: '#ecf9d2',
    rim: '#fbfff0',
    dim: '#b5dc86',
    edge: '#d96f3c',
    under: '#8f3f20',
    pattern: corners(
      (x, y) =>
        fill(ball(x - 5, y, 5) + ball(x + 5, y, 5) + ball(x, y - 5, 5) + ball(x, y + 5, 5), '#fff') +
        fill(ball(x, y, 3.5), '#ffd34d'),
    ),
  },
  roadSign: {
    face: '#f4f8ff',
    rim: '#fff',
    dim: '#a9c2f2',
    edge: '#3f6fd8',
    under: '#203f8c',
    pattern: frame('#8fb2f5', 5),
  },
  pianoKey: {
    face: '#fffdf8',
    rim: '#fff',
    dim: '#cfc2cc',
    edge: '#43365a',
    under: '#1d142e',
    pattern: line('M0 20H97M0 32H97M0 44H97M0 56H97M0 68H97', '#e2d6da', 2.6) + frame('#e8556f', 3.5),
  },
  tableCloth: {
    face: '#fff',
    rim: '#fff',
    dim: '#ffc9a0',
    edge: '#f0622d',
    under: '#9c3012',
    pattern: fill(checks, '#ffc3b0') + fill(ball(48.5, 44, 37), '#fffaf2') + line(ball(48.5, 44, 33), '#f3e3d3', 2.5),
  },
  nightSky: {
    face: '#2d2b78',
    rim: '#6a68d8',
    dim: '#201d5c',
    edge: '#22c4dc',
    under: '#0e6f9c',
    pattern: corners((x, y) => spark(x, y, 6 + ((x + y) % 3), '#a3a0ff')),
  },
  treasure: {
    face: '#f0e0ff',
    rim: '#fff',
    dim: '#c9a3f2',
    edge: '#ffb61e',
    under: '#a8600c',
    pattern: frame('#ffc94a', 5) + corners((x, y) => fill(`M${x} ${y - 7}l7 7l-7 7l-7 -7Z`, '#ffc94a')),
  },
} satisfies Record<string, Plate>;
