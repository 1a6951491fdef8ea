import { game, GameLifeEvent } from '#engine';
import type { AdApi } from './AdApi';
import { answer, refuse } from './browser/answering';
import { BrowserRewardedVideoAd } from './browser/BrowserRewardedVideoAd';
import { browserFiles } from './browser/files';
import { page } from './browser/page';
import { browserPlatform } from './browser/platform';
import { browserRequest } from './browser/request';
import { browserStorage, deviceCode } from './browser/storage';
import { readSystemInfo } from './browser/systemInfo';
import type { HostApi, LaunchOptions, SystemInfo } from './HostApi';
import type { PlatformApi } from './PlatformApi';

export type Host = HostApi & AdApi & PlatformApi;

const nothing = () => {};

function browserDefaults(): Omit<Host, 'gameConfig'> {
  let systemInfo: SystemInfo | undefined;
  const launchOptions = (): LaunchOptions => ({ query: page.query(), extra: {} });
  return {
    ...browserStorage,
    ...browserPlatform,
    env: {},
    isDebug: () => game.platform.debug,
    getChannel: () => 'web',
    // Lazy, because the engine has not measured the screen yet when this module loads.
    getSystemInfoSync: () => (systemInfo ??= readSystemInfo()),
    getAccountInfoSync: () => null,
    getLaunchOptionsSync: launchOptions,
    getEnterOptionsSync: launchOptions,
    getMenuButtonRect: () => null,

    onShow: (listener) => game.on(GameLifeEvent.SHOW, () => listener(launchOptions())),
    restartGame: page.reload,
    setKeepScreenOn: ({ keepScreenOn }) => keepScreenOn && page.keepScreenOn(),
    onMemoryWarning: nothing,
    triggerGC: nothing,
    setClipboardData: (options) =>
      void page.copy(options.data).then(
        () => answer(options, undefined),
        () => refuse(options),
      ),

    getFileSystemManager: () => browserFiles,
    request: browserRequest,

    testLoginCode: null,
    login: (options) => answer(options, { pf: 'web', code: deviceCode() }),
    getExtraLoginInfo: () => Promise.resolve(null),

    SYSTEM_SCENE_ID: { GAME_LOAD_COMPLETE: 0 },
    reportScene: nothing,
    onEvent: nothing,
    onPageStart: nothing,
    onPageEnd: nothing,
    gameLoadResult: nothing,
    getPrivacyPolicyResult: (options) => options?.success?.(),

    createRewardedVideoAd: () => new BrowserRewardedVideoAd(),
    createInterstitialAd: () => null,
    createBannerAd: () => null,
    createCustomAd: () => null,
  };
}

/** Adds a browser default for every member that `host` lacks. Existing members are never replaced. */
export function installBrowserDefaults(host: Partial<Host>): Host {
  // Default the two privacy members only together: a host with its own privacy dialog must not get an automatic "yes".
  if (!host.getPrivacyPolicyResult) host.onPolicyResult ??= (listener) => listener(true);
  for (const [name, member] of Object.entries(browserDefaults())) {
    if (!Reflect.get(host, name)) Reflect.set(host, name, member);
  }
  return host as Host;
}
