import {
  Camera,
  type Label,
  type Node,
  type Prefab,
  type PrefabChildren,
  type ProgressBar,
  ref,
  type RefFor,
  refs,
  type RefTo,
  Skeleton,
  Sprite,
} from '#engine';
import { Bar } from '../../kv_res/kit/Bar';
import { Icon } from '../../kv_res/kit/Picture';
import { Text } from '../../kv_res/kit/Text';
import { Chassis } from '../../kv_res/theme/Chassis';
import { CAR_INIT_Y, ROLE_INIT_Y, SELF_Y } from '../../kv_res/theme/convoyHeights';
import { CarHitWhiteEffect } from '../effects/CarHitWhiteEffect';
import { spineEffectCtl as SpineEffectCtl } from '../effects/spineEffectCtl';
import { GameWheel } from '../stage/GameWheel';
import { RoleWeapon } from '../weapons/RoleWeapon';
import type { BattleParts } from './battleParts';
import { RoleCar } from './RoleCar';
import { SelfCar } from './SelfCar';

/**
 * The car nodes sit at the convoy's centre, from which ranges are measured; their pictures are shifted left by this.
 */
export const FLOOR_X = -88;
/** The position of the hero's feet, relative to the hero car's node. */
export const HERO_FEET = { x: FLOOR_X - 8, y: -50 };
/** The x of a weapon car's five bodies. Each is drawn further right than the one before, and behind it. */
const BODY_X = [0, 42, 80, 100, 120];
/**
 * Only the enemies' melee hit test reads this size. It is so high that the hit zones of two stacked cars leave no gap.
 */
const CAR_SIZE = { width: 400, height: 220 };

interface ConvoyProps {
  parts: BattleParts;
  /** The walls that are switched off when the hero dies. */
  exWalls?: readonly RefTo<Node>[];
  /** Nodes that move with the convoy. */
  children?: PrefabChildren;
}

/** The player's side: chassis, three weapon cars and the hero on top. */
export function Convoy({ parts, exWalls, children }: ConvoyProps) {
  const chassis = ref();
  return (
    <node ref={parts.selfNode} name="Self" y={SELF_Y} width={400} height={520}>
      <RollingChassis ref={chassis} parts={parts} />
      {parts.car.map((_, idx) => (
        <WeaponCar parts={parts} idx={idx} />
      ))}
      <HeroCar parts={parts} wheel={chassis} exWalls={exWalls} />
      {parts.carRight.map((companion, idx) => (
        <node ref={companion} name={`Car${idx + 1}r`} y={CAR_INIT_Y} />
      ))}
      {children}
    </node>
  );
}

interface LoneHeroCarProps extends ConvoyProps {
  x: number;
  y: number;
  width: number;
  /** The component that fights in place of `RoleWeapon`. */
  weapon: Prefab;
  /** Drawn behind the hero. */
  behind?: PrefabChildren;
}

/** A hero car without weapon cars. The power label is hidden, as there are no weapons to sum up. */
export function LoneHeroCar({ parts, exWalls, weapon, behind, children, ...place }: LoneHeroCarProps) {
  const chassis = ref();
  return (
    <node ref={parts.selfNode} name="Self" {...place} height={520}>
      {behind}
      <RollingChassis ref={chassis} parts={parts} />
      <HeroCar parts={parts} wheel={chassis} exWalls={exWalls} weapon={weapon} />
      {children}
    </node>
  );
}

const RollingChassis = ({ parts, ...node }: { parts: BattleParts; ref: RefFor<Node> }) => (
  <node {...node} name="wheel">
    <Chassis ref={parts.chariot} x={FLOOR_X} che04={parts.che04} onWheel={<GameWheel />} />
  </node>
);

function WeaponCar({ parts, idx }: { parts: BattleParts; idx: number }) {
  const bodies = refs(BODY_X.length);
  const camera = ref();
  const hpBar = ref<ProgressBar>();
  const nodes = bodies.map((body, index) => (
    <node ref={body} name={`body${index}`} x={FLOOR_X + BODY_X[index]} active={false}>
      <Sprite fit="picture" />
      <CarHitWhiteEffect />
    </node>
  ));
  return (
    <node ref={parts.car[idx]} name={`Car${idx + 1}`} y={CAR_INIT_Y} {...CAR_SIZE}>
      <SelfCar idx={idx} rNode={parts.carRight[idx]} camera={camera} equipContainer={bodies} hpBar={hpBar} />
      <node ref={camera} name="camera">
        <Camera target={parts.car[idx]} />
        <Camera target={parts.carRight[idx]} />
      </node>
      {nodes.reverse()}
      <Bar name="hpBar" x={FLOOR_X - 10} y={-47} width={116} gauge="tiny" hue="green" bar={hpBar} active={false} />
    </node>
  );
}

function HeroCar({
  parts,
  weapon,
  ...wiring
}: Omit<ConvoyProps, 'children'> & { wheel: RefTo<Node>; weapon?: Prefab }) {
  const top = ref();
  const hpBar = ref<ProgressBar>();
  const [hp, power] = refs<Label>(2);
  return (
    <node ref={parts.roleCar} name="角色" y={ROLE_INIT_Y} {...CAR_SIZE}>
      <RoleCar
        hpBar={hpBar}
        hpLabel={hp}
        lbMaxPow={power}
        spAnim={parts.role}
        top={top}
        dieSp={parts.wreck}
        {...wiring}
      />
      {weapon ?? <RoleWeapon weaponSp={parts.role} />}
      <node ref={top} name="top" x={FLOOR_X}>
        <node name="hero" x={HERO_FEET.x - FLOOR_X} y={HERO_FEET.y}>
          <Skeleton ref={parts.role} />
          <SpineEffectCtl skeleton={parts.role} strength={0.3} />
        </node>
        <node name="che04">
          <Sprite ref={parts.che04} fit="picture" />
        </node>
        <node name="hp" x={-6} y={128}>
          <Bar name="hpBar" width={148} height={29} gauge="thin" hue="green" progress={1} bar={hpBar}>
            <Text width={132} size={23} label={hp} />
          </Bar>
        </node>
        <Icon active={!weapon} icon="sword" x={-64} y={158} size={44} />
        <Text active={!weapon} name="power" x={-36} y={158} size={32} align="left" label={power} />
      </node>
    </node>
  );
}
