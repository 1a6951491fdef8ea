import { readFileSync } from 'node:fs';
import * as bindings from '@dimforge/rapier2d/rapier_wasm2d_bg.js';
import { expect, test, vi } from 'vitest';

const file = readFileSync('node_modules/@dimforge/rapier2d/rapier_wasm2d_bg.wasm').toString('latin1');

/** The library's imports as they would be if an upgrade had renamed some. */
const renamed = (from: string, to: string) =>
  Object.fromEntries(Object.entries(bindings).map(([name, value]) => [name.replace(from, to), value]));

test.each([
  ['as it is', '', '', true],
  ['with an import renamed', '__wbg_set_index_', '__wbg_put_index_', false],
  ['with a function renamed', 'rawrigidbodyset_rbLinvel', 'rawrigidbodyset_rbLinVel', false],
])('the library starts %s', async (_, from, to, pocketed) => {
  vi.resetModules();
  const { instantiate, pocket } = await import('./pocket');
  const library = await WebAssembly.compile(Buffer.from(file.replaceAll(from, to), 'latin1'));
  const exports = await instantiate(library, renamed(from, to));
  expect(exports).toHaveProperty('rawrigidbodyset_rbTranslation');
  expect(pocket.library !== null).toBe(pocketed);
});
