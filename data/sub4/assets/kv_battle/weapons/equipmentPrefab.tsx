import { type Prefab, ref, Skeleton } from '#engine';
import { PoolKey } from '../../kv_battle_js/core/poolKeys';
import { CarEquip1 } from '../../kv_battle_js/weapons/CarEquip1';
import { CarEquip3 } from '../../kv_battle_js/weapons/CarEquip3';
import { CarEquipBoommer, LOBBER_TILT } from '../../kv_battle_js/weapons/CarEquipBoommer';
import { CarEquipLineWeapon } from '../../kv_battle_js/weapons/CarEquipLineWeapon';
import { CarEquipShooter } from '../../kv_battle_js/weapons/CarEquipShooter';
import { CarEquipShooterSpine } from '../../kv_battle_js/weapons/CarEquipShooterSpine';
import { weaponFigure, weaponPicture } from '../../kv_battle_js/weapons/weaponArt';
import { Picture } from '../../kv_res/kit/Picture';
import { type WeaponKind, weaponKind } from './weaponKinds';

/** The muzzle is only a place. Inactive, it takes no time in a frame. */
const MUZZLE_X = { lobber: 34, other: 58 };
/** The bow's weapon id: the only gun that holds a drawn pose between shots. */
const DRAWN_BOW = 38;

/** One piece of a weapon. */
export function equipmentPrefab(weaponId: number): Prefab {
  const kind = weaponKind(weaponId);
  const figure = ref<Skeleton>();
  const [muzzle, shot] = [ref(), ref()];
  const turning = { spinCtl: figure, shooterPos: muzzle };
  const behaviour: Record<WeaponKind, Prefab> = {
    striker: <CarEquip1 spinCtl={figure} />,
    sweeper: <CarEquip3 spinCtl={figure} />,
    gun: <CarEquipShooterSpine {...turning} hasReadyAnm={weaponId === DRAWN_BOW} />,
    drawingGun: <CarEquipShooter {...turning} exAnmNode={shot} />,
    lobber: <CarEquipBoommer {...turning} />,
    beam: <CarEquipLineWeapon {...turning} />,
  };
  const look = <Skeleton ref={figure} figure={weaponFigure('CarEquip', weaponId)} />;
  const turns = kind !== 'striker' && kind !== 'sweeper';
  return (
    <node name={PoolKey.carEquip(weaponId)}>
      {behaviour[kind]}
      {kind === 'drawingGun' && (
        <Picture ref={shot} name="chamber" frame={weaponPicture('bullet', weaponId)} scale={0.8} opacity={0} />
      )}
      {turns ? (
        <node name="figure" angle={kind === 'lobber' ? LOBBER_TILT : 0}>
          {look}
          <node ref={muzzle} name="muzzle" active={false} x={kind === 'lobber' ? MUZZLE_X.lobber : MUZZLE_X.other} />
        </node>
      ) : (
        look
      )}
    </node>
  );
}
