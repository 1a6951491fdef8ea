// The prefabs of the board's parts: cell, tile, link corner, effects and bomb.
import { BoxCollider, type Label, Particles, ref, refs, RigidBody, type Skeleton, type Sprite } from '#engine';
import { Bomb } from '../../main/Game/Bomb';
import { PathPoint } from '../../main/Game/PathPoint';
import { PlanOne, TILE_HEIGHT, TILE_WIDTH } from '../../main/Game/PlanOne';
import { TileOne } from '../../main/Game/TileOne';
import { INK, TEXT_RIM } from '../kit/colours';
import { Figure, Picture } from '../kit/sheet';
import { Text } from '../kit/Text';

const [look, selectNode, tipMark, cross, boomPic] = refs(5);
const [plate, img, point, line, barSprite] = refs<Sprite>(5);
const tip = ref<Particles>();
const lbTrunCount = ref<Label>();
const spBoom = ref<Skeleton>();

export const planOne = (
  <node name="planOne">
    <PlanOne />
  </node>
);

/** The tile's collider fills the whole cell, so that a row of tiles is one smooth floor. */
export const tileOne = (
  <node name="tileOne" width={TILE_WIDTH} height={TILE_HEIGHT}>
    <TileOne {...{ look, plate, img, selectNode, tipMark, tip }} />
    <RigidBody type="static" />
    <BoxCollider friction={1} />
    <node ref={look}>
      {/* The skin in use has the pictures. */}
      <Picture frame={null} sprite={plate}>
        <Picture frame={null} sprite={img} />
      </Picture>
      <Picture ref={selectNode} frame="board/select" active={false} />
      <node active={false}>
        <Particles
          ref={tip}
          frames={['board/spark']}
          burst={7}
          speed={[70, 130]}
          size={[22, 38]}
          lifetime={[0.5, 0.9]}
          areaX={30}
          areaY={30}
        />
      </node>
    </node>
    <Picture ref={tipMark} name="tipMark" frame="board/hinted" active={false} />
  </node>
);

export const pathPoint = (
  <node name="pathPoint">
    <PathPoint {...{ point, line, cross, lbTrunCount }} />
    <Picture frame="board/line" sprite={line} width={16} height={22} anchorX={0} />
    <Picture frame="board/dot" sprite={point} />
    <Text label={lbTrunCount} size={30} rim={TEXT_RIM.red} />
    <Picture ref={cross} name="X" frame="board/cross" active={false} />
  </node>
);

export const xiaochu = <Figure name="xiaochu" figure="board/burst" />;

/** The glow behind a tile that the tutorial points at. */
export const halo = <Picture name="halo" frame="board/glow" />;

export const bomb = (
  <node name="bomb">
    <Bomb {...{ barSprite, spBoom, boomPic }} />
    <node x={24} y={22} scale={0.75}>
      <Picture ref={boomPic} frame="board/bomb" />
    </node>
    <Picture frame="white" color={INK} y={-36} width={72} height={14}>
      <Picture frame="white" color="#ff4d62" sprite={barSprite} width={66} height={8} />
    </Picture>
    <Figure skeleton={spBoom} figure="board/blast" active={false} />
  </node>
);
