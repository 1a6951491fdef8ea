// Backdrops and props of the menu, the result screens and the offers.
// The menu has a folder of its own, since the player waits for it.
import { flock } from '../../core/choreography';
import { type Art, type Box, folderOf } from '../../core/content';
import { dice } from '../../core/dice';
import { wave } from '../../core/keys';
import { clipped, fill, place } from '../../core/markup';
import { ball, line, polar, rect } from '../../core/paths';
import { PLANK } from '../cast/skeleton';
import { sideCurtain } from '../curtains';
import { floorBoard, goldBlock, spikes } from '../machines';
import { CONFETTI, SAD_FAR, SAD_SKY } from '../palettes';
import { cutOut, onScreen, picture } from '../picture';
import { castle, cloud, FLOOR, HEADROOM, hills, sky } from '../scenery';
import { icon, stroke } from '../shading';
import { heap, stone, stonesOf, type Heap } from '../stones';
import { spark } from '../symbols';

const LOSE_FLOOR = 930;
const SKY_BOX: Box = [0, -HEADROOM, 750, HEADROOM + FLOOR + 8];
const SUN = { x: -15, y: 23 };
const RAYS = 14;

const shadow = (x: number, floor: number, width: number) => fill(ball(x, floor + 3, width, 12), '#12052a', 0.3);

/**
 * Post and plank as obstacles for a heap of stones, at the plank's usual lean; the figure stands to the right of
 * `hinge`.
 */
function plankProps(hinge: number, floor: number, scale: number): Heap['props'] {
  const [dx, dy] = polar(scale, -90 + 27);
  const post = [0, 20, 40].map((up) => [hinge - 18 * scale, floor - up * scale, 20 * scale]);
  const plank = [0, 25, 50, 75, 100, 125, 150].map((along) => [
    hinge - 14 * scale + dx * along,
    floor + PLANK.y * scale + dy * along,
    14 * scale,
  ]);
  return [...post, ...plank].map(([x, y, radius]) => [x, y, radius]);
}

/** The view through the window of the revive offer; `floor` is y = 442 in it. */
function reviveWindow(name: string, props: string) {
  const opening = rect(0, 0, 524, 476, 24);
  const view =
    sky(476, 290, 190, [220, 150]) + castle(130, 432, 0.9) + hills(372, 750, 0.7) + floorBoard(-10, 442, 544, 50);
  return cutOut(name, [-6, -6, 536, 488], clipped(opening, view + props) + stroke(opening, 10));
}

/** Clouds that sway, before a sky if there is one. */
const swaying = (name: string, clouds: [x: number, y: number, scale: number, opacity: number][], sky?: string) =>
  flock(
    name,
    [
      ...(sky ? [{ picture: sky, scale: 0, opacity: 1 }] : []),
      ...clouds.map(([x, y, scale, opacity]) => ({ picture: `${folderOf(name)}/cloud`, x, y, scale, opacity })),
    ],
    {
      idle: {
        seconds: 16,
        rate: 2,
        move: (t, { scale, opacity }, i) => (scale ? { x: 36 * wave(t, 1, i * 0.37), scale, opacity } : {}),
      },
    },
  );

const loseHeap = stonesOf({ count: 7, radii: [52, 34], span: [530, 740], floor: LOSE_FLOOR, seed: 12 });

const random = dice(21);
const FALL = FLOOR + HEADROOM;

const win = flock<{ picture: string; x?: number; y?: number; ray?: number; lag?: number }>(
  'scene/win',
  [
    { picture: 'scene/win_sky' },
    ...Array.from({ length: RAYS }, (_, ray) => ({ picture: 'scene/ray', ...SUN, ray })),
    { picture: 'scene/win_land' },
    ...Array.from({ length: 42 }, (_, i) => ({
      picture: `scene/confetti${(i % CONFETTI.length) + 1}`,
      x: random() * 600 - 300,
      y: -667 - HEADROOM,
      lag: i / 42,
    })),
  ],
  {
    idle: {
      seconds: 6,
      rate: 7,
      move(t, { ray, lag }, i) {
        if (ray !== undefined) return { turn: ((ray + t) * 360) / RAYS };
        if (lag === undefined) return {};
        const fallen = (t + lag) % 1;
        // A falling piece is invisible at both ends of its path, where it jumps back to the top.
        const opacity = Number(fallen > 0.03 && fallen < 0.97);
        return {
          x: 22 * wave(t, 3, i * 0.41),
          y: fallen * (FALL + 90),
          turn: i * 50 + 50 * wave(t, 3, i * 0.3),
          scaleY: 0.7 + 0.3 * wave(t, 6, i * 0.2),
          opacity,
        };
      },
    },
  },
);

export const scene: Art = {
  pictures: [
    onScreen(
      'scene/lose_sky',
      SKY_BOX,
      sky(FLOOR + 10, 300, 560, [460, 340, 230], SAD_SKY) +
        castle(300, LOSE_FLOOR - 20, 1.2, false, SAD_FAR) +
        hills(LOSE_FLOOR - 90, 750, 1.1, SAD_FAR),
      { coarse: true },
    ),
    onScreen('scene/win_sky', SKY_BOX, sky(FLOOR + 10, 360, 690, []), { coarse: true, density: 0.25 }),
    onScreen(
      'scene/win_land',
      [0, 386, 750, FLOOR + 8 - 386],
      fill(ball(360, 690, 300), '#fffbe0', 0.5) + fill(ball(360, 690, 215), '#fffbe0', 0.75) + hills(900, 750, 1.2),
      { coarse: true },
    ),
    {
      name: 'scene/ray',
      svg: fill(line('0,0 1240,-140 1240,140'), '#fff3b0', 0.5),
      box: [0, -140, 1240, 280],
      density: 0.5,
      coarse: true,
    },
    ...['menu', 'scene'].map((folder) => ({ name: `${folder}/cloud`, svg: cloud(0, 0, 1, 1) })),
    ...CONFETTI.map((colour, i) => ({
      name: `scene/confetti${i + 1}`,
      svg: i % 3 ? fill(rect(-7, -13, 14, 26, 3), colour) : stroke('M-21 0q13 -13 21 0t21 0', 6, colour),
    })),

    cutOut(
      'menu/push',
      [0, 518, 750, 480],
      spikes(10, 560, FLOOR - 566, 5, 104) +
        shadow(270, FLOOR, 120) +
        // The stone that the hands lie on.
        stone(446, FLOOR - 146, 20, 50, 1, 1, 5) +
        heap({ count: 18, radii: [64, 34], span: [452, 750], floor: FLOOR, slope: 0.25, seed: 4 }),
    ),
    cutOut(
      'menu/plank',
      [0, 518, 750, 480],
      shadow(530, FLOOR, 120) +
        heap({
          count: 24,
          radii: [56, 30],
          span: [0, 430],
          floor: FLOOR,
          slope: 0.1,
          props: plankProps(388, FLOOR, 1.36),
          seed: 4,
        }),
    ),
    cutOut(
      'scene/win_props',
      [0, 778, 750, 220],
      heap({ count: 7, radii: [42, 24], span: [20, 190], floor: FLOOR, slope: -0.6, seed: 6 }) +
        heap({ count: 4, radii: [40, 24], span: [630, 730], floor: FLOOR, slope: 0.6, seed: 8 }) +
        shadow(360, FLOOR, 110),
    ),
    picture('scene/win_block', 144, 144, place(goldBlock(-56, -56, 112, 112, 'beaten'), 0, 0, 1, -12)),
    cutOut('scene/lose_props', [0, 650, 750, 300], loseHeap.slice(0, -1).join('') + shadow(340, LOSE_FLOOR, 180)),
    // With the stone behind it, which alone would hang in the air.
    cutOut(
      'scene/lose_block',
      [480, 648, 180, 176],
      loseHeap.at(-1)! + place(goldBlock(-62, -62, 124, 124, 'gloating'), 578, 734, 1, -8),
    ),
    cutOut('scene/curtain', [0, -512, 220, 1460], sideCurtain(196, LOSE_FLOOR + 8)),
    reviveWindow(
      'scene/revive_push',
      heap({ count: 22, radii: [38, 22], span: [286, 524], floor: 442, slope: 0.3, seed: 3 }),
    ),
    reviveWindow(
      'scene/revive_plank',
      heap({
        count: 34,
        radii: [36, 22],
        span: [0, 290],
        floor: 442,
        slope: 0.1,
        props: plankProps(236, 442, 1.22),
        seed: 4,
      }),
    ),
    picture(
      'scene/lives_heart',
      340,
      320,
      fill(ball(0, 0, 150), '#ffe3a0') +
        fill(ball(0, 0, 118), '#fff3c4') +
        icon('red-heart', 0, 4, 250, 7) +
        spark(-137, -88, 18, '#ffb400') +
        spark(145, 72, 22, '#ffb400') +
        spark(125, -102, 12, '#ffb400'),
    ),
  ],
  figures: [
    swaying('menu/clouds', [
      [-255, -197, 1, 0.6],
      [265, -147, 1.1, 0.6],
      [185, -517, 0.9, 0.35],
      [-170, -740, 1.1, 0.35],
    ]),
    swaying(
      'scene/lose',
      [
        [-90, -330, 1.2, 0.2],
        [130, -60, 0.9, 0.25],
      ],
      'scene/lose_sky',
    ),
    win,
  ],
};
