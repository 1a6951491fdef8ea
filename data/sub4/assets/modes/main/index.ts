import { battleLayerPrefab } from '../../kv_battle/layer/battleLayerPrefab';
import { MainBattleLayer } from './MainBattleLayer';

export default { prefabs: { 'layer/BattleLayer': () => battleLayerPrefab('BattleLayer', MainBattleLayer) } };
