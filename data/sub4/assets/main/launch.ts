import { director, PrefabAsset, tracked } from '#engine';
import './game.config';
import '../bundles';
import { Load } from './Load';

/** Opens the loading screen, which takes the game on from there. */
export async function launch(): Promise<void> {
  director.runScene(await tracked(PrefabAsset.load('Load', Load)));
}
