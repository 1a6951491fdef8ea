import { cpSync, mkdtempSync, readdirSync, readFileSync, rmSync, utimesSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import sharp from 'sharp';
import { afterEach, beforeEach, expect, test } from 'vitest';
import type { AtlasData, FigureFile, RigData } from '../../engine/assets/formats';
import type { Art, Figure, Picture, Rig } from '../core/content';
import { clipped } from '../core/markup';
import { rect } from '../core/paths';
import { buildArt } from './buildArt';
import { faultsOf } from './faults';
import { ROOT } from './folders';
import { withLock } from './lock';
import { Progress } from './Progress';
import { sourceStamp } from './sourceStamp';
import { Store } from './Store';

let root: string;
beforeEach(() => void (root = mkdtempSync(join(tmpdir(), 'pipeline-'))));
afterEach(() => rmSync(root, { recursive: true }));

const block = (colour: string, x = 0, y = 0, width = 20, height = 20) =>
  `<path d="${rect(x, y, width, height)}" fill="${colour}"/>`;
const readJson = <Content>(file: string): Content => JSON.parse(readFileSync(join(root, 'out', file), 'utf8'));

async function build(pictures: Picture[], figures: Figure[] = []) {
  const store = new Store(join(root, 'out'), join(root, 'notes'));
  const progress = new Progress();
  return { ...(await buildArt({ pictures, figures }, store, progress)), store, drawn: progress.steps };
}

/** Red, green, blue and alpha, each as 0 or 1, at an offset from the corner of a picture on its 1x or 2x page. */
async function colourAt({ pages, pictures }: AtlasData, name: string, level: number, dx: number, dy: number) {
  const [page, x, y] = pictures[name];
  // Not by its path: then sharp would keep it open, and Windows could not delete it.
  const { data, info } = await sharp(readFileSync(join(root, 'out', pages[page].files[level])))
    .ensureAlpha()
    .raw()
    .toBuffer({ resolveWithObject: true });
  const k = info.width / pages[page].width;
  const at = (Math.floor((y + dy) * k) * info.width + Math.floor((x + dx) * k)) * 4;
  return [...data.subarray(at, at + 4)].map((value) => Math.round(value / 255)).join('');
}

test.each<[string, Partial<Picture>, number[]]>([
  ['without a box', {}, [20, 30, 0, 0, 20, 30, -10, 40]],
  ['in a box', { box: [-50, -50, 100, 80] }, [20, 30, 60, 10, 100, 80, 50, 50]],
  ['at double density', { box: [-50, -50, 100, 80], density: 2 }, [20, 30, 60, 10, 100, 80, 50, 50]],
])('a picture %s is trimmed and keeps its pivot', async (_, options, numbers) => {
  const { atlases } = await build([
    { name: 'a/b/red', svg: block('#f00', 10, -40, 20, 30), ...options },
    { name: 'a/b/blue', svg: block('#00f', 0, 0, 50, 50) },
  ]);
  expect(atlases['a/b'].pictures.red.slice(3)).toEqual(numbers);
  for (const level of [0, 1]) {
    expect(await colourAt(atlases['a/b'], 'red', level, 19, 29)).toBe('1001');
    expect(await colourAt(atlases['a/b'], 'blue', level, 1, 1)).toBe('0011');
  }
});

test('beside a sliced picture lies its own edge, beside a tiled one its other side', async () => {
  const halves = {
    svg: block('#fff', 0, 0, 10) + block('#000', 10, 0, 10),
    box: [0, 0, 20, 30],
  } satisfies Partial<Picture>;
  const { atlases } = await build([
    { name: 'a/sliced', ...halves, borders: [4, 4, 4, 4] },
    { name: 'a/tiled', ...halves, tiled: 'x' },
  ]);
  expect(atlases.a.pictures.sliced.slice(3)).toEqual([20, 30, 0, 0, 20, 30, 0, 0, [4, 4, 4, 4]]);
  for (const level of [0, 1]) {
    expect(await colourAt(atlases.a, 'sliced', level, -1, 5)).toBe('1111');
    expect(await colourAt(atlases.a, 'tiled', level, -1, 5)).toBe('0001');
    expect(await colourAt(atlases.a, 'tiled', level, 20, -1)).toBe('1111');
  }
});

test('only a changed folder is drawn again, and its old files go only when tidying', async () => {
  const pictures = (colour: string) => [
    { name: 'kept/x', svg: clipped(rect(0, 0, 9, 9), block('#f00')) },
    { name: 'changed/x', svg: block(colour) },
  ];
  const first = await build(pictures('#0f0'));
  const second = await build(pictures('#00f'));
  expect([first.drawn, second.drawn]).toEqual([2, 1]);
  writeFileSync(join(root, 'out', 'manifest.json'), '{}'); // an older pipeline's
  second.store.sweep(false);
  expect(readdirSync(join(root, 'out'))).toHaveLength(6);
  second.store.sweep(true);
  const needed = Object.values(second.atlases).flatMap(({ pages }) => pages[0].files);
  expect(readdirSync(join(root, 'out')).toSorted()).toEqual(needed.toSorted());

  rmSync(join(root, 'out', needed[0]));
  expect((await build(pictures('#00f'))).drawn).toBe(1);
});

const RIG: Rig = {
  name: 'arm',
  bones: { arm: [null, 0, -10], hand: ['arm', 20, 0] },
  clips: {
    drop: {
      seconds: 2,
      rate: 0.5,
      pose: (t) => ({ arm: { turn: 90 * t, opacity: 1 - t / 2, look: t } }),
      events: [{ at: 0.25, name: 'hit' }],
    },
  },
};
const DOT: Picture = { name: 'a/dot', svg: block('#f00') };
const FIGURE: Figure = {
  name: 'a/arm',
  rig: RIG,
  skins: { default: [{ bone: 'hand', pictures: ['a/dot'], y: 3 }] },
  points: { tip: ['hand', 1, 2] },
};

test('a copy of a built folder keeps its files at the next build', async () => {
  const storeIn = (folder: string) => new Store(join(root, folder, 'out'), join(root, folder, 'notes'));
  const file = await storeIn('first').cached('key', async ({ emit }) => emit('picture', 'png', 'pixels'));
  cpSync(join(root, 'first'), join(root, 'copy'), { recursive: true });
  const copy = storeIn('copy');
  await copy.cached('key', () => Promise.reject(new Error('made again')));
  copy.sweep(true);
  expect(readdirSync(join(root, 'copy', 'out'))).toEqual([file]);
});

test('a figure comes out with y up', async () => {
  const { atlases, figures, rigs } = await build([DOT], [FIGURE]);
  const figure = readJson<FigureFile>(atlases[figures['a/arm']].figures!).figures['a/arm'];
  expect(figure).toMatchObject({
    animations: { drop: 'drop' },
    skins: { default: [{ y: -3 }] },
    points: { tip: ['hand', 1, -2] },
  });
  const { samples, events } = readJson<RigData>(rigs['a/arm']).clips.drop;
  expect(events).toEqual([{ time: 0.5, name: 'hit' }]);
  // Turned clockwise by a quarter, the hand hangs below the shoulder, fades with the arm, and keeps its own look.
  expect(samples.slice(16)).toEqual([0, -1, 1, 0, 0, 10, 0.5, 1, 0, -1, 1, 0, 0, -10, 0.5, 0]);
});

test.each<[string, Partial<Art>]>([
  ['Two pictures', { pictures: [DOT, DOT] }],
  ['use lettering', { pictures: [{ name: 'a/dot', svg: '<text>1</text>' }] }],
  ['NaN', { pictures: [{ name: 'a/dot', svg: block('#f00', NaN) }] }],
  ['needs a box', { pictures: [{ ...DOT, tiled: 'x' }] }],
  ['lacks the picture', { pictures: [] }],
  ['lacks the clip', { figures: [{ ...FIGURE, animations: { zou: 'walk' } }] }],
  ['lacks the bone', { figures: [{ ...FIGURE, points: { tip: ['foot', 0, 0] } }] }],
])('a fault is named: %s', (fault, change) => {
  expect(faultsOf({ pictures: [DOT], figures: [FIGURE], ...change })).toEqual([expect.stringContaining(fault)]);
});

test('a stamp changes with a module that is imported only through another', () => {
  const write = (name: string, source: string) => writeFileSync(join(root, name), source);
  write('a.ts', "import { b } from './b';");
  write('b.ts', "export * from './c';");
  write('c.ts', 'one');
  const before = sourceStamp(join(root, 'a.ts'));
  write('c.ts', 'two');
  expect(sourceStamp(join(root, 'a.ts'))).not.toBe(before);
});

test.each([
  ['#engine/faults', 'engine/faults.ts'],
  ['maxrects-packer/dist/maxrects-packer.mjs', 'node_modules/maxrects-packer/package.json'],
])("a stamp of what imports '%s' holds %s", (name, held) => {
  const file = join(root, 'a.ts');
  writeFileSync(file, `import { it } from '${name}';`);
  expect(sourceStamp(file)).toBe(sourceStamp(file, join(ROOT, held)));
});

test('builds take turns, also after one that died or failed', async () => {
  const lock = join(root, 'lock');
  writeFileSync(lock, String(2 ** 30));
  await expect(withLock(lock, () => Promise.reject(new Error('broken')))).rejects.toThrow('broken');
  // Another process has the dead one's number.
  writeFileSync(lock, String(process.pid));
  utimesSync(lock, 0, 0);
  const log: string[] = [];
  const work = async () => {
    log.push('in');
    await new Promise((resolve) => setImmediate(resolve));
    log.push('out');
  };
  await Promise.all([withLock(lock, work), withLock(lock, work)]);
  expect(log).toEqual(['in', 'out', 'in', 'out']);
});
