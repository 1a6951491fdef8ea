import { battleLayer } from '../../kv_battle/layer/BattleLayer';
import { MainBattleLayer } from './MainBattleLayer';

export default { prefabs: { 'layer/BattleLayer': () => battleLayer('BattleLayer', MainBattleLayer) } };
