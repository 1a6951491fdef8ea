import { BoxCollider, ref, refs, RigidBody, type Skeleton } from '#engine';
import { CheckType } from '../../../main/Game/level/CheckBall';
import { PushingPlayer } from '../../../main/Game/level/PushingPlayer';
import { PushWall } from '../../../main/Game/level/PushWall';
import type { StoneSupply } from '../../../main/Game/level/StoneSupply';
import { TopScene } from '../../../main/Game/level/TopScene';
import { Figure, Picture } from '../../kit/sheet';
import { area, FLOOR, Floor, onStage, Pit, Wall, Zone } from './pit';

const [block, balls1, balls2, leftWall, rightWall, floor, spikes, swing, playerNode, jinkuai] = refs(10);
const [spk, pusherFigure] = refs<Skeleton>(2);
const stones = ref<StoneSupply>();
const player = ref<PushingPlayer>();
const pusher = ref<PushWall>();
const hands = ref<BoxCollider>();

/** The pushing scene: the figure backs away towards the spikes, the villain shoves from above. */
export const type1 = (
  <node name="type1">
    <TopScene
      {...{ stones, player, pusher, block }}
      leftSide={[leftWall, floor, spikes, swing, playerNode]}
      rightSide={[rightWall]}
    />
    <Pit {...{ block, stones, balls1, balls2 }} />
    <Zone type={CheckType.CheckMid} {...area(0, 860, 750, 900)} />
    <node ref={balls1} name="balls1" {...area(380, -76, 680, 84)}>
      {Array.from({ length: 8 }, (_, point) => (
        <node x={-180 + 40 * point} />
      ))}
    </node>
    <node ref={balls2} name="balls2" width={300} height={134} />

    <Picture ref={spikes} name="die_wall" frame="stage/spikes" {...onStage(61, 330)} />
    <Floor ref={floor} from={15} to={300} />
    <node ref={swing} name="push_wall" {...onStage(91, 210)}>
      <PushWall ref={pusher} jinkuai={jinkuai} figure={pusherFigure} victim={player} />
      <RigidBody type="kinematic" />
      <BoxCollider width={112} height={96} offset={{ x: 0, y: 42 }} />
      <Picture frame="stage/rope" x={-47} anchorY={0} width={12} height={900} />
      <Picture frame="stage/rope" x={47} anchorY={0} width={12} height={900} />
      <Picture frame="stage/swing" />
      <Picture ref={jinkuai} name="jinkuai" frame="stage/gold" y={49} />
      <Figure skeleton={pusherFigure} x={-12} y={9} scale={0.36} />
    </node>
    <node ref={playerNode} name="player_wall" {...onStage(236, FLOOR - 4)} width={80}>
      <PushingPlayer ref={player} spk={spk} dieWall={spikes} hands={hands} />
      <RigidBody type="kinematic" />
      {/* Reaches from the hands to the wall and above the screen, so that no stone gets behind the figure. */}
      <BoxCollider ref={hands} width={400} height={1200} offset={{ x: -128, y: 596 }} />
      <Figure skeleton={spk} scale={0.82} />
    </node>
    <Wall ref={leftWall} side="left" />
    <Wall ref={rightWall} side="right" />
  </node>
);
