import { bundles, director } from '#engine';
import './game.config';
import '../bundles';
import { Load } from './Load';
import { fetchAhead } from './QoLoadUI';

/** The scenes that come with the page. */
bundles.register({ main: async () => ({ default: { scenes: { Load } } }) });

/**
 * Opens the loading screen, which runs the rest of the start-up. It does so without waiting for its own pictures: the
 * page's splash shows the same ones until they are there.
 */
export function launch(): void {
  director.runScene(Load);
  fetchAhead();
}
