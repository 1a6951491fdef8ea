import { ERAS } from '../rows/ids';
import type { Balance } from './balance';
import { ENERGY_NEEDS } from './energyNeeds';

/** Rounds to a whole number of at most three significant digits, so that the tables read as if written by hand. */
export const tidy = (value: number): number => Math.round(Number(value.toPrecision(3)));
/** Rounds to `places` decimals, to drop floating-point noise. */
export const decimals = (value: number, places = 2): number => Number(value.toFixed(places));
/** 1, 2 ... count. */
export const upTo = (count: number): number[] => Array.from({ length: count }, (_, index) => index + 1);

export const FIRST_FOOD_PRICE = 8;
/** So many upgrades beyond the measured need a player may buy at a level's price: luck differs, and so do convoys. */
const SPARE_STEPS = { known: 2, own: 6 };
/** The price of a step beyond the era's own level, in evolutions, which chaos universes sell at higher prices. */
const BEYOND_PRICE = 3;
/** `levelWins` pay for this many steps at least, or a player would lose many battles for a single one. */
const FULL_STAIR = 10;
/** What each step adds to a stair's first price: hardly anything, as a weak convoy that loses often needs many steps. */
const STEP_RISE = 0.03;
/** The boss's coins on level 1. */
const FIRST_BOSS_COINS = 452;
export const baseFoodSpeed = (era: number): number => (era === ERAS ? 0.22 : 0.36);

/** Prices from energy level `from` on, up to the next stair: each level costs `rise` more than the one before. */
interface Stair {
  from: number;
  price: number;
  rise: number;
}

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

  /** What a win on a level earns. */
  battleIncome(timeline: number, level: number): number {
    const { evolutionWins, lastGrowth } = this.balance.coins;
    if (level === ERAS) return lastGrowth * this.battleIncome(timeline, ERAS - 1);
    return this.evolvePrice(timeline, level + 1) / evolutionWins[timeline - 1][level - 1];
  }

  /** What a win on the level below the era's own earns; below the first level there is only its first loss. */
  incomeBelow(timeline: number, era: number): number {
    return era === 1 ? 0.1 * this.battleIncome(timeline, 1) : this.battleIncome(timeline, era - 1);
  }

  /** What the boss's death pays on a level; the kills pay the rest of the battle income. */
  bossIncome(timeline: number, level: number): number {
    if (level === 1) return FIRST_BOSS_COINS;
    return (
      this.battleIncome(timeline, level) -
      this.balance.coins.killIncome[timeline - 1][level - 2] * this.battleIncome(timeline, level - 1)
    );
  }

  /** The slots of an era's weapons in their best order, from the lowest floor up. */
  bestOrder(timeline: number, era: number): readonly number[] {
    const { bestOrder, guidedOrder } = this.balance.weapons;
    return timeline === 1 && era === 1 ? guidedOrder : bestOrder;
  }

  weaponFood(era: number, slot: number): number {
    const [first, last] = [this.balance.weapons.firstFood[slot - 1], this.balance.weapons.lastFood[slot - 1]];
    return Math.round(first + ((last - first) * (era - 1)) / (ERAS - 1));
  }

  /**
   * Each level pays many times more than the one below, so prices go up in stairs: the energy that a player still needs
   * to win a level is sold for the coins of the level below, at a price that a few battles there pay, won or lost.
   * Beyond the era's own level a step costs more than the next era, which is then what one saves for.
   */
  private foodStairs(timeline: number, era: number): Stair[] {
    const stairs: Stair[] = [{ from: 1, price: FIRST_FOOD_PRICE, rise: 2 * FIRST_FOOD_PRICE }];
    const [first, ...needs] = ENERGY_NEEDS[timeline - 1][era - 1];
    let sold = first + (era === 1 ? SPARE_STEPS.own : SPARE_STEPS.known);
    for (const [index, need] of needs.entries()) {
      const level = index + 2;
      const enough = need + (level === era ? SPARE_STEPS.own : SPARE_STEPS.known);
      if (enough <= sold) continue;
      const wins = this.balance.food.levelWins[timeline - 1][era - 2] / Math.max(FULL_STAIR, enough - sold);
      const price = wins * this.battleIncome(timeline, level - 1);
      stairs.push({ from: sold + 1, price, rise: STEP_RISE * price });
      sold = enough;
    }
    const beyond = BEYOND_PRICE * this.evolvePrice(timeline, Math.min(ERAS, era + 1));
    return [...stairs, { from: sold + 1, price: beyond, rise: beyond }];
  }

  /** The price of reaching an energy level. */
  foodPrice(timeline: number, era: number, level: number): number {
    const reached = Math.max(1, level);
    const { from, price, rise } = this.foodStairs(timeline, era).findLast((stair) => reached >= stair.from)!;
    return price + rise * (reached - from);
  }

  /** The levels at whose prices a stair begins or ends. */
  pricedFoodLevels(timeline: number, era: number): number[] {
    return this.foodStairs(timeline, era).flatMap(({ from }) => [Math.max(0, from - 1), from]);
  }

  evolvePrice(timeline: number, era: number): number {
    const { evolutions, evolutionStep } = this.balance.coins;
    return era === 1 ? 0 : tidy(evolutions[era - 2] * (1 + evolutionStep * (timeline - 1)));
  }

  unlockPrice(era: number, slot: number): number {
    const { secondPrice, thirdPrice } = this.balance.weapons;
    return [0, secondPrice[era - 1], thirdPrice[era - 1]][slot - 1];
  }
}
