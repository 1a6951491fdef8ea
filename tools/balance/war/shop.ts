import { FuncType } from '../../../data/sub4/assets/QoC/enums/FuncType';
import { GameConfig } from '../../../data/sub4/assets/QoC/GameConfig';
import { ERAS, slotIndex } from '../../../data/sub4/assets/QoC/rows/ids';
import { ServerManager } from '../../../data/sub4/assets/QoC/ServerManager';
import { userData } from '../../../data/sub4/assets/QoC/UserData';

export interface Offer {
  /** A step leads to the next era or, after the last, to the next universe. */
  kind: 'energy' | 'hp' | 'weapon' | 'step';
  price: number;
  buy(): Promise<unknown>;
}

const server = ServerManager.instance;

/**
 * Everything that the upgrade tab sells now. `buy` does what the tab does: calls the operation and lets
 * `userData` take over the reply.
 */
export function offers(): Offer[] {
  const { era, timeline, foodSpeedLv, roleHpLv } = userData;
  const upgrades: Offer[] = [
    {
      kind: 'energy',
      price: GameConfig.getFoodInfo(foodSpeedLv + 1, era, timeline).price,
      buy: async () => userData.takeOver(await server.upgradeFoodSpeed(true)),
    },
    {
      kind: 'hp',
      price: GameConfig.getRoleLevelInfo(roleHpLv + 1, era, timeline).price,
      buy: async () => userData.takeOver(await server.upgradeRoleHp(true)),
    },
  ];
  return [...upgrades, nextWeapon(), nextStep()].filter((offer) => offer !== undefined);
}

/** Puts the cars into that order, from the lowest up. */
export async function reorder(weaponIds: readonly number[]): Promise<void> {
  userData.takeOver(await server.updateHeroList(weaponIds));
}

function nextWeapon(): Offer | undefined {
  const weapon = GameConfig.getHeroInfo(userData.heroList.find((id) => !userData.unlockHeroList.includes(id)) ?? 0);
  if (!weapon) return undefined;
  const slot = slotIndex(weapon.id);
  return {
    kind: 'weapon',
    price: userData.getUpgrapeWeaponCoin(slot, weapon.unlockCoin),
    buy: async () => userData.takeOver(await server.unlockHero(weapon.id, slot)),
  };
}

function nextStep(): Offer | undefined {
  const { era, funcOpen, passLevel } = userData;
  if (!(funcOpen & FuncType.EVOLVE)) return undefined;
  const next = GameConfig.getEvolveInfo(era + 1, userData.getTimelineByEra(era + 1));
  if (next) {
    const price = userData.getEvolveCoin(next.coin);
    return { kind: 'step', price, buy: async () => userData.upgradeEra(await server.addEvolve()) };
  }
  if (passLevel < ERAS) return undefined;
  return { kind: 'step', price: 0, buy: async () => userData.upgradeTimeline(await server.addTimeline()) };
}
