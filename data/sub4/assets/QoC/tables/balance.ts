/**
 * The numbers that the main line's tables are worked out from (see `curves.ts`). Tune the game here and nowhere else,
 * and see what it does with `npm run balance:war`.
 * Lists of six go by era or level, lists of three by universe or slot. Stats are those of the first era.
 */
export const BALANCE = {
  /**
   * The strength of each level, and of each era's convoy with it. The steps are small enough for a player who saves for
   * the next era to get further on the next level with every upgrade, and so big that he seldom wins it.
   */
  might: [1, 3.3, 8.2, 20, 50, 130],

  weapons: {
    /**
     * One piece that costs the first era's energy. The first kind shields, the others kill and break at a touch, so no
     * kind wins alone. The reach ends short of the right edge: the fight is to be seen.
     */
    slots: [
      { damage: 2, hp: 80, attackSpeed: 1, attackRange: 75 },
      { damage: 9, hp: 16, attackSpeed: 0.9, attackRange: 380 },
      { damage: 15, hp: 24, attackSpeed: 2.2, attackRange: 380 },
    ],
    /** The beam hits all in its line with its whole damage, so it has only this share of a bomb's. */
    beamShare: 0.85,
    /** Energy for one piece in the first and in the last era; the eras between lie on a line. */
    firstFood: [3, 5, 7],
    lastFood: [8, 13, 19],
    /** The second weapon is the prize of an era's first battle or two. */
    secondPrice: [40, 150, 400, 1000, 4000, 10_000],
    /** The third is what a lost try at the era's own level pays for: a share of the era's battle income. */
    thirdShare: [0.33, 0.32, 0.32, 0.39, 0.39, 0.37],
  },

  hero: {
    /** A fighter reaches nobody from the top of a tower; he makes up for it once the cars are gone. */
    fighter: { hp: 180, damagePerSecond: 7 },
    shooter: { hp: 110, damagePerSecond: 3.5 },
    /** Later eras start with the energy for a single piece, so their heroes must hold the first enemies off. */
    headStart: [1, 2.2, 2.5, 2.8, 2.8, 2.8],
    /** Share of the base hit points that each upgrade adds. */
    hpPerLevel: 0.25,
    /** The first upgrade's price as a share of the era's battle income, and the factor from one to the next. */
    priceShare: 0.15,
    priceGrowth: 1.45,
    baseEnergy: 8,
  },

  food: {
    speedAdd: [0.07, 0.08, 0.05, 0.06, 0.07, 0.08],
    quantum: [1, 1, 2, 2, 2, 2],
    /** The energy level with which a level is meant to be won in its own era. */
    winLevel: [4, 11, 15, 19, 23, 27],
    /**
     * Prices climb steeply up to the knee level, so that the easy levels replayed after an evolution pay for all but
     * the last few. At the knee a level costs a share of the era's battle income. From there they rise by the era's
     * `lateGrowth`, a little faster than the coins that the kills on the next level bring.
     */
    kneeLevel: [9, 13, 17, 21, 25, 29],
    kneeShare: 0.3,
    lateGrowth: [1.35, 1.45, 1.28, 1.24, 1.24, 1.2],
  },

  enemies: {
    slots: [
      { hp: 16, damage: 2, income: 3, attackSpeed: 1, attackRange: 50 },
      { hp: 18, damage: 10, income: 4, attackSpeed: 2, attackRange: 340 },
      { hp: 65, damage: 7, income: 10, attackSpeed: 1.5, attackRange: 50 },
    ],
    boss: { hp: 750, damage: 20, attackSpeed: 1.8, attackRange: 100 },
    /** The hit points of every fortress but the first, which has 500. */
    fortressHp: 1000,
    /**
     * Fits each level to its waves and to its era's weapons and hero; `npm run balance:war -- --fit` measures it to a
     * few per cent. It also sets what the era before earns on this level, so these are nudged for an even pace.
     */
    toughness: [
      [0.88, 0.93, 0.96, 0.86, 0.92, 0.88],
      [0.92, 0.93, 0.96, 0.85, 0.93, 0.96],
      [0.92, 0.93, 0.91, 0.87, 0.92, 0.89],
    ],
  },

  coins: {
    /** What a win on level 1 earns; prices are shares of it. */
    battleIncome: 1000,
    /** How many times more each level pays than the one before, by universe. */
    incomeGrowth: [29, 26.5, 24],
    /** The prices of era 2 and era 6 by universe, with a steady factor between. */
    firstEvolution: [4000, 6000, 7000],
    lastEvolution: [60_000_000_000, 64_800_000_000, 69_600_000_000],
  },

  /** The nth chaos universe asks 1 + n x `priceStep` of universe 1's prices; its enemies are `enemyBase` + n x `enemyStep` as strong. */
  chaos: { priceStep: 0.2, enemyBase: 1, enemyStep: 0.1 },
};
export type Balance = typeof BALANCE;
