import { content, type FigureName } from '#engine';
import { type Level, PlayerType, TopPlayerType } from '../../zAuto/MyJson1';

/** Each figure's name in node and picture names, and its cry for help when time runs out. */
export const CAST = {
  [PlayerType.MEINV]: { name: 'meinv', cry: 'helpWomen' },
  [PlayerType.GUOWANG]: { name: 'guowang', cry: 'helpMan' },
  [PlayerType.GONGZHU]: { name: 'gongzhu', cry: 'helpWomen' },
  [PlayerType.VELMIRA]: { name: 'velmira', cry: 'helpWomen' },
  [PlayerType.HUANGSHANG]: { name: 'huangshang', cry: 'helpMan' },
} as const;

export const figureOf = (who: PlayerType): FigureName => `cast/${CAST[who].name}`;

/** Loads a level's figures; no prefab names them, so that only those needed are loaded. A failure is only logged. */
export async function preloadFigures({ bottomPlayer, topPlayer }: Level): Promise<void> {
  const cast = topPlayer === TopPlayerType.JINKUAI ? [bottomPlayer] : [bottomPlayer, topPlayer];
  await Promise.all(cast.map((who) => content.loadFigure(figureOf(who)).catch(console.error)));
}
