import { ERAS } from '../rows/ids';
import type { Balance } from './balance';

/** Rounds to a whole number of at most three significant digits, so that the tables read as if written by hand. */
export const tidy = (value: number): number => Math.round(Number(value.toPrecision(3)));
/** Rounds to `places` decimals, to drop floating-point noise. */
export const decimals = (value: number, places = 2): number => Number(value.toFixed(places));
/** 1, 2 ... count. */
export const upTo = (count: number): number[] => Array.from({ length: count }, (_, index) => index + 1);

export const FIRST_FOOD_PRICE = 8;
export const baseFoodSpeed = (era: number): number => (era === ERAS ? 0.22 : 0.36);

/** The growth curves from which the main line's tables take their numbers, by universe and era. */
export class Curves {
  constructor(readonly balance: Balance) {}

  /**
   * The strength of an era's convoy relative to the first era's. The same in all universes, because chaos universes mix
   * their eras.
   */
  might(era: number): number {
    return this.balance.might[era - 1];
  }

  /** The strength that one unit of energy buys: later eras get part of their might from producing more energy. */
  power(era: number): number {
    return (this.might(era) * this.energyToWin(1)) / this.energyToWin(era);
  }

  /** The factor on the hit points and the damage of a level's enemies. */
  threat(timeline: number, level: number): number {
    return this.might(level) * this.balance.enemies.toughness[timeline - 1][level - 1];
  }

  /** Energy per second of a player who is ready for the era's level. */
  energyToWin(era: number): number {
    const { speedAdd, quantum, winLevel } = this.balance.food;
    return (baseFoodSpeed(era) + speedAdd[era - 1] * winLevel[era - 1]) * quantum[era - 1];
  }

  /** A level's coins relative to level 1's. */
  wealth(timeline: number, level: number): number {
    return this.balance.coins.incomeGrowth[timeline - 1] ** (level - 1);
  }

  /** What a win on the era's own level earns. */
  battleIncome(timeline: number, era: number): number {
    return this.balance.coins.battleIncome * this.wealth(timeline, era);
  }

  /** The slots of an era's weapons in their best order, from the lowest floor up. */
  bestOrder(timeline: number, era: number): readonly number[] {
    const { bestOrder, guidedOrder } = this.balance.weapons;
    return timeline === 1 && era === 1 ? guidedOrder : bestOrder[era - 1];
  }

  weaponFood(era: number, slot: number): number {
    const [first, last] = [this.balance.weapons.firstFood[slot - 1], this.balance.weapons.lastFood[slot - 1]];
    return Math.round(first + ((last - first) * (era - 1)) / (ERAS - 1));
  }

  /** The price of reaching an energy level. */
  foodPrice(timeline: number, era: number, level: number): number {
    const { kneeLevel, kneeShare, kneeBend, lateGrowth } = this.balance.food;
    const knee = kneeLevel[era - 1];
    const kneePrice = kneeShare * this.battleIncome(timeline, era);
    if (level >= knee) return kneePrice * lateGrowth[era - 1] ** (level - knee);
    return (
      FIRST_FOOD_PRICE * (kneePrice / FIRST_FOOD_PRICE) ** ((Math.max(0, level - 1) / (knee - 1)) ** kneeBend[era - 1])
    );
  }

  evolvePrice(timeline: number, era: number): number {
    if (era === 1) return 0;
    const { evolutionWins, lastEvolution } = this.balance.coins;
    if (era === ERAS) return lastEvolution[timeline - 1];
    return tidy(evolutionWins[timeline - 1][era - 2] * this.battleIncome(timeline, era - 1));
  }

  unlockPrice(era: number, slot: number): number {
    const { secondPrice, thirdPrice } = this.balance.weapons;
    return [0, secondPrice[era - 1], thirdPrice[era - 1]][slot - 1];
  }
}
