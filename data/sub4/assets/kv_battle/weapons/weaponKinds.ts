import { BEAM_WEAPON, DRAWING_GUNS, slotIndex, SWEEPING_WEAPONS } from '../../QoC/rows/ids';

export type WeaponKind = 'striker' | 'sweeper' | 'gun' | 'drawingGun' | 'lobber' | 'beam';

const BY_SLOT = ['striker', 'gun', 'lobber'] as const;

/** A weapon's kind follows from its slot, with a few exceptions. */
export function weaponKind(weaponId: number): WeaponKind {
  if (weaponId === BEAM_WEAPON) return 'beam';
  if (DRAWING_GUNS.includes(weaponId)) return 'drawingGun';
  if (SWEEPING_WEAPONS.includes(weaponId)) return 'sweeper';
  return BY_SLOT[slotIndex(weaponId)];
}
