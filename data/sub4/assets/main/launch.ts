import { bundles, director } from '#engine';
import './game.config';
import '../bundles';
import { Load } from './Load';
import { fetchAhead } from './QoLoadUI';

/** The scenes that come with the page. */
bundles.register({ main: async () => ({ default: { scenes: { Load } } }) });

/** Opens the loading screen, which runs the rest of the start-up. */
export async function launch(): Promise<void> {
  const main = await bundles.load('main');
  const loadingScreen = main.loadScene('Load');
  fetchAhead();
  director.runScene(await loadingScreen);
}
