import { RewardType } from '../enums/RewardType';
import type { FoodInfo, HeroInfo, RateList, RoleInfo } from '../rows/battleRows';
import type { EvolveInfo } from '../rows/homeRows';
import { ERAS, SLOTS, SWEEPING_WEAPONS, unitId } from '../rows/ids';
import { baseFoodSpeed, type Curves, decimals, FIRST_FOOD_PRICE, tidy } from './curves';
import { STAGES } from './stages';

// The player's side of each era: weapons, hero, energy, and the price of getting there.

const NO_SPLASH = { dispatchWidth: 0, dispatchHeight: 0, damageDispatch: 0 };
const DELIVERY = [
  { ...NO_SPLASH, flightSpeed: 0 },
  { ...NO_SPLASH, flightSpeed: 700 },
  { dispatchWidth: 110, dispatchHeight: 110, damageDispatch: 0.7, flightSpeed: 450 },
];
/** Above 1 a weapon hits harder and less often, at the same damage per second: the eras differ in rhythm. */
const WEIGHT = [
  [1, 1, 1],
  [1.1, 1.4, 1.1],
  [0.6, 0.5, 1],
  [0.7, 1.5, 1.2],
  [0.9, 0.7, 0.8],
  [0.8, 0.9, 1],
];

const sampled = (levels: number[], factorAt: (level: number) => number): RateList =>
  levels.map((level) => [level, decimals(factorAt(level), 3)]);

export function weaponTable(curves: Curves): HeroInfo[] {
  const { slots, firstFood, unlockShare } = curves.balance.weapons;
  return STAGES.flatMap(({ timeline, era, weaponNames }) =>
    SLOTS.map((slot, index) => {
      const base = slots[index];
      const food = curves.weaponFood(era, slot);
      const strength = (curves.power(era) * food) / firstFood[index];
      const weight = WEIGHT[era - 1][index];
      return {
        id: unitId(timeline, era, slot),
        name: weaponNames[index],
        timeline,
        era,
        type: slot,
        damage: decimals(base.damage * strength * weight, era === 1 ? 1 : 0),
        hp: tidy(base.hp * strength),
        unlockCoin: tidy(unlockShare[index] * curves.battleIncome(timeline, era)),
        food,
        attackSpeed: decimals(base.attackSpeed * weight),
        attackRange: base.attackRange,
        attackNumber: SWEEPING_WEAPONS.includes(unitId(timeline, era, slot)) ? 3 : 1,
        ...DELIVERY[index],
      };
    }),
  );
}

export function roleTable(curves: Curves): RoleInfo[] {
  const hero = curves.balance.hero;
  return STAGES.map(({ id, timeline, era, heroShoots }) => {
    // The hero keeps up with the enemies of the first universe; beyond that he needs upgrades.
    const strength = curves.threat(1, era);
    const attackSpeed = heroShoots ? 0.5 : 1;
    return {
      id,
      timeline,
      era,
      type: heroShoots ? 2 : 1,
      damage: tidy(hero.damagePerSecond * attackSpeed * strength),
      attackSpeed,
      attackRange: heroShoots ? 500 : 100,
      hp: tidy(hero.hp * strength),
      hpRate: sampled([0, 5, 10, 20, 30, 50, 100], (level) => 1 + hero.hpPerLevel * level),
      price: tidy(hero.priceShare * curves.battleIncome(timeline, era)),
      priceRate: sampled([0, 1, 5, 10, 20, 30, 50, 100], (level) => 1 + hero.pricePerLevel * Math.max(0, level - 1)),
      runSpeed: 20,
      baseEnergy: hero.baseEnergy[era - 1],
      ...(!heroShoots && (era === 1 || id === ERAS) && { attackSound: era === 1 ? 'cry_heroFight' : 'cry_heroStrong' }),
    };
  });
}

const FOOD_PRICE_LEVELS = [0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 12, 14, 16, 18, 20, 30, 60];

export function foodTable(curves: Curves): FoodInfo[] {
  const { speedAdd, quantum } = curves.balance.food;
  return STAGES.map(({ timeline, era }) => ({
    timeline,
    era,
    speed: baseFoodSpeed(era),
    speedAdd: speedAdd[era - 1],
    quantum: quantum[era - 1],
    price: FIRST_FOOD_PRICE,
    priceRate: sampled(FOOD_PRICE_LEVELS, (level) => curves.foodPrice(timeline, era, level) / FIRST_FOOD_PRICE),
  }));
}

export function evolveTable(curves: Curves): EvolveInfo[] {
  return STAGES.map(({ timeline, era, name, copyWriting }) => ({
    timeline,
    era,
    name,
    coin: curves.evolvePrice(timeline, era),
    icon: unitId(timeline, era, 1),
    additionalEnergy: 0,
    speedTime: 300,
    copyWriting,
    ...(timeline > 1 && { rewardType: RewardType.SILVER, rewardNum: era === 1 ? 18 : 9 }),
  }));
}
