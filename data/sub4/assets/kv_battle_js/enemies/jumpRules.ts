import { clamp } from '#engine';
import { LANES } from '../core/lanes';

// Enemies begin to jump when they come under fire: `reach` is the longest range of the player's weapons, `distance`
// theirs from the convoy. Those at the back jump more often and further, which is what builds the pile.

export function jumpChance(distance: number, reach: number, extra: number): number {
  const zone = reach + 80;
  return distance < zone ? 0.6 * (0.2 + distance / zone) + extra : 0;
}

/** The bigger the crowd, the wilder the jumps. */
export function fitPowerToCrowd(wish: number, crowd: number, row: number, crowdPower: number): number {
  const power = crowd < 15 ? clamp(wish, 0.8, 3) : crowd < 25 ? clamp(wish, 1.2, 5) : clamp(wish, crowdPower, 7);
  return power > 4 ? power * LANES[row].jumpFactor : power;
}
