import { ESkillType } from '../core/GameConst';
import { CrazeSkill } from './CrazeSkill';
import { ExplosionSkill } from './ExplosionSkill';
import { FallBoomSkill } from './FallBoomSkill';
import { FrozenSkill } from './FrozenSkill';
import { HitBallSkill } from './HitBallSkill';
import type { SkillTable } from './SkillManager';
import { SuperHeroSkill } from './SuperHeroSkill';
import { WindSkill } from './WindSkill';

export const SKILL_TABLE: SkillTable = {
  [ESkillType.E_Frozen]: FrozenSkill,
  [ESkillType.E_HitBall]: HitBallSkill,
  [ESkillType.E_FallBoom]: FallBoomSkill,
  [ESkillType.E_Wind]: WindSkill,
  [ESkillType.E_Explosion]: ExplosionSkill,
  [ESkillType.E_SuperHero]: SuperHeroSkill,
  [ESkillType.E_Craze]: CrazeSkill,
};
