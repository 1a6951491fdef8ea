import { battleLayerPrefab } from '../../kv_battle/layer/battleLayerPrefab';
import { MainBattleLayer } from './MainBattleLayer';

const prefabs = { 'layer/BattleLayer': () => battleLayerPrefab('BattleLayer', MainBattleLayer) };

export default { prefabs };

declare module '../../QoLibs/ui/assetPaths' {
  interface Bundles {
    'kv_battle/main': { prefabs: typeof prefabs };
  }
}
