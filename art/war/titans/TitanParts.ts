import { blob, type Points } from '../../core/paths';
import { solid, type Drawing } from '../ink/shapes';

/** A colossus, 380 high, that looks right. Each part is drawn round its joint; the body's is the hip. */
export type TitanParts = Record<'farLeg' | 'nearLeg' | 'farArm' | 'body' | 'head' | 'nearArm', Drawing> & {
  /** On the head; they are crossed out when the titan is beaten. */
  eyes: string;
};

/** Moss, cloud or hair. */
export const billow = (outline: Points, colour: string) => solid(blob(outline, 0.46), colour, 'ball');
