// The heroes whom the player summons against a titan. They walk to the left, so they are drawn anew, not mirrored.
import type { Art } from '../../core/content';
import { ERAS } from '../eras/eras';
import { die, jump, strike } from '../people/actions';
import { heroCostume } from '../people/heroOutfits';
import { walk, withStride } from '../people/loops';
import type { Build } from '../people/stance';
import { extraPictures, rigOf, skinOf } from '../people/troupe';

const BUILD: Build = { looks: -1, width: 19 };
const SIZE = 1.75;
/** The roles that the titan levels name; all are fighters. */
const ROLES = [1, 4, 7, 10, 13];

const RIG = rigOf('champion', BUILD, {
  zou: [1.3, withStride(0.36, walk)],
  tiaoqi: [0.6, jump],
  gongji: [0.8, strike],
  siwang: [0.9, die],
});

export const champions = (): Art[] =>
  ROLES.map((role) => {
    const folder = `titan/hero${role}`;
    const { pictures, parts } = skinOf({ ...heroCostume(ERAS[role - 1]), ...BUILD }, folder, 'hero', SIZE, 6 / SIZE);
    return {
      pictures: [...pictures, ...extraPictures(folder, false)],
      figures: [{ name: `${folder}/superSolder${role}`, rig: RIG, skins: { default: parts }, scale: SIZE }],
    };
  });
