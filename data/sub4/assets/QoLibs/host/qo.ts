import { withDefaults } from '../../main/game.config';
import { installBrowserDefaults, type Host } from './sdk-brige';

const scope = globalThis as { qo?: Partial<Host> };
const given = (scope.qo ??= {});
given.gameConfig = withDefaults(given.gameConfig);

/** The game's one way to its host: what the page's host script defined, completed with the browser's defaults. */
export const qo: Host = installBrowserDefaults(given);
