import { loadCode } from '#engine';
import type { AdapterClass } from './AdAdapter';
import { AdManage } from './AdManage';
import { FacebookIG } from './FB/FacebookIG';
import { isBuiltFor, type PlatformGlobal, sdkPlatform } from './platforms';

interface AdapterChoice {
  global: PlatformGlobal;
  runtime?: Parameters<typeof isBuiltFor>[0];
  load: () => Promise<{ default: AdapterClass }>;
}

/** The first row that fits wins: QQ and KS also define `wx`. */
const ADAPTERS: AdapterChoice[] = [
  { global: 'uc', load: () => import('./UC/UCManager') },
  { global: 'ks', load: () => import('./KS/KSManager') },
  { global: 'qq', load: () => import('./QQ/QQManager') },
  { global: 'wx', runtime: 'wx', load: () => import('./WX/WXManager') },
  { global: 'tt', runtime: 'tt', load: () => import('./TT/TTManager') },
  { global: 'qg', runtime: 'oppo', load: () => import('./OPPO/OPPOManager') },
  { global: 'qg', runtime: 'vivo', load: () => import('./VIVO/VIVOManager') },
  { global: 'FBInstant', load: () => import('./FB/InstantGamesAdapter') },
];

/** Fetches the ad adapter and the maker's SDK of the platform that the page runs on. The box fetches neither. */
export async function loadPlatform(): Promise<void> {
  const choice = ADAPTERS.find(
    ({ global, runtime }) => Object.hasOwn(globalThis, global) && (!runtime || isBuiltFor(runtime)),
  );
  const [adapter, sdk] = await Promise.all([
    choice && loadCode(choice.global, choice.load),
    sdkPlatform() ? loadCode('varn_td', () => import('./varn/varn_td')) : null,
  ]);
  AdManage.Adapter = adapter?.default ?? FacebookIG;
  sdk?.publishVarn();
}
