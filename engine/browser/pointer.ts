import { director } from '../loop/director';
import { view } from '../loop/view';
import type { Point } from '../math/Vec2';
import type { Node } from '../tree/Node';

/** In milliseconds. Three fingers that come this close together are a gesture, as for a screenshot, and press nothing. */
const AT_ONCE = 50;

/** Hands one finger at a time, or the mouse, to the tree. */
export function listenToPointer(canvas: HTMLCanvasElement): void {
  const { input } = director;
  let finger: number | null = null;
  let lastDown = 0;
  /** A second finger that came so soon that a third may follow. It waits for `AT_ONCE`, or until the first lifts. */
  let waiting: { finger: number; start: Point; seen: readonly Node[]; end?: Point } | null = null;
  let timer: ReturnType<typeof setTimeout> | undefined;

  const pointOf = ({ clientX, clientY }: MouseEvent): Point => {
    const box = canvas.getBoundingClientRect();
    return {
      x: ((clientX - box.left) / box.width) * view.width,
      y: ((box.bottom - clientY) / box.height) * view.height,
    };
  };
  const lifted = (event: PointerEvent): boolean => {
    if (event.pointerId !== finger) return false;
    finger = null;
    return true;
  };
  const admitWaiting = () => {
    const next = waiting;
    waiting = null;
    // The first touch was cancelled: by a gesture, or by an alert, behind which this finger may have lifted unheard.
    if (!next || input.interrupted || (finger !== null && !input.giveWay())) return;
    finger = next.finger;
    input.start(next.start, next.seen);
    if (!next.end) return;
    finger = null;
    input.end(next.end);
  };

  canvas.addEventListener('pointerdown', (event) => {
    if (event.button !== 0) return;
    const isSoon = event.timeStamp - lastDown < AT_ONCE;
    lastDown = event.timeStamp;
    const start = pointOf(event);
    const seen = input.nodesAt(start);
    if (waiting && !isSoon) {
      // The timer is late, in a long frame: this finger is no part of a gesture.
      admitWaiting();
      // An alert has blocked the page, behind which this finger may have lifted unheard.
      if (input.interrupted) return;
    }
    const isThird = waiting !== null;
    waiting = null;
    // A primary pointer means that no other is down, even if a blocking alert swallowed the last one's end.
    if (finger !== null && !event.isPrimary) {
      if (isThird) return input.cancel();
      if (isSoon && !input.firstFingerOnly) {
        waiting = { finger: event.pointerId, start, seen };
        clearTimeout(timer);
        timer = setTimeout(admitWaiting, AT_ONCE);
        return;
      }
      if (!input.giveWay()) return;
    }
    finger = event.pointerId;
    if (event.pointerType === 'mouse') canvas.setPointerCapture(finger);
    input.start(start, seen);
  });
  canvas.addEventListener('pointermove', (event) => event.pointerId === finger && input.move(pointOf(event)));
  canvas.addEventListener('pointerup', (event) => {
    if (waiting?.finger === event.pointerId) waiting.end = pointOf(event);
    if (!lifted(event)) return;
    input.end(pointOf(event));
    admitWaiting();
  });
  canvas.addEventListener('pointercancel', (event) => {
    waiting = null;
    if (lifted(event)) input.cancel();
  });
  canvas.addEventListener('wheel', (event) => input.wheel(pointOf(event), -event.deltaY), { passive: true });
  canvas.addEventListener('contextmenu', (event) => event.preventDefault());
  // Else the mouse events that follow a tap would take the focus from an edit box that the tap has just opened.
  canvas.addEventListener('touchend', (event) => event.cancelable && event.preventDefault());
}
