/** The battle's events that the home or the daily tasks send or hear too. The battle's own `GameEvent` includes them. */
export const BattleEvent = {
  GAME_START: 'GAME_GAME_START',
  /** A missing `isWin` counts as a loss. */
  GAME_END: 'GAME_GAME_END',
  /** A daily task has paid diamonds. Only starts the flying icons. */
  GAME_DIAMOND: 'GAME_DIAMOND',
  /** The settings popup has closed. */
  GAME_PAUSE_CLOSE: 'GAME_PAUSE_CLOSE',
} as const;

declare module '../QoLibs/core/EventManager' {
  interface BusEvents {
    [BattleEvent.GAME_START]: [];
    [BattleEvent.GAME_END]: [isWin?: boolean];
    [BattleEvent.GAME_DIAMOND]: [];
    [BattleEvent.GAME_PAUSE_CLOSE]: [];
  }
}
