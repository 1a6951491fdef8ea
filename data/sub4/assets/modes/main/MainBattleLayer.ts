import type { BattleRules } from '../../kv_battle_js/core/BattleRules';
import { BattleLayer } from '../../kv_battle_js/layer/BattleLayer';
import { initMainBattle } from '../shared/mainBattle';

/** The main line's battles. */
export class MainBattleLayer extends BattleLayer {
  protected makeRules(): BattleRules {
    return initMainBattle();
  }
}
