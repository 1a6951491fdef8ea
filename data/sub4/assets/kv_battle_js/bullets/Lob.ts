import { type Node, type Point, Vec2 } from '#engine';
import { MathHelper } from '../core/MathHelper';
import { pulledCurve } from '../effects/pulledCurve';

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

  /**
   * `placePull` sets the point to which the curve is pulled, measured from its start. With `pullsToEnd` the
   * curve also comes down from there, instead of slowing into its target.
   */
  constructor(
    private readonly launchSpeed: number,
    private readonly placePull: (distance: number, pull: Vec2) => void,
    private readonly pullsToEnd = false,
  ) {}

  /** With `falls` the height is that of a real throw; else it follows the pulled curve. */
  begin(node: Node, target: Point, turn: number, falls: boolean): void {
    this.placePull(this.from.set(node.x, node.y).distanceTo(target), this.pull);
    this.pull.add(this.from);
    this.to.copy(target);
    this.fromAngle = node.angle;
    this.turn = turn;
    this.falls = falls;
    this.duration = MathHelper.getTime(this.launchSpeed, target.y, node.y);
    this.elapsed = 0;
  }

  /** Moves the node on; true when it has arrived. */
  advance(node: Node, dt: number): boolean {
    const { from, pull, to } = this;
    this.elapsed = Math.min(this.elapsed + dt, this.duration);
    const ratio = this.elapsed / this.duration;
    const lastPull = this.pullsToEnd ? pull : to;
    node.x = pulledCurve(from.x, pull.x, to.x, ratio, lastPull.x);
    node.y = this.falls
      ? MathHelper.getPosy(this.launchSpeed, this.elapsed, from.y)
      : pulledCurve(from.y, pull.y, to.y, ratio, lastPull.y);
    node.angle = this.fromAngle + this.turn * ratio;
    return ratio >= 1;
  }
}
