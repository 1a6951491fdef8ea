const FRAMES_A_SECOND = 60;

/** The length of the frames in which some speeds and waits are given, in seconds. */
export const FRAME = 1 / FRAMES_A_SECOND;

/** How many frames of 1/60 s `dt` holds. Without it, a phone that shows fewer would play in slow motion. */
export const framesIn = (dt: number): number => dt * FRAMES_A_SECOND;
