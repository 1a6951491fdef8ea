/** Each game's folder under `art/`, with the folder of its start page. */
export const GAMES = { war: 'data/sub4', link: 'data/sub3' };
export type Game = keyof typeof GAMES;
