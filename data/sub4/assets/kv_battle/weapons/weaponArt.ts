import { type FigureName, figureNamed, type PictureName, pictureNamed } from '#engine';
import { carFolder } from '../../kv_res/theme/themeNames';
import { ERAS, SLOTS } from '../../QoC/rows/ids';

/** The art folder of an era, by its number through all universes (which is also the id of its hero). */
export const stageFolder = (stage: number): string => carFolder(Math.ceil(stage / ERAS), ((stage - 1) % ERAS) + 1);

const artName = (kind: string, weaponId: number) =>
  `${stageFolder(Math.ceil(weaponId / SLOTS.length))}/${kind}${weaponId}`;

/** The picture of a weapon's car ("car"), icon ("hero") or bullet. */
export const weaponPicture = (kind: 'car' | 'hero' | 'bullet', weaponId: number): PictureName =>
  pictureNamed(artName(kind, weaponId));

export const weaponFigure = (kind: 'CarEquip' | 'boom' | 'beam', weaponId: number): FigureName =>
  figureNamed(artName(kind, weaponId));
