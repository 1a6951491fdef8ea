/**
 * The numbers from which the main line's tables are computed (see `curves.ts`). Tune the game here and nowhere else,
 * and check the effect with `npm run balance:war`. Lists of six go by era or level, lists of three by universe or slot.
 * Stats are those of the first era.
 */
export const BALANCE = {
  /**
   * The strength of each level and of the same era's convoy. A convoy with all its energy must not win the next level at
   * once, or eras would be skipped; it must still get far enough there for the coins to pay for the next era.
   */
  might: [1, 2.4, 4.2, 8.8, 16, 34],

  weapons: {
    /** By slot. The ranges end short of the screen's right edge, so that the fight happens on screen. */
    slots: [
      { damagePerEnergy: 2.2, attackSpeed: 0.8, attackRange: 75 },
      { damagePerEnergy: 1.73, attackSpeed: 0.9, attackRange: 310 },
      { damagePerEnergy: 0.95, attackSpeed: 2.2, attackRange: 310 },
    ],
    /**
     * The lowest car takes nearly all hits, so each era has one sturdy weapon for that floor and one fragile weapon. By
     * floor, then by slot: a damage factor, and the hit points per energy.
     */
    floors: [
      { damage: [0.25, 0.36, 0.42], hp: [20, 22, 13] },
      { damage: [0.68, 0.9, 0.9], hp: [8, 3.6, 4] },
      { damage: [1.1, 1.1, 1.1], hp: [2.4, 1.8, 2.4] },
    ],
    /** The very first weapon is frail for its floor, or the first level would be won with nothing else. */
    firstHp: 7.5,
    /** The best slot for each floor: the order in which a new era's cars stand, so that nobody has to know it. */
    bestOrder: [1, 2, 3],
    /** The very first era has the order that the move guide teaches. */
    guidedOrder: [3, 1, 2],
    /** The beam deals full damage to every enemy in its line, so its damage is only this share of a bomb's. */
    beamShare: 0.85,
    /** Energy for one piece in the first and in the last era; the eras between are interpolated. */
    firstFood: [3, 5, 7],
    lastFood: [8, 13, 19],
    /** The second weapon is affordable after an era's first battle or two. */
    secondPrice: [100, 150, 250, 250, 600, 4000],
    /** The third weapon follows soon, so that a loss on the era's own level can show the tip about the cars' order. */
    thirdPrice: [330, 400, 900, 1000, 9000, 200_000],
  },

  hero: {
    /** A melee hero reaches nobody from the top of the convoy, so he gets higher stats for when the cars are gone. */
    fighter: { hp: 180, damagePerSecond: 7 },
    shooter: { hp: 110, damagePerSecond: 3.5 },
    /** Later eras start with the energy for a single piece, so their heroes must hold the first enemies off. */
    headStart: [1, 2.2, 2.5, 2.8, 2.8, 2.8],
    /** Share of the base hit points that each upgrade adds. */
    hpPerLevel: 0.25,
    /** The first upgrade's price in wins on the level below the era's own, and the factor from one to the next. */
    priceShare: 0.5,
    priceGrowth: 7,
    baseEnergy: 8,
  },

  food: {
    speedAdd: [0.07, 0.056, 0.06, 0.08, 0.08, 0.08],
    quantum: [1, 1, 2, 2, 2, 2],
    /** The energy level for which each era's weapons are made: the higher, the less one unit of energy buys. */
    winLevel: [4, 10, 12, 14, 20, 27],
    /**
     * What all energy costs that is sold for a level, in wins on the level below: by universe, for eras 2 to 6. Whoever
     * taps wisely needs less than half of it. So these numbers set how many battles an era takes.
     */
    levelWins: [
      [2.8, 4.8, 8, 6.8, 6.5],
      [13, 9, 11.5, 10, 6],
      [8.5, 8.5, 9, 13.5, 8],
    ],
  },

  enemies: {
    /**
     * By slot. `coins` is the slot's weight when a level's income is split among its enemies. The weights are close
     * together, as a weak convoy meets hardly any big enemies and has to earn its upgrades too.
     */
    slots: [
      { hp: 7, damagePerSecond: 2, coins: 3 },
      { hp: 17, damagePerSecond: 5, coins: 4 },
      { hp: 55, damagePerSecond: 6, coins: 6 },
    ],
    /**
     * Later eras buy fewer pieces with their starting energy, so their small enemies have only this share of the hit
     * points.
     */
    smallShare: [0.75, 0.68, 0.7, 0.6, 0.55, 0.52],
    /** How each universe's three kinds move and hit. */
    breeds: [
      // Zombies shuffle along together.
      [
        { runSpeed: [140, 140], attackSpeed: 1, attackRange: 50 },
        { runSpeed: [140, 140], attackSpeed: 2, attackRange: 310 },
        { runSpeed: [140, 140], attackSpeed: 1.5, attackRange: 50 },
      ],
      // Monsters run and snap quickly; the big ones charge ahead, and the shooters pepper the convoy from afar.
      [
        { runSpeed: [170, 170], attackSpeed: 0.5, attackRange: 50 },
        { runSpeed: [165, 165], attackSpeed: 1, attackRange: 320 },
        { runSpeed: [208, 208], attackSpeed: 0.8, attackRange: 50 },
      ],
      // Martial artists strike seldom and hard; the big ones stride slowly, and the shooters dash in close.
      [
        { runSpeed: [145, 145], attackSpeed: 1.8, attackRange: 50 },
        { runSpeed: [190, 190], attackSpeed: 2.4, attackRange: 240 },
        { runSpeed: [113, 113], attackSpeed: 2.6, attackRange: 50 },
      ],
    ],
    boss: { hp: 750, damage: 20, attackSpeed: 1.8, attackRange: 100 },
    /** A level's threat and its `build` multiply this. The first fortress has 500, whatever this says. */
    fortressHp: 650,
    /**
     * Fits each level to its waves and to its era's weapons and hero. Start from what `npm run balance:war -- --fit`
     * measures: the factor also sets what the previous era earns on this level, so some values are up to a third off it
     * for an even pace. Small enemies' hit points are exempt, so that the first seconds of every level bring kills.
     */
    toughness: [
      [0.58, 0.97, 0.74, 0.99, 1.5, 0.74],
      [0.95, 1.54, 0.84, 1.03, 1.42, 1.5],
      [0.2, 0.98, 0.88, 0.87, 1.36, 0.84],
    ],
  },

  coins: {
    /**
     * The prices of eras 2 to 6, and how much more each further universe asks. A chaos universe mixes the eras of all
     * universes, so their prices must be alike. Never raise one: the coins that a player has saved would buy less.
     */
    evolutions: [1200, 182_000, 18_900_000, 316_000_000, 60_000_000_000],
    evolutionStep: 0.08,
    /** How many wins on its own level an era's player needs for the next era. Sets what those wins pay. */
    evolutionWins: [
      [1, 1.25, 1.6, 1.85, 2],
      [1.9, 1.8, 1.6, 2.8, 2.4],
      [1.9, 2.6, 2.2, 2.5, 2],
    ],
    /** How many times more the last level pays than the one before: there is no further era to buy with it. */
    lastGrowth: 2,
    /**
     * What all kills but the boss pay on a level, in wins on the level below: by universe, for levels 2 to 6. With these
     * values a battle lost on a level above one's strength pays no better than winning the level below. The boss pays
     * the rest.
     */
    killIncome: [
      [0.74, 0.88, 0.77, 0.82, 0.78],
      [1, 0.63, 0.95, 0.85, 0.7],
      [1, 0.9, 0.8, 0.8, 0.7],
    ],
  },

  /** The nth chaos universe asks 1 + n x `priceStep` of universe 1's prices; its enemies are `enemyBase` + n x `enemyStep` as strong. */
  chaos: { priceStep: 0.1, enemyBase: 1, enemyStep: 0.05 },
};
export type Balance = typeof BALANCE;
