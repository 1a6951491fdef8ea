import { pointOnScreen } from '../input/hitTest';
import { director } from '../loop/director';
import { lerp, type Point } from '../math/Vec2';
import { sweepDestroyed } from '../tree/destruction';
import { Node } from '../tree/Node';

/** Moves one finger between two points or nodes' middles through the real hit test; `step` runs a frame at each move. */
export function drag(from: Node | Point, to: Node | Point, frames: number, step: () => void): void {
  const [start, end] = [from, to].map((it) => (it instanceof Node ? pointOnScreen(it) : it));
  director.input.start(start);
  for (let i = 1; i <= frames; i++) {
    director.input.move({ x: lerp(start.x, end.x, i / frames), y: lerp(start.y, end.y, i / frames) });
    step();
  }
  director.input.end(end);
  sweepDestroyed();
}
