import {
  type Label,
  type Node,
  PolygonCollider,
  type ProgressBar,
  ref,
  type Ref,
  refs,
  RigidBody,
  Skeleton,
} from '#engine';
import { LANES } from '../../kv_battle/core/lanes';
import { PhyGroup } from '../../kv_battle/core/PhyGroup';
import { Wall } from '../../kv_battle/stage/Walls';
import { Bar } from '../../kv_res/kit/Bar';
import { Picture } from '../../kv_res/kit/Picture';
import { Text } from '../../kv_res/kit/Text';
import { ROLE_INIT_Y, SELF_Y } from '../../kv_res/theme/convoyHeights';
import { heroFigure } from '../../kv_res/theme/themeNames';
import type { StreakSign } from '../shared/streak/StreakSign';
import { RoleWallCar } from '../shared/wall/RoleWallCar';
import { DEFENSE } from './boards';
import { DfRoleWeapon, GUNNER_ID } from './DfRoleWeapon';

/** The climbing walls reach back beyond the left edge of the scene. */
const CLIMB_LENGTH = 400;

// The following positions are relative to the origin of the wall's picture.
/** In the order in which the guards join. */
// oxfmt-ignore
const GUARD_PLACES = [[-92, 152], [-152, 152], [-76, 214], [-140, 214], [-40, 266], [-110, 268]];
const GUNNER_PLACE = { x: -22, y: 184 };
/**
 * The wall's collider for shells. It encloses the middle lane's climbing wall, and its top slopes so that copies roll
 * off.
 */
const OUTLINE = [
  { x: -250, y: 30 },
  { x: 27, y: 30 },
  { x: 27, y: 232 },
  { x: -250, y: 282 },
];

interface WallRefs {
  selfNode: Ref<Node>;
  roleCar: Ref<Node>;
  dfHpBar: Ref<ProgressBar>;
  dfHpLabel: Ref<Label>;
  streak: Ref<StreakSign>;
  dieSp: Ref<Skeleton>;
}

/** The player's side, relative to the lanes' origin: the wall with its guards and gunner, and the climbing walls. */
export function PlayerSide({ selfNode, roleCar, ...links }: WallRefs) {
  const { wallX, faces, wallHeight } = DEFENSE;
  const [army, exWalls, myWall] = [refs(GUARD_PLACES.length), refs(LANES.length), ref()];
  const [hpBar, hpLabel, gunner] = [ref<ProgressBar>(), ref<Label>(), ref<Skeleton>()];
  const guards = GUARD_PLACES.map(([x, y], index) => (
    <node ref={army[index]} name={`army${index}`} x={x} y={y}>
      <Skeleton figure="defense/guard" animation="daiji" timeScale={0.85 + 0.06 * index} />
    </node>
  ));
  return (
    <>
      <node ref={selfNode} name="Self" y={SELF_Y} width={20} height={20}>
        <node ref={roleCar} name="roleCar" x={wallX} y={ROLE_INIT_Y}>
          <RoleWallCar
            {...links}
            {...{ hpBar, hpLabel, myWall, army, exWalls }}
            wallFrames={['defense/wall0', 'defense/wall1']}
          />
          <Picture ref={myWall} name="myWall" y={-SELF_Y} frame="defense/wall0" fit="pivot">
            <RigidBody type="static" group={PhyGroup.sidePlank1} />
            <PolygonCollider points={OUTLINE} friction={0} />
            <Picture frame="defense/torch" fit="pivot" x={-46} y={22} />
            {guards.toReversed()}
            <node name="gunner" {...GUNNER_PLACE} scale={0.75}>
              <Skeleton
                ref={gunner}
                figure={heroFigure(1, GUNNER_ID)}
                skin={`level${GUNNER_ID}/type1_skin1`}
                animation="daiji"
              />
              <DfRoleWeapon weaponSp={gunner} />
            </node>
            <Bar name="hpBar" x={-101} y={88} width={156} height={38} hue="green" progress={1} bar={hpBar}>
              <Text name="hpLabel" y={1} size={30} label={hpLabel} />
            </Bar>
          </Picture>
        </node>
      </node>
      {LANES.map(({ y, wallGroup }, row) => (
        <Wall
          ref={exWalls[row]}
          name={`临时攀爬墙${row + 1}`}
          group={wallGroup}
          friction={0}
          x={wallX + faces[row] - CLIMB_LENGTH / 2}
          y={y + wallHeight / 2}
          width={CLIMB_LENGTH}
          height={wallHeight}
        />
      ))}
    </>
  );
}
