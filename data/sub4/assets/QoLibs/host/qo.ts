import { BLANK_PAGE_CONFIG, type PageConfig } from '../config/PageConfig';
import { installBrowserDefaults, type Host } from './sdk-brige';

const scope = globalThis as { qo?: Partial<Host> };
const given = (scope.qo ??= {});

/** What the page's host script has set. The game lays its own defaults under it. */
export const pageSettings: Partial<PageConfig> = { ...given.gameConfig };
given.gameConfig = { ...BLANK_PAGE_CONFIG, ...pageSettings };

/** The game's one way to its host: what the page's host script defined, completed with the browser's defaults. */
export const qo: Host = installBrowserDefaults(given);
