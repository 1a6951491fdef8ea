import { content, type PictureName, type Prefab, ref, Skeleton, Sprite, Tail } from '#engine';
import { Picture } from '../../kv_res/kit/Picture';
import { PoolKey } from '../core/poolKeys';
import { BEAM_SCALE } from '../weapons/CarEquipLineWeapon';
import { stageFolder, weaponFigure, weaponPicture } from '../weapons/weaponArt';
import { weaponKind } from '../weapons/weaponKinds';
import { BaseBoom } from './BaseBoom';
import { BaseBullet } from './BaseBullet';
import { RoleBullet } from './RoleBullet';

/** One node for both pictures: hundreds of shots fly at once. */
export function StraightShot({ name, frame, Kind }: { name: string; frame: PictureName; Kind: typeof BaseBullet }) {
  const trail = ref<Tail>();
  return (
    <node name={name}>
      <Tail ref={trail} frame="battle/trail" />
      <Sprite frame={frame} />
      <Kind trail={trail} />
    </node>
  );
}

export function bulletPrefab(weaponId: number): Prefab {
  const name = PoolKey.bullet(weaponId);
  const frame = weaponPicture('bullet', weaponId);
  const beam = ref<Skeleton>();
  switch (weaponKind(weaponId)) {
    case 'beam':
      return (
        <node name={name} scale={BEAM_SCALE}>
          <BaseBullet exSpineCtl={beam} />
          <node name="beam">
            <Skeleton ref={beam} figure={weaponFigure('beam', weaponId)} />
          </node>
        </node>
      );
    case 'lobber':
      return (
        <Picture name={name} frame={frame}>
          <BaseBullet />
        </Picture>
      );
    default:
      return <StraightShot name={name} frame={frame} Kind={BaseBullet} />;
  }
}

/** A hero who fights by hand in our tables has no picture of a bullet, and borrows the first gun's dart. */
export function roleBulletPrefab(roleId: number): Prefab {
  const own = `${stageFolder(roleId)}/heroBullet`;
  const frame = content.hasPicture(own) ? own : weaponPicture('bullet', 2);
  return <StraightShot name={PoolKey.roleBullet(roleId)} frame={frame} Kind={RoleBullet} />;
}

/** `BaseBoom` has no picture of its own and borrows that of the first lobber's bomb. */
export function baseBoomPrefab(): Prefab {
  const picture = ref<Sprite>();
  return (
    <node name="baseBoom" width={44} height={44}>
      <BaseBoom bltSp={picture} />
      <node name="picture">
        <Sprite ref={picture} frame={weaponPicture('bullet', 3)} fit="picture" />
      </node>
    </node>
  );
}
