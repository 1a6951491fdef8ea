/** The kind of a battle. The seven mini modes carry the numbers by which the mode list and the launch option know them. */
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
