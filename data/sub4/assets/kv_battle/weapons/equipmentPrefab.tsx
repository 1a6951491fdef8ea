import { type Prefab, ref, Skeleton, Tail } from '#engine';
import { DRAWN_BOW } from '../../QoC/rows/ids';
import { PoolKey } from '../core/poolKeys';
import { CarEquip1 } from './CarEquip1';
import { CarEquip3 } from './CarEquip3';
import { CarEquipBoommer, LOBBER_TILT } from './CarEquipBoommer';
import { CarEquipLineWeapon } from './CarEquipLineWeapon';
import { CarEquipShooter, DRAWN_SHOT } from './CarEquipShooter';
import { CarEquipShooterSpine } from './CarEquipShooterSpine';
import { weaponFigure, weaponPicture } from './weaponArt';
import { type WeaponKind, weaponKind } from './weaponKinds';

const MUZZLE_X: Partial<Record<WeaponKind, number>> = { gun: 58, drawingGun: 58, lobber: 34, beam: 58 };

/** One piece of a weapon. */
export function equipmentPrefab(weaponId: number): Prefab {
  const kind = weaponKind(weaponId);
  const figure = ref<Skeleton>();
  const muzzle = ref();
  const shot = ref<Tail>();
  const turning = { spinCtl: figure, shooterPos: muzzle };
  const behaviour: Record<WeaponKind, Prefab> = {
    striker: <CarEquip1 spinCtl={figure} />,
    sweeper: <CarEquip3 spinCtl={figure} />,
    gun: <CarEquipShooterSpine {...turning} hasReadyAnm={weaponId === DRAWN_BOW} />,
    drawingGun: <CarEquipShooter {...turning} exAnmNode={shot} />,
    lobber: <CarEquipBoommer {...turning} />,
    beam: <CarEquipLineWeapon {...turning} />,
  };
  const look = [
    <Skeleton ref={figure} figure={weaponFigure('CarEquip', weaponId)} />,
    // The muzzle is only a place. Inactive, it takes no time in a frame.
    kind in MUZZLE_X && <node ref={muzzle} name="muzzle" active={false} x={MUZZLE_X[kind]} />,
  ];
  return (
    <node name={PoolKey.carEquip(weaponId)}>
      {behaviour[kind]}
      {kind === 'drawingGun' && (
        <Tail ref={shot} frame={weaponPicture('bullet', weaponId)} anchorX={0.5} stretch={0} thickness={DRAWN_SHOT} />
      )}
      {kind === 'lobber' || kind === 'beam' ? (
        <node name="figure" angle={kind === 'lobber' ? LOBBER_TILT : 0}>
          {look}
        </node>
      ) : (
        look
      )}
    </node>
  );
}
