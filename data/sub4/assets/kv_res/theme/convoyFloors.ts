/** The convoy's heights: of the lowest weapon floor, between two floors, and of the hero with no floor below. */
export const CAR_INIT_Y = -130;
export const DIFF_Y = 120;
export const ROLE_INIT_Y = -140;
