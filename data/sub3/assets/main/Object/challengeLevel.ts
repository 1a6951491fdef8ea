import { App } from '../Core/App';
import { FIRST_REPEATED_LEVEL } from '../Game/GameManage';
import { LAST_LEVEL } from '../Game/level/stoneGrip';

/** Drawn ids go up to 99, beyond the level data: ids above the last level map to one of the repeated levels. */
const levelOfDraw = (id: number): number =>
  id <= LAST_LEVEL ? id : FIRST_REPEATED_LEVEL + (id % (LAST_LEVEL - FIRST_REPEATED_LEVEL + 1));

function draw(): number {
  const id = Math.ceil(19 + 80 * Math.random());
  const avoided = [App.gameData.curLevel, App.GameManage.playLevel];
  return avoided.includes(id) || avoided.includes(levelOfDraw(id)) ? draw() : id;
}

/** The level for a date (YYYYMMDD). It is drawn at the first play and then kept in the record. */
export function challengeLevel(dateKey: string): number {
  return levelOfDraw((App.gameData.dailyLevelMap[dateKey] ??= draw()));
}
