// A board's nodes, bodies and pictures. Its origin is the middle of the screen.
import {
  figureNamed,
  FILL,
  type Label,
  Particles,
  type Prefab,
  type PrefabChildren,
  ref,
  Skeleton,
  Widget,
} from '#engine';
import { PhyGroup } from '../../../kv_battle/core/PhyGroup';
import { Text } from '../../../kv_res/kit/Text';
import {
  BALL,
  type Board,
  E_COLLIDER_TAG,
  moversOf,
  nameOf,
  numbered,
  type Piece,
  piecesOf,
  TANK_WINDOW,
  TANKS,
} from '../../../QoC/tables/boards/Board';
import { Nudge } from '../../shared/Nudge';
import { AmmoCounter } from './AmmoCounter';
import {
  type BoardParts,
  type BoardScripts,
  bound,
  commonParts,
  Drawn,
  type Making,
  type OwnNodes,
  place,
} from './boardParts';
import {
  allWalls,
  barsOn,
  Box,
  eaterNode,
  moverNode,
  pinNode,
  plankNode,
  prizeNodes,
  Round,
  zoneNode,
} from './pieceNodes';
import { PullerBullet } from './PullerBullet';

/** The pictures around the spout: the cup or the cannon. */
function cupLooks(making: Making): PrefabChildren {
  const { board, parts } = making;
  if (board.mode !== 'gunner')
    return [
      <Drawn is="kit/cup" {...bound(making, 'cupSignle')} y={46} />,
      board.mode === 'side' && <Drawn is="kit/cupDouble" {...bound(making, 'cupDouble')} y={46} active={false} />,
      <Text y={41} size={28} label={parts.lbBulletNum} />,
      board.mode === 'puller' && board.drag && (
        <Drawn is="kit/hand" {...bound(making, 'getHand')} x={36} y={30}>
          {/* The board's script lets it bob; this hides it at the first drag. */}
          <Nudge area={parts.MoveNode} />
        </Drawn>
      ),
    ];
  return [
    // A new ball starts at rest: this sensor gives it the cannon's upward speed.
    <node name="containBottom3">
      <Box group={PhyGroup.sidePlank2} width={12} height={12} sensor />
    </node>,
    <node name="cannon" y={-54}>
      <Skeleton ref={making.spGuner} figure={figureNamed('marbles/cannon/cannon')} animation="fire" />
    </node>,
    <Drawn is="kit/carriage" y={-92} />,
    <Text y={-91} size={28} label={parts.lbBulletNum} />,
    <Drawn is="kit/wheel" {...bound(making, 'wheel1')} x={-62} y={-101} />,
    <Drawn is="kit/wheel" {...bound(making, 'wheel2')} x={62} y={-101} />,
  ];
}

/** The arrows that say that the cup or cannon can be dragged. */
function dragArrows({ mode, drag }: Board): PrefabChildren {
  const [x, y] = mode === 'gunner' ? [118, -96] : [72, 46];
  return (
    drag &&
    [-1, 1].map((side) => (
      <Drawn is="kit/arrow" x={side * x} y={y} scaleX={side}>
        <Nudge by={side * 8} />
      </Drawn>
    ))
  );
}

/** On a mode's first board, a hand shows how to drag the cup or cannon until the player does. */
const dragHand = ({ board, parts }: Making): PrefabChildren =>
  board.drag &&
  board.level === 1 && (
    <Drawn is="kit/hand" name="dragHand" {...(board.mode === 'gunner' ? { x: 36, y: -36 } : { x: -20, y: 0 })}>
      <Nudge by={100} seconds={0.8} area={parts.MoveNode} />
    </Drawn>
  );

function cupNode(making: Making): Prefab {
  const { board, parts, scripts } = making;
  const offset = board.drag?.spoutOffset ?? 0;
  return (
    <node ref={parts.cup} name="cup" {...place([board.spout[0] - offset, board.spout[1]])}>
      <node name="spout" x={offset}>
        <Drawn is="kit/ball" ref={parts.Bullet} name="Bullet" active={false}>
          <Round group={PhyGroup.sideBullet} tag={E_COLLIDER_TAG.Bullet} radius={BALL.radius} />
          {scripts.ball ?? <PullerBullet />}
        </Drawn>
        {cupLooks(making)}
        {dragArrows(board)}
        {dragHand(making)}
      </node>
    </node>
  );
}

function ammoNode({ mode }: Board): Prefab {
  const label = ref<Label>();
  const [x, y] = TANKS[mode];
  return (
    <node name="ammo" {...place([x, y + TANK_WINDOW])}>
      <AmmoCounter label={label} />
      <Text size={30} outline={4} label={label} />
    </node>
  );
}

const splintersNode = ({ splinters }: BoardParts) => (
  <node name="splinters">
    <Particles
      ref={splinters}
      frames={['ui/confetti']}
      colors={['#ffffff', '#e8dcf8', '#b8a8d8', '#ffe27a']}
      burst={26}
      speed={[160, 520]}
      drag={2}
      gravity={900}
      spin={[-600, 600]}
      size={[16, 30]}
      lifetime={[0.45, 0.8]}
    />
  </node>
);

export function boardPrefab(board: Board, scripts: BoardScripts): Prefab {
  const parts = commonParts(board);
  const making: Making = { board, parts, own: {}, spGuner: ref(), scripts };
  const own: OwnNodes = (...names) => {
    const missing = names.find((name) => !making.own[name]);
    if (missing) throw new Error(`The board ${nameOf(board)} has no ${missing}`);
    return Object.fromEntries(names.map((name) => [name, making.own[name]])) as ReturnType<OwnNodes>;
  };
  const each = <Kind extends Piece['kind']>(...kinds: Kind[]) => piecesOf(board, ...kinds);
  // Back to front. Built before the root script, which needs all the refs.
  const nodes = [
    <node ref={parts.MoveNode} name="MoveNode">
      <Widget {...FILL} />
    </node>,
    <Drawn is={`${board.mode}/cabinet`} name="cabinet" />,
    <Drawn is={`${nameOf(board)}/walls`} name="wallsPicture" />,
    allWalls(board),
    each('zone').map(zoneNode),
    board.mode === 'puller' && <node {...bound(making, 'initBallNode')} {...place(board.stash?.at ?? board.spout)} />,
    <node ref={parts.showBulletNode} name="showBulletNode" />,
    moversOf(board).map((mover) => moverNode(making, mover)),
    barsOn(making),
    each('weapon', 'skill', 'doubleCup').map((prize) => prizeNodes(making, prize)),
    numbered(board, 'plank').map((plank) => plankNode(making, plank)),
    numbered(board, 'eater').map((eater) => eaterNode(making, eater)),
    each('pin').map((pin, index) => pinNode(making, pin, index)),
    <Drawn is={`${board.mode}Front/tank`} name="tank" />,
    ammoNode(board),
    board.mode === 'side' && <Text name="title" text="让子弹落" {...place([215, 44])} size={46} color="#ffe27a" />,
    cupNode(making),
    splintersNode(parts),
    <Text ref={parts.GMTips} name="GMTips" text="通过第二关 ，主界面进入 玩法" size={28} active={false} />,
  ];
  return (
    <node name={nameOf(board)}>
      <Widget {...FILL} />
      {scripts.root(parts, own, making.spGuner)}
      {nodes}
    </node>
  );
}
