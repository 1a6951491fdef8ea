import { Ball } from './Ball';

/** A marble of the puller and gunner modes. It becomes ammunition only at the board's sensor. */
export class PullerBullet extends Ball {}
