/**
 * The numbers that the main line's tables are worked out from (see `curves.ts`). Tune the game here and nowhere else.
 * Lists of six go by era or level, lists of three by universe or slot. Stats are those of the first era.
 */
export const BALANCE = {
  /** How many times stronger a unit of energy makes the convoy with each era. */
  eraPower: 6,

  weapons: {
    /** Damage and hit points of one piece that costs the first era's energy. Seconds between attacks, reach. */
    slots: [
      { damage: 2, hp: 20, attackSpeed: 1, attackRange: 60 },
      { damage: 3, hp: 14, attackSpeed: 0.9, attackRange: 440 },
      { damage: 7, hp: 16, attackSpeed: 2.2, attackRange: 460 },
    ],
    /** Energy for one piece in the first and in the last era; the eras between lie on a line. */
    firstFood: [3, 5, 7],
    lastFood: [8, 13, 19],
    /** Unlock prices as shares of the era's battle income. */
    unlockShare: [0, 0.2, 0.7],
  },

  hero: {
    hp: 40,
    damagePerSecond: 3,
    /** Share of the base hit points that each upgrade adds. */
    hpPerLevel: 0.25,
    /** The first upgrade's price as a share of the era's battle income, and the share of it that each level adds. */
    priceShare: 0.035,
    pricePerLevel: 0.8,
    baseEnergy: [6, 6, 7, 7, 8, 8],
  },

  food: {
    speedAdd: [0.03, 0.04, 0.05, 0.05, 0.06, 0.08],
    quantum: [1, 1, 1, 2, 2, 2],
    /**
     * Prices climb by a steady factor up to the knee level, so that the easy levels replayed after an evolution pay
     * for them. At the knee a level costs a share of the era's battle income; each later one adds a share of that.
     */
    kneeLevel: [3, 10, 12, 14, 16, 18],
    kneeShare: 0.03,
    pricePerLevel: 0.6,
    /** The energy level with which a level is meant to be won in its own era. Enemies grow with what it produces. */
    winLevel: [6, 18, 20, 22, 24, 26],
  },

  enemies: {
    slots: [
      { hp: 10, damage: 1, income: 3, attackSpeed: 1, attackRange: 50 },
      { hp: 12, damage: 1, income: 4, attackSpeed: 2, attackRange: 350 },
      { hp: 40, damage: 3, income: 10, attackSpeed: 1.5, attackRange: 50 },
    ],
    boss: { hp: 300, damage: 8, attackSpeed: 1.8, attackRange: 100 },
    /** Factors on hit points and damage: by universe (cards and skills make up for it), and by level. */
    universeToughness: [1, 1.25, 1.5],
    levelToughness: [1, 1, 1, 1, 1, 1],
  },

  coins: {
    /** What an ordinary battle on level 1 earns; prices are shares of it. */
    battleIncome: 600,
    /** How many times more each level pays than the one before, by universe. */
    incomeGrowth: [42, 38, 34],
    /** The prices of era 2 and era 6 in the first universe, with a steady factor between; the factor by universe. */
    firstEvolution: 4000,
    lastEvolution: 60_000_000_000,
    universePrice: [1, 1.08, 1.16],
  },

  /** The nth chaos universe asks 1 + n x `priceStep` of universe 1's prices; its enemies are `enemyBase` + n x `enemyStep` as strong. */
  chaos: { priceStep: 0.2, enemyBase: 1.5, enemyStep: 0.25 },
};
export type Balance = typeof BALANCE;
