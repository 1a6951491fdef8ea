import { clamp } from '#engine';
import { LANES } from '../core/lanes';

// Enemies begin to jump when they come under fire: `reach` is the longest range of the player's weapons, and `distance`
// the enemy's distance from the convoy. Those at the back jump more often and further, which builds the pile.

export function jumpChance(distance: number, reach: number, extra: number): number {
  const zone = reach + 80;
  return distance < zone ? 0.6 * (0.2 + distance / zone) + extra : 0;
}

/** Clamps a jump's power to a range that rises with the size of the crowd. */
export function fitPowerToCrowd(wish: number, crowd: number, row: number, crowdPower: number): number {
  const power = crowd < 15 ? clamp(wish, 0.8, 3) : crowd < 25 ? clamp(wish, 1.2, 5) : clamp(wish, crowdPower, 7);
  return power > 4 ? power * LANES[row].jumpFactor : power;
}
