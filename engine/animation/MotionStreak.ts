import { Graphics } from '../draw/Graphics';
import { animations } from '../loop/animations';
import { Vec2 } from '../math/Vec2';

const here = new Vec2();
const MOST_MARKS = 48;

/** A tapering trail behind a moving node, `lineWidth` wide at its head. */
export class MotionStreak extends Graphics {
  /** Seconds until a point of the trail has faded. */
  fadeTime = 0.3;
  /** World x, y and age, the newest first. */
  private readonly marks = new Float32Array(MOST_MARKS * 3);
  private marked = 0;

  reset(): void {
    this.marked = 0;
    this.clear();
  }

  override _enable(): void {
    super._enable();
    this.reset();
    animations.add(this);
  }

  override _disable(): void {
    super._disable();
    animations.delete(this);
  }

  _advance(dt: number): void {
    const { marks, node, color, lineWidth } = this;
    marks.copyWithin(3, 0);
    node.getWorldPosition(here);
    marks[0] = here.x;
    marks[1] = here.y;
    marks[2] = 0;
    this.marked = Math.min(this.marked + 1, MOST_MARKS);
    const alpha = color.a;
    this.clear().moveTo(0, 0);
    for (let i = 1; i < this.marked; i++) {
      const left = 1 - (marks[i * 3 + 2] += dt) / this.fadeTime;
      if (left <= 0) break;
      this.lineWidth = lineWidth * left;
      color.a = alpha * left;
      node.toLocal(here.set(marks[i * 3], marks[i * 3 + 1]), here);
      this.lineTo(here.x, here.y);
    }
    this.lineWidth = lineWidth;
    color.a = alpha;
  }
}
