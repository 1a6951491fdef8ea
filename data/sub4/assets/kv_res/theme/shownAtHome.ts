import { content, type FigureName, inTime, type PictureName } from '#engine';
import { SqlUtil } from '../../QoLibs/save/SqlUtil';

/** Of pictures, one from each page. */
export type Art = readonly (PictureName | FigureName)[];

const KEY = 'shown_at_home';

const NEW_PLAYERS_HOME: Art = [
  'enemy/l1_1/sky',
  'enemy/l1_1/farBg',
  'enemy/l1_1/bg',
  'enemy/l1_1/ta01',
  'enemy/l1_1/ta02',
  'car/t1_1/che00',
  'car/hero/1/yingxio',
  'car/hero/1/era1_body0_ink',
  'car/hero/1/shadow',
];

/** What the home showed last. A start loads it ahead, while the player's record is still on its way. */
export function shownAtHome(): readonly string[] {
  const known = SqlUtil.getTexts(KEY);
  return known.length > 0 ? known : NEW_PLAYERS_HOME;
}

export function rememberHome(art: Art): void {
  if (art.join() !== shownAtHome().join()) void SqlUtil.set(KEY, art);
}

/** Settles when all is there, has failed or takes too long. What is missing is loaded again once it is drawn. */
export const loadArt = (names: readonly string[]): Promise<unknown> =>
  inTime(
    Promise.allSettled(
      names.map((name) => (content.hasFigure(name) ? content.readFigure(name) : content.loadPagesOf([name]))),
    ),
  ).catch(() => {});
