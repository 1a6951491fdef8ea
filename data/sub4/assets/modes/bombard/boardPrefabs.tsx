import {
  BoxCollider,
  CircleCollider,
  DESIGN_WIDTH,
  type FigureName,
  FILL,
  MotionStreak,
  type Node,
  type NodeProps,
  type PictureName,
  type Prefab,
  type PrefabChildren,
  ref,
  type Ref,
  refs,
  RigidBody,
  Skeleton,
  Widget,
} from '#engine';
import { AboveHomeBar } from '../../kv_res/kit/AboveHomeBar';
import { Drawn, Picture } from '../../kv_res/kit/Picture';
import { Text } from '../../kv_res/kit/Text';
import {
  AimHint,
  Cannon,
  CannonGauges,
  type CannonParts,
  cannonParts,
  ShellBody,
  ShellCount,
} from '../shared/cannon/cannonPieces';
import type { Block } from '../shared/places';
import { bdBallItem } from './bdBallItem';
import { bdEmemyItem } from './bdEmemyItem';
import { bdModelLevel1, bdModelLevel2 } from './bdModelBase';
import { CAVE, COAST, E_BOMBARD_PhyGroup } from './boards';
import { BombardBltPhy } from './BombardBltPhy';
import { BombardShooter } from './BombardShooter';

// JSX element names must begin with a capital letter.
const [Boulder, EnemyItem, CoastBoard, CaveBoard] = [bdBallItem, bdEmemyItem, bdModelLevel1, bdModelLevel2] as const;

const COAST_ENEMIES = ['bombard/Enemy1', 'bombard/Enemy2', 'bombard/Enemy3', 'bombard/Enemy4'] as const;
const COAST_WALLS = ['coast/pillar', 'bombard/ledge', 'bombard/ramp'] as const;
const CAVE_WALLS = ['bombard/plate630', 'bombard/plate830'] as const;

/** The backdrop. `above` and `below` are the colours of its edges, which fill screens taller than the picture. */
const Scenery = ({ frame, above, below }: { frame: PictureName; above: string; below: string }) => (
  <>
    <Picture frame="white" fit="stretch" color={above} width={DESIGN_WIDTH} height={400}>
      <Widget top={0} />
    </Picture>
    <Picture frame="white" fit="stretch" color={below} width={DESIGN_WIDTH} height={400}>
      <Widget bottom={0} />
    </Picture>
    <Drawn frame={frame} solid />
  </>
);

/** A body that shells, the boulder and the line shooter's ray collide with. Its name decides what a contact does. */
const Solid = ({ sensor, children, ...node }: NodeProps & { sensor?: boolean }) => (
  <node {...node}>
    <RigidBody type="static" group={E_BOMBARD_PhyGroup.sidePlank2} />
    <BoxCollider sensor={sensor} />
    {children}
  </node>
);

const Wall = ({ number, frame, ...block }: Block & { number: number; frame: PictureName }) => (
  <Solid name={`wall${number}`} {...block}>
    <Drawn frame={frame} />
  </Solid>
);

/** A figure is a sensor, so that the boulder rolls over it without slowing. */
const Person = ({
  figure,
  skeleton,
  children,
  ...node
}: NodeProps & Block & { figure: FigureName; skeleton?: Ref<Skeleton> }) => (
  <Solid {...node} sensor>
    {children}
    <node name="figure" y={-node.height / 2}>
      <Skeleton ref={skeleton} figure={figure} animation="daiji" />
    </node>
  </Solid>
);

function Enemy({ number, hangs, ...person }: Block & { number: number; figure: FigureName; hangs?: boolean }) {
  const [objSpine, balloons] = [ref<Skeleton>(), ref()];
  return (
    <Person name={`Enemy${number}`} {...person} skeleton={objSpine}>
      <EnemyItem objSpine={objSpine} balloons={hangs ? balloons : undefined} />
      {hangs && <Drawn ref={balloons} frame="bombard/balloons" x={34} y={33} />}
    </Person>
  );
}

const Shell = ({ ref: template, children }: { ref: Ref<Node>; children: PrefabChildren }) => (
  <node ref={template} name="BombardBltPhy" active={false}>
    <ShellBody group={E_BOMBARD_PhyGroup.Bullet} />
    <BombardBltPhy />
    {children}
  </node>
);

/** The references that both boards need. */
function boardParts() {
  const [MoveNode, GMTips, aimHint, selfRole] = refs(4);
  return { MoveNode, GMTips, aimHint, selfRole, bdShooter: ref<BombardShooter>() };
}

interface ControlsProps {
  board: ReturnType<typeof boardParts>;
  cannon: CannonParts;
  charges?: boolean;
}

const Controls = ({ board, cannon, charges }: ControlsProps) => (
  <>
    <AimHint ref={board.aimHint} y={530} charges={charges} />
    <ShellCount label={cannon.boomLb}>
      <Widget bottom={24} />
      <AboveHomeBar />
    </ShellCount>
    <Text ref={board.GMTips} name="GMTips" y={540} text="通过第二关 ，主界面进入 玩法" size={28} active={false} />
    <node ref={board.MoveNode} name="MoveNode">
      <Widget {...FILL} />
    </node>
  </>
);

export function coastPrefab(): Prefab {
  const { pivot, restAngle, walls, enemies, ball } = COAST;
  const [board, cannon, boulder] = [boardParts(), cannonParts(), ref<bdBallItem>()];
  const [shell, shading] = refs(2);
  return (
    <node name="bombardLevel1">
      <Widget {...FILL} />
      <CoastBoard {...board} dfballItem={boulder} />
      <Scenery frame="coast/coast" above="#f8a878" below="#2a68a0" />
      {walls.map((wall, index) => (
        <Wall number={index} frame={COAST_WALLS[index]} {...wall} />
      ))}
      {enemies.map((enemy, index) => (
        <Enemy number={index + 1} figure={COAST_ENEMIES[index]} hangs={index === 3} {...enemy} />
      ))}
      <node name="ball" x={ball.x} y={ball.y}>
        <RigidBody type="kinematic" group={E_BOMBARD_PhyGroup.Bullet} allowSleep={false} />
        <CircleCollider radius={ball.radius} />
        <Boulder ref={boulder} shading={shading} />
        <Drawn ref={shading} frame="bombard/boulder" />
        <Drawn frame="bombard/boulderMarks" />
      </node>
      <CannonGauges parts={cannon} x={pivot.x - 48} y={pivot.y - 118} />
      <Cannon parts={cannon} pivot={pivot} restAngle={restAngle} dotColor="#c8284a">
        <BombardShooter ref={board.bdShooter} {...cannon} boomPrefab={shell} />
      </Cannon>
      <Person ref={board.selfRole} name="selfRole" figure="bombard/cannoneer" {...COAST.selfRole} />
      <Drawn frame="coast/surf" />
      <Shell ref={shell}>
        <Drawn frame="cannon/shell" />
      </Shell>
      <Controls board={board} cannon={cannon} charges />
    </node>
  );
}

export function cavePrefab(): Prefab {
  const { pivot, restAngle, walls, enemy } = CAVE;
  const [board, cannon] = [boardParts(), cannonParts()];
  const [shell, angelNode] = refs(2);
  return (
    <node name="bombardLevel2">
      <Widget {...FILL} />
      <CaveBoard {...board} angelNode={angelNode} />
      <Scenery frame="cave/cave" above="#1f2050" below="#221c48" />
      <Drawn ref={angelNode} name="angelNode" frame="bombard/protractor" {...pivot} />
      {walls.map((wall, index) => (
        <Wall number={index + 1} frame={CAVE_WALLS[index]} {...wall} />
      ))}
      <Enemy number={1} figure="bombard/captain" {...enemy} />
      <Drawn name="hint" frame="cannon/banner" x={-280} y={-505} scale={0.8} />
      <CannonGauges parts={cannon} active={false} />
      <Cannon parts={cannon} pivot={pivot} restAngle={restAngle} barrel="bombard/longBarrel" mount="bombard/swivel">
        <BombardShooter ref={board.bdShooter} {...cannon} boomPrefab={shell} isLineShooter />
      </Cannon>
      <Person ref={board.selfRole} name="selfRole" figure="bombard/cannoneer" {...CAVE.selfRole} />
      <Shell ref={shell}>
        <node name="tail">
          <MotionStreak color="#ff9a2e" lineWidth={26} fadeTime={0.8} />
        </node>
        <node name="tailCore">
          <MotionStreak color="#fffbe0" lineWidth={10} fadeTime={0.8} />
        </node>
        <Drawn frame="bombard/glowingShell" />
      </Shell>
      <Controls board={board} cannon={cannon} />
    </node>
  );
}
