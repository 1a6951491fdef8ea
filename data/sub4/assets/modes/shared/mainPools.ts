import { AnimNode } from '../../kv_battle/core/GameConst';
import type { PoolContents } from '../../kv_battle/core/poolContents';
import { enemyNeedNodes } from '../../kv_battle/core/poolKeys';
import { skillMng } from '../../kv_battle/skills/SkillManager';
import { carFolder, heroFigure, landFolder } from '../../kv_res/theme/themeNames';
import { GameConfig } from '../../QoC/GameConfig';
import { userData } from '../../QoC/UserData';
import { convoyNeedNodes } from './convoyPools';

export function loadPoolByLv(roleId: number): PoolContents {
  const { selectLevel, timeline, era } = userData;
  const [carTimeline, carEra] = [userData.getHeroUseTimeline(), userData.getHeroUseEra()];
  const entities = [
    // This call draws a fusion universe's random guest enemy, so it must be made only once per battle.
    ...userData.getUseEnemyInfo(selectLevel, timeline).flatMap(enemyNeedNodes),
    // Includes locked weapons, because a supply crate may bring one.
    ...convoyNeedNodes(GameConfig.getCurHeroInfoList(carEra, carTimeline), roleId, { timeline, era }),
  ];
  return {
    artFolders: [carFolder(carTimeline, carEra), landFolder(timeline, selectLevel), 'skill', 'enemy/enemyCom'],
    figures: [heroFigure(timeline, era)],
    lists: [
      { folder: 'entity/', keys: entities, spare: 5 },
      { folder: 'anim/', keys: Object.values(AnimNode), spare: 2 },
      { folder: 'entity/skillItem/', keys: skillMng.getPreloadSkillItems(), spare: 5 },
    ],
  };
}
