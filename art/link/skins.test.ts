// Tiles that a level may deal together are told apart at a glance, on a small phone and by colour-blind players.
import { expect, test } from 'vitest';
import { apart, glance } from './likeness';
import { SKINS, skinTile } from './skins';

const KINDS = 21;
/** As far apart as the faces of the first skin, which were chosen for this. */
const LEAST = 17;

test.each(SKINS.map((skin, index) => [index + 1, skin] as const))('no tiles of skin %i look alike', async (_, skin) => {
  const faces = skin.faces.slice(0, KINDS);
  expect(faces).toHaveLength(KINDS);
  const looks = await Promise.all(faces.map((face) => glance(skinTile(skin, face))));
  const pairs = looks.flatMap((a, i) => looks.slice(0, i).map((b, k) => [faces[k], faces[i], apart(a, b)] as const));
  expect(pairs.filter(([, , distance]) => distance < LEAST)).toEqual([]);
});
