import { vi } from 'vitest';

/**
 * A new page: every module of the engine and the game is loaded anew, and nothing but the storage handed to `bootWar`
 * comes along. What a test file has imported at its top belongs to the old page: use what this returns.
 */
export async function restartWar() {
  vi.resetModules();
  Reflect.deleteProperty(globalThis, 'qo');
  return {
    ...(await import('#engine')),
    ...(await import('./bootWar')),
    ...(await import('../assets/QoC/ServerManager')),
    ...(await import('../assets/QoC/UserData')),
    ...(await import('../assets/QoLibs/host/qo')),
    ...(await import('../assets/QoLibs/net/QoHttp')),
    ...(await import('../assets/QoLibs/ui/TipUtil')),
  };
}

export type WarPage = Awaited<ReturnType<typeof restartWar>>;
