import type { DailyTaskType } from './DailyTaskType';

/** Events about the player. The "USER_" prefix keeps them apart from other events on the shared bus. */
export const UserEvent = {
  COIN_CHANGE: 'USER_COIN_CHANGE',
  DIAMOND_CHANGE: 'USER_DIAMOND_CHANGE',
  SILVER_CHANGE: 'USER_SILVER_CHANGE',
  LEVEL_CHANGE: 'USER_LEVEL_CHANGE',
  SELECT_LEVEL_CHANGE: 'USER_SELECT_LEVEL_CHANGE',
  FOOD_SPEED_LV: 'USER_FOOD_SPEED_LV',
  ROLE_HP_LV: 'USER_ROLE_HP_LV',
  ERA_CHANGE: 'USER_ERA_CHANGE',
  /** A new day has reset the daily counters and tasks in `userData`. */
  DAY_RENEWED: 'USER_DAY_RENEWED',
  /** Progress for the daily task. A missing amount counts as 1. */
  DAILY_TASK: 'USER_DAILY_TASK',
  DAILY_TASK_SAVE: 'USER_DAILY_TASK_SAVE',
  DAILY_TASK_RECEIVE: 'USER_DAILY_TASK_RECEIVE',
  SIGN_REWARD_UPDATE: 'USER_SIGN_REWARD_UPDATE',
  USE_SKILL: 'USER_USE_SKILL',
  UNUSE_SKILL: 'USER_UNUSE_SKILL',
  /** Asks to enter a small mode; the payload's `id` is the mode's number, 1 to 7. */
  START_MINI_GAME: 'USER_START_MINI_GAME',
  SIDE_GET_ITEM: 'USER_SIDE_GET_ITEM',
  NEXT_SIDE_GAME: 'USER_NEXT_SIDE_GAME',
  NEXT_DF_GAME: 'USER_NEXT_DF_GAME',
  NEXT_DROP_GAME: 'USER_NEXT_DROP_GAME',
  NEXT_PULLER_GAME: 'USER_NEXT_PULLER_GAME',
  NEXT_GUNER_GAME: 'USER_NEXT_GUNER_GAME',
  NEXT_WATER_GAME: 'USER_NEXT_WATER_GAME',
  NEXT_BOMBARD_GAME: 'USER_NEXT_BOMBARD_GAME',
  DROP_GAME_START_FALL: 'USER_DROP_GAME_START_FALL',
  DROP_GAME_STOP_FALL: 'USER_DROP_GAME_STOP_FALL',
  DROP_STOP_GEN_PLANK: 'USER_DROP_STOP_GEN_PLANK',
  DROP_INIT_ONE_ROLE: 'USER_DROP_INIT_ONE_ROLE',
  DROP_GAME_END: 'USER_DROP_GAME_END',
  DROP_COLLIDER_PLANK: 'USER_DROP_COLLIDER_PLANK',
  DROP_REFRESH_ROLE_NUM: 'USER_DROP_REFRESH_ROLE_NUM',
  PULLER_DO_PULL: 'USER_PULLER_DO_PULL',
  BOMBARD_DO_BOMB: 'USER_BOMBARD_DO_BOMB',
  BOMBARD_END_GAME: 'USER_BOMBARD_END_GAME',
  BOMBARD_HIT_SELFROLE: 'USER_BOMBARD_HIT_SELFROLE',
} as const;
export type UserEvent = (typeof UserEvent)[keyof typeof UserEvent];

export interface SkillSlotChange {
  skillId: number;
  index: number;
}

/** A pickup on a ball board: type 1 is a gun, type 2 a skill. */
export type SideItem = { type: 1; roleGun?: number } | { type: 2; skill?: number };

// An event whose payload is a type of one mode is listed in that mode's folder.
declare module '../../QoLibs/core/EventManager' {
  interface BusEvents {
    [UserEvent.COIN_CHANGE]: [];
    [UserEvent.DIAMOND_CHANGE]: [];
    [UserEvent.SILVER_CHANGE]: [];
    [UserEvent.LEVEL_CHANGE]: [];
    [UserEvent.SELECT_LEVEL_CHANGE]: [];
    [UserEvent.FOOD_SPEED_LV]: [];
    [UserEvent.ROLE_HP_LV]: [];
    [UserEvent.ERA_CHANGE]: [];
    [UserEvent.DAY_RENEWED]: [];
    [UserEvent.DAILY_TASK]: [type: DailyTaskType, amount?: number];
    [UserEvent.DAILY_TASK_SAVE]: [];
    [UserEvent.DAILY_TASK_RECEIVE]: [taskId: number];
    [UserEvent.SIGN_REWARD_UPDATE]: [];
    [UserEvent.USE_SKILL]: [slot: SkillSlotChange];
    [UserEvent.UNUSE_SKILL]: [slot: SkillSlotChange];
    [UserEvent.START_MINI_GAME]: [mode: { id: number }];
    [UserEvent.SIDE_GET_ITEM]: [item: SideItem];
    [UserEvent.NEXT_SIDE_GAME]: [];
    [UserEvent.NEXT_DF_GAME]: [];
    [UserEvent.NEXT_DROP_GAME]: [];
    [UserEvent.NEXT_PULLER_GAME]: [];
    [UserEvent.NEXT_GUNER_GAME]: [];
    [UserEvent.NEXT_WATER_GAME]: [];
    [UserEvent.NEXT_BOMBARD_GAME]: [];
    [UserEvent.DROP_GAME_START_FALL]: [];
    [UserEvent.DROP_GAME_STOP_FALL]: [];
    [UserEvent.DROP_STOP_GEN_PLANK]: [];
    [UserEvent.DROP_INIT_ONE_ROLE]: [];
    [UserEvent.DROP_GAME_END]: [];
    [UserEvent.DROP_REFRESH_ROLE_NUM]: [];
    [UserEvent.PULLER_DO_PULL]: [];
    [UserEvent.BOMBARD_END_GAME]: [result: { isWin: boolean }];
    [UserEvent.BOMBARD_HIT_SELFROLE]: [];
  }
}
