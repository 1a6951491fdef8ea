import type { GameTables } from '../rows/GameTables';
import { SkillValueKind } from '../rows/itemRows';
import { decimals, upTo } from './curves';

const TOP_LEVEL = 10;
const { KEEP_TIME, HP_PERCENT, ENERGY_PERCENT } = SkillValueKind;

interface Skill {
  id: number;
  name: string;
  /** The universe from which the skill can be drawn. */
  timeline: number;
  weight: number;
  text: string;
  /** n1, n2: the value at level 1, and what each level adds. */
  values: [kind: SkillValueKind, first: number, step: number][];
}

// oxfmt-ignore
const SKILLS: Skill[] = [
  { id: 1, name: '冰冻', timeline: 2, weight: 20, values: [[KEEP_TIME, 3, 0.5]], text: '冻结附近的敌人n1秒' },
  { id: 2, name: '冲击波', timeline: 2, weight: 20, values: [[HP_PERCENT, 20, 4]], text: '发出冲击波，对近处的敌人造成其n1%生命值的伤害' },
  { id: 3, name: '陨石雨', timeline: 2, weight: 15, values: [[HP_PERCENT, 3.5, 0.3]], text: '召唤10颗陨石，每颗对附近的敌人造成其n1%生命值的伤害' },
  { id: 4, name: '龙卷风', timeline: 2, weight: 20, values: [[HP_PERCENT, 15, 3]], text: '卷起狂风吹飞敌人，造成其n1%生命值的伤害' },
  { id: 5, name: '自爆', timeline: 2, weight: 10, values: [[HP_PERCENT, 50, 3], [ENERGY_PERCENT, 70, 3]], text: '引爆全部武器，对敌人造成其n1%生命值的伤害，并返还n2%的能量' },
  { id: 6, name: '英雄支援', timeline: 3, weight: 8, values: [[KEEP_TIME, 7, 0.5]], text: '召唤下个时代的英雄助战n1秒' },
  { id: 8, name: '狂暴', timeline: 2, weight: 12, values: [[KEEP_TIME, 5, 0.5]], text: '全部武器伤害提升50%、攻击间隔减半，持续n1秒' },
];

export const SKILL_TABLES = {
  skill: SKILLS.flatMap(({ id, name, values }) =>
    values.map(([statsType, first, step]) => ({
      id,
      desc: name,
      statsType,
      statsNum: upTo(TOP_LEVEL).map((level) => decimals(first + step * (level - 1))),
    })),
  ),
  skillCopywriting: Object.fromEntries(
    SKILLS.map(({ id, timeline, weight, text }) => [id, { id, timeline, era: 1, weight, copywriting: text }]),
  ),
  skillNum: upTo(TOP_LEVEL).map((level) => ({ level, nextLevelNum: level === TOP_LEVEL ? -1 : 2 * level })),
} satisfies Partial<GameTables>;
