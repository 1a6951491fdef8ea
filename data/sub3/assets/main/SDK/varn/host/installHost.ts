import type { Answering } from '../../miniGame/platformApi';
import { platformObject } from '../../platforms';
import { browserHost } from './browserHost';
import { type AccountInfo, type HostOperations, localError, type LoginAnswer, type PlatformCode } from './hostApi';

interface PlatformApi extends HostOperations {
  getUserInfo(call: Answering<{ unionID?: string }>): void;
  getEnvInfoSync?(): { microapp: { envType: string } };
}

const HANDED_THROUGH = [
  'request',
  'getLaunchOptionsSync',
  'getSystemInfoSync',
  'getSystemInfo',
  'setStorageSync',
  'getStorageSync',
  'removeStorageSync',
  'getStorage',
  'getStorageInfoSync',
  'getNetworkType',
  'onShow',
  'onHide',
  'getAccountInfoSync',
] as const;

/** What each platform answers differently from the others. */
const DIFFERENCES: Record<Exclude<PlatformCode, 'web'>, (platform: PlatformApi) => Partial<HostOperations>> = {
  ks: (ks) => ({
    getLaunchOptionsSync() {
      const options = ks.getLaunchOptionsSync();
      return { ...options, scene: options.from };
    },
  }),
  tt(tt) {
    let miniProgram: AccountInfo['miniProgram'] | undefined;
    return { getAccountInfoSync: () => ({ miniProgram: (miniProgram ??= shortVideoAccount(tt)) }) };
  },
  wx: () => ({}),
};

const ENV_VERSIONS: Record<string, string> = { production: 'release', development: 'trial', preview: 'develop' };

/** Fills the global `qo` with one set of operations over whichever platform is there. */
export function installHost(): void {
  const qo: object = ((globalThis as { qo?: object }).qo ??= {});
  const pf = (['ks', 'tt', 'wx'] as const).find((name) => platformObject(name));
  if (!pf) return void Object.assign(qo, browserHost, { pf: 'web' });
  const platform = platformObject<PlatformApi>(pf)!;
  const login: HostOperations['login'] = ({ old, success, fail, complete }) =>
    void logIn(platform, pf, old).then(success, fail).finally(complete);
  const own = Object.fromEntries(HANDED_THROUGH.map((name) => [name, platform[name]]));
  Object.assign(qo, own, DIFFERENCES[pf](platform), { pf, login });
}

async function logIn(platform: PlatformApi, pf: PlatformCode, old = false): Promise<LoginAnswer> {
  const answer = await new Promise<LoginAnswer>((success, fail) => platform.login({ success, fail }));
  if (pf !== 'ks') return { ...answer, pf };
  if (!old) return { ...answer, pf, is_old: 1 };
  const { unionID } = await new Promise<LoginAnswer>((success, fail) => platform.getUserInfo({ success, fail }));
  if (!unionID) throw localError('不支持');
  return { pf, is_old: 0, unionID };
}

function shortVideoAccount(tt: PlatformApi): AccountInfo['miniProgram'] {
  const { extra } = tt.getLaunchOptionsSync();
  const envType = tt.getEnvInfoSync?.().microapp.envType;
  return { version: extra?.mpVersion, appId: extra?.appId, envVersion: envType && (ENV_VERSIONS[envType] ?? envType) };
}
