import sharp from 'sharp';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { type Served, serveSources } from '#tools/seeing/servers';
import { stagePath } from '#tools/seeing/withBrowser';
import { openPage } from '../support/openPage';
import { openLink } from './linkPage';
import type { PlatformCode } from './platformCode';

declare const platformCode: PlatformCode;

// In the package, whoever loads this code starts the game too: they share a file.
let sources: Served;
beforeAll(async () => void (sources = await serveSources()));
afterAll(() => sources.close());

async function openStage() {
  const game = await openPage(sources.url + stagePath('tests/link/platformCode.tsx', 'Ready', 'data/sub3'));
  await game.until('ready');
  return game;
}

test('a browser logs in with the same device code at every start', async () => {
  const game = await openStage();
  const logIn = () => game.page.evaluate(() => new Promise((success) => platformCode.qo.login({ success })));
  const first = await logIn();
  expect(first).toEqual({ pf: 'qo', code: expect.stringMatching(/^web_[0-9a-z]+$/) });
  await game.reload();
  await game.until('ready');
  expect(await logIn()).toEqual(first);
});

test("the browser's request encodes its data, and names each way to fail", async () => {
  const game = await openStage();
  const { page } = game;
  await page.route(/\/api\/echo/, (route) =>
    route.fulfill({ json: [route.request().url().split('echo')[1], route.request().postData()] }),
  );
  await page.route(/\/api\/missing/, (route) => route.fulfill({ status: 404 }));
  await page.route(/\/api\/text/, (route) => route.fulfill({ body: 'no JSON' }));
  await page.route(/\/api\/dead/, (route) => route.abort());
  await page.route(/\/api\/slow/, () => {});
  const cases: [request: object, answer: object][] = [
    [
      { url: '/api/echo?', data: { a: 'b&c' } },
      { data: ['?a=b%26c', null], statusCode: 200 },
    ],
    [{ url: '/api/echo', method: 'POST', data: { a: 1 } }, { data: ['', '{"a":1}'] }],
    [{ url: '' }, { errCode: -1, errMsg: '网络请求地址为空' }],
    [{ url: '/api/missing' }, { errCode: 404, errMsg: '网络请求失败' }],
    [{ url: '/api/text' }, { errCode: -1, errMsg: '服务器数据解析失败' }],
    [{ url: '/api/dead' }, { errCode: -1, errMsg: '网络请求错误' }],
    [
      { url: '/api/slow', timeout: 50 },
      { errCode: -1, errMsg: '网络请求超时' },
    ],
  ];
  for (const [request, answer] of cases) {
    const send = (call: object) => new Promise((end) => platformCode.qo.request({ ...call, success: end, fail: end }));
    expect(await page.evaluate(send, request)).toMatchObject(answer);
  }
  expect(game.takeErrors()).toEqual([expect.stringContaining('/api/missing'), expect.stringContaining('/api/dead')]);
});

test('a banner that comes or goes changes the view at once, for a level that begins in that moment', async () => {
  const { page } = await openStage();
  const widths = await page.evaluate(() =>
    [9999, 187, 0].map((height) => {
      platformCode.page.leaveFree!(height);
      return probe.engine.view.width;
    }),
  );
  expect(widths).toEqual([1500, 1042, 750]);
});

test('the share picture is a square that is painted all over', async () => {
  const { page } = await openStage();
  const url = await page.evaluate(() => platformCode.sharePicture());
  const picture = sharp(Buffer.from(url.replace('data:image/png;base64,', ''), 'base64'));
  expect(await picture.metadata()).toMatchObject({ width: 600, height: 600 });
  expect(await picture.stats()).toMatchObject({ isOpaque: true });
});

test("the friends' view follows what the chat platform draws on its canvas", async () => {
  const game = await openStage();
  for (const colour of [
    [255, 0, 0],
    [0, 0, 255],
  ]) {
    await game.page.evaluate((fillStyle) => {
      Object.assign(platformCode.sharedCanvas.getContext('2d')!, { fillStyle }).fillRect(0, 0, 200, 300);
    }, `rgb(${colour.join()})`);
    await game.run(0.3);
    // Near the view's lower right corner, which a canvas of the default size would leave unpainted.
    const pixel = sharp(await game.picture()).extract({ left: 375 + 90, top: 667 + 140, width: 1, height: 1 });
    expect([...(await pixel.removeAlpha().raw().toBuffer())]).toEqual(colour);
  }
});

test.each([
  ['the box', '', []],
  ['OPPO without its build setting', 'qg = {}', []],
  ['KS', 'ks = {}', ['KSManager']],
])('%s fetches only its own platform code', async (_, globals, expected) => {
  const fetched: string[] = [];
  const game = await openLink(null, {
    before: (page) => page.on('request', (request) => fetched.push(request.url())).addInitScript(globals || '0'),
  });
  await game.until('btn_start');
  expect(fetched.flatMap((url) => /([A-Z]{2,}Manager|InstantGamesAdapter|varn_td)-/.exec(url)?.[1] ?? [])).toEqual(
    expected,
  );
});
