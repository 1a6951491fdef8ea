import { type Node, type Point, Vec2 } from '#engine';
import { MathHelper } from '../core/MathHelper';
import { followCurve } from '../effects/followCurve';

/**
 * The arc of one lobbed bullet. Its duration depends on launch speed and height difference only, not on the distance.
 */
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
   * `placePull` sets the curve's control point, relative to the start. With `pullsToEnd` that point is the second
   * control point too, so the bullet does not slow down towards its target.
   */
  constructor(
    private readonly launchSpeed: number,
    private readonly placePull: (distance: number, pull: Vec2) => void,
    private readonly pullsToEnd = false,
  ) {}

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
    const { from, pull, to } = this;
    this.elapsed = Math.min(this.elapsed + dt, this.duration);
    const ratio = this.elapsed / this.duration;
    followCurve(node, from, pull, to, ratio, this.pullsToEnd ? pull : to);
    if (this.falls) node.y = MathHelper.getPosy(this.launchSpeed, this.elapsed, from.y);
    node.angle = this.fromAngle + this.turn * ratio;
    return ratio >= 1;
  }
}
