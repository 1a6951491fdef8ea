const FRAMES_A_SECOND = 60;
/** More would carry a plank's gate past the crowd between two frames. */
const MOST = 2;

/**
 * The speeds of the fall are in pixels a frame of 1/60 s. This tells how many of those `dt` holds, so that a phone that
 * shows 30 frames a second doesn't play the fall in slow motion.
 */
export const framesIn = (dt: number): number => Math.min(dt * FRAMES_A_SECOND, MOST);
