import { battleLayer } from '../../kv_battle/layer/BattleLayer';
import { DungeonBattleLayer } from './DungeonBattleLayer';

export default {
  'layer/DungeonBattleLayer': () => battleLayer('DungeonBattleLayer', DungeonBattleLayer),
};
