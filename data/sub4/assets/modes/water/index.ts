import { behind } from '../shared/behind';

const load = () => import('./prefabs');
const boards = ([1, 2, 3, 4, 5, 6, 7, 8] as const).map((level) => `waterGame/waterGameLevel${level}` as const);
const entities = (['EnemyWater1', 'EnemyWater2', 'BaseWaterBltPhy'] as const).map((key) => `entity/${key}` as const);
const organs = (['Add', 'AddReflect', 'Reflect', 'Eat', 'Buff', 'Boss'] as const).map(
  (kind) => `waterGame/w${kind}Sensor` as const,
);

export default {
  scenes: behind(load, ['WaterGame']),
  prefabs: behind(load, ['waterGame/WaterGameLayer', 'popup/WaterResultPopup', ...boards, ...entities, ...organs]),
};
