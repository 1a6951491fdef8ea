import { rect } from '../../core/paths';
import { solid } from '../ink/shapes';

/** A ring round a barrel. */
export const band = (x: number, colour: string, height = 24, width = 7) =>
  solid(rect(x, -height / 2, width, height, 3), colour, 'lying');
