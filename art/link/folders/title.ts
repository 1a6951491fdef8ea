// Titles of large tiles, one character each.
import { flock } from '../../core/choreography';
import type { Art } from '../../core/content';
import { phase, track, wave } from '../../core/keys';
import { lettering } from '../../core/lettering';
import { fill, place } from '../../core/markup';
import { LETTERS } from '../palettes';
import { picture } from '../picture';
import { stroke } from '../shading';
import { star } from '../symbols';
import { CELL, centredTile } from '../tiles';

interface Style {
  colours?: string[];
  look?: 'plain' | 'lost';
  turns?: number[];
  lifts?: number[];
}

function letterTiles(words: string, size: number, style: Style = {}) {
  const { colours = LETTERS, look = 'plain', turns = [-8, 4, -4, 7], lifts = [14, -8, -8, 14] } = style;
  return words.split('').map((character, i) => {
    const colour = colours[i % colours.length];
    const d = lettering(character, 0, -5, 78);
    const letter = place(stroke(d, 7.5), 0, 2.5) + stroke(d, 7.5) + fill(d, colour);
    return {
      svg: place(centredTile(null, look) + letter, 0, 0, size / CELL),
      x: (i - (words.length - 1) / 2) * size * 1.03,
      y: lifts[i % lifts.length],
      turn: turns[i % turns.length],
    };
  });
}

const whole = (...title: Parameters<typeof letterTiles>) =>
  letterTiles(...title)
    .map(({ svg, x, y, turn }) => place(svg, x, y, 1, turn))
    .join('');

const WIN = letterTiles('过关啦!', 142).map((tile, i) => ({ ...tile, picture: `title/win${i + 1}`, scale: 1 }));
const STARS = [
  [-279, -62, 1, -14],
  [-315, 30, 0.6, 10],
  [277, -46, 0.73, 12],
  [315, 48, 1, -8],
].map(([x, y, scale, turn]) => ({ picture: 'title/star', x, y, scale, turn }));
const LOSE = letterTiles('失败了', 150, {
  colours: ['#b9c6f2', '#a9b8ea', '#c6d1f7'],
  look: 'lost',
  turns: [-16, 6, 21],
  lifts: [22, -14, 46],
}).map((tile, i) => ({ ...tile, picture: `title/lose${i + 1}` }));

export const title: Art = {
  pictures: [
    picture('title/settings', 320, 190, whole('设置', 132, { turns: [-6, 5], lifts: [4, -4] })),
    picture('title/revive', 660, 190, whole('顶不住啦!', 116)),
    picture('title/lives', 640, 220, whole('体力不足', 142)),
    { name: 'title/star', svg: star(0, 0, 30, 0, '#ffd94d', 5) },
    ...[...WIN, ...LOSE].map((tile) => ({ name: tile.picture, svg: tile.svg })),
  ],
  figures: [
    flock('title/win', [...WIN, ...STARS], {
      kong: {
        seconds: 0.9,
        move(t, { turn, scale }, i) {
          const grown = phase(t, i * 0.085, i * 0.085 + 0.4, 'back');
          return { scale: scale * grown, turn: turn - 50 * (1 - grown), y: 60 * (1 - grown) };
        },
      },
    }),
    flock('title/lose', LOSE, {
      kong: { seconds: 0.1, move: () => ({ opacity: 0 }) },
      shibai1: {
        seconds: 0.8,
        move(t, { turn }, i) {
          const own = phase(t, i * 0.14, i * 0.14 + 0.72);
          return {
            y: track(own, [
              [0, -420],
              [0.45, 0, 'late'],
              [0.7, -36, 'fast'],
              [1, 0, 'late'],
            ]),
            turn: turn * phase(own, 0.45, 1, 'back'),
            opacity: phase(own, 0, 0.2),
          };
        },
      },
      shibai2: {
        seconds: 2.6,
        rate: 10,
        move: (t, { turn }, i) => ({ turn: turn + (i % 2 ? -3 : 3) * wave(t), y: 3 - 3 * wave(t, 1, -0.25) }),
      },
    }),
  ],
};
