// The pooled prefabs of the titan dungeon.
import { type FigureName, type NodeProps, type Prefab, type ProgressBar, type Ref, ref, refs, Skeleton } from '#engine';
import { spineEffectCtl as Tints } from '../../kv_battle/effects/spineEffectCtl';
import { Body } from '../../kv_battle/enemies/enemyPrefabs';
import { HpBar } from '../../kv_battle/enemies/HpBar';
import { GameConfig } from '../../QoC/GameConfig';
import { SuperSolder } from './SuperSolder';
import { LIGHTNING, STONES, type TitanAttack, TRAMPLE } from './titanAttacks';
import { TitanSkill } from './TitanEffectLayer';
import { heroFigureOf, TITAN_FOLDER, titanFigureOf, TitanKey } from './titanKeys';
import { TitanWeapon } from './TitanWeapon';

/** The titan's node lies at the height of the back lane; its feet stand in the middle of the road. */
export const TITAN_FEET = { x: 25, y: -96 };

/** The hero's collider trails the figure, so that the hero reaches the titan even with a soldier ahead in the lane. */
const HERO = { width: 110, height: 200, radius: 40, density: 0.6, offsetX: 60 };
/** The x offsets of the small strikes from the lightning's point. */
const STRIKE_X = [110, -30, 220, 30, 160];

function titan(id: number): Prefab {
  const figure = ref<Skeleton>();
  return (
    <node name={TitanKey.titan(id)}>
      <TitanWeapon weaponSp={figure} />
      <node name="figure" {...TITAN_FEET}>
        <Skeleton ref={figure} figure={titanFigureOf(id)} />
        <Tints skeleton={figure} strength={0.15} />
      </node>
    </node>
  );
}

function hero(role: number): Prefab {
  const parts = { spAnim: ref<Skeleton>(), effects: ref<Tints>(), hpBar: ref<ProgressBar>() };
  return (
    <node name={TitanKey.hero(role)} width={HERO.width} height={HERO.height} anchorY={0}>
      <Skeleton ref={parts.spAnim} figure={heroFigureOf(role)} />
      <Tints ref={parts.effects} skeleton={parts.spAnim} />
      <Body {...HERO} />
      <SuperSolder {...parts} />
      <HpBar bar={parts.hpBar} hue="green" width={120} y={HERO.height + 50} />
    </node>
  );
}

/** A figure that is hidden until played, under a parent that stands on the ground below the attack's point. */
const effectOf =
  ({ offset }: TitanAttack) =>
  (name: string, figure: FigureName, sp: Ref<Skeleton>, { x }: NodeProps = {}) => (
    <node name="ground" x={x} y={TITAN_FEET.y - offset.y}>
      <node name={name} active={false}>
        <Skeleton ref={sp} figure={figure} />
      </node>
    </node>
  );

function stones(): Prefab {
  const [stone, crash] = refs<Skeleton>(2);
  const effect = effectOf(STONES);
  return (
    <node name={TitanKey.skill(STONES.number)}>
      <TitanSkill main={stone} booms={[crash]} />
      {effect('effectNode', 'titan/effects/stone', stone)}
      {effect('boomSpine1', 'titan/effects/stoneCrash', crash)}
    </node>
  );
}

function lightning(): Prefab {
  const [bolt, flash] = refs<Skeleton>(2);
  const strikes = refs<Skeleton>(STRIKE_X.length);
  const effect = effectOf(LIGHTNING);
  return (
    <node name={TitanKey.skill(LIGHTNING.number)}>
      <TitanSkill main={bolt} second={flash} booms={strikes} />
      {effect('effectNode2', 'titan/effects/skyFlash', flash)}
      {effect('effectNode1', 'titan/effects/thunderbolt', bolt)}
      {STRIKE_X.map((x, index) => effect(`boomSpine${index + 1}`, 'titan/effects/lightning', strikes[index], { x }))}
    </node>
  );
}

function trample(): Prefab {
  const zone = ref<Skeleton>();
  return (
    <node name={TitanKey.skill(TRAMPLE.number)}>
      <TitanSkill main={zone} />
      {effectOf(TRAMPLE)('effectNode', 'titan/effects/trampleZone', zone)}
    </node>
  );
}

export function entityPrefabs(): Record<string, () => Prefab> {
  const entries: Record<string, () => Prefab> = {};
  for (const { boss, role } of GameConfig.gameMode2) {
    entries[TITAN_FOLDER + TitanKey.titan(boss)] = () => titan(boss);
    entries[TITAN_FOLDER + TitanKey.hero(role)] = () => hero(role);
  }
  [stones, lightning, trample].forEach((make, index) => (entries[TITAN_FOLDER + TitanKey.skill(index + 1)] = make));
  return entries;
}
