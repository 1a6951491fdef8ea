import { behind } from '../shared/behind';

const boards = ([1, 2, 3, 4, 5, 6, 7, 8] as const).map((level) => `waterGame/waterGameLevel${level}` as const);
const entities = (['EnemyWater1', 'EnemyWater2', 'BaseWaterBltPhy'] as const).map((key) => `entity/${key}` as const);
const organs = (['Add', 'AddReflect', 'Reflect', 'Eat', 'Buff', 'Boss'] as const).map(
  (kind) => `waterGame/w${kind}Sensor` as const,
);

const names = {
  scenes: ['WaterGame'],
  prefabs: ['waterGame/WaterGameLayer', 'popup/WaterResultPopup', ...boards, ...entities, ...organs],
} as const;

export default behind(() => import('./prefabs'), names);

declare module '../../QoLibs/ui/assetPaths' {
  interface Bundles {
    'kv_battle/water': typeof names;
  }
}
