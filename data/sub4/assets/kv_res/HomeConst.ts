/** Events between the home's screens, and to the battle. They share one bus with all other events. */
export const HomeEvent = {
  HOME_PANEL_CHANGE: 'HOME_PANEL_CHANGE',
  SETUP_CLOSE: 'HOME_SETUP_CLOSE',
  /** Only starts the flying icons: the sender has already written the new amount. */
  INCOME_COIN: 'HOME_INCOME_COIN',
  INCOME_DIAMOND: 'HOME_INCOME_DIAMOND',
  CHANGE_UI_TITLE: 'HOME_CHANGE_UI_TITLE',
  /** A popup has closed, so a battle that paused for it may resume. */
  PAUSE_UI_CLOSE: 'PAUSE_UI_CLOSE',
  GM_RESET: 'GM_RESET',
  /** The whole home takes no touches while `active` is true. */
  ACTIVE_BLOCKINPUT_NODE: 'ACTIVE_BLOCKINPUT_NODE',
} as const;

declare module '../QoLibs/core/EventManager' {
  interface BusEvents {
    [HomeEvent.HOME_PANEL_CHANGE]: [tabIndex: number];
    [HomeEvent.SETUP_CLOSE]: [];
    [HomeEvent.INCOME_COIN]: [];
    [HomeEvent.INCOME_DIAMOND]: [];
    [HomeEvent.CHANGE_UI_TITLE]: [title: string];
    [HomeEvent.PAUSE_UI_CLOSE]: [];
    [HomeEvent.GM_RESET]: [isFullReset: boolean];
    [HomeEvent.ACTIVE_BLOCKINPUT_NODE]: [state: { active: boolean }];
  }
}

export const DAILY_TASK_MAX = 5;

/** The universe and era at which each skill slot opens. */
export const SKILL_USE_UNLOCK = [
  [2, 1],
  [2, 4],
  [3, 1],
] as const;
