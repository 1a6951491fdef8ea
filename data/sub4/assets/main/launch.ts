import { director, PrefabAsset, tracked } from '#engine';
import './game.config';
import '../bundles';
import { Load } from './Load';

/** Opens the loading screen, which runs the rest of the start-up. */
export async function launch(): Promise<void> {
  director.runScene(await tracked(PrefabAsset.load('Load', Load)));
}
