import { expect, it } from 'vitest';
import { PAGES } from '#tools/seeing/withBrowser';
import { openWarPage } from '../../data/sub4/testing/openWarPage';
import { bringFonts } from '../support/fonts';
import { openPage } from '../support/openPage';
import { expectPicture } from '../support/pictures';
import { press } from './steps';

it("shows the loading screen while a host's login takes its time, and goes on to the home scene", async () => {
  const slowHost = `const qo = { login(call) { window.answerLogin = () => call.success({}); } }`;
  const game = await openPage(PAGES.war, {
    before: (page) =>
      Promise.all([
        page.route(/\/qo\.js/, (route) => route.fulfill({ contentType: 'text/javascript', body: slowHost })),
        bringFonts(page),
      ]),
  });
  await game.until('登录中...');
  await game.run(1);
  await expectPicture(await game.picture(), 'war-loading', 0.02);
  await press(game, 'btnAge');
  await game.until('适龄提示');
  await game.page.evaluate('answerLogin()');
  await game.until('MainLayer');
  await press(game, '确定');
});

it('gives up on a script that never answers, and offers a fresh page', async () => {
  // Lets the test trigger the page's long load timeouts at once.
  const limits = `{
    const limit = new AbortController();
    const { timeout } = AbortSignal;
    AbortSignal.timeout = (ms) => (ms === 60000 ? limit.signal : timeout(ms));
    window.runOut = () => limit.abort();
  }`;
  let asked!: () => void;
  const hangs = new Promise<void>((resolve) => (asked = resolve));
  const game = await openPage(PAGES.war, {
    clock: 'real',
    before: (page) => Promise.all([page.addInitScript(limits), page.route(/gameTables/, () => asked(), { times: 1 })]),
  });
  await hangs;
  // The page fetches the script ahead; this is when the game wants it.
  await game.until('读取配置中...');
  await game.page.evaluate('runOut()');
  await game.page.getByText('游戏未能运行').waitFor();
  await Promise.all([game.page.waitForEvent('load'), game.page.click('#splash_retry')]);
  await game.until('MainLayer', 120);
  expect(game.takeErrors()).toContainEqual(expect.stringContaining('gameTables has not come within 60 s'));
});

it('goes into battle without any sound file, and leaves no error uncaught', async () => {
  const uncaught: Error[] = [];
  const game = await openWarPage(openPage, {
    pixelRatio: 1,
    before: (page) => page.on('pageerror', (error) => uncaught.push(error)).route(/\.mp3$/, (route) => route.abort()),
  });
  await press(game, 'btnGame');
  await game.until('btnPause');
  await game.run(1);
  const others = game.takeErrors().filter((error) => !error.includes('.mp3'));
  expect([uncaught, others]).toEqual([[], []]);
});

it('goes into battle as ever after its code was lost once', async () => {
  const game = await openWarPage(openPage, {
    pixelRatio: 1,
    before: (page) => page.route(/kv_battle/, (route) => route.abort(), { times: 1 }),
  });
  await game.run(3);
  await press(game, 'btnGame');
  await game.until('btnPause');
  expect(game.takeErrors()).toEqual([expect.stringContaining('kv_battle')]);
});

it.each([
  ['can never run', { contentType: 'text/javascript', body: 'This is no script' }],
  ['is gone, as after a release', { status: 404 }],
])('offers a fresh page when a script %s', async (_, answer) => {
  let isBroken = true;
  const game = await openWarPage(openPage, {
    pixelRatio: 1,
    before: (page) => page.route(/kv_battle/, (route) => (isBroken ? route.fulfill(answer) : route.continue())),
  });
  for (let taps = 0; taps < 5 && !(await game.page.isVisible('#splash_retry')); taps++) {
    await press(game, 'btnGame');
    await game.run(3);
  }
  isBroken = false;
  await Promise.all([game.page.waitForEvent('load'), game.page.tap('#splash_retry')]);
  await press(game, 'btnGame');
  await game.until('btnPause');
  expect(game.takeErrors()).toContainEqual(expect.stringContaining('The game can not go on'));
});

it('has a way on when the tables fail to load once', async () => {
  let isDown = true;
  const game = await openPage(PAGES.war, {
    before: (page) => page.route(/gameTables/, (route) => (isDown ? route.abort() : route.continue())),
  });
  await game.until('确定');
  isDown = false;
  await game.tap('确定');
  // Some browsers cache a failed module for the life of the page; there the game must offer a reload.
  await game.until(() => probe.find('MainLayer') ?? document.getElementById('splash_retry')!.offsetParent);
  if (await game.page.isVisible('#splash_retry')) {
    await Promise.all([game.page.waitForEvent('load'), game.page.tap('#splash_retry')]);
  }
  await game.until('MainLayer');
  expect(game.takeErrors()).toContainEqual(expect.stringContaining('gameTables'));
});
