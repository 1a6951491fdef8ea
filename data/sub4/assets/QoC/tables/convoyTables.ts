import { RewardType } from '../enums/RewardType';
import type { FoodInfo, HeroInfo, RateList, RoleInfo } from '../rows/battleRows';
import type { EvolveInfo } from '../rows/homeRows';
import { BEAM_WEAPON, ERAS, SLOTS, SWEEPING_WEAPONS, unitId } from '../rows/ids';
import { baseFoodSpeed, type Curves, decimals, FIRST_FOOD_PRICE, tidy, upTo } from './curves';
import { STAGES } from './stages';

// The player's tables for each era: weapons, hero, energy, and the evolution's price.

const NO_SPLASH = { dispatchWidth: 0, dispatchHeight: 0, damageDispatch: 0 };
const DELIVERY = [
  { ...NO_SPLASH, flightSpeed: 0 },
  { ...NO_SPLASH, flightSpeed: 700 },
  { dispatchWidth: 125, dispatchHeight: 110, damageDispatch: 0.7, flightSpeed: 450 },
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
  const { slots, floors, firstHp, beamShare } = curves.balance.weapons;
  return STAGES.flatMap(({ timeline, era, weaponNames }) =>
    SLOTS.map((slot, index) => {
      const base = slots[index];
      const food = curves.weaponFood(era, slot);
      const floor = floors[curves.bestOrder(timeline, era).indexOf(slot)];
      const strength = curves.power(era) * food;
      const attackSpeed = decimals(base.attackSpeed * WEIGHT[era - 1][index]);
      const id = unitId(timeline, era, slot);
      const damage =
        base.damagePerEnergy * floor.damage[index] * strength * attackSpeed * (id === BEAM_WEAPON ? beamShare : 1);
      return {
        id,
        name: weaponNames[index],
        timeline,
        era,
        type: slot,
        damage: tidy(damage),
        hp: tidy((id === 1 ? firstHp : floor.hp[index]) * strength),
        unlockCoin: curves.unlockPrice(era, slot),
        food,
        attackSpeed,
        attackRange: base.attackRange,
        attackNumber: SWEEPING_WEAPONS.includes(id) ? 3 : 1,
        ...DELIVERY[index],
      };
    }),
  );
}

export function roleTable(curves: Curves): RoleInfo[] {
  const hero = curves.balance.hero;
  return STAGES.map(({ id, timeline, era, heroShoots }) => {
    const strength = curves.might(era) * hero.headStart[era - 1];
    const { hp, damagePerSecond } = heroShoots ? hero.shooter : hero.fighter;
    const attackSpeed = heroShoots ? 0.5 : 1;
    return {
      id,
      timeline,
      era,
      type: heroShoots ? 2 : 1,
      damage: tidy(damagePerSecond * attackSpeed * strength),
      attackSpeed,
      attackRange: heroShoots ? 440 : 100,
      hp: tidy(hp * strength),
      hpRate: sampled([0, 5, 10, 20, 30, 50, 100], (level) => 1 + hero.hpPerLevel * level),
      price: tidy(hero.priceShare * curves.incomeBelow(timeline, era)),
      priceRate: sampled([0, 1, 2, 3, 4, 5, 7, 9], (level) => hero.priceGrowth ** Math.max(0, level - 1)),
      runSpeed: 20,
      baseEnergy: hero.baseEnergy,
      ...(!heroShoots && (era === 1 || id === ERAS) && { attackSound: era === 1 ? 'cry_heroFight' : 'cry_heroStrong' }),
    };
  });
}

/** The eighteen levels listed in `priceRate`: the ends of each stair, and beyond the last a few more. */
function pricedLevels(ends: readonly number[]): number[] {
  const late = upTo(18).map((step) => ends.at(-1)! + 4 * step);
  return [...new Set([0, ...ends, ...late])].slice(0, 18);
}

export function foodTable(curves: Curves): FoodInfo[] {
  const { speedAdd, quantum } = curves.balance.food;
  return STAGES.map(({ timeline, era }) => ({
    timeline,
    era,
    speed: baseFoodSpeed(era),
    speedAdd: speedAdd[era - 1],
    quantum: quantum[era - 1],
    price: FIRST_FOOD_PRICE,
    priceRate: sampled(
      pricedLevels(curves.pricedFoodLevels(timeline, era)),
      (level) => curves.foodPrice(timeline, era, level) / FIRST_FOOD_PRICE,
    ),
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
