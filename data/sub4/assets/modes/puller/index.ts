import { behind } from '../shared/behind';

const boards = ([1, 2, 3, 4, 5, 6] as const).map((level) => `pullerGame/PullerModeLevel${level}` as const);

const names = {
  scenes: ['PullerGame'],
  prefabs: ['pullerGame/PullerGameLayer', 'popup/PullerResultPopup', ...boards],
} as const;

export default behind(() => import('./prefabs'), names);

declare module '../../QoLibs/ui/assetPaths' {
  interface Bundles {
    'kv_battle/puller': typeof names;
  }
}
