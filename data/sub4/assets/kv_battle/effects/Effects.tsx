import { type Label, ref, type RefFor, refs, Skeleton } from '#engine';
import { Picture } from '../../kv_res/kit/Picture';
import { Text } from '../../kv_res/kit/Text';
import type { BattleParts } from '../convoy/battleParts';
import { SuperHero } from '../convoy/SuperHero';
import { SkillManager } from '../skills/SkillManager';
import { SKILL_TABLE } from '../skills/skillTable';
import { Supply } from '../supply/Supply';
import { DamageNumbers } from './DamageNumbers';
import { EffectLayer } from './EffectLayer';
import { HitMark } from './HitMark';

const HIT_MARKS = 14;

/** The effects behind the enemies and the convoy. */
export const Effects = ({ parts }: { parts: BattleParts }) => (
  <node ref={parts.effectLayer} name="effect">
    <EffectLayer effectTopLayer={parts.effectTopLayer} />
    <SkillManager effectTopLayer={parts.effectTopLayer} superHeroNode={parts.superHero} skillCtl={SKILL_TABLE} />
  </node>
);

/**
 * What is drawn in front of all units: the summoned hero, blasts, skills, the convoy's wreck, damage numbers and the
 * supply crate.
 */
export const EffectsTop = ({ parts }: { parts: BattleParts }) => (
  <node name="effectTop">
    <SuperHero parts={parts} />
    <node ref={parts.effectTopLayer} name="effects" />
    <Wreck parts={parts} />
    <HitMarks />
    <Supply parts={parts} />
  </node>
);

export const Wreck = ({ parts }: { parts: BattleParts }) => (
  <node name="wreck" active={false}>
    <Skeleton ref={parts.wreck} figure="battle/carDeath" />
  </node>
);

export function HitMarks() {
  const marks = refs<HitMark>(HIT_MARKS);
  return (
    <node name="damage">
      <DamageNumbers marks={marks} />
      {marks.map((mark) => (
        <Mark ref={mark} />
      ))}
    </node>
  );
}

function Mark({ ref: mark }: { ref: RefFor<HitMark> }) {
  const label = ref<Label>();
  const spark = ref();
  return (
    <node name="hit" opacity={0}>
      <HitMark ref={mark} label={label} spark={spark} />
      <Picture ref={spark} frame="battle/spark" />
      <Text size={30} label={label} />
    </node>
  );
}
