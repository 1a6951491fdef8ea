import {
  BoxCollider,
  Component,
  director,
  DirectorEvent,
  type Label,
  type Node,
  type Point,
  type Sprite,
  stopTweens,
  tween,
} from '#engine';
import { GATE_HEIGHT } from '../../../QoC/tables/boards/gateHeights';
import { RepeatMoveCtl } from './RepeatMoveCtl';

export const GateFunction = { CLONE: 1, EAT: 2 } as const;

const LOOKS: Record<number, { sign: string; tint: string } | undefined> = {
  [GateFunction.CLONE]: { sign: 'X', tint: '#00ff00' },
  [GateFunction.EAT]: { sign: '-', tint: '#ff0000' },
};
const SWELL = tween<Node>().set({ scale: 1.1 }).to(0.15, { scale: 1 });
const SNAP = tween<Node>().set({ scaleY: 0.7 }).to(0.15, { scaleY: 1 });

/** The settings of a gate that is set up from code. The points are in its parent's coordinates. */
export interface sensorVo {
  funcTag: number;
  exParams: number;
  width: number;
  /** If true, the gate makes one trip from `beginPos` to `endPos` and is then removed. */
  autoRm: boolean;
  beginPos: Point;
  endPos: Point;
  /** Pixels per second; with 0 the gate stays at `beginPos`. */
  speed: number;
}

/** A gate that copies or eats shells. The shells detect the contact and call the gate. */
export class BaseSensor extends Component {
  funcTag = 0;
  /** The copies that a shell gets, or the shells that can still be eaten. */
  exParams = 0;
  /** The width of a gate that is set up without a record. */
  triggerWidth = 200;
  /** The body, on a child whose name contains "Sensor" and which carries the box collider. */
  itemSp!: Sprite;
  /** The untinted picture over the body. */
  cover!: Node;
  rigthNode!: Node;
  leftNode!: Node;
  descLb!: Label;

  init(vo: sensorVo | null = null): void {
    const { node, itemSp } = this;
    const width = vo?.width ?? this.triggerWidth;
    if (vo) this.follow(vo);
    node.setSize(width, GATE_HEIGHT);
    itemSp.node.setSize(width, GATE_HEIGHT);
    itemSp.node.requireComponent(BoxCollider).apply();
    this.rigthNode.setPosition(width / 2, 0);
    this.leftNode.setPosition(-width / 2, 0);
    this.refDesc();
    itemSp.color = this.getColor() ?? itemSp.color;
  }

  getColor(): string | undefined {
    return LOOKS[this.funcTag]?.tint;
  }

  getDesc(): string {
    const look = LOOKS[this.funcTag];
    // The count can drop below 0, because all shells that arrive in the same physics step are eaten.
    return look ? look.sign + Math.max(0, this.exParams) : '???';
  }

  refDesc(): void {
    this.descLb.text = this.getDesc();
  }

  getFuncTag(): number {
    return this.funcTag;
  }

  getExParams(): number {
    return this.exParams;
  }

  subEatBlt(): void {
    this.exParams--;
    this.refDesc();
    this.twitch(SNAP);
    if (this.exParams <= 0) this.markForRemoval();
  }

  showCopying(): void {
    this.twitch(SWELL);
  }

  private follow({ funcTag, exParams, beginPos, endPos, speed, autoRm }: sensorVo): void {
    this.funcTag = funcTag;
    this.exParams = exParams;
    this.node.position = beginPos;
    if (speed === 0) return;
    const mover = this.node.requireComponent(RepeatMoveCtl);
    mover.onArrival = () => this.markForRemoval();
    mover.setActParams(beginPos, endPos, speed, autoRm);
  }

  private twitch(motion: typeof SWELL): void {
    stopTweens(this.cover);
    motion.clone(this.cover).start();
  }

  /** Removes the gate after the physics step; until then it keeps acting. */
  private markForRemoval(): void {
    director.once(DirectorEvent.AFTER_PHYSICS, this.remove, this);
  }

  private remove(): void {
    this.node.destroy();
  }
}
