/** The home's functions as bits of the saved `funcOpen`. Players' saves hold these values: never renumber them. */
export const FuncType = {
  UPGRADE: 1,
  EVOLVE: 2,
  DRAW_CARD: 4,
  STORE: 8,
  BOSS_LEVEL: 16,
  DAILY_TASK: 32,
  MOVE_CAR: 64,
  MOVE_CAR_POP: 128,
} as const;
export type FuncType = (typeof FuncType)[keyof typeof FuncType];

/** Keys of the unlock table `GameConfig.funcOpen`. */
export const FuncOpenType = {
  UPGRADE: 'upgrade',
  EVOLVE: 'evolve',
  DRAW_CARD: 'drawCard',
  DRAW_SKILL: 'drawSkill',
  STORE: 'store',
  BOSS_LEVEL: 'boss',
  DAILY_TASK: 'dailyTask',
  SIGN: 'sign',
  SIDEGAME: 'gamePlay',
} as const;
export type FuncOpenType = (typeof FuncOpenType)[keyof typeof FuncOpenType];
