// The picture that goes with a share or a challenge on Instant Games.
import type { Art } from '../../core/content';
import { fill, place } from '../../core/markup';
import { rect } from '../../core/paths';
import { FACES } from '../cast/faces';
import { drawBust } from '../cast/parts';
import { COSTUMES } from '../cast/wardrobe';
import { sideCurtain, valance } from '../curtains';
import { LOGO_LINK, LOGO_TILES } from '../logo';
import { PIT } from '../palettes';
import { cutOut } from '../picture';
import { mirrored } from '../shading';

const SIDE = 600;

const link = place(LOGO_LINK.svg, LOGO_LINK.x, 0);
const logo = link + mirrored(link) + LOGO_TILES.map(({ svg, x, y, turn }) => place(svg, x, y, 1, turn)).join('');
const cast = [
  { who: 'gongzhu', face: FACES.joy, x: 160, turn: -10 },
  { who: 'meinv', face: FACES.happy, x: 440, turn: 10 },
  { who: 'guowang', face: FACES.calm, x: 300, turn: 0 },
].map(({ who, face, x, turn }) => place(drawBust(COSTUMES[who], face), x, 585, 1.35, turn));
const curtain = sideCurtain(84, SIDE + 20);

export const share: Art = {
  pictures: [
    cutOut(
      'share/share',
      [0, 0, SIDE, SIDE],
      fill(rect(0, 0, SIDE, SIDE), PIT.wall) +
        curtain +
        place(mirrored(curtain), SIDE, 0) +
        valance(SIDE, 56) +
        place(logo, SIDE / 2, 230, 0.88) +
        cast.join(''),
      { coarse: true },
    ),
  ],
  figures: [],
};
