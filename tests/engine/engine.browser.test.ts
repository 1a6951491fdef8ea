import { expect, test } from 'vitest';
import type { Label } from '#engine';
import { TRIES } from '#engine/assets/retried';
import { stagePath } from '#tools/seeing/withBrowser';
import { bringFonts } from '../support/fonts';
import { inWebKit, openPage } from '../support/openPage';
import { expectPicture } from '../support/pictures';
import type { Asker } from './gallery.stage';

const gallery = (name: string) => stagePath('tests/engine/gallery.stage.tsx', name);

test.each([
  ['Pictures', 0.005],
  // Systems smooth the edges of glyphs differently.
  ['Texts', 0.03],
])('%s are drawn as they should be, also after a lost graphics context', async (name, share) => {
  const game = await openPage(gallery(name), { before: bringFonts });
  await game.run(0.5);
  await expectPicture(await game.picture(), name, share);
  await game.page.evaluate(async () => {
    const { canvas } = probe.loop.screen;
    const context = canvas.getContext('webgl2')!.getExtension('WEBGL_lose_context')!;
    const until = (type: string, cause: () => void) =>
      new Promise((done) => [canvas.addEventListener(type, done), cause()]);
    await until('webglcontextlost', () => context.loseContext());
    // Long enough for the player to be told: the message must go again.
    for (const milliseconds of [6000, 1000]) {
      fixedClock.skip(milliseconds);
      await fixedClock.frame();
    }
    await until('webglcontextrestored', () => context.restoreContext());
  });
  await game.until(() => probe.loop.screen.isReady);
  await expectPicture(await game.picture(), name, share);
  expect(game.takeErrors()).toEqual([expect.stringContaining('context stays lost')]);
});

// WebKit uploads a picture in one piece, so none is ever on its way.
test.skipIf(inWebKit)(
  'a picture that was on its way while the graphics context was lost and came back is not lost with it',
  async () => {
    const game = await openPage(gallery('Pictures'), { clock: 'real' });
    await game.until('Stage');
    const found = await game.page.evaluate(async () => {
      const { screen } = probe.loop;
      const gl = screen.canvas.getContext('webgl2')!;
      const context = gl.getExtension('WEBGL_lose_context')!;
      const happened = (type: string) =>
        new Promise((done) => screen.canvas.addEventListener(type, () => setTimeout(done), { once: true }));
      const image = Object.assign(document.createElement('canvas'), { width: 2048, height: 2048 });
      let over = false;
      const uploading = screen.upload(image).finally(() => (over = true));
      const lost = happened('webglcontextlost');
      context.loseContext();
      await lost;
      const restored = happened('webglcontextrestored');
      context.restoreContext();
      await restored;
      const early = over;
      return [early, gl.isTexture((await uploading)['handle'])];
    });
    expect(found).toEqual([false, true]);
  },
);

test('pictures look the same when they are decoded and uploaded as in WebKit', async () => {
  const game = await openPage(gallery('Pictures'), {
    before: (page) =>
      page.addInitScript(() => Object.defineProperty(navigator, 'userAgent', { value: 'Safari/605.1' })),
  });
  await game.run(0.5);
  await expectPicture(await game.picture(), 'Pictures');
});

test('an alert of five seconds is in the running time, but not in dt or in the fall of a body', async () => {
  const game = await openPage(gallery('Controls'), {
    before: (page) => page.addInitScript(() => (window.alert = () => fixedClock.skip(5000))),
  });
  const state = () =>
    game.page.evaluate(() => ({
      time: probe.engine.game.runningTime,
      ball: probe.find('ball')!.y,
      longestDt: (probe.component('Asker') as Asker).longestDt,
    }));
  await game.until('ask');
  const before = await state();
  await game.tap('ask');
  await game.run(2 / 60);
  const after = await state();
  expect(after.time - before.time).toBeGreaterThan(5000);
  expect(after.longestDt).toBeCloseTo(1 / 60);
  expect(before.ball - after.ball).toBeLessThan(2);
});

test('music asked for before any touch is heard from the first tap on, but not behind a long alert', async () => {
  // Whatever reaches the loudspeaker passes a meter. Tools count as a user's gesture, so the lock is put on by hand.
  const meterTheSpeaker = () => {
    let blocked = () => {};
    window.alert = () => blocked();
    window.AudioContext = class extends AudioContext {
      constructor(options?: AudioContextOptions) {
        super(options);
        void this.suspend();
        const meter = new AnalyserNode(this);
        meter.connect(this.destination);
        Object.defineProperty(this, 'destination', { value: meter });
        const wave = new Float32Array(meter.fftSize);
        const peak = () => (meter.getFloatTimeDomainData(wave), Math.max(...wave));
        // The host's video lasts until the game is silent.
        blocked = () => {
          for (const end = Date.now() + 30_000; peak() > 1e-4 && Date.now() < end;);
          Object.assign(window, { fellSilent: peak() <= 1e-4 });
        };
        Object.assign(window, { peak });
      }
    };
  };
  const game = await openPage(gallery('Controls'), {
    clock: 'real',
    before: (page) => page.addInitScript(meterTheSpeaker),
  });
  await game.until(() => probe.engine.content.sound('BGM')?.buffers, 120);
  await game.run(0.5);
  expect(await game.page.evaluate('peak()')).toBe(0);
  await game.tap({ x: 50, y: 1200 });
  await expect.poll(() => game.page.evaluate('peak()'), { timeout: 60_000 }).toBeGreaterThan(0.01);
  await game.tap('ask');
  expect(await game.page.evaluate('fellSilent')).toBe(true);
  await expect.poll(() => game.page.evaluate('peak()'), { timeout: 60_000 }).toBeGreaterThan(0.01);
});

test('a sound from a URL, whose length nobody knows, can be played in a loop', async () => {
  const game = await openPage(gallery('Controls'));
  await game.until('ask');
  const isPlaying = await game.page.evaluate(async () => {
    const { content } = probe.engine;
    const { name } = await content.loadRemoteSound(content.sound('BGM')!.data.takes[0].file);
    return !(probe.component('Asker') as Asker).repeat(name).isOver;
  });
  expect(isPlaying).toBe(true);
});

test('an edit box takes what is typed', async () => {
  const game = await openPage(gallery('Controls'));
  await game.until('type here');
  await game.tap('field');
  await game.page.keyboard.type('42\n');
  expect([await game.texts(), await game.page.locator('input').count()]).toEqual([['42'], 0]);
});

test('a window that changes its size while the game stands still shows the picture at the new size', async () => {
  const game = await openPage(gallery('Pictures'), { width: 600, height: 400 });
  await game.run(0.5);
  await game.picture();
  await game.page.setViewportSize({ width: 375, height: 667 });
  await expect.poll(() => game.page.evaluate(() => probe.engine.view.width), { timeout: 60_000 }).toBe(750);
  await expectPicture(await game.page.screenshot(), 'Pictures');
});

test('a canvas of 300.4 CSS pixels has all 601 pixels of its place, so that nothing is stretched', async () => {
  const game = await openPage(gallery('Pictures'));
  await game.until('Stage');
  await game.page.evaluate(() => void (probe.loop.screen.canvas.style.width = '300.4px'));
  await expect.poll(() => game.page.evaluate(() => probe.loop.screen.canvas.width), { timeout: 60_000 }).toBe(601);
});

test('code that has failed to load is not a dead end: it comes at the next try, or a fresh page is offered', async () => {
  const game = await openPage(gallery('Texts'), { language: 'en', clock: 'real' });
  const load = () =>
    game.page.evaluate(() =>
      probe.engine.physics.load().then(
        () => true,
        () => false,
      ),
    );
  await game.run(0.1);
  await game.page.route(/\.wasm$/, (route) => route.abort());
  expect(await load()).toBe(false);
  await game.page.unrouteAll();
  if (!(await load())) await game.page.getByRole('button', { name: 'Try again' }).waitFor();
  expect(game.takeErrors()).toContainEqual(expect.stringContaining('.wasm'));
});

test.each<[string, number]>([
  ['a single request for it', 1],
  // WebKit needs no warm-up: there it is the page itself that asks.
  ...(inWebKit ? [] : [['only its warm-up', TRIES] satisfies [string, number]]),
])('physics comes without an error in the page when %s has failed', async (_, failures) => {
  const game = await openPage(gallery('Texts'));
  await game.run(0.1);
  // Not by `times`: a route that ends while the next request is on its way can leave that one hanging.
  let left = failures;
  await game.page.route(/\.wasm$/, (route) => (left-- > 0 ? route.abort() : route.continue()));
  const errors = await game.page.evaluate(async () => {
    const heard: string[] = [];
    addEventListener('error', ({ message }) => heard.push(message));
    await probe.engine.physics.load();
    return heard;
  });
  expect(errors).toEqual([]);
  expect(game.takeErrors().filter((error) => !error.includes('.wasm'))).toEqual([]);
});

test('a game that was ended, and whose page is still there, offers to start again', async () => {
  const game = await openPage(gallery('Texts'), {
    language: 'en',
    before: (page) => page.addInitScript(() => (history.back = () => {})),
  });
  await game.run(0.1);
  const retry = game.page.getByRole('button', { name: 'Try again' });
  await game.page.evaluate(() => probe.engine.game.end());
  // WebKit breaks off a page's loads while it is being left: what fails then must not be shown at once.
  await game.run(2);
  expect(await retry.isVisible()).toBe(false);
  await game.run(1);
  expect(await retry.isVisible()).toBe(true);
  expect(game.takeErrors()).toEqual([expect.stringContaining('its page is still open')]);
});

test('a missing file and every text with a missing value count as errors of the page', async () => {
  const game = await openPage(gallery('Texts'));
  await game.run(0.1);
  const texts = [
    '12 / undefined',
    'NaN%',
    'null',
    '[object Object]',
    'Level {0}',
    '%s left',
    'nullify 100% of {',
    '5%',
  ];
  await game.page.evaluate((all) => {
    const label = probe.component('Label') as Label;
    for (const text of all) label.text = text;
  }, texts);
  await game.page.evaluate(() => fetch('missing.json').then(() => {}));
  const expected = [...texts.slice(0, 6), 'missing.json'].map((text) => expect.stringContaining(text) as string);
  expect(game.takeErrors()).toEqual(expected);
});
