import { SKILL_USE_UNLOCK } from '../../../kv_res/HomeConst';
import { FuncOpenType, GameConfig } from '../../../QoC/GameConfig';
import { userData } from '../../../QoC/UserData';

/** Whether the skill page can be opened. */
export function skillsAreOpen(): boolean {
  const rule = GameConfig.funcOpen[FuncOpenType.DRAW_SKILL];
  if (rule?.conditionType === 1) return userData.gameCount >= rule.conditionNum;
  return rule?.conditionType === 2 && userData.hasReached(2, rule.conditionNum);
}

/** Whether the player's progress has unlocked the equip slot. */
export function isSlotOpen(slot: number): boolean {
  const [timeline, era] = SKILL_USE_UNLOCK[slot];
  return userData.hasReached(timeline, era);
}
