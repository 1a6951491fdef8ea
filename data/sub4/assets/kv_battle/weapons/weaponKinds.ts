import { BEAM_WEAPON, slotIndex, SWEEPING_WEAPONS } from '../../QoC/rows/ids';

export type WeaponKind = 'striker' | 'sweeper' | 'gun' | 'drawingGun' | 'lobber' | 'beam';

const BY_SLOT = ['striker', 'gun', 'lobber'] as const;
const EXCEPTIONS: Readonly<Record<number, WeaponKind | undefined>> = {
  2: 'drawingGun',
  5: 'drawingGun',
  [BEAM_WEAPON]: 'beam',
};

/** A weapon's kind follows from its slot, with a few exceptions. */
export const weaponKind = (weaponId: number): WeaponKind =>
  EXCEPTIONS[weaponId] ?? (SWEEPING_WEAPONS.includes(weaponId) ? 'sweeper' : BY_SLOT[slotIndex(weaponId)]);
