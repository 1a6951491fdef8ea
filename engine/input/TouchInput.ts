import { guarded } from '../faults';
import { view } from '../loop/view';
import { type Point, Vec2 } from '../math/Vec2';
import type { Node } from '../tree/Node';
import { hitTest, pointFor } from './hitTest';
import { TouchEvent, TouchType } from './TouchEvent';

const TOUCHES = [TouchType.START, TouchType.MOVE, TouchType.END, TouchType.CANCEL];
const isHidden = (node: Node) => !node.activeInHierarchy;

/** Hands one finger to the tree. Points are design pixels from the lower left corner of the view. */
export class TouchInput {
  /** The nodes that took the start, front first. The touch stays theirs wherever it goes. */
  private holders: Node[] = [];
  private readonly at = new Vec2();
  private readonly from = new Vec2();
  private readonly delta = new Vec2();

  constructor(private readonly root: Node) {}

  start(point: Point): void {
    this.cancel();
    this.from.copy(this.at.copy(point));
    this.delta.set(0, 0);
    for (const node of hitTest(this.root, point, TOUCHES)) {
      this.holders.push(node);
      if (!this.send(TouchType.START, node)) break;
    }
  }

  move(point: Point): void {
    this.moveTo(point);
    for (const node of this.holders) if (!this.send(TouchType.MOVE, node)) break;
  }

  end(point: Point): void {
    this.moveTo(point);
    let passedOn = true;
    for (const node of this.release()) {
      const inside: boolean = passedOn && node.activeInHierarchy && node.containsPoint(pointFor(node, point));
      passedOn = this.send(inside ? TouchType.END : TouchType.CANCEL, node) && passedOn;
    }
  }

  cancel(): void {
    for (const node of this.release()) this.send(TouchType.CANCEL, node);
  }

  wheel(point: Point, amount: number): void {
    this.at.copy(point);
    this.delta.set(0, amount);
    for (const node of hitTest(this.root, point, [TouchType.WHEEL])) if (!this.send(TouchType.WHEEL, node)) break;
  }

  /** Gives the running touch to a node, a list that begins to scroll; those below it that held it get a cancel. */
  takeOver(taker: Node): void {
    const losers = this.release();
    this.holders = [taker];
    for (const node of losers) if (node !== taker) this.send(TouchType.CANCEL, node, taker);
  }

  /** A node that was hidden under the finger loses the touch at once, not when the finger lifts. */
  cancelHidden(): void {
    if (!this.holders.some(isHidden)) return;
    const hidden = this.holders.filter(isHidden);
    this.holders = this.holders.filter((node) => !isHidden(node));
    for (const node of hidden) this.send(TouchType.CANCEL, node);
  }

  private moveTo(point: Point): void {
    this.cancelHidden();
    this.delta.copy(point).subtract(this.at);
    this.at.copy(point);
  }

  private release(): Node[] {
    const held = this.holders;
    this.holders = [];
    return held;
  }

  /** True if the event is to be passed on. */
  private send(type: TouchType, target: Node, stopBelow: Node | null = null): boolean {
    const event = new TouchEvent(type, target);
    event.location.copy(pointFor(target, this.at));
    event.startLocation.copy(pointFor(target, this.from));
    event.delta.copy(this.delta);
    event.rawDelta.copy(this.delta).scale(view.scale);
    // The way up is fixed first: a handler may take its node out of the tree.
    const way: Node[] = [];
    for (let node: Node | null = target; node && node !== stopBelow; node = node.parent) way.push(node);
    for (const node of way) {
      event.currentTarget = node;
      guarded(`${type} on "${node.name}"`, () => node.emit(type, event));
      if (event.propagationStopped) break;
    }
    return event.passOn;
  }
}
