import { fileURLToPath } from 'node:url';
import { GAMES, type Game } from './games';

export const ROOT = fileURLToPath(new URL('../../', import.meta.url));

/** Everything that the pipeline writes lies here. */
export const OUTPUT = `${ROOT}.content/`;

export const contentFolder = (game: Game) => `${OUTPUT}public/${GAMES[game]}/content/`;
