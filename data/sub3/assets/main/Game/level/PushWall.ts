import { clamp, Component, DESIGN_HEIGHT, type Node, type Skeleton, view } from '#engine';
import { TopPlayerType } from '../../zAuto/MyJson1';
import { figureOf } from './figures';
import type { LevelRun } from './LevelRun';
import type { PushingPlayer } from './PushingPlayer';

const TRAVEL = 350;
/**
 * Between x `from` and `to` the swing sinks below the clock display. The depths are for the shortest screen and a full-sized
 * board: where there is more room, the swing stays above the figure's head.
 */
const DESCENT = { from: -150, to: -118, withBlock: 46, withFigure: 76 };

/** The pusher: the villain on a swing, which shoves the top of the pile to the right. */
export class PushWall extends Component {
  jinkuai!: Node;
  figure!: Skeleton;
  /** The player's figure. The pusher's speed is a multiple of the figure's. */
  victim!: PushingPlayer;
  private run!: LevelRun;
  private travelled = 0;
  private startY = 0;
  private depth = 0;

  /** `lowered`: how much lower than on a full-sized board the scene stands. */
  init(run: LevelRun, lowered: number): void {
    this.run = run;
    this.startY = this.node.y;
    const who = run.level.topPlayer;
    const isBlock = who === TopPlayerType.JINKUAI;
    this.jinkuai.active = isBlock;
    this.depth = (isBlock ? DESCENT.withBlock : DESCENT.withFigure) - lowered;
    if (isBlock) return;
    this.figure.figure = figureOf(who);
    this.figure.set('push1');
    this.figure.queue('push5', true);
  }

  override update(dt: number): void {
    const { run } = this;
    if (!run.isClockRunning) return;
    const heldUp = this.travelled > TRAVEL / 2 && run.midBall < 0.8 * run.ballCount;
    const step = Math.min((heldUp ? 0.5 : 2.8) * this.victim.speed * dt, TRAVEL - this.travelled);
    this.travelled += step;
    this.node.x += step;
    const descended = clamp((this.node.x - DESCENT.from) / (DESCENT.to - DESCENT.from), 0, 1);
    this.node.y = this.startY - Math.max(0, this.depth - (view.height - DESIGN_HEIGHT)) * descended;
  }
}
