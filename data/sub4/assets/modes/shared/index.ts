import { behind } from './behind';

const names = {
  scenes: ['DungeonBattle'],
  prefabs: ['popup/BossResultPopup'],
} as const;

export default behind(() => import('./dungeon/prefabs'), names);

declare module '../../QoLibs/ui/assetPaths' {
  interface Bundles {
    'kv_battle/shared': typeof names;
  }
}
