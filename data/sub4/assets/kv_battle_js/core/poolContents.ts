import type { FigureName } from '#engine';
import { GameConfig } from '../../QoC/GameConfig';
import { userData } from '../../QoC/UserData';
import { carFolder, heroFigure, landFolder } from '../theme/themeNames';
import { AnimNode, ESkillType } from './GameConst';
import { enemyNeedNodes, isBurningEra, PoolKey, roleNeedNodes, weaponNeedNodes } from './poolKeys';

/** What a kind of battle needs before its curtain opens. */
export interface PoolContents {
  artFolders: readonly string[];
  figures: readonly FigureName[];
  /** The prefabs of each folder of the battle bundle, and how many of each are made in advance. */
  lists: readonly { folder: string; keys: readonly string[]; spare: number }[];
}

export function mainLineContents(roleId: number, skillItems: readonly string[]): PoolContents {
  const { selectLevel, timeline, era } = userData;
  const [carTimeline, carEra] = [userData.getHeroUseTimeline(), userData.getHeroUseEra()];
  const entities = [
    // This call draws a fusion universe's guest enemy, so it is made once for a battle.
    ...userData.getUseEnemyInfo(selectLevel, timeline).flatMap(enemyNeedNodes),
    // Locked weapons too: a supply may bring one.
    ...GameConfig.getCurHeroInfoList(carEra, carTimeline).flatMap(weaponNeedNodes),
    ...roleNeedNodes(roleId),
    ...(userData.hasSkill(ESkillType.E_SuperHero) ? roleNeedNodes(userData.getNextHeroId()) : []),
    PoolKey.shotStop(userData.getTimeLineEra()),
    ...(isBurningEra(timeline, era) ? [PoolKey.burning(era)] : []),
  ];
  return {
    artFolders: [carFolder(carTimeline, carEra), landFolder(timeline, selectLevel), 'skill', 'enemy/enemyCom'],
    figures: [heroFigure(timeline, era)],
    lists: [
      { folder: 'entity/', keys: entities, spare: 5 },
      { folder: 'anim/', keys: Object.values(AnimNode), spare: 2 },
      { folder: 'entity/skillItem/', keys: skillItems, spare: 5 },
    ],
  };
}
