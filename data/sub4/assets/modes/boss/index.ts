import { behind } from '../shared/behind';

const names = {
  prefabs: ['layer/DungeonBattleLayer'],
} as const;

export default behind(() => import('./prefabs'), names);

declare module '../../QoLibs/ui/assetPaths' {
  interface Bundles {
    'kv_battle/boss': typeof names;
  }
}
