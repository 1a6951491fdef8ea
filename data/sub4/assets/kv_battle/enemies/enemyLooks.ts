// Picks an enemy figure's skin and walk animation, for the road and for a soldier's card.
import type { Skeleton } from '#engine';
import type { EnemyInfo } from '../../QoC/rows/battleRows';
import { Logger } from '../../QoLibs/core/Logger';
import { RandomUtil } from '../../QoLibs/math/RandomUtil';
import { AnimAction } from './AnimAction';

/** A random one of the figure's skins for that level and type of enemy. */
function getSkinDesc(figure: Skeleton, level: number, type: number): string | null {
  const fitting = figure.skins.slice(1).filter((skin) => skin.includes(`level${level}/type${type}`));
  return fitting[RandomUtil.randomInt(fitting.length)] ?? null;
}

export function wearRowSkin(figure: Skeleton, row: EnemyInfo): void {
  const skin = getSkinDesc(figure, row.level, row.type);
  if (skin) figure.skin = skin;
  else Logger.warn('获取指定时代和类型的敌人皮肤失败，使用默认skin: ', row, figure.skins);
}

export const anyWalk = (figure: Skeleton): string =>
  figure.has(AnimAction.RUN2) && Math.random() < 0.5 ? AnimAction.RUN2 : AnimAction.RUN;
