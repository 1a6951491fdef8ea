import { behind } from '../shared/behind';

const names = {
  prefabs: ['entity/laserBullet'],
} as const;

export default behind(() => import('./battle/laserPrefab'), names);

declare module '../../QoLibs/ui/assetPaths' {
  interface Bundles {
    'kv_battle/balls': typeof names;
  }
}
