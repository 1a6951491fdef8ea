import { refs, Skeleton } from '#engine';
import { SuperRoleWeapon } from '../weapons/SuperRoleWeapon';
import type { BattleParts } from './battleParts';
import { ConvoyFollower } from './ConvoyFollower';

/**
 * The hero that the super-hero skill summons. Drawn in front of all lanes, because enemies pile up at that spot and
 * would hide the figure.
 */
export function SuperHero({ parts }: { parts: BattleParts }) {
  const [hero, halo] = refs<Skeleton>(2);
  return (
    <node name="convoyFront">
      <ConvoyFollower convoy={parts.selfNode} />
      <node ref={parts.superHero} name="superHero" x={70} y={-200}>
        <SuperRoleWeapon weaponSp={hero} exEffectSp={halo} />
        <node name="halo" y={-120} scale={1.5} active={false}>
          <Skeleton ref={halo} figure="skill/halo" />
        </node>
        <node name="hero" y={-120} scale={1.7} active={false}>
          <Skeleton ref={hero} />
        </node>
      </node>
    </node>
  );
}
