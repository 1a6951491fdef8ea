import { behind } from '../shared/behind';

const boards = ([1, 2, 3, 4] as const).map((level) => `gunerGame/GunerModeLevel${level}` as const);

const names = {
  scenes: ['GunerGame'],
  prefabs: ['gunerGame/GunerGameLayer', 'popup/GunerResultPopup', ...boards],
} as const;

export default behind(() => import('./prefabs'), names);

declare module '../../QoLibs/ui/assetPaths' {
  interface Bundles {
    'kv_battle/gunner': typeof names;
  }
}
