import { type Collider, type Node, stopTweens, tween } from '#engine';
import type { LevelRun } from './LevelRun';
import { PlayerWall } from './PlayerWall';

/**
 * The figure retreats `RUSH` times faster until only `RUSH_UNTIL` of its way is left, so that it is in danger early.
 */
const RUSH = 3.5;
const RUSH_UNTIL = 0.3;
const DANGER_WITHIN = 0.1;
const REBOUND = 50;

/** The figure of the pushing levels: backs away from the stones and meets the spikes just as the clock ends. */
export class PushingPlayer extends PlayerWall {
  dieWall!: Node;
  /** The figure's collider, against which the stones press. */
  hands!: Collider;
  protected readonly moves = { idle: 'idle', victory: 'victory', die: 'die' };
  /** The figure's x at the start, and at the spikes. */
  starX = 0;
  endX = 0;
  /** True while the figure pushes the stones back, during which it does not retreat. */
  private inPush = false;

  /** The share of the way that is left: 1 at the start, 0 at the spikes. */
  get wayLeft(): number {
    return (this.node.x - this.endX) / (this.starX - this.endX);
  }

  /** The figure's mean speed over the whole level. */
  get speed(): number {
    return (this.starX - this.endX) / this.run.totalTime;
  }

  get isInDanger(): boolean {
    return this.wayLeft <= DANGER_WITHIN;
  }

  override init(run: LevelRun): void {
    super.init(run);
    this.starX = this.node.x;
    this.endX = this.dieWall.x + (this.dieWall.width + this.node.width) / 2;
  }

  override update(dt: number): void {
    if (this.inPush || !this.run.isClockRunning) return;
    const pace = this.wayLeft > RUSH_UNTIL && !this.isAfterFuHuo ? RUSH : 1;
    this.node.x -= (this.node.x - this.endX) * Math.min(1, (pace * dt) / this.run.leftTime);
  }

  override adHelp(): void {
    super.adHelp();
    stopTweens(this.node);
    this.inPush = true;
    tween(this.node)
      .to(1, { x: (this.starX + this.endX) / 2 })
      .call(() => (this.inPush = false))
      .start();
  }

  /** Not used by any screen yet: for a short shove against the stones. It ends where the figure stood. */
  pushTw(): void {
    if (this.inPush) return;
    this.inPush = true;
    tween(this.node)
      .by(0.5, { x: 5 }, { easing: 'backIn' })
      .by(1.5, { x: -5 }, { easing: 'backOut' })
      .call(() => (this.inPush = false))
      .start();
  }

  override die(done: () => void): void {
    super.die(done);
    this.hands.enabled = false;
    // The figure bounces off the spikes, or its head would come to lie behind the wall.
    tween(this.spk.node).by(0.5, { x: REBOUND }, { easing: 'sineOut' }).start();
  }

  protected override startClock(): void {
    super.startClock();
    this.spk.set('push1');
    this.spk.queue('push5', true);
  }
}
