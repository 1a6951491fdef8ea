import { blob, type Points } from '../../core/paths';
import { solid, type Drawing } from '../ink/shapes';

/** A titan, 380 high, facing right. Each part has its joint at 0,0; the body's joint is the hip. */
export type TitanParts = Record<'farLeg' | 'nearLeg' | 'farArm' | 'body' | 'head' | 'nearArm', Drawing> & {
  /** The eyes' positions on the head; they are crossed out when the titan is beaten. */
  eyes: string;
};

/** A soft, rounded mass: moss, cloud or hair. */
export const billow = (outline: Points, colour: string) => solid(blob(outline, 0.46), colour, 'ball');
