import { Logger } from '../../QoLibs/core/Logger';
import { SqlUtil } from '../../QoLibs/save/SqlUtil';
import { parseJson } from '../../QoLibs/text/parseJson';
import { EUniverseMode } from '../enums/EUniverseMode';
import { GameConfig } from '../GameConfig';
import { ERAS, UNIVERSES } from '../rows/ids';
import ToolUtil from '../ToolUtil';

// `progress` is the saved `timeline`, which keeps counting past the three named universes. Every later universe is a
// chaos universe: it uses the levels of universe 1, with eras drawn at random from all three.

/**
 * An era of a chaos universe: the universe that lends its name and price, the one that lends its weapons, and its
 * number.
 */
export type ChaosEra = [evolveTimeline: number, weaponTimeline: number, era: number];

const CHAOS_ERAS_KEY = 'user_rand_universe';

/** The chaos eras in memory. The local store writes late and may be full, so it is read only once in a run. */
let current: ChaosEra[] | null = null;

export const isChaos = (progress: number): boolean => progress > UNIVERSES;

/** The universe whose levels, hero and upgrades are in use. */
export const tableTimeline = (progress: number): number => (isChaos(progress) ? 1 : progress);

export function universeModeOf(progress: number): EUniverseMode {
  if (!isChaos(progress)) return EUniverseMode.E_Normal;
  return progress >= GameConfig.basic.fusionTimeline ? EUniverseMode.E_Fusion : EUniverseMode.E_Chaos;
}

/** The real price of an evolution or a weapon: chaos universes raise the table's price. */
export function priceIn(progress: number, tablePrice: number): number {
  return isChaos(progress)
    ? Math.round(tablePrice * (1 + GameConfig.chaos.priceStep * (progress - UNIVERSES)))
    : tablePrice;
}

/** An enemy's real hit points or attack: chaos universes raise the table's value. */
export function enemyStrengthIn(progress: number, tableValue: number): number {
  const { enemyBase, enemyStep } = GameConfig.chaos;
  return isChaos(progress) ? tableValue * (enemyBase + enemyStep * (progress - UNIVERSES)) : tableValue;
}

/** Draws the eras of a new chaos universe and keeps them on this device. */
export function drawChaosEras(): ChaosEra[] {
  const eras = Array.from({ length: ERAS }, (_, index): ChaosEra => {
    // Take name and weapons from the same universe, so that they match.
    const timeline = ToolUtil.randomNumber(1, UNIVERSES);
    return [timeline, timeline, index + 1];
  });
  SqlUtil.setUserData(CHAOS_ERAS_KEY, JSON.stringify(eras));
  return (current = eras);
}

export function forgetChaosEras(): void {
  SqlUtil.removeUserData(CHAOS_ERAS_KEY);
  current = null;
}

const isUniverse = (value: unknown) => Number.isInteger(value) && Number(value) >= 1 && Number(value) <= UNIVERSES;
const isChaosEra = (entry: unknown, index: number): entry is ChaosEra =>
  index >= ERAS || (Array.isArray(entry) && isUniverse(entry[0]) && isUniverse(entry[1]) && entry[2] === index + 1);

/** Reads the stored chaos eras; draws new ones if they are missing or damaged. */
export function loadChaosEras(): ChaosEra[] {
  const kept = SqlUtil.getUserData(CHAOS_ERAS_KEY, null);
  const parsed = typeof kept === 'string' ? parseJson(kept) : kept;
  const eras: unknown[] = Array.isArray(parsed) ? parsed : [];
  Logger.log('>>>>>>>>>>>>>读取到保存的混沌宇宙：', eras);
  return eras.length >= ERAS && eras.every(isChaosEra) ? (current = eras) : drawChaosEras();
}

export const currentChaosEras = (): ChaosEra[] => current ?? loadChaosEras();

/** The universes that supply an era's `evolve` row and its weapons. */
export function eraSources(progress: number, era: number, chaosEras: () => ChaosEra[] = currentChaosEras) {
  const entry = isChaos(progress) ? chaosEras()[era - 1] : undefined;
  const timeline = tableTimeline(progress);
  return { evolve: entry?.[0] ?? timeline, weapons: entry?.[1] ?? timeline };
}

/** The convoy with which an era starts. */
export function firstConvoy(progress: number, era: number) {
  const heroList = GameConfig.getCurHeroInfoList(era, eraSources(progress, era).weapons).map((weapon) => weapon.id);
  return { heroList, unlockHeroList: heroList.slice(0, 1) };
}
