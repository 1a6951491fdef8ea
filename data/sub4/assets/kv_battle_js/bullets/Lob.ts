import { type Node, type Point, Vec2 } from '#engine';
import { MathHelper } from '../core/MathHelper';
import { pulledCurve } from '../effects/pulledCurve';

const LAUNCH_SPEED = 800;

/** The arc of one lobbed bullet. It lasts as long as a throw would, whatever the distance. */
export class Lob {
  private readonly from = new Vec2();
  private readonly pull = new Vec2();
  private readonly to = new Vec2();
  private fromAngle = 0;
  private turn = 0;
  private falls = false;
  private duration = 0;
  private elapsed = 0;

  /** With `falls` the height is that of a real throw; else it is a flat curve that `power` raises. */
  begin(node: Node, target: Point, turn: number, power: number, falls: boolean): void {
    const distance = this.from.set(node.x, node.y).distanceTo(target);
    this.pull.set(node.x + 0.35 * distance, node.y + (power * distance) / 750 + 50 * Math.random());
    this.to.copy(target);
    this.fromAngle = node.angle;
    this.turn = turn;
    this.falls = falls;
    this.duration = MathHelper.getTime(LAUNCH_SPEED, target.y, node.y);
    this.elapsed = 0;
  }

  /** Moves the node on; true when it has arrived. */
  advance(node: Node, dt: number): boolean {
    const { from, pull, to } = this;
    this.elapsed = Math.min(this.elapsed + dt, this.duration);
    const ratio = this.elapsed / this.duration;
    node.x = pulledCurve(from.x, pull.x, to.x, ratio);
    node.y = this.falls
      ? MathHelper.getPosy(LAUNCH_SPEED, this.elapsed, from.y)
      : pulledCurve(from.y, pull.y, to.y, ratio);
    node.angle = this.fromAngle + this.turn * ratio;
    return ratio >= 1;
  }
}
