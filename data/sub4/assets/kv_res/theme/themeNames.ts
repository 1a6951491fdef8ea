import { type FigureName, figureNamed, type PictureName, pictureNamed, type Skeleton } from '#engine';
import { ARoleAnmFileName2, ARoleAnmFileName3 } from '../../QoC/UserData';

/** An era of a universe. */
export interface Theme {
  timeline: number;
  era: number;
}

export type SceneryPart = 'sky' | 'bg' | 'farBg' | 'ta' | 'ta01' | 'ta02';

/** Plates in the colours of the cars, by the weapon's slot in its era. */
export const SLOT_PLATES = ['ui/plate_slot1', 'ui/plate_slot2', 'ui/plate_slot3'] as const;

export const carFolder = (timeline: number, era: number): string => `car/t${timeline}_${era}`;
export const heroFolder = (timeline: number): string => `car/hero/${timeline}`;
export const landFolder = (timeline: number, level: number): string => `enemy/l${timeline}_${level}`;
/** Holds the era's picture on the evolution page. */
export const eraFolder = (timeline: number, era: number): string => `era/t${timeline}_${era}`;

export const sceneryPicture = (timeline: number, level: number, part: SceneryPart): PictureName =>
  pictureNamed(`${landFolder(timeline, level)}/${part}`);

export function heroFigure(timeline: number, era: number): FigureName {
  const file = timeline === 1 ? 'yingxio' : (timeline === 2 ? ARoleAnmFileName2 : ARoleAnmFileName3)[era];
  return figureNamed(`${heroFolder(timeline)}/${file}`);
}

/** One picture from each page that the era's hero is drawn with. */
export const heroPictures = (timeline: number, era: number): PictureName[] =>
  [`era${era}_body0_ink`, 'shadow'].map((name) => pictureNamed(`${heroFolder(timeline)}/${name}`));

/** Sets `hero` to the era's hero figure and plays its idle animation. */
export function dressHero(hero: Skeleton, timeline: number, era: number): void {
  hero.figure = heroFigure(timeline, era);
  hero.skin = `level${era}/type1_skin1`;
  hero.set('daiji', true);
}
