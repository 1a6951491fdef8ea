import { SkillValueKind } from '../../QoC/rows/itemRows';

/** The keys under which the tables keep a skill's values. */
export const ESkillValueEff = { NONE: 0, ...SkillValueKind } as const;
export type ESkillValueEff = (typeof ESkillValueEff)[keyof typeof ESkillValueEff];
