import { bundles } from '#engine';

// Each is a folder beside this file, fetched when it is first asked for. "main" and "QoLibs" come with the page.
bundles.register({
  QoC_CONFIG: () => import('./QoC_CONFIG'),
  QoC: () => import('./QoC'),
  kv_res: () => import('./kv_res'),
  kv_main: () => import('./kv_main'),
  kv_battle: () => import('./kv_battle'),
});
