import { director } from '../loop/director';
import { view } from '../loop/view';
import type { Point } from '../math/Vec2';
import type { Node } from '../tree/Node';

/** In milliseconds. Three fingers that come this close together are a gesture, as for a screenshot, and press nothing. */
const AT_ONCE = 50;

interface Finger {
  id: number;
  start: Point;
  /** For a finger that came while another was down: see `TouchInput.start`. */
  seen?: readonly Node[];
  /** What it has done since, while it waited. */
  at: Point;
  hasLifted: boolean;
}

/** Hands one finger at a time, or the mouse, to the tree. */
export function listenToPointer(canvas: HTMLCanvasElement): void {
  const { input } = director;
  let finger: number | null = null;
  let lastDown = 0;
  /** A second finger that came so soon that a third may follow. It waits for `AT_ONCE`, or until the first lifts. */
  let waiting: Finger | null = null;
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
  const begin = (next: Finger): void => {
    finger = next.id;
    input.start(next.start, next.seen);
    // Without its move, a list would take a flick for a press.
    if (next.at !== next.start) input.move(next.at);
  };
  const admitWaiting = () => {
    const next = waiting;
    waiting = null;
    // The first touch was cancelled: by a gesture, or by an alert, behind which this finger may have lifted unheard.
    if (!next || input.interrupted || !input.giveWay()) return;
    begin(next);
    if (!next.hasLifted) return;
    finger = null;
    input.end(next.at);
  };

  canvas.addEventListener('pointerdown', (event) => {
    if (event.button !== 0) return;
    const isSoon = event.timeStamp - lastDown < AT_ONCE;
    lastDown = event.timeStamp;
    const start = pointOf(event);
    const next: Finger = { id: event.pointerId, start, at: start, hasLifted: false };
    // A primary pointer means that no other is down, even if a blocking alert swallowed the last one's end.
    if (finger === null || event.isPrimary) {
      waiting = null;
      if (event.pointerType === 'mouse') canvas.setPointerCapture(next.id);
      return begin(next);
    }
    if (input.firstFingerOnly) return;
    if (waiting && isSoon) {
      // The third finger of a gesture.
      waiting = null;
      return input.cancel();
    }
    next.seen = input.nodesAt(start);
    if (waiting) {
      // The timer is late, in a long frame: this finger is no part of a gesture.
      admitWaiting();
      // An alert has blocked the page, behind which this finger may have lifted unheard.
      if (input.interrupted) return;
    }
    if (isSoon) {
      waiting = next;
      clearTimeout(timer);
      timer = setTimeout(admitWaiting, AT_ONCE);
    } else if (input.giveWay()) {
      begin(next);
    }
  });
  canvas.addEventListener('pointermove', (event) => {
    if (event.pointerId === finger) input.move(pointOf(event));
    else if (event.pointerId === waiting?.id) waiting.at = pointOf(event);
  });
  canvas.addEventListener('pointerup', (event) => {
    if (event.pointerId === waiting?.id) {
      waiting.at = pointOf(event);
      waiting.hasLifted = true;
    }
    if (!lifted(event)) return;
    // A drag gives way to no other finger: the second of two that flick a list would press what lies under it.
    if (input.isDrag) waiting = null;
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
