import { Vec2 } from '../math/Vec2';
import type { Node } from '../tree/Node';

/** Event names on nodes; handlers get a `TouchEvent`. A node that listens to any of them takes touches in its rectangle. */
export const TouchType = {
  START: 'touch-start',
  MOVE: 'touch-move',
  /** Released on the node that took the start. A touch that another finger ends counts as released, too. */
  END: 'touch-end',
  /**
   * Released elsewhere, or the node was hidden, or a list took the touch over, or a call or a system gesture interrupted
   * it. Only a release is the player's decision: `lifted` is then true.
   */
  CANCEL: 'touch-cancel',
  WHEEL: 'wheel',
} as const;
export type TouchType = (typeof TouchType)[keyof typeof TouchType];

/** A touch event. It goes to its target and then bubbles up through the ancestors. */
export class TouchEvent {
  /** Design pixels, comparable with world positions. */
  readonly location = new Vec2();
  readonly startLocation = new Vec2();
  /** Movement since the last event, in design pixels and in pixels of the device. A wheel turned away from the user has y > 0. */
  readonly delta = new Vec2();
  readonly rawDelta = new Vec2();
  /** The node whose handlers are running. */
  currentTarget: Node;
  /** A handler sets this to let the nodes behind the target get the event too. It is reset for each event. */
  passOn = false;
  /** A handler sets this to stop the event from bubbling. */
  propagationStopped = false;
  /** A handler that drags or aims sets this: the touch then goes on when another finger comes. Any other touch ends. */
  isDrag = false;
  /** True if the touch was released: at every end, and at the cancel of a touch that was released elsewhere. */
  lifted = false;
  /** @internal Set by the innermost control that handles the touch, so that the controls around it ignore it. */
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
