import { Label, type Node, type Prefab, type ProgressBar, ref, type Ref, Skeleton, Sprite } from '#engine';
import { LANES } from '../core/lanes';
import { CarHitWhiteEffect } from '../effects/CarHitWhiteEffect';
import { EnemyHouse } from '../enemies/EnemyHouse';
import { HpBar } from '../enemies/HpBar';

const WIDTH = 220;
const HEIGHT = 380;
/** The y of the house's node, which is the centre of a hit box that stands on the front lane. */
const Y = LANES[0].y + HEIGHT / 2;
const SCALE = 1.2;
/** In the tower pictures the ground line is this far below the centre. */
const GROUND = 200;
/** The house waits at this x, out of sight, until the layer positions it. */
const FAR_AWAY = 5000;

interface FortressRefs {
  house: Ref<EnemyHouse>;
  /** The node that carries `EnemyHouse`. */
  node?: Ref<Node>;
  ta: Ref<Sprite>;
  ta01: Ref<Sprite>;
  ta02: Ref<Sprite>;
}

/**
 * What differs between the enemy's house and the player's: the component, the HP bar's colour, and whether the towers
 * flash.
 */
export interface HouseKind {
  House: typeof EnemyHouse;
  hue: 'red' | 'green';
  flashes: boolean;
}

const OF_THE_ENEMY: HouseKind = { House: EnemyHouse, hue: 'red', flashes: false };

/** The enemy house in two parts, one behind the middle lane and one in front, so that enemies walk out between them. */
export function fortress(
  { house, node, ta, ta01, ta02 }: FortressRefs,
  laneShift = 0,
  { House, hue, flashes } = OF_THE_ENEMY,
): { behind: Prefab; before: Prefab } {
  const Tower = ({ name, sprite, x, row }: { name: string; sprite: Ref<Sprite>; x: number; row: number }) => (
    <node name={name} x={x} y={LANES[row].y + GROUND * SCALE - Y} scale={SCALE}>
      <Sprite ref={sprite} fit="picture" />
      {flashes && <CarHitWhiteEffect />}
    </node>
  );
  const parts = {
    house1: ref(),
    house2: ref(),
    houseImg: ref(),
    dieSp: ref<Skeleton>(),
    keepEff: ref<Skeleton>(),
    readout: ref(),
    hpLabel: ref<Label>(),
    hpBar: ref<ProgressBar>(),
  };
  return {
    behind: (
      <node
        ref={[parts.house1, parts.houseImg, node]}
        name="enemyHouse"
        x={FAR_AWAY}
        y={Y + laneShift}
        width={WIDTH}
        height={HEIGHT}
      >
        <House ref={house} {...parts} />
        <Tower name="ta" sprite={ta} x={50} row={2} />
        <Tower name="ta01" sprite={ta01} x={-35} row={1} />
        <node name="keepEff" x={-40} y={98} active={false}>
          <Skeleton ref={parts.keepEff} figure="battle/storm" animation="animation" />
        </node>
      </node>
    ),
    before: (
      <>
        <node ref={parts.house2} name="house2" x={FAR_AWAY} y={Y + laneShift}>
          <Tower name="ta02" sprite={ta02} x={52} row={0} />
          <node ref={parts.readout} name="readout" y={HEIGHT / 2 + 60}>
            <HpBar bar={parts.hpBar} hue={hue} width={188} />
            <node name="hpLabel" y={34} width={200}>
              <Label ref={parts.hpLabel} fontSize={36} outline={3.6} outlineColor="#2b1838" />
            </node>
          </node>
        </node>
        <node name="collapse" y={LANES[1].y + 110 + laneShift} active={false}>
          <Skeleton ref={parts.dieSp} figure="battle/collapse" />
        </node>
      </>
    ),
  };
}
