import { fileURLToPath } from 'node:url';

export const ROOT = fileURLToPath(new URL('../../', import.meta.url));

/** Everything that the pipeline writes lies here. */
export const OUTPUT = `${ROOT}.content/`;

/** Each game's folder under `art/`, with the folder of its start page. */
export const GAMES = { war: 'data/sub4', link: 'data/sub3' };
export type Game = keyof typeof GAMES;

export const contentFolder = (game: Game) => `${OUTPUT}public/${GAMES[game]}/content/`;
