import { view } from '../loop/view';
import { type Point, Vec2 } from '../math/Vec2';
import { DESTROYING } from '../tree/destruction';
import type { Node } from '../tree/Node';
import { hitTest, pointFor } from './hitTest';
import { TouchEvent, TouchType } from './TouchEvent';

const TOUCHES = [TouchType.START, TouchType.MOVE, TouchType.END, TouchType.CANCEL];

/**
 * A node and its ancestors when the touch began. All of them get the touch's end, even if the node has been moved
 * since.
 */
type Way = readonly Node[];

const wayUp = (node: Node | null): Way => (node ? [node, ...wayUp(node.parent)] : []);
const isHidden = (way: Way) => !way[0].activeInHierarchy;
/** By name, as `ScrollView` imports this module. */
const isList = (node: Node) => node.getComponent('ScrollView') !== null;

/** Dispatches one finger's touches to the tree. Points are design pixels from the lower left corner of the view. */
export class TouchInput {
  /** If true, a finger that comes while another is down does nothing. */
  firstFingerOnly = false;
  /** Whether the running touch goes on when another finger comes. `event.isDrag` sets it, and whoever repeats while held. */
  isDrag = false;
  /** Set by `cancel`, until the next touch. If it was for an alert, other fingers may have lifted unheard. */
  interrupted = false;
  /** The nodes that took the touch's start, front first. They get all its events, wherever the finger moves. */
  private holders: Way[] = [];
  private seen?: readonly Node[];
  private readonly at = new Vec2();
  private readonly from = new Vec2();
  private readonly delta = new Vec2();

  constructor(private readonly root: Node) {}

  /** The nodes that a touch would reach, front first. */
  nodesAt(point: Point): readonly Node[] {
    return hitTest(this.root, point, TOUCHES);
  }

  /**
   * `seen` is for a finger that has ended another's touch: the nodes under it when it came. If that end opens a screen
   * over them, at once or after a wait for the server, this touch presses nothing.
   */
  start(point: Point, seen?: readonly Node[]): void {
    this.cancel();
    this.interrupted = false;
    this.seen = seen;
    this.from.copy(this.at.copy(point));
    this.delta.set(0, 0);
    if (this.isCovered()) return;
    for (const node of this.nodesAt(point)) {
      // A handler that passed the touch on may have hidden this node.
      if (node.activeInHierarchy && !this.send(TouchType.START, this.hold(node))) break;
    }
  }

  move(point: Point): void {
    this.moveTo(point);
    for (const way of this.holders) if (!this.send(TouchType.MOVE, way)) break;
  }

  end(point: Point): void {
    this.moveTo(point);
    let passedOn = this.isDrag || !this.isCovered();
    for (const way of this.release()) {
      const [node] = way;
      const inside: boolean = passedOn && node.activeInHierarchy && node.containsPoint(pointFor(node, point));
      passedOn = this.send(inside ? TouchType.END : TouchType.CANCEL, way, true) && passedOn;
    }
  }

  cancel(): void {
    this.interrupted = true;
    for (const way of this.release()) this.send(TouchType.CANCEL, way);
  }

  /**
   * Ends the running touch, so that another finger can act. Returns false if it goes on, or if its end has raised an
   * alert: the other finger may have lifted unheard.
   */
  giveWay(): boolean {
    if (this.isDrag) return false;
    // Two fingers may be about to scroll a list: what lies under the first one must not be bought.
    if (this.holders.some((way) => way.some(isList))) {
      this.cancel();
      return true;
    }
    this.interrupted = false;
    this.end(this.at);
    return !this.interrupted;
  }

  wheel(point: Point, amount: number): void {
    this.at.copy(point);
    this.delta.set(0, amount);
    for (const node of hitTest(this.root, point, [TouchType.WHEEL]))
      if (!this.send(TouchType.WHEEL, wayUp(node))) break;
  }

  /**
   * Gives the running touch to `taker`, such as a list that begins to scroll. Its descendants that held the touch get a
   * cancel.
   */
  takeOver(taker: Node): void {
    const losers = this.release();
    this.hold(taker);
    for (const way of losers) if (way[0] !== taker) this.send(TouchType.CANCEL, way, false, taker);
  }

  /** A node that was hidden under the finger loses the touch at once, not when the finger lifts. */
  cancelHidden(): void {
    if (!this.holders.some(isHidden)) return;
    const hidden = this.holders.filter(isHidden);
    this.holders = this.holders.filter((way) => !isHidden(way));
    for (const way of hidden) this.send(TouchType.CANCEL, way);
  }

  /** Whether anything but `seen` lies where the touch began. */
  private isCovered(): boolean {
    const { seen } = this;
    return seen !== undefined && this.nodesAt(this.from).some((node, index) => node !== seen[index]);
  }

  private hold(node: Node): Way {
    const way = wayUp(node);
    this.holders.push(way);
    node.on(DESTROYING, this.cancelHidden, this);
    return way;
  }

  private moveTo(point: Point): void {
    this.cancelHidden();
    this.delta.copy(point).subtract(this.at);
    this.at.copy(point);
  }

  private release(): Way[] {
    const held = this.holders;
    this.holders = [];
    this.isDrag = false;
    return held;
  }

  /** True if the event is to be passed on. */
  private send(type: TouchType, way: Way, lifted = false, stopBelow: Node | null = null): boolean {
    const [target] = way;
    const event = new TouchEvent(type, target);
    event.lifted = lifted;
    event.location.copy(pointFor(target, this.at));
    event.startLocation.copy(pointFor(target, this.from));
    event.delta.copy(this.delta);
    event.rawDelta.copy(this.delta).scale(view.scale);
    for (const node of way) {
      if (node === stopBelow) break;
      event.currentTarget = node;
      node.emitGuarded(type, event);
      if (event.propagationStopped) break;
    }
    this.isDrag ||= event.isDrag;
    return event.passOn;
  }
}
