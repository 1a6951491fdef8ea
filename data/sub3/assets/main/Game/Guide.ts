import { Component, instantiate, type Node, type Prefab, type Skeleton, stopTweens, tween } from '#engine';
import type { Board } from './Board';
import type { PlanOne } from './PlanOne';
import { MAX_TURNS } from './rules/findPath';

/** The tutorial step whose pair needs three turns and is refused. */
const REFUSED_STEP = 3;
const LAST_STEP = 4;
const FINGER_OFFSET = { x: 30, y: -30 };

/** The tutorial of the first level: a shade that blocks all touches except on the one pair lifted above it. */
export class Guide extends Component {
  /** Holds the lifted tiles, above the shade. */
  raised!: Node;
  /** Holds the finger and the tip panel, above the lifted tiles. */
  front!: Node;
  shouZhi!: Skeleton;
  tipNode!: Node;
  halo: Prefab | null = null;
  /** 1 to 4 during the tutorial; 5 once it is finished. */
  guideStep = 1;
  private board!: Board;
  private lifted: PlanOne[] = [];

  /** In the refused step the search allows one more turn, so that the illegal path can be shown. */
  get turnLimit(): number {
    return this.node.active && this.guideStep === REFUSED_STEP ? MAX_TURNS + 1 : MAX_TURNS;
  }

  /** Starts the tutorial from step 1, also on a replay, unless it has been finished. */
  open(board: Board): void {
    if (this.guideStep > LAST_STEP) return;
    this.board = board;
    this.guideStep = 1;
    this.node.active = this.front.active = true;
    this.node.opacity = 0;
    this.front.opacity = 255;
    tween(this.node).delay(0.5).to(0.3, { opacity: 255 }).start();
    this.scheduleOnce(this.showGuide, 0.8);
  }

  /** Moves on to the next step. Called when the player has tried a pair. */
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

  /** Step 1: two adjacent tiles. The level stays paused until step 4. */
  guide1(): void {
    this.board.isPause = true;
    this.fingerMove(this.lift(6));
  }

  /** Step 2: a pair with one turn. */
  guide2(): void {
    this.fingerMove(this.lift(4).toReversed());
  }

  /** Step 3: a pair with three turns, one too many. */
  guide3(): void {
    this.fingerMove(this.lift(3).toReversed());
  }

  /** Step 4: shows the rule, and a pair with two turns. */
  guide4(): void {
    this.board.isPause = false;
    this.tipNode.active = true;
    this.tipNode.opacity = 0;
    tween(this.tipNode).to(0.2, { opacity: 255 }).start();
    this.fingerMove(this.lift(2).toReversed());
  }

  private showGuide(): void {
    const step = [this.guide1, this.guide2, this.guide3, this.guide4].at(this.guideStep - 1);
    if (step) return step.call(this);
    tween(this.front).to(0.2, { opacity: 0 }).start();
    tween(this.node)
      .to(0.2, { opacity: 0 })
      .call(() => this.close())
      .start();
  }

  /** Lowers the previous pair and lifts the pair of `kind` above the shade. Returns its cells, the upper first. */
  private lift(kind: number): readonly PlanOne[] {
    this.lower();
    this.lifted = this.board.arrHasTile.filter((cell) => cell.tile?.type === kind);
    for (const { node } of this.lifted) {
      node.setParent(this.raised, true);
      node.insertChild(instantiate(this.halo!), 0);
    }
    return this.lifted;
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
