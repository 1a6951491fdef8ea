import { fileURLToPath } from 'node:url';
import { GAMES, type Game } from './games';

export const ROOT = fileURLToPath(new URL('../../', import.meta.url));

/** Everything that the pipeline writes lies here. */
export const OUTPUT = `${ROOT}.content/`;

export const contentFolder = (game: Game) => `${OUTPUT}public/${GAMES[game]}/content/`;

/**
 * The list of that content. It lies outside the public folder so that pages can import it, which gives its built name a
 * hash: else a cache could bring a new page the old list, whose files are gone.
 */
export const manifestFile = (game: Game) => `${OUTPUT}${GAMES[game]}/manifest.json`;
