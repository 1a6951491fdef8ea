import { BoxCollider, type NodeProps, type Prefab, type Ref, type Node, RigidBody } from '#engine';
import { LANES } from '../../kv_battle_js/core/lanes';
import { PhyGroup } from '../../kv_battle_js/core/PhyGroup';

/** From far behind the convoy to beyond the house, on the widest screen too. */
const ROAD = { x: 500, length: 9000 };
/** The dying meet the floors of all lanes, so none may reach down into the lane before it. */
const FLOOR_THICKNESS = 10;
const CEILING = 440;
const THICKNESS = 200;

/** Where the fighters' bodies are held, by lane, and where the shooters' are; in the convoy's frame. */
export interface WallFaces {
  fighters: readonly number[];
  shooters: number;
}

/** Fighters stand before wheel, ram and bed. Shooters must stop where the shortest weapon still reaches them. */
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

/** The walls that drive with the convoy: one for each lane's fighters to climb, and the one at which shooters stop. */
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
