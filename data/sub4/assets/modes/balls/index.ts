import { behind } from '../shared/behind';

export default { prefabs: behind(() => import('./battle/laserPrefab'), ['entity/laserBullet']) };
