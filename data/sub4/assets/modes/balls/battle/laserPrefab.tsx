import { StraightShot } from '../../../kv_battle/bullets/bulletPrefabs';
import { RoleBullet } from '../../../kv_battle/bullets/RoleBullet';
import { LASER_BULLET } from './ballRules';

export default {
  'entity/laserBullet': <StraightShot name={LASER_BULLET} frame="marbles/kit/laser" Kind={RoleBullet} />,
};
