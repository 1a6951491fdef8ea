// The shop's pictures of what it sells: the first tiles of each skin, and the middle of each background.
import type { Art } from '../../core/content';
import { clipped, fill, place, times } from '../../core/markup';
import { rect } from '../../core/paths';
import { LANDS } from '../lands';
import { picture } from '../picture';
import { SKINS, skinTile, type Skin } from '../skins';
import { CELL } from '../tiles';

const WIDTH = 240;
const HEIGHT = 234;
const CORNER = rect(-WIDTH / 2, -HEIGHT / 2, WIDTH, HEIGHT, 27);

const sample = (skin: Skin) =>
  fill(CORNER, skin.ground) +
  times(4, (i) => place(skinTile(skin, skin.faces[i]), i % 2 ? 4.5 : -103.5, i < 2 ? -103 : 3, 99 / CELL));

const view = (land: string) => place(land, -WIDTH / 2, -HEIGHT / 2 - 400 * (WIDTH / 750), WIDTH / 750);

const cards = (page: string, drawings: string[]) =>
  drawings.map((svg, index) =>
    picture(`littileImg/${page}/${index + 1}`, WIDTH, HEIGHT, clipped(CORNER, svg), { density: 0.75 }),
  );

export const themes: Art = {
  pictures: [...cards('themeTile', SKINS.map(sample)), ...cards('themeBg', LANDS.map(view))],
  figures: [],
};
