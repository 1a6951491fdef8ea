// The rules of the seven-day sign-in, without its screen.
import { Logger } from '../../QoLibs/core/Logger';
import { TimeUtil } from '../../QoLibs/time/TimeUtil';
import { RewardType } from '../enums/RewardType';
import { GameConfig } from '../GameConfig';
import { newGameRecord, SignDayState, type SignStates } from '../record/GameRecord';
import { isFarAhead } from '../record/isFarAhead';
import type { SignDayInfo } from '../rows/homeRows';
import { ServerManager } from '../ServerManager';
import { userData } from '../UserData';

export const SIGN_DAYS = 7;

export const signStateOf = (day: number): SignDayState => userData.getSevenSignState()[day];

/** Whether the reward is a card or a skill. `rewardNum` is then the item's id, and one copy is given. */
export const givesItem = ({ rewardType }: SignDayInfo): boolean =>
  rewardType === RewardType.CARD || rewardType === RewardType.SKILL;

/**
 * Today's number in the saved cycle, from 1; above `SIGN_DAYS` once the cycle has run out. A clock set back opens no
 * day.
 */
function dayOfCycle(): number {
  const start = userData.getSevenSignTime();
  return TimeUtil.getDiffDayNum(Math.max(start, TimeUtil.getTime()), start) + 1;
}

const cycleIsRunning = () => userData.getSevenSignTime() > 0 && dayOfCycle() <= SIGN_DAYS;

export function hasSignRewardWaiting(): boolean {
  if (!cycleIsRunning()) return true;
  const today = dayOfCycle();
  return GameConfig.clock.some((_, index) => index < today && signStateOf(index + 1) !== SignDayState.FINISH);
}

export function setSignStart(start: number, states: SignStates = userData.getSevenSignState()): void {
  void ServerManager.instance.updateSevenSignState(start, states);
  userData.updateSevenSign(start, states);
}

/** Begins a new cycle today. Unclaimed rewards of the old cycle are lost. */
export function resetSignState(): void {
  setSignStart(TimeUtil.getTime(), newGameRecord(0).sevenSignState);
}

/** Starts a cycle if none is running, and returns today's number in the cycle. */
export function openSignCycle(): number {
  const start = userData.getSevenSignTime();
  if (isFarAhead(start)) setSignStart(TimeUtil.getTime());
  if (!cycleIsRunning()) {
    Logger.log(start ? '>>>>> 上次签到超过七天，重置签到状态2.' : '>>>>> 签到状态初始化，重置签到状态1.');
    resetSignState();
  }
  Logger.log(`>>>>> 当前是签到的第${dayOfCycle()}天`);
  return dayOfCycle();
}

/**
 * Advances `day` to `state` and pays the day's reward. Returns false and pays nothing unless `state` is the day's next
 * state.
 */
export async function claimSignDay(day: number, state: SignDayState): Promise<boolean> {
  const row = GameConfig.clock.at(day - 1);
  if (!row || state !== signStateOf(day) + 1) return false;
  const { rewardType, rewardNum } = row;
  const [id, amount] = givesItem(row) ? [rewardNum, 1] : [1, rewardNum];
  // Set before the await, so that a second tap finds the new state.
  userData.getSevenSignState()[day] = state;
  const paid = await ServerManager.instance.updateSevenSignResult(rewardType, id, amount, userData.getSevenSignState());
  userData.takeOver(paid);
  return true;
}
