// A folder for each tile skin: the blank tile, and a picture for each kind.
import type { Art } from '../../core/content';
import { place } from '../../core/markup';
import { picture } from '../picture';
import { blank } from '../plates';
import { SKINS } from '../skins';
import { MIDDLE } from '../tiles';

/** The boards show their tiles at this scale or smaller. */
const density = 0.8;

export const skins: Art = {
  pictures: SKINS.flatMap(({ plate, faces, face }, index) => [
    picture(`tile${index + 1}/tile`, 98, 98, place(blank(plate), -MIDDLE, -MIDDLE), { density }),
    ...faces.map((name, kind) => picture(`tile${index + 1}/${kind + 1}`, 80, 90, face(name), { density })),
  ]),
  figures: [],
};
