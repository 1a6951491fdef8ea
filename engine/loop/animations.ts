import { reportFault } from '../faults';
import { Roster } from './Roster';

/** A skeleton, clip, particle system or coasting list that needs a step in every frame. */
export interface Animated {
  /** @internal */
  _advance(dt: number): void;
}

export const animations = new Roster<Animated>();

export function advanceAnimations(dt: number): void {
  const all = animations.beginWalk();
  for (let i = 0, count = all.length; i < count; i++) {
    const animation = all[i];
    if (animation === null) continue;
    try {
      animation._advance(dt);
    } catch (error) {
      reportFault(animation.constructor.name, error);
    }
  }
}
