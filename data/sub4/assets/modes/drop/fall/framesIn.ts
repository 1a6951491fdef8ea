const FRAMES_A_SECOND = 60;

/**
 * The speeds of the fall are in pixels a frame of 1/60 s. This tells how many of those `dt` holds, so that a phone that
 * shows fewer frames doesn't play the fall in slow motion.
 */
export const framesIn = (dt: number): number => dt * FRAMES_A_SECOND;
