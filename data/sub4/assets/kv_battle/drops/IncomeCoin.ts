import { Component, lerp, type Node, type Point, Vec2 } from '#engine';
import { RandomUtil } from '../../QoLibs/math/RandomUtil';
import { gameNodePool } from '../core/GameNodePool';
import { followCurve } from '../effects/followCurve';

/** In pixels per second, along the straight line from the dead enemy to the coin's resting place. */
const HOP_SPEED = 350;
const REST_SECONDS = 0.5;
const FLIGHT_SECONDS = 0.5;

const goal = new Vec2();

/** A coin that hops twice out of a dead enemy, lies on the road a moment and flies to the counter. */
export class IncomeCoin extends Component {
  private counter: Node | null = null;
  private readonly from = new Vec2();
  private readonly middle = new Vec2();
  private readonly landing = new Vec2();
  private readonly firstPull = new Vec2();
  private readonly secondPull = new Vec2();
  private hopSeconds = 0;
  private age = 0;

  /** `position` is in the space of the coin's parent. */
  playJumpAct(position: Point, counter: Node): void {
    const { from, middle, landing } = this;
    const sideways = RandomUtil.randomInt(60, 140) * (Math.random() > 0.5 ? -1 : 1);
    from.copy(position);
    landing.set(sideways, RandomUtil.randomInt(-100, -40)).add(from);
    const way = from.distanceTo(landing);
    const firstShare = 0.5 + 0.2 * Math.random();
    middle.copy(landing).subtract(from).scale(firstShare).add(from);
    this.firstPull.set(0.5 * way, 120 + 50 * Math.random()).add(from);
    this.secondPull.set(Math.sign(sideways) * (1 - firstShare) * way * 0.5, 80).add(middle);
    this.hopSeconds = (0.5 * way) / HOP_SPEED;
    this.age = 0;
    this.counter = counter;
    this.node.setPosition(from.x, from.y);
  }

  override update(dt: number): void {
    const { node, hopSeconds, landing } = this;
    const wasHopping = this.age < 2 * hopSeconds;
    this.age += dt;
    const hops = this.age / hopSeconds;
    const flown = (this.age - 2 * hopSeconds - REST_SECONDS) / FLIGHT_SECONDS;
    if (hops < 1) this.hop(this.from, this.firstPull, this.middle, hops);
    else if (wasHopping) this.hop(this.middle, this.secondPull, landing, Math.min(1, hops - 1));
    // While the coin rests, `DropsLayer` moves it with the road: the flight starts from there.
    else if (flown <= 0) landing.set(node.x, node.y);
    else if (flown < 1) this.flyCoin(flown);
    else gameNodePool.putNode(node.name, node);
  }

  private hop(from: Point, pull: Point, to: Point, ratio: number): void {
    followCurve(this.node, { from, pull, lastPull: to, to, ratio });
  }

  private flyCoin(ratio: number): void {
    const { node, counter, landing } = this;
    if (!counter || !node.parent) return;
    node.parent.toLocal(counter.getWorldPosition(goal), goal);
    node.setPosition(lerp(landing.x, goal.x, ratio), lerp(landing.y, goal.y, ratio));
  }
}
