import { Component, instantiate, type Node, type Prefab, type Skeleton, stopTweens, tween } from '#engine';
import { MAX_TURNS } from '../Game/rules/findPath';
import type { MapMgr } from '../Game/MapMgr';
import type { PlanOne } from '../Game/PlanOne';

/** The kind of tile that each step lifts out of the dark. */
const STEP_KINDS = [6, 4, 3, 2];
/** This step's pair needs three turns and is refused; the next one tells the rule, and the clock runs. */
const REFUSED_STEP = 3;
const RULE_STEP = 4;
const FINGER_OFFSET = { x: 30, y: -30 };

/** The lesson of the first level: a dark layer that takes all touches but those on one lifted pair. */
export class Guide extends Component {
  /** Holds the finger and the tip panel, above the lifted tiles. */
  front!: Node;
  shouZhi!: Skeleton;
  tipNode!: Node;
  halo: Prefab | null = null;
  /** 1 to 4; more once the lesson has been learnt. */
  guideStep = 1;
  private board!: MapMgr;
  private lifted: PlanOne[] = [];

  /** The refused pair is searched with one turn more, so that its path can be shown. */
  get turnLimit(): number {
    return this.node.active && this.guideStep === REFUSED_STEP ? MAX_TURNS + 1 : MAX_TURNS;
  }

  /** A replay repeats the lesson from its beginning, unless it was finished. */
  open(board: MapMgr): void {
    if (this.guideStep > STEP_KINDS.length) return;
    this.board = board;
    this.guideStep = 1;
    this.node.active = this.front.active = true;
    this.node.opacity = 0;
    this.front.opacity = 255;
    tween(this.node).delay(0.5).to(0.3, { opacity: 255 }).start();
    this.scheduleOnce(this.showGuide, 0.8);
  }

  /** A pair has been tried. */
  advance(): void {
    if (!this.shouZhi.node.activeInHierarchy) return;
    this.shouZhi.node.active = false;
    this.guideStep++;
    this.scheduleOnce(this.showGuide, 0.2);
  }

  close(): void {
    this.unscheduleAllCallbacks();
    for (const node of [this.node, this.front, this.shouZhi.node, this.tipNode]) {
      stopTweens(node);
      node.active = false;
    }
    this.lower();
  }

  private showGuide(): void {
    if (this.guideStep > STEP_KINDS.length) {
      tween(this.front).to(0.2, { opacity: 0 }).start();
      tween(this.node)
        .to(0.2, { opacity: 0 })
        .call(() => this.close())
        .start();
      return;
    }
    if (this.guideStep === 1) this.board.isPause = true;
    if (this.guideStep === RULE_STEP) {
      this.board.isPause = false;
      this.tipNode.active = true;
      this.tipNode.opacity = 0;
      tween(this.tipNode).to(0.2, { opacity: 255 }).start();
    }
    this.lower();
    this.lift(STEP_KINDS[this.guideStep - 1]);
    this.fingerMove(this.guideStep === 1 ? this.lifted : this.lifted.toReversed());
  }

  private lift(kind: number): void {
    this.lifted = this.board.arrHasTile.filter((cell) => cell.tile?.type === kind);
    for (const { node } of this.lifted) {
      node.setParent(this.node, true);
      node.insertChild(instantiate(this.halo!), 0);
    }
  }

  private lower(): void {
    for (const { node } of this.lifted.splice(0)) {
      node.children[0].destroy();
      node.setParent(this.board.tileContent, true);
    }
  }

  private fingerMove(cells: readonly PlanOne[]): void {
    const finger = this.shouZhi.node;
    const [first, second] = cells.map((cell) => this.front.toLocal(cell.node.worldPosition).add(FINGER_OFFSET));
    const tap = tween<Node>()
      .call(() => this.shouZhi.set('dianji'))
      .delay(0.5);
    stopTweens(finger);
    finger.active = true;
    finger.position = first;
    tween(finger)
      .sequence(tap)
      .to(0.6, { position: second }, { easing: 'sineInOut' })
      .sequence(tap)
      .to(0.6, { position: first }, { easing: 'sineInOut' })
      .repeatForever()
      .start();
  }
}
