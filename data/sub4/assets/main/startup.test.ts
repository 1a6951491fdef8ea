import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import type { WarOptions } from '../../testing/bootWar';
import { restartWar } from '../../testing/restartWar';
import { settle } from '../../testing/settle';
import { MemoryStore } from '../QoLibs/host/browser/deviceStore';

/** A page on its loading screen whose server refuses each route as often as `refusals` says. */
async function openWith(refusals: Record<string, number>, options?: WarOptions) {
  const page = await restartWar();
  const asked: string[] = [];
  const { request } = page.qo;
  page.qo.request = (call) => {
    const route = call.url.split('/').at(-1)!;
    asked.push(route);
    if (refusals[route]-- > 0) queueMicrotask(() => call.fail?.({ errCode: 28 }));
    else request(call);
  };
  const tip = vi.spyOn(page.TipUtil, 'showTipPopup').mockImplementation(() => {});
  const war = await page.openWar(options);
  const timesAsked = (route: string) => asked.filter((other) => other === route).length;
  return { ...page, ...war, tip, timesAsked };
}

beforeEach(() => void vi.spyOn(console, 'error').mockImplementation(() => {}));
afterEach(() => {
  vi.restoreAllMocks();
  vi.useRealTimers();
});

it('lets the bar creep to the cap of each step and wait there', async () => {
  const page = await restartWar();
  const waiting: (() => void)[] = [];
  const { request } = page.qo;
  page.qo.request = (call) =>
    /login|config|download/.test(call.url) ? void waiting.push(() => request(call)) : request(call);
  const { stage } = await page.openWar();
  const bar = page.director.scene!.getComponentInChildren(page.ProgressBar)!;
  const caption = bar.getComponentInChildren(page.Label)!;
  const shown = () => `${caption.text} ${bar.progress}`;

  await stage.run(10 / 60);
  expect(shown()).toBe('登录中... 0.2');
  const waits = [];
  // The record is requested before the config; here its answer comes last.
  for (let step = 0; step < 3; step++) {
    await stage.run(1);
    waits.push(shown());
    waiting.pop()!();
  }
  expect(waits).toEqual(['登录中... 0.4', '读取配置中... 0.8', '资源加载中... 0.9']);
  await stage.until(page.isAtHome);
});

it.each([
  { route: 'login', attempts: 2, message: '网络请求错误（28），请重试。' },
  { route: 'config', attempts: 2, message: '获取配置失败' },
  { route: 'game.json', attempts: 2, message: '请求错误' },
  { route: 'download', attempts: 3, message: '网络请求错误（28），请重试。' },
])(
  'retries $route silently, then asks the player, and goes on with the record',
  async ({ route, attempts, message }) => {
    const page = await openWith({ [route]: attempts + 1 }, { record: { coin: 77 } });
    for (const tips of [1, 2]) {
      await page.stage.until(() => page.tip.mock.calls.length === tips);
      const [text, retry] = page.tip.mock.lastCall!;
      expect([text, page.timesAsked(route)]).toEqual([message, attempts + tips - 1]);
      retry!();
    }
    await page.stage.until(page.isAtHome);
    expect(page.userData.coin).toBe(77);
  },
);

it("ends the game on the tip's cancel", async () => {
  const page = await openWith({ login: 2 });
  await page.stage.until(() => page.tip.mock.lastCall);
  page.tip.mock.lastCall![2]!();
  expect(page.game.paused).toBe(true);
});

it('plays from the mirror and the cached config when the login keeps failing in a mode that has them', async () => {
  const store = new MemoryStore();
  const online = await openWith({}, { store, record: { coin: 77 }, config: { reqNetType: 1 } });
  await online.stage.until(online.isAtHome);

  const offline = await openWith({ login: Infinity }, { store, config: { reqNetType: 1 } });
  await offline.stage.until(offline.isAtHome);
  expect([offline.qo.gameConfig.reqNetType, offline.userData.coin]).toEqual([-1, 77]);
  expect(['login', 'config', 'game.json', 'download'].map(offline.timesAsked)).toEqual([2, 0, 0, 0]);
});

it('starts in a host that has neither launch options nor files', async () => {
  const page = await openWith({}, { config: { reqNetType: 1 } });
  for (const member of ['getLaunchOptionsSync', 'getEnterOptionsSync', 'getFileSystemManager'] as const) {
    page.qo[member] = () => undefined;
  }
  await page.stage.until(page.isAtHome);
  expect(['login', 'config'].map(page.timesAsked)).toEqual([1, 1]);
});

it("starts although the host's ads throw", async () => {
  const page = await restartWar();
  page.qo.createRewardedVideoAd = () => {
    throw new Error('The ad service is not ready');
  };
  await page.bootWar();
  expect(console.error).toHaveBeenCalledExactlyOnceWith('[Qo]', expect.any(Error));
});

it('asks for a failing bundle again after a pause that grows, and offers a restart until it is there', async () => {
  vi.useFakeTimers({ toFake: ['setTimeout'] });
  const page = await openWith({});
  const load = vi.fn(() => import('../kv_main'));
  for (let i = 0; i < 4; i++) load.mockRejectedValueOnce(new Error('offline'));
  page.bundles.register({ kv_main: load });
  await page.stage.run(2);
  const attempts = [];
  for (let second = 0; second < 4; second++) {
    attempts.push(load.mock.calls.length);
    await vi.advanceTimersByTimeAsync(1000);
  }
  expect([attempts, page.director.scene?.name]).toEqual([[1, 2, 2, 3], 'Load']);
  await vi.advanceTimersByTimeAsync(3000);
  expect(page.tip).toHaveBeenCalledOnce();
  const restart = vi.spyOn(page.qo, 'restartGame').mockReturnValue();
  const answerTip = page.tip.mock.lastCall![1]!;
  answerTip();
  expect(restart).toHaveBeenCalledOnce();
  await vi.advanceTimersByTimeAsync(8000);
  await page.stage.until(page.isAtHome);
  answerTip();
  expect(restart).toHaveBeenCalledOnce();
});

it('pauses for a rewarded video, tells the host, resumes, and saves the video at once', async () => {
  const page = await restartWar();
  const { hostWords: heard, store } = await page.bootWar();
  const { AdManager } = await import('../QoLibs/ads/AdManager');
  const { EventManager } = await import('../QoLibs/core/EventManager');
  vi.spyOn(console, 'log').mockImplementation(() => {});
  for (const event of ['AD_RV_START', 'AD_RV_END'] as const) EventManager.instance.on(event, () => heard.push(event));

  const watch = () =>
    AdManager.instance.showRewardedVideoAd({ name: '游戏加速', pos: 2 }).then(() => heard.push('reward'));
  await Promise.allSettled([watch(), watch()]);
  expect(heard).toEqual(['AD_RV_START', 'video', 'AD_RV_END', 'reward']);
  await settle();
  expect(store.getItem('kv_server_account')).toContain('"base_rv_2":1');
});

it('shows the id after five quick taps on the version, on the loading screen only', async () => {
  const page = await openWith({ config: 2 }, { record: {} });
  const copy = vi.spyOn(page.qo, 'setClipboardData').mockImplementation(() => {});
  const tap = (times: number) => Array.from({ length: times }, () => page.stage.tap({ x: 5, y: 5 }));
  await page.stage.until(() => page.tip.mock.lastCall);
  tap(4);
  await page.stage.run(1.1);
  tap(4);
  expect(copy).not.toHaveBeenCalled();
  tap(1);
  expect(copy.mock.calls.map(([{ data }]) => data)).toEqual(['10000001']);

  page.tip.mock.lastCall![1]!();
  await page.stage.until(page.isAtHome);
  tap(5);
  expect(copy).toHaveBeenCalledOnce();
});

it.each([
  ['at once', '', [true, false]],
  ['once the home is there', 'Main', [true, false]],
  ['once the battle is there', 'DefenseGame', [false, false]],
])('shows an age tip that loads %s at home, but not over a battle', async (_, comesIn, shows) => {
  const page = await openWith({});
  const { shown, find } = await import('../../testing/screen');
  page.qo.getLaunchOptionsSync = () => ({ query: { guanka: '2' } });
  const common = await page.bundles.load('kv_res');
  const load = common.loadPrefab.bind(common);
  let bringTip = () => {};
  vi.spyOn(common, 'loadPrefab').mockImplementation((path) =>
    comesIn && path.includes('Compliance') ? new Promise((come) => (bringTip = () => come(load(path)))) : load(path),
  );
  await page.stage.run(1 / 60);
  page.stage.tap(find('btnAge'));
  const seen = [];
  for (const scene of ['Main', 'DefenseGame']) {
    await page.stage.until(() => page.director.scene?.name === scene);
    if (comesIn === scene) bringTip();
    await page.stage.run(0.2);
    seen.push(Boolean(shown('QoCompliancePopup')));
  }
  expect(seen).toEqual(shows);
});

it('lets the player close the age tip while the home loads', async () => {
  const page = await openWith({});
  const { shown, find } = await import('../../testing/screen');
  const home = await page.bundles.load('kv_main');
  const loading = vi.spyOn(home, 'loadScene').mockReturnValue(new Promise(() => {}));
  await page.stage.run(1 / 60);
  page.stage.tap(find('btnAge'));
  await page.stage.until(() => loading.mock.calls.length > 0);
  await page.stage.run(1);
  page.stage.tap(find('QoCompliancePopup/btnConfirm'));
  await page.stage.run(1);
  expect(shown('QoCompliancePopup')).toBeUndefined();
});

it('announces a new day once, within a minute of midnight, even if the first scene is still loading', async () => {
  vi.useFakeTimers({ toFake: ['setTimeout', 'Date'], now: new Date(2030, 0, 1, 23, 58, 30) });
  const page = await openWith({});
  const newDay = vi.fn();
  (await import('../QoLibs/core/EventManager')).EventManager.instance.on('APP_DAY_UPDATE', newDay);
  let isOffline = true;
  page.bundles.register({ kv_main: () => (isOffline ? Promise.reject(new Error('offline')) : import('../kv_main')) });
  await page.stage.run(2);
  const passMinute = async () => {
    for (let second = 0; second < 60; second++) {
      page.stage.step(1, 1);
      await vi.advanceTimersByTimeAsync(1000);
    }
    return newDay.mock.calls.length;
  };
  const onLoadingScreen = [await passMinute(), await passMinute()];
  isOffline = false;
  await vi.advanceTimersByTimeAsync(8000);
  await page.stage.until(page.isAtHome);
  expect([...onLoadingScreen, await passMinute()]).toEqual([0, 1, 1]);
});

it('has the right time and day again soon after the phone has slept, when the running time stood still', async () => {
  vi.useFakeTimers({ toFake: ['Date'], now: new Date(2030, 0, 1, 22) });
  const page = await restartWar();
  const { stage } = await page.bootWar();
  const { TimeUtil } = await import('../QoLibs/time/TimeUtil');
  const newDay = vi.fn();
  (await import('../QoLibs/core/EventManager')).EventManager.instance.on('APP_DAY_UPDATE', newDay);
  // Right after the second's count of the time online, so that the next save is as far off as it can be.
  const { todayNum } = (await import('../QoLibs/save/basicsProxy')).basicsProxy;
  const { online } = todayNum;
  await stage.until(() => todayNum.online !== online);
  page.game.hidden = true;
  await settle();
  const morning = new Date(2030, 0, 2, 7).getTime();
  vi.setSystemTime(morning);
  page.game.hidden = false;
  await stage.run(2);
  expect(TimeUtil.nowTime).toBeGreaterThanOrEqual(morning);
  await stage.run(2);
  expect(newDay).toHaveBeenCalledOnce();
});

it('goes on renewing the days of an open page after the clock was far ahead for a while', async () => {
  vi.useFakeTimers({ toFake: ['Date'], now: new Date(2030, 0, 1, 12) });
  const page = await restartWar();
  const { stage } = await page.bootWar();
  const showAt = async (...date: [number, number, number]) => {
    page.game.hidden = true;
    await settle();
    vi.setSystemTime(new Date(...date, 12));
    page.game.hidden = false;
    await stage.run(4);
  };
  await showAt(2031, 0, 1);
  await showAt(2030, 0, 1);
  page.userData.takeOver(await page.ServerManager.instance.storeDiamondAd(100, true));
  await showAt(2030, 0, 2);
  expect(page.userData.storeDiamondAd).toBe(0);
});

it('reaches the home with all the pictures that it shows, and without the rest of their folders', async () => {
  const page = await openWith({});
  await page.stage.until(page.isAtHome);
  await page.stage.run(0.2);
  const { drawTree } = await import('#engine/draw/drawTree');
  const { QuadList } = await import('#engine/draw/QuadList');
  const drawn = new QuadList();
  drawTree(page.director.root, drawn);
  const loaded = (folder: string) => page.content.atlas(folder)!.pages.filter(({ texture }) => texture).length;
  // The home's own controls; this era's hero, and what all heroes share.
  expect([drawn.lacksPictures, loaded('ui'), loaded('car/hero/1')]).toEqual([false, 1, 2]);
});

it('leads to the tab that the last battle has opened, although the app was closed at its result, and only once', async () => {
  const store = new MemoryStore();
  const start = async () => {
    const page = await restartWar();
    const { stage } = await page.bootWar({ store });
    const { find, shown, texts } = await import('../../testing/screen');
    return { ...page, stage, find, guide: () => shown('GuideUI') && texts('GuideUI')[0] };
  };
  const atResult = await start();
  await atResult.ServerManager.instance.gameEnd(1, false, 0, 0);

  const led = await start();
  expect(led.guide()).toBe('用金币让战车变强！');
  led.stage.tap(led.find('upgrade'));
  await led.stage.run(0.1);
  expect([led.guide(), (await start()).guide()]).toEqual([undefined, undefined]);
});
