import { behind } from '../shared/behind';

const boards = ([1, 2, 3, 4, 5, 6, 7, 8, 9, 10] as const).map((level) => `sideGame/sideModeLevel${level}` as const);

const names = {
  scenes: ['SideGame'],
  prefabs: ['sideGame/SideGameLayer', 'popup/SideResultPopup', ...boards],
} as const;

export default behind(() => import('./prefabs'), names);

declare module '../../QoLibs/ui/assetPaths' {
  interface Bundles {
    'kv_battle/side': typeof names;
  }
}
