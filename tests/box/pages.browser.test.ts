import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { gzipSync } from 'node:zlib';
import sharp from 'sharp';
import { expect, inject, onTestFinished, test } from 'vitest';
import { START_PAGES } from '#tools/build/pageFrame';
import { serveSources } from '#tools/seeing/servers';
import { PAGES } from '#tools/seeing/withBrowser';
import { inWebKit, openPage } from '../support/openPage';

test.each(START_PAGES)('Home lies over %s in its corner and steps back', async (path) => {
  const { page } = await openPage(START_PAGES[0], { clock: 'real' });
  const list = `${page.url()}?list`;
  await page.goto(list);
  await page.goto(inject('packageUrl') + path);
  expect(await page.locator('#home_btn').boundingBox()).toEqual({ x: 309, y: 1, width: 65, height: 40 });
  expect(await page.evaluate(() => [...document.body.children].slice(-3).map((it) => it.tagName))).toEqual([
    'STYLE',
    'BUTTON',
    'SCRIPT',
  ]);
  await page.touchscreen.tap(340, 20);
  await page.waitForURL(list);
});

test.each([
  ['zh-HK', '主頁'],
  ['en-US', 'Home'],
  ['ZH-CN', 'Home'],
  ['', 'Home'],
])('in the language %j it reads %s', async (language, label) => {
  const { page } = await openPage(START_PAGES[0], {
    before: (it) => it.addInitScript((value) => Object.defineProperty(navigator, 'language', { value }), language),
  });
  expect(await page.textContent('#b_home')).toBe(label);
});

test.skipIf(inWebKit)('a phone that darkens all pages at night leaves these alone', async () => {
  const { page, devtools } = await openPage(START_PAGES[0], { pixelRatio: 1 });
  await page.emulateMedia({ colorScheme: 'dark' });
  await devtools.send('Emulation.setAutoDarkModeOverride', { enabled: true });
  const home = await page.screenshot({ clip: { x: 320, y: 10, width: 1, height: 1 } });
  expect([...(await sharp(home).removeAlpha().raw().toBuffer())]).toEqual([255, 255, 0]);
});

test.each(START_PAGES.slice(0, 2))('%s says that its game is not included', async (path) => {
  const { page } = await openPage(path, { language: 'en' });
  await page.getByText('This game is not included').waitFor();
});

test.each([
  ['scripts', /assets\/.*\.js/],
  ['content', /manifest.*\.json/],
])("a page whose %s don't come says so, and starts on the second try", async (_, files) => {
  const game = await openPage(PAGES.war, {
    language: 'en',
    clock: 'real',
    before: (page) => page.route(files, (route) => route.abort()),
  });
  await game.page.getByText('The game could not run').waitFor();
  await game.page.unrouteAll();
  // A page that is only beginning to load has no splash, which counts as hidden too.
  await Promise.all([game.page.waitForEvent('load'), game.page.getByRole('button', { name: 'Try again' }).tap()]);
  await game.page.locator('#splash').waitFor({ state: 'hidden' });
  expect(game.takeErrors()).toContainEqual(expect.stringMatching(files));
});

test("the host's script can hang or throw, and the player still has the splash and Home, or the game", async () => {
  const game = await openPage(START_PAGES[0], { clock: 'real', language: 'en' });
  const { page } = game;
  await page.route(/qo\.js/, () => {}, { times: 1 });
  await page.evaluate((url) => void (location.href = url), inject('packageUrl') + PAGES.war);
  await page.getByText('taking longer than usual').waitFor();
  expect(await page.isVisible('#home_btn')).toBe(true);
  await page.route(/qo\.js/, (route) =>
    route.fulfill({ contentType: 'text/javascript', body: 'var qo = {}; nothing()' }),
  );
  const told = page.waitForEvent('pageerror');
  await page.getByRole('button', { name: 'Try again' }).tap();
  await told;
  await game.until('MainLayer', 120);
  expect(await page.evaluate('gameFailed')).toBe(false);
  expect(game.takeErrors()).toEqual([expect.stringContaining('nothing')]);
});

test('a web view without WebGL 2 is told that the game cannot run', async () => {
  const game = await openPage(PAGES.link, {
    language: 'en',
    clock: 'real',
    before: (page) => page.addInitScript(() => (HTMLCanvasElement.prototype.getContext = () => null)),
  });
  await game.page.getByText('The game could not run').waitFor();
  expect(game.takeErrors()).toEqual([expect.stringContaining('no WebGL 2')]);
});

test.each(Object.values(PAGES))(
  '%s needs under 200 kB of scripts for its first scene, and no physics',
  async (path) => {
    const fetched: string[] = [];
    const game = await openPage(path, {
      before: async (page) => {
        page.on('request', (request) => fetched.push(request.url().replace(inject('packageUrl'), '')));
        // Notes the game's first scene: what it asks for from then on does not count.
        await page.addInitScript(() => {
          let found: typeof probe | null = null;
          const note = () => alert('first scene');
          Object.defineProperty(window, 'probe', {
            get: () => found,
            set(value: typeof probe) {
              found = value;
              value?.engine.director.once('scene-launched', note);
            },
          });
        });
        page.on('dialog', () => fetched.push('first scene'));
      },
    });
    await expect.poll(() => game.alerts, { timeout: 120_000 }).toContain('first scene');
    const needed = fetched.slice(0, fetched.indexOf('first scene'));
    const scripts = needed.filter((file) => /assets\/.*\.js$/.test(file));
    const bytes = scripts.map((file) => gzipSync(readFileSync(join(inject('packageFolder'), file))).length);
    expect(bytes.reduce((sum, size) => sum + size)).toBeLessThan(200_000);
    expect(needed.filter((file) => file.endsWith('.wasm'))).toEqual([]);
  },
);

test("the package holds no stand-in for the host, and no game's script asks for another game's", () => {
  const folder = inject('packageFolder');
  const files = readdirSync(folder, { recursive: true, encoding: 'utf8' }).filter((file) => /\.(js|html)$/.test(file));
  for (const file of files.filter((it) => /^data.sub\d/.test(it))) {
    const others = new RegExp(`stand-in\\.js|sub(?!${file[8]})\\d/`);
    expect(readFileSync(join(folder, file), 'utf8').match(others)?.[0], file).toBeUndefined();
  }
});

test('no cache can mix two versions: all that a page loads has a hash in its name', () => {
  const files = readdirSync(inject('packageFolder'), { recursive: true, encoding: 'utf8' });
  const unhashed = files.filter((file) => /\.\w+$/.test(file) && !/(-[\w-]{8}|\.[\da-f]{10})\.\w+$/.test(file));
  expect(unhashed.filter((file) => !file.endsWith('.html'))).toEqual(['NOTICE.md']);
});

test('the package brings the licence of every work of others in it', () => {
  const notices = readFileSync(join(inject('packageFolder'), 'NOTICE.md'), 'utf8');
  const holders = [
    'Microsoft Corporation',
    'The ZCOOL KuaiLe Project Authors',
    'Dimforge',
    'Thomas Pornin',
    'Paul Miller',
  ];
  for (const text of [...holders, 'END OF TERMS AND CONDITIONS']) expect(notices).toContain(text);
});

test("the host's stand-in lists the games, and shows what they told it", async () => {
  const served = await serveSources('development');
  onTestFinished(() => served.close());
  const { page, alerts } = await openPage(`${served.url}host/`, { clock: 'real' });
  expect(await page.getByRole('link').count()).toBe(4);
  await page.getByText('TovaLink').tap();
  await page.locator('#home_btn').waitFor();
  await page.evaluate(`import('/box/bridge.ts').then((it) => [it.tellHost('video'), it.askHostToVibrate()])`);
  await page.locator('#home_btn').tap();
  await page.getByText('alert "video"').waitFor();
  await page.getByText('Jt_ShortVibrate {"func":"ad"}').waitFor();
  expect(alerts).toEqual(['video']);
});
