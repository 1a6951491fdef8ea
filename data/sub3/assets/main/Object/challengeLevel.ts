import { App } from '../Core/App';
import { FIRST_REPEATED_LEVEL, LAST_LEVEL } from '../Core/GameManage';

/** Draws reach 99, beyond the level data: those stand for one of the levels that are repeated. */
const levelOfDraw = (id: number): number =>
  id <= LAST_LEVEL ? id : FIRST_REPEATED_LEVEL + (id % (LAST_LEVEL - FIRST_REPEATED_LEVEL + 1));

function draw(): number {
  const id = Math.ceil(19 + 80 * Math.random());
  const avoided = [App.gameData.curLevel, App.GameManage.playLevel];
  return avoided.includes(id) || avoided.includes(levelOfDraw(id)) ? draw() : id;
}

/** The level of a date, given as eight digits. The first play draws it, and the record keeps the draw. */
export function challengeLevel(dateKey: string): number {
  return levelOfDraw((App.gameData.dailyLevelMap[dateKey] ??= draw()));
}
