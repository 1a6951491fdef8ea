import { battleLayerPrefab } from '../../kv_battle/layer/battleLayerPrefab';
import { DungeonBattleLayer } from './DungeonBattleLayer';

export default {
  'layer/DungeonBattleLayer': () => battleLayerPrefab('DungeonBattleLayer', DungeonBattleLayer),
};
