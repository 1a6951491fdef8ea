// The references that a board's scripts are bound to, and the context shared by the functions that build its nodes.
import {
  DESIGN_HEIGHT,
  DESIGN_WIDTH,
  type Label,
  type Node,
  type NodeProps,
  type Particles,
  pictureNamed,
  type PrefabChildren,
  type Ref,
  ref,
  refs,
  type Skeleton,
} from '#engine';
import { Picture } from '../../../kv_res/kit/Picture';
import { type Board, type Mover, piecesOf, type XY } from '../../../QoC/tables/boards/Board';

/** Nodes that only some boards have. */
type OwnNode =
  | Mover['name']
  | 'skillItem'
  | 'skillBg'
  | 'dropCupNode'
  | 'cupSignle'
  | 'cupDouble'
  | 'initBallNode'
  | 'pullerGuide'
  | 'getHand'
  | 'wheel1'
  | 'wheel2';

/** Returns refs to the named nodes, to spread into the board's script. */
export type OwnNodes = <Name extends OwnNode>(...names: Name[]) => Record<Name, Ref<Node>>;

/** The refs that every board script needs, keyed by property name. */
export type BoardParts = ReturnType<typeof commonParts>;

/** The components that give a board its rules. */
export interface BoardScripts {
  /** The board's own script. `own` gives the nodes that only this board has; `spGuner` is the gunner's cannon. */
  root(parts: BoardParts, own: OwnNodes, spGuner: Ref<Skeleton>): PrefabChildren;
  /** The marbles' own component, a subclass of `Ball`. `PullerBullet` if left out. */
  ball?: PrefabChildren;
  /** The script of a pin. It goes on the pin's own node, which is sized as the touch target. */
  pin?(parts: { pullLong: Ref<Node>; pullHeader: Ref<Node> }): PrefabChildren;
  windMills?(parts: { windMill: Ref<Node> }): PrefabChildren;
}

/** The context passed to every function that builds board nodes. */
export interface Making {
  board: Board;
  parts: BoardParts;
  own: Partial<Record<OwnNode, Ref<Node>>>;
  spGuner: Ref<Skeleton>;
  scripts: BoardScripts;
}

export function commonParts(board: Board) {
  const [cup, Bullet, MoveNode, showBulletNode, GMTips] = refs(5);
  const [lbAddSensors, lbDelSensors, lbPressPlanks] = (['gate', 'eater', 'plank'] as const).map((kind) =>
    refs<Label>(piecesOf(board, kind).length),
  );
  const labels = { lbBulletNum: ref<Label>(), lbAddSensors, lbDelSensors, lbPressPlanks };
  const [weapon, weaponBg] = piecesOf(board, 'weapon').length > 0 ? refs(2) : [undefined, undefined];
  const { drag } = board;
  const dragRange = drag && ([drag.from - DESIGN_WIDTH / 2, drag.to - DESIGN_WIDTH / 2] as const);
  return {
    cup,
    Bullet,
    MoveNode,
    showBulletNode,
    GMTips,
    splinters: ref<Particles>(),
    weapon,
    weaponBg,
    dragRange,
    ...labels,
  };
}

const MIDDLE: XY = [DESIGN_WIDTH / 2, DESIGN_HEIGHT / 2];
/** Converts a point of the drawing (y down) to a node position, relative to a parent at the second point. */
export const place = ([x, y]: XY, [left, top] = MIDDLE) => ({ x: x - left, y: top - y });

/** The name and ref of a node that the board's script asks for through `own`. */
export const bound = ({ own }: Making, name: OwnNode) => ({ name, ref: (own[name] = ref()) });

export const Drawn = ({ is, ...node }: NodeProps & { is: string }) => (
  <Picture frame={pictureNamed(`marbles/${is}`)} fit="pivot" {...node} />
);
