import { BattleScene } from '../../../kv_battle/layer/BattleScene';
import { EBattlerType } from '../../../QoC/GameConfig';
import { SoundsName } from '../../../QoC/SoundsName';
import { userData } from '../../../QoC/UserData';
import { Logger } from '../../../QoLibs/core/Logger';
import type { PrefabPath } from '../../../QoLibs/ui/assetPaths';

const BOSS_LAYER = 'layer/DungeonBattleLayer';
const LAYERS: Partial<Record<EBattlerType, PrefabPath<'kv_battle'>>> = {
  [EBattlerType.BOSS]: BOSS_LAYER,
  [EBattlerType.TITAN]: 'layer/DungeonTitanLayer',
};

/** The one scene of both dungeons. */
export class DungeonBattleScene extends BattleScene {
  protected override music(): string {
    return SoundsName.BGM;
  }

  protected override layerPath(): PrefabPath<'kv_battle'> {
    const type = userData.selectBattleType;
    if (!LAYERS[type]) Logger.error('未知的战斗类型', type);
    const path = LAYERS[type] ?? BOSS_LAYER;
    Logger.debug('加载副本战斗界面', type, path);
    return path;
  }
}
