import { onTestFinished, vi } from 'vitest';
import { tracked } from '#engine';
import { QoHttp } from '../assets/main/SDK/varn/QoHttp';
import { FakePlatform } from './FakePlatform';
import { GameServer } from './GameServer';

/** The globals that each platform defines, and the runtime that its build names. */
const PLATFORMS = {
  WX: { globals: ['wx'], runtime: 'wx' },
  TT: { globals: ['tt'], runtime: 'tt' },
  QQ: { globals: ['qq', 'wx'], runtime: '' },
  KS: { globals: ['ks', 'wx'], runtime: '' },
  OPPO: { globals: ['qg'], runtime: 'oppo' },
  VIVO: { globals: ['qg'], runtime: 'vivo' },
  UC: { globals: ['uc'], runtime: '' },
};
export type PlatformName = keyof typeof PLATFORMS;
export const PLATFORM_NAMES = Object.keys(PLATFORMS) as PlatformName[];

const SETTINGS = [
  'ANALYTICS_KEY',
  'WX_REWARD_AD',
  'WX_INTERSTITIAL_AD',
  'WX_BANNER_AD_1',
  'WX_BANNER_AD_2',
  'WX_EXPERIMENT',
  'VIVO_REWARD_AD',
  'VIVO_BANNER_AD',
];

/**
 * Sets up a fake platform with its build settings and a game server; call it before `Session.open`. Each setting's
 * value is its own name. The game's time stands still while a request is under way.
 */
export async function onPlatform(name: PlatformName): Promise<{ platform: FakePlatform; server: GameServer }> {
  const [platform, server] = [new FakePlatform(tracked), await GameServer.start()];
  for (const global of PLATFORMS[name].globals) vi.stubGlobal(global, platform);
  for (const global of ['qo', 'varn']) vi.stubGlobal(global, undefined);
  for (const setting of SETTINGS) vi.stubEnv(`VITE_LINK_${setting}`, setting);
  vi.stubEnv('VITE_LINK_PLATFORM', PLATFORMS[name].runtime);
  vi.stubEnv('VITE_LINK_API_URL', server.url);
  vi.spyOn(console, 'error').mockImplementation(() => {});
  onTestFinished(() => void vi.unstubAllEnvs());
  QoHttp.instance = new QoHttp();
  return { platform, server };
}
