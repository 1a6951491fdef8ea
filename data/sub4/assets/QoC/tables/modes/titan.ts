import { RewardType } from '../../enums/RewardType';
import type { TitanDungeonInfo, TitanInfo } from '../../rows/dungeonRows';
import { SLOTS, unitId } from '../../rows/ids';
import { roleTable } from '../convoyTables';
import { type Curves, decimals, tidy } from '../curves';
import { enemyTable } from '../levelTables';
import { STAGES } from '../stages';

// All strengths in this file are the first level's; later levels only show larger numbers. Each level's correction
// factors scale its soldiers' and hero's rows to these strengths, so tuning the main line does not change the dungeon.

/**
 * By slot. Small soldiers hit hard and die to any stone or stamp. Big ones last, so they hold the titan up and shelter
 * those behind. Shooters are hit only by the lightning, and pile up while the others stall the titan.
 */
const SOLDIERS = [
  { hp: 50, damagePerSecond: 9.6 },
  { hp: 110, damagePerSecond: 4.3 },
  { hp: 440, damagePerSecond: 5.4 },
];
const HERO = { hp: 400, damagePerSecond: 60 };
const HOUSE_HP = 250;
/** Energy a second and at the start, in prices of one soldier of each kind. */
const ENERGY = { speed: 0.26, atStart: 1.4 };

/**
 * `attackInterval` ends just before a second retry would come, so that every blow lands before the next wind-up begins.
 */
const TITAN = { hp: 10_000, speed: 42, damage: 80, damage2: 19, damage3: 98, attackInterval: 3.1 };
const TITANS = [
  { name: '风暴巨人', damageWeight: [3, 3, 4] },
  { name: '岩石巨人', damageWeight: [5, 2, 3] },
  { name: '镇殿石狮', damageWeight: [2, 5, 3] },
  { name: '东海龙王', damageWeight: [4, 2, 4] },
];

/**
 * The stage that lends scenery and soldiers, the titan, the hero's role, and a factor on the titan's hit points. Fit
 * the factor with `npm run balance:war -- --mode titan`: each level needs one more day of cards.
 */
const LEVELS: [stage: number, titan: number, role: number, hp: number][] = [
  [1, 2, 1, 0.75],
  [2, 4, 1, 0.98],
  [3, 3, 4, 0.92],
  [9, 1, 7, 1],
  [8, 4, 7, 1.1],
  [7, 1, 10, 1.09],
  [14, 3, 13, 1],
  [13, 2, 13, 1.2],
];

export const titans = (): TitanInfo[] =>
  TITANS.map(({ damageWeight }, index) => ({ id: index + 1, ...TITAN, damageWeight }));

const factor = (wanted: number, inRow: number) => Number((wanted / inRow).toPrecision(3));

export function titanLevels(curves: Curves): TitanDungeonInfo[] {
  const [enemies, roles] = [enemyTable(curves), roleTable(curves)];
  return LEVELS.map(([stage, boss, role, hp], index) => {
    const { timeline, era: level } = STAGES[stage - 1];
    const scale = 1.4 ** index;
    const soldiers = SLOTS.map((slot) => enemies.find(({ id }) => id === unitId(timeline, level, slot))!);
    const priceOfAll = SLOTS.reduce((sum, slot) => sum + curves.weaponFood(level, slot), 0);
    const hero = roles[role - 1];
    return {
      id: index + 1,
      timeline,
      level,
      boss,
      role,
      distance: 1200,
      hp: tidy(HOUSE_HP * scale),
      speed: decimals(ENERGY.speed * priceOfAll),
      baseEnergy: ENERGY.atStart * priceOfAll,
      bossCorrectionsHp: decimals(scale * hp),
      bossCorrectionsAtk: decimals(scale),
      roleCorrectionsHp: factor(scale * HERO.hp, hero.hp),
      roleCorrectionsAtk: factor(scale * HERO.damagePerSecond * hero.attackSpeed, hero.damage),
      levelCorrectionsHp: soldiers.map((row, slot) => factor(scale * SOLDIERS[slot].hp, row.hp)),
      levelCorrectionsAtk: soldiers.map((row, slot) =>
        factor(scale * SOLDIERS[slot].damagePerSecond * row.attackSpeed, row.damage),
      ),
      rewardType: RewardType.SILVER,
      rewardNum: 8 + 2 * index,
      copywriting: `${TITANS[boss - 1].name}正在逼近，\n派出士兵守住堡垒！`,
    };
  });
}
