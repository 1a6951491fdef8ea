import { beforeEach, expect, test } from 'vitest';
import { type BundleContent, bundles, content, director, Node, Picture, playSound, Skeleton, Sprite } from '#engine';
import { drawTree } from '#engine/draw/drawTree';
import { QuadList } from '#engine/draw/QuadList';
import { type Headless, headless } from '#engine/testing/headless';
import { BALL, DOLL, openSampleContent, TUNE } from '#engine/testing/sampleContent';

const toybox: BundleContent = {
  prefabs: {
    'toys/Doll': (
      <node>
        <Skeleton figure={DOLL} />
      </node>
    ),
  },
};

let stage: Headless;
let network: { down: boolean };
beforeEach(async () => {
  stage = await headless();
  network = await openSampleContent();
  bundles.register({ toybox: () => Promise.resolve({ default: toybox }) });
});

const survivesSweeps = () => {
  content.sweep();
  content.sweep();
  return content.atlas('toys')!.isLoaded;
};

test('a prefab brings what it names and holds it until its count falls to 0', async () => {
  const bundle = await bundles.load('toybox');
  const doll = (await bundle.loadPrefab('toys/Doll')).addRef().addRef();
  expect([doll.name, content.figure(DOLL)?.name]).toEqual(['Doll', DOLL]);
  doll.decRef();
  expect([bundle.getPrefab('toys/Doll'), survivesSweeps()]).toEqual([doll, true]);
  doll.decRef();
  expect([bundle.getPrefab('toys/Doll'), survivesSweeps()]).toEqual([null, false]);

  const successor = await bundle.loadPrefab('toys/Doll');
  doll.addRef().decRef();
  expect(bundle.getPrefab('toys/Doll')).toBe(successor);
});

test('a failed load says why and can be tried again', async () => {
  const bundle = await bundles.load('toybox');
  await expect(bundle.loadPrefab('toys/Bear')).rejects.toThrow('toybox has no "toys/Bear"');
  network.down = true;
  await expect(bundle.loadPrefab('toys/Doll')).rejects.toThrow('no network');
  network.down = false;
  await expect(bundle.loadPrefab('toys/Doll')).resolves.toBeDefined();
});

test('a picture that is only named comes by itself, stays while it is drawn, and goes afterwards', async () => {
  const quads = new QuadList();
  const drawn = () => (drawTree(director.root, quads), quads.count);
  const node = director.root.addChild(new Node());
  node.addComponent(Sprite, { frame: BALL });
  expect([node.width, drawn()]).toEqual([32, 0]);
  await stage.run(0.1);
  for (let sweeps = 0; sweeps < 3; sweeps++, content.sweep()) expect(drawn()).toBe(1);
  node.active = false;
  expect([drawn(), survivesSweeps()]).toEqual([0, false]);
});

test('a picture from the web that two ask for at once is fetched once, and again after a failure', async () => {
  const both = () => Promise.allSettled([1, 2].map(() => content.loadRemotePicture('https://face')));
  network.down = true;
  expect((await both()).map(({ status }) => status)).toEqual(['rejected', 'rejected']);
  network.down = false;
  const pictures = (await both()).map((result) => result.status === 'fulfilled' && result.value);
  expect(pictures[0]).toBeInstanceOf(Picture);
  expect(pictures[1]).toBe(pictures[0]);
});

test('decoded music stays while it plays; it goes afterwards, also if it was stopped before it had come', async () => {
  const isKept = () => (survivesSweeps(), content.sound(TUNE)!.buffers !== null);
  const playing = playSound(TUNE, { loop: true });
  await stage.run(0.1);
  expect(isKept()).toBe(true);
  playing.stop();
  expect(isKept()).toBe(false);
  playSound(TUNE, { loop: true }).stop();
  await stage.run(0.1);
  expect(isKept()).toBe(false);
});
