// The nodes, bodies and pictures of each kind of piece.
import {
  BoxCollider,
  CircleCollider,
  DEGREES,
  pictureNamed,
  PolygonCollider,
  type Prefab,
  ref,
  refs,
  RigidBody,
  Sprite,
  Vec2,
} from '#engine';
import { PhyGroup } from '../../../kv_battle/core/PhyGroup';
import { Text } from '../../../kv_res/kit/Text';
import {
  BALL,
  type Board,
  E_COLLIDER_TAG,
  type Eater,
  flowOf,
  type Gate,
  type Mover,
  nameOf,
  pictureOf,
  piecesOf,
  type Pin,
  type Plank,
  POST_RADIUS,
  postsOf,
  type Prize,
  sawsOf,
  type Shredder,
  SKILL_RADIUS,
  THICKNESS,
  type Wall,
  WEAPON_RADIUS,
  type XY,
  type Zone,
} from '../../../QoC/tables/boards/Board';
import { bound, Drawn, type Making, place } from './boardParts';

const { sidePlank1, sidePlank2 } = PhyGroup;
/** The physics group of a locked prize: it collides with nothing. */
const LOCKED = PhyGroup.Self;

export const Box = (box: { group: number; width: number; height: number; tag?: number; sensor?: boolean }) => (
  <>
    <RigidBody type="static" group={box.group} />
    <BoxCollider width={box.width} height={box.height} tag={box.tag} sensor={box.sensor} />
  </>
);

/** A round body that never sleeps: a sleeping heap of balls could hang above an opening. */
export function Round({
  group,
  ...shape
}: {
  group: number;
  radius: number;
  tag: number;
  density?: number;
  sensor?: boolean;
}) {
  const { gravityScale, linearDamping, friction, restitution } = BALL;
  return (
    <>
      <RigidBody type="static" {...{ group, gravityScale, linearDamping }} fixedRotation allowSleep={false} />
      <CircleCollider {...{ friction, restitution }} {...shape} />
    </>
  );
}

/** Puts all shapes on the body's own node: colliders on child nodes are repositioned in every physics step. */
function wallsNode(name: string, lines: Pick<Wall, 'points' | 'width'>[]): Prefab {
  const shapes = lines.map(({ points, width }) => {
    const corners = points.map((point) => place(point));
    const beams = corners.slice(1).map((to, i) => {
      const from = corners[i];
      const { x, y } = new Vec2(from.y - to.y, to.x - from.x).normalize().scale(width / 2);
      const outline = [from, to].flatMap((end) => [1, -1].map((side) => new Vec2(end.x + side * x, end.y + side * y)));
      return <PolygonCollider points={outline} />;
    });
    return [corners.map((offset) => <CircleCollider radius={width / 2} offset={offset} />), beams];
  });
  return (
    <node name={name}>
      <RigidBody type="static" group={sidePlank2} />
      {shapes}
    </node>
  );
}

export function allWalls(board: Board): Prefab[] {
  const posts = piecesOf(board, 'gate').flatMap(postsOf);
  const walls = piecesOf(board, 'wall');
  const unnamed = walls.filter((wall) => !wall.name);
  return [
    wallsNode('walls', [...unnamed, ...posts.map((post) => ({ points: [post], width: 2 * POST_RADIUS }))]),
    ...walls.flatMap((wall) => (wall.name ? wallsNode(wall.name, [wall]) : [])),
  ];
}

const gateNode = ({ board, parts }: Making, gate: Gate, origin?: XY) => (
  <Drawn is={pictureOf(board, gate)} name={`addSensor${gate.number}`} {...place(gate.at, origin)}>
    <Box group={sidePlank1} width={gate.width - (gate.mover ? 0 : 2 * POST_RADIUS)} height={THICKNESS.gate} sensor />
    <node name="flash" opacity={0}>
      <Sprite frame={pictureNamed(`marbles/${pictureOf(board, gate)}`)} fit="pivot" additive />
    </node>
    <Text name={`addNum${gate.number}`} y={1} size={44} label={parts.lbAddSensors[gate.number - 1]} />
  </Drawn>
);

/** The shredder's sensor is narrower than its picture, so a ball that only grazes a saw survives. */
const shredderNode = ({ board }: Making, shredder: Shredder, origin?: XY) => (
  <node name="shredder" {...place(shredder.at, origin)}>
    <Box
      group={sidePlank1}
      tag={E_COLLIDER_TAG.Weapon}
      width={shredder.width - BALL.radius}
      height={THICKNESS.shredder}
      sensor
    />
    {sawsOf(shredder).map((x) => (
      <Drawn is="kit/saw" name="saw" x={x} y={2} angle={x} />
    ))}
    <Drawn is={pictureOf(board, shredder)} />
  </node>
);

export const eaterNode = ({ board, parts }: Making, eater: Eater) => (
  <Drawn is={pictureOf(board, eater)} name={`delSensor${eater.number}`} {...place(eater.at)}>
    <Box group={sidePlank1} tag={E_COLLIDER_TAG.EatBullet} width={eater.width} height={THICKNESS.eater} />
    <Text y={6} size={40} label={parts.lbDelSensors[eater.number - 1]} />
  </Drawn>
);

export function plankNode({ board, parts }: Making, plank: Plank): Prefab {
  const { number, width, depth } = plank;
  const picture = pictureOf(board, plank);
  const hasCage = piecesOf(board, 'weapon', 'skill', 'doubleCup').some((prize) => prize.lock === number);
  return (
    <Drawn is={picture} name={`plank${number}`} {...place(plank.at)}>
      <Box group={sidePlank2} width={width} height={THICKNESS.plank} />
      <Drawn is={`${picture}Counter`} name={`addPressSensor${number}`} y={flowOf(board) * depth}>
        <Box group={sidePlank2} width={width - THICKNESS.wall} height={THICKNESS.counter} sensor />
      </Drawn>
      <Drawn is={`${picture}Strain`} name="spPress" opacity={0} />
      {!hasCage && <Drawn is="kit/lock" name="spLock" x={-30} />}
      <Text x={hasCage ? 0 : 16} y={1} size={38} label={parts.lbPressPlanks[number - 1]} />
    </Drawn>
  );
}

/** How far beyond a pin's tip a thumb still touches the pin. */
const BEYOND_TIP = 24;

/** The shaft slides along x of the pin's node, which is turned to point at the head. */
export function pinNode(making: Making, pin: Pin, index: number): Prefab {
  const { board, scripts } = making;
  const [tip, head] = [place(pin.tip), place(pin.head)];
  const length = Math.hypot(head.x - tip.x, head.y - tip.y);
  const angle = Math.atan2(head.y - tip.y, head.x - tip.x) * DEGREES;
  const [pullLong, pullHeader] = refs(2);
  const { x, y } = new Vec2(tip.x - head.x, tip.y - head.y).normalize().scale(BEYOND_TIP).add(tip);
  // To just beyond the ring: on level 6 the cup's spout comes close to it.
  const touchArea = { width: BEYOND_TIP + length + 68, height: 84, anchorX: 0 };
  const upright = { x: length / 2 + 26, angle: -angle };
  return (
    <node name={`pin${index + 1}`} x={x} y={y} angle={angle} {...touchArea}>
      {scripts.pin?.({ pullLong, pullHeader })}
      <node ref={pullLong} name="pullLong" x={BEYOND_TIP + length / 2} width={length} height={THICKNESS.pin}>
        <Box group={sidePlank2} width={length} height={THICKNESS.pin} />
        <Drawn is={pictureOf(board, pin)} />
        <Drawn is="kit/pinHead" ref={pullHeader} name="pullHeader" {...upright} />
        {board.level === 1 && index === 0 && (
          <node {...bound(making, 'pullerGuide')} {...upright}>
            <Drawn is="kit/hand" />
            <Text x={64} y={60} text={'点击拔出\n再点插回'} size={26} />
          </node>
        )}
      </node>
    </node>
  );
}

export function prizeNodes(making: Making, { kind, at }: Prize): Prefab {
  if (kind === 'doubleCup')
    return (
      <Drawn is="kit/cage" {...bound(making, 'dropCupNode')} {...place(at)}>
        <Drawn is="kit/doubleCup" />
      </Drawn>
    );
  const isWeapon = kind === 'weapon';
  const cage = isWeapon ? { name: 'weaponBg', ref: making.parts.weaponBg } : bound(making, 'skillBg');
  const prize = isWeapon ? { name: 'weapon', ref: making.parts.weapon } : bound(making, 'skillItem');
  return (
    <>
      <Drawn is="kit/cage" {...cage} {...place(at)} />
      <Drawn is={`kit/${kind}`} {...prize} {...place(at)}>
        {isWeapon && <Round group={LOCKED} tag={E_COLLIDER_TAG.Weapon} radius={WEAPON_RADIUS} density={5} />}
        {!isWeapon && <Round group={LOCKED} tag={E_COLLIDER_TAG.Skill} radius={SKILL_RADIUS} sensor />}
      </Drawn>
    </>
  );
}

export const zoneNode = ({ name, at, width, height, turn = 0 }: Zone) => (
  <node name={name} {...place(at)} angle={-turn}>
    <Box group={sidePlank2} width={width} height={height} sensor />
  </node>
);

/** The gates and shredders on `mover`; without a mover, the fixed ones. */
export const barsOn = (making: Making, mover?: Mover, origin?: XY) =>
  piecesOf(making.board, 'gate', 'shredder')
    .filter((bar) => bar.mover === mover)
    .map((bar) => (bar.kind === 'gate' ? gateNode(making, bar, origin) : shredderNode(making, bar, origin)));

export function moverNode(making: Making, mover: Mover): Prefab {
  if ('by' in mover) return <node {...bound(making, mover.name)}>{barsOn(making, mover)}</node>;
  const wheel = { is: `${nameOf(making.board)}/${mover.name}`, ...place(mover.hub) };
  if (mover.name !== 'windMills')
    return (
      <Drawn {...wheel} {...bound(making, mover.name)}>
        {barsOn(making, mover, mover.hub)}
      </Drawn>
    );
  // With `windMills` the gates are not children of the wheel: they follow its empty tip nodes.
  const windMill = ref();
  const tips = piecesOf(making.board, 'gate').filter((gate) => gate.mover === mover);
  return (
    <node name={mover.name}>
      {making.scripts.windMills?.({ windMill })}
      <Drawn {...wheel} ref={windMill} name="windMill">
        {tips.map((gate) => (
          <node name="tip" {...place(gate.at, mover.hub)} />
        ))}
      </Drawn>
      {barsOn(making, mover)}
    </node>
  );
}
