// Runs after the browser tests, and reads what they have noted.
import { expect, test } from 'vitest';
import { bundles } from '#engine';
import { Session } from '../data/sub3/testing/Session';
import { bootWar } from '../data/sub4/testing/bootWar';
import { shownNames } from './support/shownScreens';

/** Parts of screens: what battles pool, the levels' boards, and the small prefabs of the puzzle. */
const PART = /^(kv_battle\/(entity|anim)|resBundle\/prefab)\/|Level\d+$|Sensor$/i;

/** The names of all scenes, layers, pages and popups that the games have registered. */
async function screens(): Promise<string[]> {
  const all = await Promise.all(bundles.names.map((name) => bundles.load(name)));
  const assets = all.flatMap((bundle) => [
    ...bundle.sceneNames.map((name) => bundle.loadScene(name)),
    ...bundle.prefabPaths.filter((path) => !PART.test(`${bundle.name}/${path}`)).map((path) => bundle.loadPrefab(path)),
  ]);
  return (await Promise.all(assets)).map(({ prefab }) => prefab.root.name!);
}

test('the browser tests have shown every screen of both games', async () => {
  await bootWar();
  await Session.open();
  const shown = shownNames();
  expect((await screens()).filter((name) => !shown.has(name))).toEqual([]);
});
