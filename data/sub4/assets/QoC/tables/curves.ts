import { ERAS } from '../rows/ids';
import type { Balance } from './balance';

/** A whole number of at most three significant digits, as a designer would write it. */
export const tidy = (value: number): number => Math.round(Number(value.toPrecision(3)));
/** Without the dust of binary fractions. */
export const decimals = (value: number, places = 2): number => Number(value.toFixed(places));
/** 1, 2 ... count. */
export const upTo = (count: number): number[] => Array.from({ length: count }, (_, index) => index + 1);

export const FIRST_FOOD_PRICE = 8;
export const baseFoodSpeed = (era: number): number => (era === ERAS ? 0.22 : 0.36);

/** The growth curves: every free number of the main line is one of these at some universe and era. */
export class Curves {
  constructor(readonly balance: Balance) {}

  /** Strength of a unit of energy, against the first era's. The same in all universes, since chaos mixes their eras. */
  power(era: number): number {
    return this.balance.eraPower ** (era - 1);
  }

  /** Strength of a level's enemies and house against level 1-1's: it follows what the era's convoy can field. */
  threat(timeline: number, level: number): number {
    const { universeToughness, levelToughness } = this.balance.enemies;
    const energy = this._energyToWin(level) / this._energyToWin(1);
    return this.power(level) * energy * universeToughness[timeline - 1] * levelToughness[level - 1];
  }

  /** Coins of a level against level 1's. */
  wealth(timeline: number, level: number): number {
    return this.balance.coins.incomeGrowth[timeline - 1] ** (level - 1);
  }

  /** What an ordinary battle on the era's own level earns. */
  battleIncome(timeline: number, era: number): number {
    return this.balance.coins.battleIncome * this.wealth(timeline, era);
  }

  weaponFood(era: number, slot: number): number {
    const [first, last] = [this.balance.weapons.firstFood[slot - 1], this.balance.weapons.lastFood[slot - 1]];
    return Math.round(first + ((last - first) * (era - 1)) / (ERAS - 1));
  }

  /** The price of reaching an energy level. */
  foodPrice(timeline: number, era: number, level: number): number {
    const { kneeLevel, kneeShare, pricePerLevel } = this.balance.food;
    const knee = kneeLevel[era - 1];
    const kneePrice = kneeShare * this.battleIncome(timeline, era);
    if (level >= knee) return kneePrice * (1 + pricePerLevel * (level - knee));
    return FIRST_FOOD_PRICE * (kneePrice / FIRST_FOOD_PRICE) ** (Math.max(0, level - 1) / (knee - 1));
  }

  evolvePrice(timeline: number, era: number): number {
    if (era === 1) return 0;
    const { firstEvolution, lastEvolution, universePrice } = this.balance.coins;
    return tidy(
      universePrice[timeline - 1] * firstEvolution * (lastEvolution / firstEvolution) ** ((era - 2) / (ERAS - 2)),
    );
  }

  private _energyToWin(era: number): number {
    const { speedAdd, quantum, winLevel } = this.balance.food;
    return (baseFoodSpeed(era) + speedAdd[era - 1] * winLevel[era - 1]) * quantum[era - 1];
  }
}
