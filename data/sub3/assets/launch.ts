import { type BundleContent, bundles, director } from '#engine';
import Json from './Json';
import main from './main';
import { loadPlatform } from './main/SDK/loadPlatform';
import { FireEnum, screenPath } from './main/zAuto/catalogue';
import { alreadyLogged, LoadManage } from './main/zAuto/LoadManage';
import mainScene from './mainScene';
import resBundle from './resBundle';

/** For a bundle that the menu needs: its code comes with the page, because on a phone each further file costs time. */
const atHand = (content: BundleContent) => () => Promise.resolve({ default: content });

/** Starts the game on a running engine, in the browser or headless. */
export async function launch(): Promise<void> {
  bundles.register({
    main: atHand(main),
    mainScene: atHand(mainScene),
    resBundle: atHand(resBundle),
    Json: atHand(Json),
    rank: () => import('./rank'),
    sideBar: () => import('./sideBar'),
  });
  const scene = LoadManage.insist(() => LoadManage.loadScene(FireEnum.Scene));
  // The loading screen asks for the menu again, and handles a failure.
  LoadManage.loadPrefab(screenPath('UIMenu')).catch(alreadyLogged);
  await LoadManage.insist(loadPlatform);
  director.runScene(await scene);
}
