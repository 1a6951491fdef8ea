import { Vec2 } from '../math/Vec2';
import type { Node } from '../tree/Node';

/** Event names on nodes; handlers get a `TouchEvent`. A node that listens to any of them takes touches in its rectangle. */
export const TouchType = {
  START: 'touch-start',
  MOVE: 'touch-move',
  /** Released on the node that took the start. */
  END: 'touch-end',
  /** Released elsewhere, or the node was hidden, or a list took the touch over. */
  CANCEL: 'touch-cancel',
  WHEEL: 'wheel',
} as const;
export type TouchType = (typeof TouchType)[keyof typeof TouchType];

/** One finger. The event goes to its target and then rises through the ancestors. */
export class TouchEvent {
  /** Design pixels, comparable with world positions. */
  readonly location = new Vec2();
  readonly startLocation = new Vec2();
  /** Movement since the last event, in design pixels and in pixels of the device. A wheel turned away from the user has y > 0. */
  readonly delta = new Vec2();
  readonly rawDelta = new Vec2();
  /** The node whose handlers are running. */
  currentTarget: Node;
  /** Set it, and the nodes beneath get this event too. Judged anew for each event. */
  passOn = false;
  /** Set it, and the event rises no further. */
  propagationStopped = false;
  /** @internal The innermost control has taken it: controls around it leave it alone. */
  taken = false;

  constructor(
    readonly type: TouchType,
    /** The node that was hit. */
    readonly target: Node,
  ) {
    this.currentTarget = target;
  }

  stopPropagation(): void {
    this.propagationStopped = true;
  }
}
