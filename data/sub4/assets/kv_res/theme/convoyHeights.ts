/** The convoy stands this far above the lanes' origin. Stray bullets use this height to land on the road. */
export const SELF_Y = 133;

// Relative to that: the lowest weapon floor, the step between two floors, and the hero with no floor below.
export const CAR_INIT_Y = -130;
export const DIFF_Y = 120;
export const ROLE_INIT_Y = -140;
