import { type Node, tween, Vec2 } from '#engine';
import type { LevelRun } from './LevelRun';
import { PlayerWall } from './PlayerWall';

const DANGER_SECONDS = 15;
const FALLEN_ANGLE = -90;

const aim = new Vec2();
const hinge = new Vec2();

/** The figure of the plank levels, which holds up a hinged plank against the stones. */
export class PlankPlayer extends PlayerWall {
  plank!: Node;
  /** A node that follows the figure's hand. The plank points at it. */
  tar!: Node;
  protected readonly moves = { idle: 'banzi_idle', victory: 'banzi_victory', die: 'banzi_die' };

  get isInDanger(): boolean {
    return this.run.leftTime <= DANGER_SECONDS;
  }

  override init(run: LevelRun): void {
    super.init(run);
    this.spk.skin = 'left';
    this.spk.queue('banzi_push1');
    this.spk.queue('banzi_push2', true);
  }

  override update(): void {
    if (this.run.hasDie || this.run.isWin || !this.spk.isLoaded) return;
    this.plank.angle = this.tar.getWorldPosition(aim).subtract(this.plank.getWorldPosition(hinge)).angle - 90;
  }

  override celebrate(done: () => void): void {
    super.celebrate(done);
    tween(this.plank).to(0.4, { angle: 0 }).start();
  }

  override die(done: () => void): void {
    super.die(done);
    tween(this.plank).delay(0.35).to(0.15, { angle: FALLEN_ANGLE }, { easing: 'quadIn' }).start();
  }
}
