/*
 * Breaks a tween's goals down into single numbers and moves each from its starting value towards
 * its goal. `listFor` walks nested goals recursively and yields one channel per number. `begin`
 * must run before the first `write`, since it captures the starting value and resets the progress
 * that relative writes depend on.
 */
import { Color } from '../math/Color';
import type { Point } from '../math/Vec2';
import { Node } from '../tree/Node';

type Numbers = Record<string, number>;

/** A node's everyday fields are written directly, not through their names. */
const NODE_FIELDS = ['x', 'y', 'scaleX', 'scaleY', 'angle', 'opacity'];
/**
 * Equals what `indexOf` gives for an unlisted key, so a node's other fields are written by name
 * too.
 */
const BY_NAME = -1;

/** One number that a tween moves. */
export class Channel {
  private readonly field: number;
  private from = 0;
  private change = 0;
  /**
   * The part of the change already applied; relative writes add only the difference.
   */
  private done = 0;

  private constructor(
    private readonly holder: object,
    private readonly key: string,
    private readonly goal: number,
    private readonly relative: boolean,
  ) {
    this.field = holder instanceof Node ? NODE_FIELDS.indexOf(key) : BY_NAME;
  }

  /** The channels for `{ opacity: 0, position: { x, y }, color: '#f00' }`. Vectors and colours are changed in place. */
  static listFor(target: object, goals: object, relative: boolean): Channel[] {
    return Object.entries(goals).flatMap(([key, goal]: [string, unknown]) => {
      // A node's `position` getter returns a new vector, so changing that in place would not move
      // the node.
      if (target instanceof Node && key === 'position') return Channel.listFor(target, xy(goal as Point), relative);
      if (target instanceof Node && key === 'scale') {
        return Channel.listFor(target, { scaleX: goal, scaleY: goal }, relative);
      }
      if (typeof goal === 'number') return [new Channel(target, key, goal, relative)];
      // A goal of `{ x: 5 }` for a position arrives with an undefined y, and that axis gets no
      // channel.
      if (goal === undefined) return [];
      const parts = typeof goal === 'string' ? Color.from(goal) : (goal as object);
      return Channel.listFor(Reflect.get(target, key) as object, parts, relative);
    });
  }

  begin(): void {
    this.from = (this.holder as Numbers)[this.key];
    this.change = this.relative ? this.goal : this.goal - this.from;
    this.done = 0;
  }

  /** `progress.eased` is 1 at the end. Relative steps add to what is there, so that two at once add up. */
  write(progress: { readonly eased: number }): void {
    const { eased } = progress;
    const part = this.change * eased;
    // From 20 to 100, an eased 0.5 writes 60. A relative 80 going from 0.25 to 0.5 adds 40 - 20 =
    // 20. At 1 the goal itself is written, free of rounding errors.
    const value = this.relative ? part - this.done : eased === 1 ? this.goal : this.from + part;
    const keep = this.relative;
    this.done = part;
    const node = this.holder as Node;
    // The case numbers are positions in `NODE_FIELDS`; the two must change together.
    switch (this.field) {
      case 0:
        node.x = keep ? node.x + value : value;
        break;
      case 1:
        node.y = keep ? node.y + value : value;
        break;
      case 2:
        node.scaleX = keep ? node.scaleX + value : value;
        break;
      case 3:
        node.scaleY = keep ? node.scaleY + value : value;
        break;
      case 4:
        node.angle = keep ? node.angle + value : value;
        break;
      case 5:
        node.opacity = keep ? node.opacity + value : value;
        break;
      default: {
        const holder = this.holder as Numbers;
        holder[this.key] = keep ? holder[this.key] + value : value;
      }
    }
  }
}

const xy = ({ x, y }: Partial<Point>) => ({ x, y });
