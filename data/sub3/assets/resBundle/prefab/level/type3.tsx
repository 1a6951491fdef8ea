import { BoneFollower, BoxCollider, ref, refs, RigidBody, type Skeleton } from '#engine';
import { CheckType } from '../../../main/Game/level/CheckBall';
import { PlankPlayer } from '../../../main/Game/level/PlankPlayer';
import type { StoneSupply } from '../../../main/Game/level/StoneSupply';
import { TopScene } from '../../../main/Game/level/TopScene';
import { Figure, Picture } from '../../kit/sheet';
import { area, CEILING, FLOOR, Floor, onStage, Pit, Solid, Wall, Zone } from './pit';

const [block, balls1, balls2, leftWall, rightWall, pipe, platform, plank, tar] = refs(9);
const spk = ref<Skeleton>();
const stones = ref<StoneSupply>();
const player = ref<PlankPlayer>();

const SCALE = 0.88;
const HINGE = { x: 440, y: FLOOR - 53 };
/** The distance from the figure's feet to the plank's hinge, before the figure's scale. */
const REACH = 112;

/** The plank scene: a pipe keeps up the pile that leans on the figure's plank. */
export const type3 = (
  <node name="type3">
    <TopScene {...{ stones, player, block }} leftSide={[leftWall, pipe, balls1]} rightSide={[rightWall, platform]} />
    <Pit {...{ block, stones, balls1, balls2 }} />
    {/* The pipe refills when this zone is empty. The zone ends before the post, where a stone could lie for good. */}
    <Zone type={CheckType.CheckLev3} {...area(0, 0, 350, 420)} />
    <node ref={balls1} name="balls1" {...onStage(70, 214)} width={400} height={202}>
      {Array.from({ length: 8 }, () => (
        <node />
      ))}
    </node>
    <node ref={balls2} name="balls2" width={400} height={182} />

    <Picture ref={pipe} name="chukou" frame="stage/pipe" {...onStage(55, 214)} />
    <node ref={platform}>
      <Floor from={398} to={735} />
      <Solid name="right_wall_top" {...area(HINGE.x + 40, CEILING, 750, 240)} />
      <node name="player_wall" {...onStage(HINGE.x + REACH * SCALE, FLOOR - 2)}>
        <PlankPlayer ref={player} spk={spk} plank={plank} tar={tar} />
        <Figure skeleton={spk} scaleX={-SCALE} scaleY={SCALE}>
          <node ref={tar}>
            <BoneFollower bone="aim" />
          </node>
        </Figure>
      </node>
      <Picture ref={plank} name="pingtai_top" frame="stage/plank" {...onStage(HINGE.x, HINGE.y)} angle={-14}>
        <RigidBody type="kinematic" />
        {/* The collider is longer than the plank, to close the gap to the wall above at every angle. */}
        <BoxCollider width={26} height={190} offset={{ x: -9, y: 87 }} />
      </Picture>
      <Picture name="zhou" frame="stage/post" {...onStage(HINGE.x, HINGE.y)}>
        <BoxCollider width={38} height={53} offset={{ x: -13, y: -26 }} />
      </Picture>
    </node>
    <Wall ref={leftWall} side="left" />
    <Wall ref={rightWall} side="right" />
  </node>
);
