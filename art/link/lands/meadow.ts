/*
 * Puts a castle on the default sky, with hills painted over its foot.
 */
import { SKY } from '../palettes';
import { castle, hills } from '../scenery';
import { air, cloudlet } from './parts';

export function meadow(): string {
  return air(SKY).view + cloudlet + castle(440, 856, 0.84) + hills(818);
}
