import { RewardType } from '../enums/RewardType';
import type { BattleInfo, EnemyInfo, SupplyInfo } from '../rows/battleRows';
import { SLOTS, unitId } from '../rows/ids';
import { type Curves, tidy, upTo } from './curves';
import { type Stage, STAGES } from './stages';
import { hordeRow, WAVE_SCRIPTS, waveRows } from './waves';

// The enemy's side of each main level: waves, enemies, bosses, and the supplies that help against them.

/** Each kind of level with the order of slots that suits it, from the lowest car up, and the hint towards that order. */
const LEVEL_KINDS = {
  lesson: { order: [3, 1, 2], tip: '敌人太猛打不过？试试调整武器顺序' },
  swarm: { order: [1, 2, 3], tip: '敌人成群结队？让近战武器守在最下层' },
  volley: { order: [1, 3, 2], tip: '远程敌人太多？把射击武器放到最上层' },
  siege: { order: [1, 2, 3], tip: '大块头挡路？用最结实的武器顶在最下层' },
} as const;

function kindOf({ id }: Stage): keyof typeof LEVEL_KINDS {
  return id === 1 ? 'lesson' : (['siege', 'swarm', 'volley'] as const)[(id - 1) % 3];
}

const INCOME_RATES = [7, 2.6, 2.6, 1, 1, 1];
/** The three enemies' cries, by universe. */
const CRIES = [
  ['cry_zombieSmall', 'cry_zombieRanged', 'cry_zombieBig'],
  ['cry_imp', 'cry_zombieRanged', 'cry_brute'],
  ['cry_ghost', 'cry_zombieRanged', 'cry_brute'],
];
const RUN_SPEED = [140, 140] as const;

/** The stage that a boss's row is made for: the first in which he appears. */
const homeOf = (bossId: number): Stage => STAGES.find((stage) => stage.bossId === bossId) ?? STAGES[0];

/** The factor that fits a boss to a level other than his own. */
function bossFactor(curves: Curves, bossId: number, timeline: number, level: number): number {
  const home = homeOf(bossId);
  return curves.threat(timeline, level) / curves.threat(home.timeline, home.era);
}

export function battleTable(curves: Curves): BattleInfo[] {
  return STAGES.map((stage) => {
    const { id, timeline, era: level, bossId } = stage;
    const script = WAVE_SCRIPTS[kindOf(stage)];
    const { order, tip } = LEVEL_KINDS[kindOf(stage)];
    const coinReward = tidy(452 * curves.wealth(timeline, level));
    const incomeRate = INCOME_RATES[level - 1];
    return {
      timeline,
      level,
      distance: 2250,
      hp: id === 1 ? 500 : tidy(curves.balance.enemies.fortressHp * curves.threat(timeline, level)),
      incomeRate,
      initRule: waveRows(script, timeline, level),
      initTime: script.initTime,
      round: hordeRow(script),
      speedTime: 0,
      accelerationSpeed: 2,
      rewardType: RewardType.DIAMOND,
      rewardNum: { 1: 5 + 5 * level, 2: 20 + 5 * level, 3: 90 + 10 * level },
      conditionNum: { 1: 80, 2: 130, 3: 160 },
      sequence: order.map((slot) => unitId(timeline, level, slot)),
      energyLevel: id === 1 ? 32 : curves.balance.food.winLevel[level - 1] + 4,
      failTips: tip,
      rewardCoin: Math.round(coinReward * incomeRate),
      bossId,
      bossNum: 36,
      bossCorrections: bossFactor(curves, bossId, timeline, level),
      coinReward,
      seniorNum: [33, 134, 214],
      energyNum: [3, 6, 12].map((energy) =>
        Math.round((energy * curves.weaponFood(level, 1)) / curves.weaponFood(1, 1)),
      ),
    };
  });
}

export function enemyTable(curves: Curves): EnemyInfo[] {
  return STAGES.flatMap(({ timeline, era: level }) =>
    SLOTS.map((slot, index) => {
      const base = curves.balance.enemies.slots[index];
      const threat = curves.threat(timeline, level);
      return {
        ...base,
        id: unitId(timeline, level, slot),
        timeline,
        level,
        type: slot === 2 ? 2 : 1,
        damage: Number((base.damage * threat).toPrecision(3)),
        hp: tidy(base.hp * threat),
        income: tidy(base.income * curves.wealth(timeline, level)),
        runSpeed: RUN_SPEED,
        attackSound: CRIES[timeline - 1][index],
      };
    }),
  );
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

/** The ids after the filled rows are kept free. */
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
