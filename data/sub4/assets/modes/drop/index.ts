import { behind } from '../shared/behind';

const names = {
  scenes: ['DropGame'],
  prefabs: ['dropGame/DropGameLayer', 'dropGame/DropModeLevel1', 'popup/DropResultPopup'],
} as const;

export default behind(() => import('./prefabs'), names);

declare module '../../QoLibs/ui/assetPaths' {
  interface Bundles {
    'kv_battle/drop': typeof names;
  }
}
