import { content, type FigureName } from '#engine';
import type { Level } from '../../zAuto/MyJson1';
import { CAST, type PlayerType, TopPlayerType } from './PlayerType';

export const figureOf = (who: PlayerType): FigureName => `cast/${CAST[who].name}`;

/** Loads a level's figures; no prefab names them, so that only those needed are loaded. A failure is only logged. */
export async function preloadFigures({ bottomPlayer, topPlayer }: Level): Promise<void> {
  const cast = topPlayer === TopPlayerType.JINKUAI ? [bottomPlayer] : [bottomPlayer, topPlayer];
  await Promise.all(cast.map((who) => content.loadFigure(figureOf(who)).catch(console.error)));
}
