import { vi } from 'vitest';

/**
 * Simulates a new page: reloads every engine and game module, keeping only the storage passed to `bootWar`. A test
 * file's top-level imports belong to the old page, so use the returned modules instead.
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
