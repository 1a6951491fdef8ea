import { RewardType } from '../enums/RewardType';
import type { BattleInfo, EnemyInfo, SupplyInfo } from '../rows/battleRows';
import { SLOTS, unitId } from '../rows/ids';
import { type Curves, tidy, upTo } from './curves';
import { FIRST_UNIVERSE } from './levels/firstUniverse';
import { type LevelScript, metInAWin, rowsOf, wavesOf } from './levels/LevelScript';
import { SECOND_UNIVERSE } from './levels/secondUniverse';
import { THIRD_UNIVERSE } from './levels/thirdUniverse';
import { type Stage, STAGES } from './stages';

// The enemy's tables for each main level: waves, enemies, bosses, and the weapon supplies offered against them.

const SCRIPTS = [FIRST_UNIVERSE, SECOND_UNIVERSE, THIRD_UNIVERSE];
const scriptOf = ({ timeline, era }: Stage): LevelScript => SCRIPTS[timeline - 1][era - 1];
const KINDS = ['small', 'shooters', 'big'] as const;

/** Seconds played ahead, by universe: the first enemies come into view as the battle begins. */
const INIT_TIMES = [12, 10, 12];
/** The kills that fill the boxes, and the enemies that carry energy, as shares of the enemies that a winner meets. */
const BOX_SHARES = [0.35, 0.65, 0.8];
const CARRIER_SHARES = [0.12, 0.45, 0.7];

/** The guides and the first boxes were made for these values. */
const FIRST_LEVEL = {
  hp: 500,
  initTime: 10,
  conditionNum: { 1: 80, 2: 130, 3: 160 },
  energyLevel: 32,
  rewardCoin: 3164,
  seniorNum: [33, 134, 214],
} satisfies Partial<BattleInfo>;

/**
 * The drop mode's coin base, as a share of the evolution into the level's era. A player reaches a level one era early
 * and saves up for that evolution: a base of the level's own income would buy it with one win.
 */
const DROP_SHARE = 0.04;
const INCOME_RATES = [7, 2.6, 2.6, 1, 1, 1];
/** The three enemies' cries, by universe. */
const CRIES = [
  ['cry_zombieSmall', 'cry_zombieRanged', 'cry_zombieBig'],
  ['cry_imp', 'cry_zombieRanged', 'cry_brute'],
  ['cry_ghost', 'cry_zombieRanged', 'cry_brute'],
];

/** The stage that a boss's row is tuned for: the first stage in which the boss appears. */
const homeOf = (bossId: number): Stage => STAGES.find((stage) => stage.bossId === bossId) ?? STAGES[0];

/** The factor that scales a boss to a level other than its home stage. */
function bossFactor(curves: Curves, bossId: number, timeline: number, level: number): number {
  const home = homeOf(bossId);
  return curves.threat(timeline, level) / curves.threat(home.timeline, home.era);
}

/** The tip about the cars' order, which the popup draws beside it: no screen names the weapons. */
const ORDER_TIP = '换个顺序更强！\n最结实的放最下层';

export function battleTable(curves: Curves): BattleInfo[] {
  const { enemies, food } = curves.balance;
  return STAGES.map((stage) => {
    const { id, timeline, era: level, bossId } = stage;
    const script = scriptOf(stage);
    const { boss = 1, fortress = 1 } = script.build ?? {};
    const [lowest, middle, highest] = curves.bestOrder(timeline, level);
    const order = script.lobberInTheMiddle ? [lowest, highest, middle] : [lowest, middle, highest];
    const enemySum = metInAWin(script).length;
    const [first, second, third] = BOX_SHARES.map((share) => 10 * Math.round((share * enemySum) / 10));
    const coinReward = tidy(curves.bossIncome(timeline, level));
    const incomeRate = INCOME_RATES[level - 1];
    return {
      timeline,
      level,
      distance: 2250,
      hp: tidy(enemies.fortressHp * fortress * curves.threat(timeline, level)),
      incomeRate,
      initRule: rowsOf(wavesOf(script), timeline, level),
      initTime: INIT_TIMES[timeline - 1],
      round: script.opening.length + 1,
      speedTime: 0,
      accelerationSpeed: 2,
      rewardType: RewardType.DIAMOND,
      rewardNum: { 1: 5 + 5 * level, 2: 20 + 5 * level, 3: 90 + 10 * level },
      conditionNum: { 1: first, 2: second, 3: third },
      sequence: order.map((slot) => unitId(timeline, level, slot)),
      energyLevel: food.winLevel[level - 1] + 4,
      failTips: ORDER_TIP,
      rewardCoin: tidy(DROP_SHARE * curves.evolvePrice(timeline, Math.max(2, level))),
      bossId,
      bossNum: 36,
      bossCorrections: boss * bossFactor(curves, bossId, timeline, level),
      coinReward,
      seniorNum: CARRIER_SHARES.map((share) => Math.round(share * enemySum)),
      energyNum: [3, 6, 12].map((energy) =>
        Math.round((energy * curves.weaponFood(level, 1)) / curves.weaponFood(1, 1)),
      ),
      ...(id === 1 && FIRST_LEVEL),
    };
  });
}

export function enemyTable(curves: Curves): EnemyInfo[] {
  const { slots, breeds, smallShare } = curves.balance.enemies;
  return STAGES.flatMap((stage) => {
    const { timeline, era: level } = stage;
    const script = scriptOf(stage);
    // Split the coins so that a win pays the level's battle income, whatever the wave script.
    const killCoins = curves.battleIncome(timeline, level) - curves.bossIncome(timeline, level);
    const coinsPerWeight = killCoins / metInAWin(script).reduce((sum, slot) => sum + slots[slot - 1].coins, 0);
    return SLOTS.map((slot, index) => {
      const { hp, damagePerSecond, coins } = slots[index];
      const { runSpeed, attackSpeed, attackRange } = breeds[timeline - 1][index];
      const build = script.build?.[KINDS[index]] ?? 1;
      const threat = build * curves.threat(timeline, level);
      return {
        id: unitId(timeline, level, slot),
        timeline,
        level,
        type: slot === 2 ? 2 : 1,
        damage: Number((damagePerSecond * attackSpeed * threat).toPrecision(3)),
        hp: tidy(hp * (slot === 1 ? build * smallShare[level - 1] * curves.might(level) : threat)),
        income: Math.max(1, tidy(coins * coinsPerWeight)),
        attackSpeed,
        attackRange,
        runSpeed: [runSpeed[0], runSpeed[1]],
        attackSound: CRIES[timeline - 1][index],
      };
    });
  });
}

/** Id 0 is the box monster. */
export function bossTable(curves: Curves): EnemyInfo[] {
  const base = curves.balance.enemies.boss;
  const ids = [0, ...new Set(STAGES.map((stage) => stage.bossId))].sort((a, b) => a - b);
  return ids.map((id) => {
    const { timeline, era: level } = homeOf(id);
    const threat = curves.threat(timeline, level);
    return {
      ...base,
      id,
      timeline,
      level,
      type: 1,
      damage: tidy(base.damage * threat),
      hp: tidy(base.hp * threat),
      income: 0,
      runSpeed: [70, 70],
      attackSound: 'cry_brute',
    };
  });
}

const SUPPLIES = [
  { era: 1, level: 1, slot: 2, time: 10, num: 9 },
  { era: 1, level: 2, slot: 3, time: 10, num: 9 },
  { era: 2, level: 2, slot: 2, time: 60, num: 8 },
  { era: 3, level: 3, slot: 3, time: 50, num: 7 },
];

/** The ids after the filled rows are placeholders. */
export function supplyTable(): (SupplyInfo | { id: number })[] {
  return upTo(21).map((id) => {
    if (id > SUPPLIES.length) return { id };
    const { slot, ...offer } = SUPPLIES[id - 1];
    return {
      id,
      timeline: 1,
      ...offer,
      count: 2,
      weaponId: unitId(1, offer.era, slot),
      ad: 1,
      title: '紧急补给',
      content: '“嘿！老铁，听说你需要帮助”',
    };
  });
}
