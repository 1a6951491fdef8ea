import { FuncOpenType, FuncType } from '../enums/FuncType';
import { GameConfig } from '../GameConfig';
import { FuncCondition } from '../rows/homeRows';
import type { GameRecord } from './GameRecord';

type Progress = Pick<GameRecord, 'gameCount' | 'timeline' | 'era' | 'level' | 'passLevel'>;

/** The functions that have both a row in the unlock table and a saved bit. */
const SAVED_FUNCTIONS = ['UPGRADE', 'EVOLVE', 'DRAW_CARD', 'STORE', 'BOSS_LEVEL', 'DAILY_TASK'] as const;

/** Whether `progress` meets the function's unlock rule. A function without a rule stays locked. */
export function meetsUnlockRule(key: FuncOpenType, progress: Progress): boolean {
  const rule = GameConfig.funcOpen[key];
  switch (rule?.conditionType) {
    case FuncCondition.BATTLES:
      return progress.gameCount >= rule.conditionNum;
    case FuncCondition.ERA:
      return (
        progress.timeline > rule.timeline || (progress.timeline === rule.timeline && progress.era >= rule.conditionNum)
      );
    case FuncCondition.LEVEL:
      // An evolution or a new universe resets `level`, but a function that was unlocked once stays unlocked.
      return progress.timeline > 1 || Math.max(progress.level, progress.passLevel + 1) >= rule.conditionNum;
    default:
      return false;
  }
}

/** The record's `funcOpen` with the bits of all functions that its progress has earned. */
export function openedFunctions(record: Progress & Pick<GameRecord, 'funcOpen'>): number {
  return SAVED_FUNCTIONS.filter((name) => meetsUnlockRule(FuncOpenType[name], record)).reduce(
    (bits: number, name) => bits | FuncType[name],
    record.funcOpen,
  );
}
