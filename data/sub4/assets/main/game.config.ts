import { deployment } from '../QoLibs/config/deployment';
import type { PageConfig } from '../QoLibs/config/PageConfig';

const DEFAULTS: PageConfig = {
  debug: false,
  name: 'kv',
  gid: 'tt_qmrvlox',
  v: '1.98.4',
  vDebug: '',
  server: 'v2',
  httpUrl: '',
  httpUrlDebug: '',
  notEncrypt: false,
  companyName: '',
  reqNetType: 0,
  remoteUrl: `${deployment.contentUrl}mp/projects/kv/`,
};

/** Lays the game's defaults under what the page's host script has set; the page wins even with an empty value. */
export function withDefaults(page?: Partial<PageConfig>): PageConfig {
  return { ...DEFAULTS, ...page };
}
