import { behind } from '../shared/behind';

const boards = ([1, 2, 3, 4, 5, 6] as const).map((level) => `defenceGame/dfGameLevel${level}` as const);

const names = {
  scenes: ['DefenseGame'],
  prefabs: ['defenceGame/DefenGameLayer', 'entity/BaseBltPhy', 'popup/DfResultPopup', ...boards],
} as const;

export default behind(() => import('./prefabs'), names);

declare module '../../QoLibs/ui/assetPaths' {
  interface Bundles {
    'kv_battle/defense': typeof names;
  }
}
