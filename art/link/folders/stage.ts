// The stage of the play screen.
import type { Art } from '../../core/content';
import { fill, place } from '../../core/markup';
import { rect } from '../../core/paths';
import { PLANK } from '../cast/skeleton';
import { edgeGlow } from '../controls';
import { floorBoard, goldBlock, hingedPlank, pipe, plankPost, spikes } from '../machines';
import { GOLD, INK, PIT, WOOD } from '../palettes';
import { cutOut, picture } from '../picture';
import { bricks } from '../scenery';
import { stone } from '../stones';

/** The size of the figure that holds the plank. */
const PLANK_SCALE = 0.88;
const POST_HEIGHT = Math.round(-PLANK.y * PLANK_SCALE);

const pillar =
  fill(rect(0, 0, 128, 92), WOOD.base) +
  fill(
    rect(1, 3, 58, 40, 7) +
      rect(63, 3, 58, 40, 7) +
      rect(30, 49, 58, 40, 7) +
      rect(92, 49, 29, 40, 7) +
      rect(-10, 49, 36, 40, 7),
    WOOD.light,
  ) +
  fill(rect(124, 0, 4, 92), INK);

export const stage: Art = {
  pictures: [
    cutOut('stage/pit', [70, 0, 70, 70], bricks(0, 0, 210, 70, PIT.wall, PIT.brick), { tiled: 'xy' }),
    cutOut(
      'stage/pit_edge',
      [0, 0, 16, 14],
      fill(rect(0, 0, 16, 14), PIT.trim) + fill(rect(0, 0, 16, 5), PIT.trimLight),
    ),
    cutOut('stage/pillar', [0, 0, 128, 92], pillar, { tiled: 'y' }),
    picture('stage/floor', 318, 22, floorBoard(-155, -7, 310, 14)),
    picture('stage/swing', 120, 20, floorBoard(-56, -6, 112, 12)),
    picture('stage/rope', 12, 16, fill(rect(-5.5, -8, 11, 16), INK) + fill(rect(-2.3, -8, 4.6, 16), GOLD.base)),
    picture('stage/spikes', 88, 200, spikes(-24, -92, 184, 4, 62)),
    picture('stage/gold', 92, 90, goldBlock(-41, -40, 82, 80)),
    picture('stage/plank', 64, 336, hingedPlank(PLANK.length * PLANK_SCALE, PLANK.thick * PLANK_SCALE)),
    picture('stage/post', 96, 140, place(plankPost(POST_HEIGHT), 0, POST_HEIGHT)),
    picture('stage/pipe', 112, 84, pipe(-30, 0, 74)),
    ...([1, 2] as const).flatMap((look) =>
      [0, 1, 2, 3].map((shape) => picture(`stage/stone${look}_${shape + 1}`, 40, 40, stone(0, 0, 0, 15, shape, look))),
    ),
    cutOut('stage/glow', [0, 0, 200, 200], edgeGlow(200, 96), { borders: [98, 98, 98, 98] }),
  ],
  figures: [],
};
