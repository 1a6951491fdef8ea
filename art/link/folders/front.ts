// All that the loading screen shows; the other screens use it again.
import { flock } from '../../core/choreography';
import type { Art } from '../../core/content';
import { phase, track, wave } from '../../core/keys';
import { fill, place } from '../../core/markup';
import { rect } from '../../core/paths';
import { FACES } from '../cast/faces';
import { drawBust } from '../cast/parts';
import { COSTUMES } from '../cast/wardrobe';
import { barFill, well } from '../controls';
import { frontCurtain, valance } from '../curtains';
import { LOGO_LINK, LOGO_TILES } from '../logo';
import { claw, goldBlock } from '../machines';
import { PIT } from '../palettes';
import { cutOut, onScreen, picture } from '../picture';
import { FLOOR, HEADROOM, tileFloor } from '../scenery';
import { mirrored } from '../shading';

const PEEPERS = [
  { who: 'guowang', face: FACES.calm, x: -16, y: 269, turn: -8 },
  { who: 'gongzhu', face: FACES.joy, x: -14, y: 105, turn: -5 },
  { who: 'meinv', face: FACES.happy, x: -14, y: -59, turn: -12 },
];

const curtain = flock<{ picture: string; x?: number; y?: number; turn?: number }>(
  'front/curtain',
  [
    { picture: 'front/backstage' },
    { picture: 'front/curtain_left' },
    ...PEEPERS.map(({ who, x, y, turn }) => ({ picture: `front/${who}`, x, y, turn })),
    { picture: 'front/curtain_right' },
  ],
  {
    idle: {
      seconds: 2.4,
      rate: 15,
      move: (t, { turn }, i) =>
        turn ? { turn: turn + 4 * wave(t, 1, i * 0.3), x: 7 * wave(t, 1, i * 0.3 + 0.1) } : {},
    },
  },
);

const logo = flock(
  'front/logo',
  [
    ...[-1, 1].map((side) => ({ picture: 'front/logo_link', x: side * LOGO_LINK.x, y: 0, turn: 0, side })),
    ...LOGO_TILES.map(({ x, y, turn }, i) => ({ picture: `front/logo${i + 1}`, x, y, turn, side: 0 })),
  ],
  {
    // The tiles hop one after the other, and then the links snap shut.
    biaoti: {
      seconds: 1.1,
      move(t, { turn, side }, i) {
        if (side)
          return {
            scaleX:
              side *
              track(t, [
                [0, 1],
                [0.15, 0.45],
                [0.7, 0.45],
                [1, 1, 'back'],
              ]),
          };
        const hop = Math.sin(Math.PI * phase(t, (i - 2) * 0.065, (i - 2) * 0.065 + 0.32));
        return { y: -34 * hop, turn: turn * (1 - 2.5 * hop), scale: 1 + 0.14 * hop };
      },
    },
    idle: {
      seconds: 3,
      rate: 10,
      move: (t, { turn, side }, i) => (side ? { scaleX: side } : { turn, y: -2.5 * (1 - wave(t, 1 + (i % 2), -0.25)) }),
    },
  },
);

const CURTAIN_HEIGHT = FLOOR + HEADROOM + 8;

export const front: Art = {
  pictures: [
    cutOut('front/valance', [0, 0, 750, 132], valance(750, 98)),
    cutOut('front/floor', [0, 0, 750, 404], tileFloor(404)),
    picture('front/bar', 80, 54, well(-36, -23, 72, 46), { borders: [28, 0, 28, 0] }),
    picture('front/bar_fill', 60, 40, barFill(-30, -20, 60, 40), { borders: [20, 0, 20, 0] }),
    picture('front/loading_fill', 554, 40, barFill(-277, -20, 554, 40)),
    picture('front/claw', 140, 320, place(claw(230) + goldBlock(-38, 0, 76, 74), 0, 57)),

    onScreen('front/backstage', [256, 256, 208, 720], fill(rect(0, 0, 750, FLOOR), PIT.wall), {
      density: 0.125,
      coarse: true,
    }),
    onScreen('front/curtain_left', [0, -HEADROOM, 392, CURTAIN_HEIGHT], frontCurtain(FLOOR, 92), { coarse: true }),
    onScreen(
      'front/curtain_right',
      [330, -HEADROOM, 420, CURTAIN_HEIGHT],
      place(mirrored(frontCurtain(FLOOR, 44)), 750, 0),
      { coarse: true },
    ),
    ...PEEPERS.map(({ who, face }) => ({
      name: `front/${who}`,
      svg: place(mirrored(drawBust(COSTUMES[who], face, true)), 0, 0, 1.3),
    })),
    { name: 'front/logo_link', svg: LOGO_LINK.svg },
    ...LOGO_TILES.map(({ svg }, i) => ({ name: `front/logo${i + 1}`, svg })),
  ],
  figures: [curtain, logo],
};
