import { type FigureName, figureNamed, type PictureName, pictureNamed } from '#engine';
import { ERAS, SLOTS } from '../../QoC/rows/ids';
import { carFolder } from '../../kv_res/theme/themeNames';

/** The folder of an era, by its running number through all universes (which is also its hero's id). */
export const stageFolder = (stage: number): string => carFolder(Math.ceil(stage / ERAS), ((stage - 1) % ERAS) + 1);

const artName = (kind: string, weaponId: number) =>
  `${stageFolder(Math.ceil(weaponId / SLOTS.length))}/${kind}${weaponId}`;

/** A weapon's floor ("car"), its icon ("hero") or its bullet. */
export const weaponPicture = (kind: 'car' | 'hero' | 'bullet', weaponId: number): PictureName =>
  pictureNamed(artName(kind, weaponId));

export const weaponFigure = (kind: 'CarEquip' | 'boom' | 'beam', weaponId: number): FigureName =>
  figureNamed(artName(kind, weaponId));
