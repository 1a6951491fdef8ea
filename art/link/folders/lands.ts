// The backgrounds of the menu and the play screen. Each has an image file of its own.
import type { Art } from '../../core/content';
import { LANDS } from '../lands';
import { LAND_BOX } from '../lands/parts';
import { cutOut } from '../picture';

export const lands: Art = {
  pictures: LANDS.map((land, index) => ({
    ...cutOut(`bg/${index + 1}`, LAND_BOX, land, { coarse: true }),
    page: String(index + 1),
  })),
  figures: [],
};
