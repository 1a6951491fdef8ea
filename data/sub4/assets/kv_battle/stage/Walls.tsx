import { BoxCollider, type NodeProps, type Prefab, type Ref, type Node, RigidBody } from '#engine';
import { LANES } from '../../kv_battle_js/core/lanes';
import { PhyGroup } from '../../kv_battle_js/core/PhyGroup';

/** From far behind the convoy to beyond the house, on the widest screen too. */
const ROAD = { x: 500, length: 9000 };
/** The dying meet the floors of all lanes, so none may reach down into the lane before it. */
const FLOOR_THICKNESS = 10;
const CEILING = 440;
/** By lane, where the fighters' bodies are held, in the convoy's frame: before wheel, ram and bed. */
const FACES = [114, 135, 122];
const THICKNESS = 200;
/** Shooters must stop where the shortest weapon still reaches them. */
const STOP_FACE = 160;

const Wall = ({ group, friction, ...place }: NodeProps & { group: number; friction?: number }) => (
  <node {...place}>
    <RigidBody type="static" group={group} />
    <BoxCollider friction={friction} />
  </node>
);

/** The lanes' floors and the ceiling above them. */
export const RoadWalls = (): Prefab => (
  <node name="Walls">
    <Wall
      name="临时顶部墙"
      group={PhyGroup.WallTop}
      x={ROAD.x}
      y={CEILING}
      anchorY={0}
      width={ROAD.length}
      height={THICKNESS}
    />
    {LANES.map(({ y, wallGroup }, row) => (
      <Wall
        name={`临时底部墙${row + 1}`}
        group={wallGroup}
        x={ROAD.x}
        y={y}
        anchorY={1}
        width={ROAD.length}
        height={FLOOR_THICKNESS}
      />
    ))}
  </node>
);

/** The walls that drive with the convoy: one for each lane's fighters to climb, and the one at which shooters stop. */
export function ConvoyWalls({ climbing, safeXWall }: { climbing: Ref<Node>[]; safeXWall: Ref<Node> }): Prefab {
  const upright = { anchorX: 1, width: THICKNESS, height: 1200 };
  return (
    <node name="Walls">
      {LANES.map(({ wallGroup }, row) => (
        <Wall
          ref={climbing[row]}
          name={`临时攀爬墙${row + 1}`}
          group={wallGroup}
          friction={0}
          x={FACES[row]}
          {...upright}
        />
      ))}
      <Wall ref={safeXWall} name="safeXWall" group={PhyGroup.SafeXWall} x={STOP_FACE} active={false} {...upright} />
    </node>
  );
}
