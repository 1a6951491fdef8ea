import { type Node, type Point, Vec2 } from '#engine';
import { MathHelper } from '../core/MathHelper';
import { type Curve, followCurve } from '../effects/followCurve';

/**
 * The arc of one lobbed bullet. Its duration depends on launch speed and height difference only, not on the distance.
 */
export class Lob implements Curve {
  readonly from = new Vec2();
  readonly pull = new Vec2();
  readonly lastPull: Vec2;
  readonly to = new Vec2();
  ratio = 0;
  private fromAngle = 0;
  private turn = 0;
  private falls = false;
  private duration = 0;
  private elapsed = 0;

  /**
   * `placePull` sets the curve's control point, relative to the start. With `pullsToEnd` that point is the second
   * control point too, so the bullet does not slow down towards its target.
   */
  constructor(
    private readonly launchSpeed: number,
    private readonly placePull: (distance: number, pull: Vec2) => void,
    pullsToEnd = false,
  ) {
    this.lastPull = pullsToEnd ? this.pull : this.to;
  }

  /** With `falls` the height follows gravity; otherwise it follows the curve. */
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

  /** Moves `node` along the arc. Returns true when it has arrived. */
  advance(node: Node, dt: number): boolean {
    this.elapsed = Math.min(this.elapsed + dt, this.duration);
    this.ratio = this.elapsed / this.duration;
    followCurve(node, this);
    if (this.falls) node.y = MathHelper.getPosy(this.launchSpeed, this.elapsed, this.from.y);
    node.angle = this.fromAngle + this.turn * this.ratio;
    return this.ratio >= 1;
  }
}
