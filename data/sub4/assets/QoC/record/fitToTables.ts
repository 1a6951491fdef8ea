import { clamp } from '#engine';
import { GameConfig } from '../GameConfig';
import { ERAS, slotIndex } from '../rows/ids';
import { type Counts, type GameRecord, type KeyHolding, newGameRecord } from './GameRecord';
import { firstConvoy } from './universes';

/** The highest value of each key that names a row; the lowest is the new player's. */
const topLevels = (): Partial<Record<KeyHolding<number>, number>> => ({
  timeline: Infinity,
  era: ERAS,
  level: ERAS,
  passLevel: ERAS,
  drawCardLevel: GameConfig.drawCardRate.length,
  bossDungeonLv: GameConfig.gameMode.length,
});

/** A small mode whose saved level has no row starts again. */
const modeLevels = (): Partial<Record<KeyHolding<number>, number>> => ({
  curSideGameLevel: GameConfig.getSideGameMaxLevel(),
  curDfGameLevel: GameConfig.getDfGameMaxLevel(),
  curDropGameLevel: GameConfig.getDropGameMaxLevel(),
  curPullerGameLevel: GameConfig.getPullerGameMaxLevel(),
  curGunerGameLevel: GameConfig.getGunerGameMaxLevel(),
  curWaterGameLevel: GameConfig.getWaterGameMaxLevel(),
  curBombardGameLevel: GameConfig.getBombardGameMaxLevel(),
});

const entriesOf = (tops: Partial<Record<KeyHolding<number>, number>>) =>
  Object.entries(tops) as [KeyHolding<number>, number][];

function fitLevels(record: GameRecord): void {
  const fresh = newGameRecord(0);
  for (const [key, top] of entriesOf(topLevels())) record[key] = clamp(record[key], fresh[key], top);
  for (const [key, last] of entriesOf(modeLevels())) {
    if (record[key] > last || record[key] < fresh[key]) record[key] = 1;
  }
  const { dungeonLevels } = record;
  [GameConfig.gameMode, GameConfig.gameMode2].forEach(({ length }, index) => {
    dungeonLevels[index + 1] = clamp(dungeonLevels[index + 1], 1, length);
  });
}

/**
 * Makes the convoy the three weapons of the record's era, keeping order and unlocks slot by slot. They can differ on
 * a new device, because the eras of a chaos universe are drawn and kept locally.
 */
function fitConvoy(record: GameRecord): void {
  const { heroList: weapons, unlockHeroList: free } = firstConvoy(record.timeline, record.era);
  const inThisEra = (ids: number[]) => [...new Set(ids.map((id) => weapons[slotIndex(id)]).filter(Boolean))];
  record.heroList = inThisEra([...record.heroList, ...weapons]);
  record.unlockHeroList = inThisEra([...free, ...record.unlockHeroList]);
}

/** Cards and skills alike: both maps get the same ids, so that an item survives damage to one of them. */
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

/** Makes every id and level of a well-shaped record one that the tables have, so that no screen needs to check. */
export function fitToTables(record: GameRecord): void {
  fitLevels(record);
  fitConvoy(record);
  [record.cards, record.cardLevel] = fitItems(record.cards, record.cardLevel, GameConfig.getCardInfo);
  [record.skills, record.skillLevel] = fitItems(record.skills, record.skillLevel, GameConfig.getSkillInfo);
  record.useSkills = record.useSkills
    .slice(0, newGameRecord(0).useSkills.length)
    .map((id, slot, ids) => (record.skillLevel[id] && ids.indexOf(id) === slot ? id : 0));
  record.dailyTasks = Object.fromEntries(
    Object.entries(record.dailyTasks).filter(([key, { id }]) => key === String(id) && GameConfig.dailyTask[id]),
  );
  // The gifts are known by their place, so one cannot be left out: the shop is stocked anew.
  if (!record.storeTimeGifts.every((gift) => GameConfig.getCardInfo(gift.ids))) record.storeTimeGifts = [];
  if (record.storeTimeGifts.length === 0) record.storeRefTime = 0;
}
