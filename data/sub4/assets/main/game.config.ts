// Configures the framework for this game. Runs on import, because the local store's keys depend on `name` and `gid`.
import { askStandIn } from '../../v2/standIn';
import { deployment } from '../QoLibs/config/deployment';
import { BLANK_PAGE_CONFIG, type PageConfig } from '../QoLibs/config/PageConfig';
import { useStandIn } from '../QoLibs/host/browser/request';
import { pageSettings, qo } from '../QoLibs/host/qo';

const DEFAULTS: PageConfig = {
  ...BLANK_PAGE_CONFIG,
  name: 'kv',
  gid: 'tt_qmrvlox',
  v: '1.98.4',
  remoteUrl: `${deployment.contentUrl}mp/projects/kv/`,
};

/** Merges the game's defaults with the settings of the page's host script. The page's value wins, even an empty one. */
export function withDefaults(page?: Partial<PageConfig>): PageConfig {
  return { ...DEFAULTS, ...page };
}

qo.gameConfig = withDefaults(pageSettings);
useStandIn(askStandIn);
