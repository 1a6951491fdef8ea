// What a board's scripts are bound to, and what the makers of its nodes share.
import {
  DESIGN_HEIGHT,
  DESIGN_WIDTH,
  type Label,
  type Node,
  type NodeProps,
  Particles,
  pictureNamed,
  type PrefabChildren,
  type Ref,
  ref,
  refs,
  Skeleton,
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

/** Gives these nodes as properties for the board's script. */
export type OwnNodes = <Name extends OwnNode>(...names: Name[]) => Record<Name, Ref<Node>>;

/** What every board's script is bound to, under the names of its properties. */
export type BoardParts = ReturnType<typeof commonParts>;

/** The components that give a board its rules. */
export interface BoardScripts {
  /** The board's own script. `own` gives the nodes that only this board has; `spGuner` is the gunner's cannon. */
  root(parts: BoardParts, own: OwnNodes, spGuner: Ref<Skeleton>): PrefabChildren;
  /** A subclass of `Ball`, in its place. */
  ball?: PrefabChildren;
  /** The pin's node is as large as a finger needs it, so its button belongs here too. */
  pin?(parts: { pullLong: Ref<Node>; pullHeader: Ref<Node> }): PrefabChildren;
  windMills?(parts: { windMill: Ref<Node> }): PrefabChildren;
}

/** What every function that makes nodes of a board is handed. */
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
/** From the drawings' places to a node's, whose parent lies at the second point. */
export const place = ([x, y]: XY, [left, top] = MIDDLE) => ({ x: x - left, y: top - y });

/** A node that the script knows by its name. */
export const bound = ({ own }: Making, name: OwnNode) => ({ name, ref: (own[name] = ref()) });

export const Drawn = ({ is, ...node }: NodeProps & { is: string }) => (
  <Picture frame={pictureNamed(`marbles/${is}`)} fit="pivot" {...node} />
);
