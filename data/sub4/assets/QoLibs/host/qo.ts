import { BLANK_PAGE_CONFIG, type PageConfig } from '../config/PageConfig';
import { installBrowserDefaults, type Host } from './sdk-brige';

const scope = globalThis as { qo?: Partial<Host> };
const given = (scope.qo ??= {});

/** The settings from the page's host script. They override the game's defaults. */
export const pageSettings: Partial<PageConfig> = { ...given.gameConfig };
given.gameConfig = { ...BLANK_PAGE_CONFIG, ...pageSettings };

/** The game's only access to its host: the page's host script, completed with the browser defaults. */
export const qo: Host = installBrowserDefaults(given);
