import { afterEach, expect, test, vi } from 'vitest';
import { content, type Picture, Sprite } from '#engine';
import { headless } from '#engine/testing/headless';
import { settle } from '../../../testing/settle';
import { appProxy } from '../core/appProxy';
import { CustomSprite } from './CustomSprite';

const [A, B] = ['currency/1', 'currency/2'];
const held = () => [A, B].map((name) => content.picture(name)!.refCount);

async function spriteWith(settings: Partial<CustomSprite> = {}) {
  const stage = await headless({ game: 'data/sub4' });
  const node = await stage.add(<node />);
  const loader = Object.assign(node.addComponent(CustomSprite), settings);
  return {
    loader,
    sprite: node.requireComponent(Sprite),
    async show(...paths: string[]) {
      for (const path of paths) {
        loader.initSpriteFrame(path, 'kv_res');
        await settle();
      }
    },
  };
}

afterEach(() => vi.restoreAllMocks());

test.each([
  [{}, true, [2, 1]],
  [{ immediately: true }, true, [1, 0]],
  [{ immediately: true, ref: false }, true, [2, 1]],
  [{}, false, [0, 0]],
])('with %o and autoRef %s, showing A, B, A holds %j until it goes', async (settings, autoRef, counts) => {
  vi.spyOn(appProxy, 'autoRef', 'get').mockReturnValue(autoRef);
  const { loader, sprite, show } = await spriteWith(settings);
  await show(A, B, A);
  expect([sprite.frame, held()]).toEqual([A, counts]);
  loader.node.destroy();
  await settle();
  expect(held()).toEqual([0, 0]);
});

test('a picture that does not exist leaves the old one', async () => {
  const { sprite, show } = await spriteWith({ immediately: true });
  await show(A, 'currency/none');
  expect([sprite.frame, held()]).toEqual([A, [1, 0]]);
});

test('the load that ends last wins, and one that ends too late is neither shown nor held', async () => {
  const { loader, sprite, show } = await spriteWith();
  const arrivals: (() => void)[] = [];
  vi.spyOn(content, 'loadPicture').mockImplementation(
    (name) => new Promise<Picture>((resolve) => arrivals.push(() => resolve(content.picture(name)!))),
  );
  await show(A, B, B);
  arrivals[1]();
  arrivals[0]();
  await settle();
  expect(sprite.frame).toBe(A);
  loader.node.destroy();
  await settle();
  arrivals[2]();
  await settle();
  expect([sprite.frame, held()]).toEqual([A, [0, 0]]);
});
