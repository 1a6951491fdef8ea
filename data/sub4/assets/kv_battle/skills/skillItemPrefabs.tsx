import { type FigureName, type NodeProps, type Prefab, Skeleton } from '#engine';
import { Picture } from '../../kv_res/kit/Picture';
import { HERO_FEET } from '../convoy/Convoy';
import { BaseFollowEff } from '../effects/BaseFollowEff';
import { SkillItem } from './BaseSkill';
import { AURA_ABOVE_HERO } from './CrazeSkill';
import { BOSS_ICE_OFFSET } from './FrozenSkill';

const item = (name: string, figure: FigureName, loop: boolean, place?: NodeProps): Prefab => (
  <node name={name}>
    <node name="effectNode" {...place}>
      <Skeleton figure={figure} animation="animation" loop={loop} />
    </node>
  </node>
);

export const skillItemPrefabs = (): Prefab[] => [
  <node name={SkillItem.FROZEN}>
    <BaseFollowEff />
    <Picture name="block" frame="skill/ice" y={20} />
    {/* A boss stands centred on his node, with his weapon to the left: the block is moved back from the item's offset. */}
    <Picture name="bossBlock" frame="skill/iceBoss" x={-BOSS_ICE_OFFSET.x - 25} y={96} scaleX={1.85} scaleY={1.6} />
  </node>,
  item(SkillItem.HIT_BALL, 'skill/wave', false, { x: 60, y: 60, scale: 1.3 }),
  item(SkillItem.FALL_FIRE_BALL, 'skill/meteor', false),
  item(SkillItem.WIND, 'skill/gust', true, { y: 80 }),
  item(SkillItem.EXPLOSION, 'skill/explosion', false, { x: -30, y: 80 }),
  item(SkillItem.CRAZE, 'skill/craze', true, { x: HERO_FEET.x, y: HERO_FEET.y - AURA_ABOVE_HERO, scale: 1.25 }),
];
