import { BLANK_PAGE_CONFIG, type PageConfig } from '../config/PageConfig';
import { installBrowserDefaults, type Host } from './sdk-brige';

/** The page's global, which its host script may define. */
declare let qo: Partial<Host> | undefined;

/** Asks by the bare name, because a host script's `const qo` or `let qo` is no property of `globalThis`. */
function hostOfPage(): Partial<Host> {
  if (typeof qo !== 'undefined' && qo) return qo;
  return ((globalThis as { qo?: Partial<Host> }).qo = {});
}

const given = hostOfPage();

/** The settings from the page's host script. They override the game's defaults. */
export const pageSettings: Partial<PageConfig> = { ...given.gameConfig };
given.gameConfig = { ...BLANK_PAGE_CONFIG, ...pageSettings };

/** The game's only access to its host: the page's host script, completed with the browser defaults. */
const host: Host = installBrowserDefaults(given);
export { host as qo };
