/** The kind of a battle. A small mode's number is also its id in the mode list, its card's names and the launch option. */
export const EBattlerType = {
  MAIN: 0,
  SIDEGAME: 1,
  DEFENSEGAME: 2,
  DROPGAME: 3,
  PULLERGAME: 4,
  BOMBARDGAME: 5,
  WATERGAME: 6,
  GUNERGAME: 7,
  BOSS: 8,
  TITAN: 9,
} as const;
export type EBattlerType = (typeof EBattlerType)[keyof typeof EBattlerType];
