import { clamp } from '#engine';
import { GameConfig } from '../GameConfig';
import { isDrawable } from '../rows/homeRows';
import { ERAS, slotIndex } from '../rows/ids';
import {
  type Counts,
  DailyTaskState,
  type DailyTaskVo,
  type GameRecord,
  type KeyHolding,
  type ModeLevelKey,
  newGameRecord,
} from './GameRecord';
import { firstConvoy } from './universes';

/** The highest level that the tables know, by key; the lowest is the new player's value. */
export const tableLevels = () =>
  ({
    drawCardLevel: GameConfig.drawCardRate.length,
    bossDungeonLv: GameConfig.gameMode.length,
  }) satisfies Partial<Record<KeyHolding<number>, number>>;

/** The last level of each small mode. A saved level without a row is reset to 1. */
const modeLevels = () =>
  ({
    curSideGameLevel: GameConfig.getSideGameMaxLevel(),
    curDfGameLevel: GameConfig.getDfGameMaxLevel(),
    curDropGameLevel: GameConfig.getDropGameMaxLevel(),
    curPullerGameLevel: GameConfig.getPullerGameMaxLevel(),
    curGunerGameLevel: GameConfig.getGunerGameMaxLevel(),
    curWaterGameLevel: GameConfig.getWaterGameMaxLevel(),
    curBombardGameLevel: GameConfig.getBombardGameMaxLevel(),
  }) satisfies Record<ModeLevelKey, number>;

function fitLevels(record: GameRecord): void {
  const fresh = newGameRecord(0);
  const tops = { timeline: Infinity, era: ERAS, level: ERAS, passLevel: ERAS, ...tableLevels() };
  for (const [key, top] of Object.entries(tops) as [keyof typeof tops, number][]) {
    record[key] = clamp(record[key], fresh[key], top);
  }
  for (const [key, last] of Object.entries(modeLevels()) as [ModeLevelKey, number][]) {
    if (record[key] > last || record[key] < fresh[key]) record[key] = 1;
  }
  const { dungeonLevels } = record;
  [GameConfig.gameMode, GameConfig.gameMode2].forEach(({ length }, index) => {
    dungeonLevels[index + 1] = clamp(dungeonLevels[index + 1], 1, length);
  });
}

/**
 * Replaces the saved weapon ids with those of the record's era, keeping order and unlocks by slot. The ids can differ
 * on a new device, because a chaos universe's eras are drawn at random and stored locally.
 */
function fitConvoy(record: GameRecord): void {
  const { heroList: weapons, unlockHeroList: free } = firstConvoy(record.timeline, record.era);
  const inThisEra = (ids: number[]) => [...new Set(ids.map((id) => weapons[slotIndex(id)]).filter(Boolean))];
  record.heroList = inThisEra([...record.heroList, ...weapons]);
  record.unlockHeroList = inThisEra([...free, ...record.unlockHeroList]);
}

/**
 * Gives the spares and levels of cards or skills the same ids, so that an item survives damage to one of the two maps.
 */
function fitItems(
  spares: Counts,
  levels: Counts,
  rowOf: (id: number) => { readonly statsNum: readonly number[] } | undefined,
): [spares: Counts, levels: Counts] {
  const fitted: [Counts, Counts] = [{}, {}];
  for (const id of Object.keys({ ...spares, ...levels }).map(Number)) {
    const row = rowOf(id);
    if (!row) continue;
    fitted[0][id] = spares[id] ?? 0;
    fitted[1][id] = clamp(levels[id] ?? 1, 1, row.statsNum.length);
  }
  return fitted;
}

function fitsTask([key, { id, state }]: [string, DailyTaskVo]): boolean {
  const row = GameConfig.dailyTask[id];
  return key === String(id) && row !== undefined && (isDrawable(row) || state !== DailyTaskState.RUNNING);
}

/** Limits every id and level in the record to those that the tables have, so that no screen needs to check them. */
export function fitToTables(record: GameRecord): void {
  fitLevels(record);
  fitConvoy(record);
  [record.cards, record.cardLevel] = fitItems(record.cards, record.cardLevel, GameConfig.getCardInfo);
  [record.skills, record.skillLevel] = fitItems(record.skills, record.skillLevel, GameConfig.getSkillInfo);
  record.useSkills = record.useSkills
    .slice(0, newGameRecord(0).useSkills.length)
    .map((id, slot, ids) => (record.skillLevel[id] && ids.indexOf(id) === slot ? id : 0));
  record.dailyTasks = Object.fromEntries(Object.entries(record.dailyTasks).filter(fitsTask));
  // Gifts are addressed by index, so an unknown card cannot just be dropped: clear the list, and the shop restocks.
  if (!record.storeTimeGifts.every(({ ids }) => GameConfig.getCardInfo(ids) && GameConfig.getCardCopywriting(ids)))
    record.storeTimeGifts = [];
  if (record.storeTimeGifts.length === 0) record.storeRefTime = 0;
}
