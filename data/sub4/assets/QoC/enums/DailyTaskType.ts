/** What a daily task counts; the `conditionType` of its row. */
export const DailyTaskType = { VIDEO: 1, KILL: 2, FOOD: 3, CREATE: 4, GET_COIN: 5 } as const;
export type DailyTaskType = (typeof DailyTaskType)[keyof typeof DailyTaskType];
