export const PropEnum = { refresh: 0, hint: 1, addAiXin: 2, cheHui: 3 } as const;
export type PropEnum = (typeof PropEnum)[keyof typeof PropEnum];

/** The saved counter of each prop. */
export const PROP_COUNTERS = ['refreshCount', 'hintCount', 'addAiXinCount', 'addCheHuiCount'] as const;
