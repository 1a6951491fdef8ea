// The shop's pictures: twelve sets of tiles and twelve backgrounds.
import { mix } from '../../core/colour';
import type { Art, Picture } from '../../core/content';
import { clipped, fill, place } from '../../core/markup';
import { rect } from '../../core/paths';
import { FAR, PIT, SKY } from '../palettes';
import { picture } from '../picture';
import { castle, cloud, hills, sky } from '../scenery';
import { icon } from '../shading';
import { spark } from '../symbols';
import { centredTile, FACES_1, FACES_2 } from '../tiles';

const WIDTH = 240;
const HEIGHT = 234;

const TILE_SETS: [ground: string, faces: string[]][] = [
  [PIT.wall, FACES_1],
  ['#1868c4', FACES_2],
  ['#1e8a4c', ['watermelon', 'banana', 'grapes', 'strawberry']],
  ['#0f7fa0', ['octopus', 'dolphin', 'spiral-shell', 'blowfish']],
  ['#d9488a', ['doughnut', 'cupcake', 'cookie', 'shortcake']],
  ['#a8541c', ['cow-face', 'pig-face', 'chicken', 'rabbit-face']],
  ['#4f9a2a', ['sunflower', 'rose', 'cactus', 'four-leaf-clover']],
  ['#4f5f9a', ['automobile', 'locomotive', 'helicopter', 'tractor']],
  ['#c01848', ['guitar', 'drum', 'trumpet', 'violin']],
  ['#d96b00', ['pizza', 'hamburger', 'sushi', 'taco']],
  ['#1d1a5c', ['ringed-planet', 'flying-saucer', 'crescent-moon', 'comet']],
  ['#7a48c4', ['gem-stone', 'crystal-ball', 'unicorn', 'dragon-face']],
];

/** The sky's top and bottom, the meadow, and what stands on the meadow. */
const LANDS: [top: string, bottom: string, meadow: string, sight: string | null][] = [
  [SKY.top, SKY.bottom, FAR.meadow, null],
  ['#ff9ec7', '#fff0e0', '#7fd07a', 'cherry-blossom'],
  ['#1fb4f0', '#d4f8ff', '#f3cf7a', 'palm-tree'],
  ['#ff9a3d', '#ffe9b0', '#c9662a', 'maple-leaf'],
  ['#7fa8e8', '#eef6ff', '#d5e6fb', 'snowman'],
  ['#ffc23d', '#fff6c9', '#e09a45', 'cactus'],
  ['#39b89a', '#e2fbc4', '#2f8a52', 'mushroom'],
  ['#8a4fe8', '#ffb08a', '#6a3a9c', 'ferris-wheel'],
  ['#5a1e48', '#ff7a45', '#4a2238', 'volcano'],
  ['#b58cf7', '#ffe0f2', '#ff8fc0', 'lollipop'],
  ['#141450', '#4a4fb0', '#27306e', 'tent'],
  ['#1d0a3c', '#8a3fd0', '#4a2a8a', 'rocket'],
];

function tileSet([ground, faces]: (typeof TILE_SETS)[number]): string {
  const tiles = faces.slice(0, 4).map((face, i) => place(centredTile(face), i % 2 ? 54 : -54, i < 2 ? -53 : 53, 1.02));
  return fill(rect(-120, -120, 240, 240), ground) + tiles.join('');
}

function land([top, bottom, meadow, sight]: (typeof LANDS)[number]): string {
  const hill = mix(meadow, bottom, 0.35);
  const far = { ...FAR, castle: mix(meadow, bottom, 0.55), roof: hill, hill, meadow };
  const view =
    sky(600, 560, 170, [250, 160], { ...SKY, top, bottom }) +
    cloud(170, 150, 1.7, 0.6) +
    spark(380, 80, 22) +
    spark(690, 340, 16) +
    castle(sight ? 540 : 375, 540, sight ? 1.05 : 1.45, true, far) +
    hills(540, 750, 1, far) +
    (sight ? icon(sight, 230, 480, 370, 9) : '');
  return place(view, -WIDTH / 2, -HEIGHT / 2, WIDTH / 750);
}

const item = (page: string, svg: string, index: number): Picture =>
  picture(
    `littileImg/${page}/${index + 1}`,
    WIDTH,
    HEIGHT,
    clipped(rect(-WIDTH / 2, -HEIGHT / 2, WIDTH, HEIGHT, 27), svg),
    {
      density: 0.75,
    },
  );

export const themes: Art = {
  pictures: [
    ...TILE_SETS.map((set, index) => item('themeTile', tileSet(set), index)),
    ...LANDS.map((it, index) => item('themeBg', land(it), index)),
  ],
  figures: [],
};
