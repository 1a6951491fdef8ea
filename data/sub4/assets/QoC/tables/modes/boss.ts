import { RewardType } from '../../enums/RewardType';
import type { BossDungeonInfo } from '../../rows/dungeonRows';
import { unitId } from '../../rows/ids';
import { type Curves, decimals } from '../curves';
import { assaults, big, rowsOf, shooters, small, trickle, type Wave } from '../levels/LevelScript';
import { bossTable, enemyTable } from '../levelTables';
import { STAGES } from '../stages';

// Each script runs for about 100 seconds, so that the waves go on long after the boss has come.
// oxfmt-ignore
const SCRIPTS = {
  /** Ever bigger crowds of small ones, and a flood at the end. */
  swarm: [
    small(5, 0.5), trickle(9),
    ...assaults(5, (from) => [small(from(3, 6), 0.25), shooters(1), trickle(7)]),
    ...assaults(4, (from) => [big(from(2, 3)), small(from(14, 22), 0.15), shooters(from(2, 4)), trickle(6)]),
    big(4), small(28, 0.12), shooters(4),
  ],
  /** Shooters that fire from behind the boss. */
  volley: [
    small(5, 0.5), trickle(9),
    ...assaults(5, (from) => [small(from(2, 4), 0.25), shooters(from(1, 2)), trickle(7)]),
    ...assaults(4, (from) => [big(2), small(from(8, 12), 0.15), shooters(from(5, 8)), trickle(6)]),
    big(3), small(18, 0.15), shooters(9),
  ],
  /** Assaults led by ever more big enemies. */
  siege: [
    small(5, 0.5), trickle(9),
    ...assaults(5, (from) => [big(1), small(from(2, 4), 0.25), trickle(7)]),
    ...assaults(4, (from) => [big(from(4, 6)), small(from(6, 10), 0.2), shooters(2), trickle(6)]),
    big(8), small(14, 0.2), shooters(3),
  ],
} satisfies Record<string, Wave[]>;

/**
 * The stage that lends a level its scenery, convoy and boss, and the level's script. `convoy` is the lent convoy's
 * strength relative to the boss's. Fit it with `npm run balance:war -- --mode boss`, so that each level needs one more
 * day of cards and skills.
 */
const LEVELS: [stage: number, script: keyof typeof SCRIPTS, convoy: number][] = [
  [1, 'swarm', 1.2],
  [2, 'volley', 0.85],
  [3, 'siege', 1.045],
  [4, 'swarm', 1.04],
  [5, 'volley', 0.955],
  [7, 'siege', 0.73],
  [9, 'volley', 0.795],
  [10, 'swarm', 0.91],
  [11, 'siege', 0.965],
  [13, 'volley', 0.6],
  [17, 'swarm', 1.05],
];

/** All the waves together have this many times the boss's hit points. */
const WAVES_TO_BOSS = 4;
const BOSS_TIME = 30;
/** How far the first enemies have walked when the curtain opens: to the edge of the view. */
const WAY_AHEAD = 1950;

export function bossLevels(curves: Curves): BossDungeonInfo[] {
  const rows = enemyTable(curves);
  const enemyOf = (id: number) => rows.find((row) => row.id === id)!;
  const bosses = bossTable(curves);
  return LEVELS.map(([stage, script, convoy], index) => {
    const { timeline, era, name, bossId } = STAGES[stage - 1];
    const initRule = rowsOf(SCRIPTS[script], timeline, era);
    const wavesHp = initRule.reduce((sum, [id, count]) => sum + count * enemyOf(id).hp, 0);
    // The boss's stats have no correction factor, so scale the waves and the convoy to the boss instead.
    const bossHp = bosses.find(({ id }) => id === bossId)!.hp;
    const lent = (convoy * bossHp) / (curves.balance.enemies.boss.hp * curves.might(era));
    return {
      id: index + 1,
      timeline,
      era,
      level: era,
      initRule,
      initTime: Math.round(WAY_AHEAD / enemyOf(initRule[0][0]).runSpeed[1]),
      time: BOSS_TIME,
      boss: bossId,
      role: stage,
      sequence: curves.bestOrder(timeline, era).map((slot) => unitId(timeline, era, slot)),
      speed: decimals(curves.energyToWin(era)),
      baseEnergy: 6 * curves.weaponFood(era, 2),
      distance: 2250,
      roleCorrections: decimals(lent),
      eraCorrections: decimals(lent),
      enemyCorrections: decimals((WAVES_TO_BOSS * bossHp) / wavesHp),
      skillAttenuation: 20,
      rewardType: RewardType.DIAMOND,
      rewardNum: 45,
      copywriting: `${name}的首领带着手下杀来了，\n一个也别放过！`,
    };
  });
}
