import { BoxCollider, type NodeProps, type Prefab, type Ref, type Node, RigidBody } from '#engine';
import { LANES } from '../core/lanes';
import { PhyGroup } from '../core/PhyGroup';

/** The floors run from far behind the convoy to beyond the house, even on the widest screen. */
const ROAD = { x: 500, length: 9000 };
/**
 * Thin, because dying enemies collide with the floors of all lanes: a thick floor would reach down into the next lane.
 */
const FLOOR_THICKNESS = 10;
const CEILING = 440;
const THICKNESS = 200;

/** The x, relative to the convoy, at which the melee enemies of each lane and the shooters are stopped. */
export interface WallFaces {
  fighters: readonly number[];
  shooters: number;
}

/**
 * Melee enemies stop in front of wheel, ram and bed. Shooters must stop where the weapon with the shortest range still
 * reaches them.
 */
const CONVOY_FACES: WallFaces = { fighters: [114, 135, 122], shooters: 160 };

export interface ConvoyWallRefs {
  climbing: Ref<Node>[];
  safeXWall: Ref<Node>;
}

export const Wall = ({ group, friction, ...place }: NodeProps & { group: number; friction?: number }) => (
  <node {...place}>
    <RigidBody type="static" group={group} />
    <BoxCollider friction={friction} />
  </node>
);

const lyingBelow = (top: number, height: number) => ({ x: ROAD.x, y: top - height / 2, width: ROAD.length, height });
const standingBehind = (face: number) => ({ x: face - THICKNESS / 2, width: THICKNESS, height: 1200 });

/** The lanes' floors and the ceiling above them. */
export const RoadWalls = ({ ceiling = CEILING }: { ceiling?: number }): Prefab => (
  <node name="Walls">
    <Wall name="临时顶部墙" group={PhyGroup.WallTop} {...lyingBelow(ceiling + THICKNESS, THICKNESS)} />
    {LANES.map(({ y, wallGroup }, row) => (
      <Wall name={`临时底部墙${row + 1}`} group={wallGroup} {...lyingBelow(y, FLOOR_THICKNESS)} />
    ))}
  </node>
);

/** The walls that move with the convoy: one per lane for melee enemies to climb, and one at which shooters stop. */
export const ConvoyWalls = ({
  climbing,
  safeXWall,
  faces = CONVOY_FACES,
}: ConvoyWallRefs & { faces?: WallFaces }): Prefab => (
  <node name="Walls">
    {LANES.map(({ wallGroup }, row) => (
      <Wall
        ref={climbing[row]}
        name={`临时攀爬墙${row + 1}`}
        group={wallGroup}
        friction={0}
        {...standingBehind(faces.fighters[row])}
      />
    ))}
    <Wall
      ref={safeXWall}
      name="safeXWall"
      group={PhyGroup.SafeXWall}
      active={false}
      {...standingBehind(faces.shooters)}
    />
  </node>
);
