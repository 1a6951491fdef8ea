import { behind } from '../shared/behind';

const names = {
  scenes: ['BombardGame'],
  prefabs: [
    'bombardGame/BombardGameLayer',
    'bombardGame/bombardLevel1',
    'bombardGame/bombardLevel2',
    'popup/BombardResultPopup',
  ],
} as const;

export default behind(() => import('./prefabs'), names);

declare module '../../QoLibs/ui/assetPaths' {
  interface Bundles {
    'kv_battle/bombard': typeof names;
  }
}
