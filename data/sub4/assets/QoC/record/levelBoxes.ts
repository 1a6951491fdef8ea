import { GameConfig } from '../GameConfig';
import { type GameRecord, LevelBoxState } from './GameRecord';
import { tableTimeline } from './universes';

/** The diamonds in a level's box. `timeline` is the saved one; `index` counts from 0. */
export const boxReward = (timeline: number, level: number, index: number): number =>
  GameConfig.getBattleInfo(level, tableTimeline(timeline))?.rewardNum[index + 1] ?? 0;

/** The diamonds in all boxes that are filled but not claimed, also on levels that an evolution has locked again. */
export function unclaimedDiamonds({ timeline, levelBoxStates }: Pick<GameRecord, 'timeline' | 'levelBoxStates'>) {
  let diamonds = 0;
  for (const [level, states] of Object.entries(levelBoxStates))
    states.forEach((state, index) => {
      if (state === LevelBoxState.CLAIMABLE) diamonds += boxReward(timeline, Number(level), index);
    });
  return diamonds;
}
