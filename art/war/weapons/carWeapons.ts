import { FIRST_WEAPONS } from './firstUniverse';
import { SECOND_WEAPONS } from './secondUniverse';
import { THIRD_WEAPONS } from './thirdUniverse';

/** The small weapons that fill a floor, about 60 x 24: mount at 0,0, muzzle to the right. */
export const CAR_WEAPONS = { ...FIRST_WEAPONS, ...SECOND_WEAPONS, ...THIRD_WEAPONS };

export type WeaponName = keyof typeof CAR_WEAPONS;
