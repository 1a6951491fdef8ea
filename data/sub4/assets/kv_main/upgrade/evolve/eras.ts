import { GameConfig } from '../../../QoC/GameConfig';
import type { EvolveInfo } from '../../../QoC/rows/homeRows';
import { UNIVERSES } from '../../../QoC/rows/ids';
import { EUniverseMode, userData } from '../../../QoC/UserData';

export const inChaos = (): boolean => userData.universeMode >= EUniverseMode.E_Chaos;

/** The `evolve` row of an era in the player's universe; undefined after the last era. */
export const evolveInfoOf = (era: number): EvolveInfo | undefined =>
  GameConfig.getEvolveInfo(era, userData.getTimelineByEra(era));

/** The name of the player's universe, or of the one after it; empty where the tables have none. */
export function universeName(ahead: 0 | 1 = 0): string {
  if (inChaos()) return `混沌宇宙${userData.proTimeline + ahead - UNIVERSES}`;
  return GameConfig.getTimelineInfo(userData.timeline + ahead)?.name ?? '';
}
