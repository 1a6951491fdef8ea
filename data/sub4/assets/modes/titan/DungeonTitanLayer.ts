import type { BattleRules } from '../../kv_battle/core/BattleRules';
import { gameMgr } from '../../kv_battle/core/GameManager';
import { preloadSounds } from '../../kv_battle/layer/preloadBattleSounds';
import { ServerManager } from '../../QoC/ServerManager';
import { DungeonLayer, type DungeonReward, type EndReport } from '../shared/dungeon/DungeonLayer';
import { dungeonRow, initTitanDungeon } from './rules';
import { TITAN_ATTACKS } from './titanAttacks';
import { IMPACT_SOUNDS } from './TitanImpacts';

/** The titan dungeon. It has no waves: `SoldierButtons` and `HeroSummons` fill the lanes. */
export class DungeonTitanLayer extends DungeonLayer {
  protected makeRules(): BattleRules {
    return initTitanDungeon();
  }

  protected reward(): DungeonReward {
    const { rewardNum, rewardType } = dungeonRow();
    return { income: rewardNum, rewardType };
  }

  protected end(...report: EndReport) {
    return ServerManager.instance.dungeonTitanEnd(...report);
  }

  protected override _initStatus(): void {
    super._initStatus();
    preloadSounds([
      ...TITAN_ATTACKS.map(({ sound }) => sound),
      ...IMPACT_SOUNDS,
      ...gameMgr.getTitanSolders().map(({ attackSound }) => attackSound),
    ]);
  }
}
