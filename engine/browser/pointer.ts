import { director } from '../loop/director';
import { view } from '../loop/view';
import type { Point } from '../math/Vec2';

/** Hands the first finger, or the mouse, to the tree. */
export function listenToPointer(canvas: HTMLCanvasElement): void {
  const { input } = director;
  let finger: number | null = null;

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

  canvas.addEventListener('pointerdown', (event) => {
    // A primary pointer means that no other is down, even if a blocking alert swallowed the last one's end.
    if ((finger !== null && !event.isPrimary) || event.button !== 0) return;
    finger = event.pointerId;
    if (event.pointerType === 'mouse') canvas.setPointerCapture(finger);
    input.start(pointOf(event));
  });
  canvas.addEventListener('pointermove', (event) => event.pointerId === finger && input.move(pointOf(event)));
  canvas.addEventListener('pointerup', (event) => lifted(event) && input.end(pointOf(event)));
  canvas.addEventListener('pointercancel', (event) => lifted(event) && input.cancel());
  canvas.addEventListener('wheel', (event) => input.wheel(pointOf(event), -event.deltaY), { passive: true });
  canvas.addEventListener('contextmenu', (event) => event.preventDefault());
  // Else the mouse events that follow a tap would take the focus from an edit box that the tap has just opened.
  canvas.addEventListener('touchend', (event) => event.cancelable && event.preventDefault());
}
