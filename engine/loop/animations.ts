import { reportFault } from '../faults';

/** A skeleton, clip, particle system or coasting list, for as long as it has something to do. */
export interface Animated {
  /** @internal */
  _advance(dt: number): void;
}

export const animations = new Set<Animated>();

export function advanceAnimations(dt: number): void {
  for (const animation of animations) {
    try {
      animation._advance(dt);
    } catch (error) {
      reportFault(animation.constructor.name, error);
    }
  }
}
