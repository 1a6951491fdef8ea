import { Label, type Node, type Prefab, type ProgressBar, ref, type Ref, Skeleton, Sprite } from '#engine';
import { LANES } from '../../kv_battle_js/core/lanes';
import { CarHitWhiteEffect } from '../../kv_battle_js/effects/CarHitWhiteEffect';
import { EnemyHouse } from '../../kv_battle_js/enemies/EnemyHouse';
import { HpBar } from '../enemies/HpBar';

const WIDTH = 220;
const HEIGHT = 380;
/** The hit box stands on the front lane; the house's node is its middle. */
const Y = LANES[0].y + HEIGHT / 2;
const SCALE = 1.2;
/** In the towers' pictures the ground lies this far below the middle. */
const GROUND = 200;
/** Out of sight until the battle has placed it. */
const FAR_AWAY = 5000;

export interface FortressRefs {
  house: Ref<EnemyHouse>;
  /** The house's own node. */
  node?: Ref<Node>;
  ta: Ref<Sprite>;
  ta01: Ref<Sprite>;
  ta02: Ref<Sprite>;
}

/** Whose house it is: its behaviour, the colour of its bar, and whether its towers can flash. */
export interface HouseKind {
  House: typeof EnemyHouse;
  hue: 'red' | 'green';
  flashes: boolean;
}

const OF_THE_ENEMY: HouseKind = { House: EnemyHouse, hue: 'red', flashes: false };

/** The enemy's house in two pieces, so that the horde walks out between them. */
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
          <HpBar bar={parts.hpBar} look="thin" hue={hue} width={188} x={-30} y={HEIGHT / 2 + 100} />
          <node name="hpLabel" x={-30} y={HEIGHT / 2 + 134} width={200}>
            <Label ref={parts.hpLabel} fontSize={36} outline={3.6} outlineColor="#2b1838" />
          </node>
        </node>
        <node name="collapse" y={LANES[1].y + 110 + laneShift} active={false}>
          <Skeleton ref={parts.dieSp} figure="battle/collapse" />
        </node>
      </>
    ),
  };
}
