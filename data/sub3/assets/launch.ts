import { bundles, director } from '#engine';
import main from './main';
import { loadPlatform } from './main/SDK/loadPlatform';
import { FireEnum, LoadManage } from './main/zAuto/LoadManage';

/** Starts the game on a running engine, in the browser or headless. */
export async function launch(): Promise<void> {
  bundles.register({
    // It holds the launch scene, so its code comes with the page.
    main: async () => ({ default: main }),
    mainScene: () => import('./mainScene'),
    resBundle: () => import('./resBundle'),
    Json: () => import('./Json'),
    rank: () => import('./rank'),
    sideBar: () => import('./sideBar'),
  });
  const scene = LoadManage.insist(() => LoadManage.loadScene(FireEnum.Scene));
  // Prefetches the bundles that the loading screen asks for first. The loading screen handles a failure itself.
  void Promise.allSettled(['resBundle', 'Json', 'mainScene'].map((name) => bundles.load(name)));
  await LoadManage.insist(loadPlatform);
  director.runScene(await scene);
}
