import { describe, expect, it, onTestFinished, vi } from 'vitest';
import { physics, view } from '#engine';
import type { FakePlatform } from '../../../../testing/FakePlatform';
import { onPlatform, PLATFORM_NAMES, type PlatformName } from '../../../../testing/onPlatform';
import { quiet } from '../../../../testing/quiet';
import { Session } from '../../../../testing/Session';
import { useFakeTimeouts } from '../../../../testing/useFakeTimeouts';
import { App } from '../../Core/App';
import { page } from '../../Core/page';
import { AdManage } from '../AdManage';
import { AD_ENDS_WITHIN_MS, AD_OPENS_WITHIN_MS } from '../adTimeout';
import { VarnManage } from '../varn/VarnManage';

quiet();

async function openOn(name: PlatformName, prepare?: (platform: FakePlatform) => void) {
  const { platform, server } = await onPlatform(name);
  prepare?.(platform);
  return { platform, server, game: await Session.open({ record: { curLevel: 2 } }) };
}

describe.each(PLATFORM_NAMES)('on %s', (name) => {
  it('a level is won whatever becomes of its videos, and only a watched video gives a prop', async () => {
    const { game, platform } = await openOn(name, ({ video }) => (video.loading = 'fails'));
    const { video } = platform;
    expect(Reflect.get(AdManage.ADProxy, name)).toBe(AdManage.ADProxy);
    await game.press('btn_start', 1);
    useFakeTimeouts();

    const nothing = () => {};
    const videos: [what: string, showing: typeof video.showing, end: () => void, hints: number][] = [
      ['not loaded', 'succeeds', nothing, 0],
      ['fails to show', 'fails', nothing, 0],
      ['closed early', 'succeeds', () => video.close({ isEnded: false }), 0],
      ['never opens', 'hangs', () => vi.advanceTimersByTime(AD_OPENS_WITHIN_MS), 0],
      ['never ends', 'succeeds', () => vi.advanceTimersByTime(AD_ENDS_WITHIN_MS), 0],
      ['watched, and reported twice', 'succeeds', () => [1, 2].forEach(() => video.close({ isEnded: true })), 1],
    ];
    video.loading = 'succeeds';
    for (const [what, showing, end, hints] of videos) {
      video.showing = showing;
      await game.press('btn_hint', 0.1);
      const isOnScreen = what !== 'not loaded' && showing === 'succeeds';
      expect(physics.enabled, what).toBe(!isOnScreen);
      end();
      expect([App.gameData.hintCount, physics.enabled, App.GameManage.isAd], what).toEqual([hints, true, false]);
    }

    await game.stage.run(2);
    while (!game.board.isWin && game.board.arrHasTile.length > 0) await game.linkAny();
    await game.stage.until(() => game.screens.includes('UIWin'));
    expect(game.saved.curLevel).toBe(3);
  });

  it('an interstitial lets the flow go on, once', async () => {
    const { game, platform } = await openOn(name);
    const hasInterstitials = ['WX', 'QQ', 'VIVO', 'UC'].includes(name);
    for (const showing of ['succeeds', 'fails'] as const) {
      const heard: string[] = [];
      platform.interstitial.showing = showing;
      AdManage.ADProxy.showInterstitialAd(
        () => heard.push('close'),
        () => heard.push('show'),
      );
      await game.stage.run(0.1);
      platform.interstitial.close();
      expect(heard).toEqual(hasInterstitials && showing === 'succeeds' ? ['show', 'close'] : ['close']);
    }
  });

  it('events reach the analytics only on the platforms that carry the SDK', async () => {
    const { platform, server } = await openOn(name);
    const carriesSdk = name === 'WX' || name === 'TT';
    platform.analytics.event.mockClear();
    VarnManage.onEvent('test');
    expect(platform.analytics.event.mock.calls).toEqual(carriesSdk ? [[{ id: 'test' }]] : []);
    expect([server.requests.length > 0, Boolean(Reflect.get(globalThis, 'varn'))]).toEqual([carriesSdk, carriesSdk]);
  });
});

it('takes the fallback adapter where `wx` exists but the build is not made for the chat platform', async () => {
  await onPlatform('WX');
  vi.stubEnv('VITE_LINK_PLATFORM', '');
  await Session.open();
  expect([AdManage.ADProxy.WX, VarnManage.data]).toEqual([undefined, null]);
});

it('grants the reward of a video whose end is reported after the game has given up on it', async () => {
  const { game, platform } = await openOn('QQ');
  const heard: string[] = [];
  useFakeTimeouts();
  AdManage.showRewardAd(
    '',
    () => heard.push('reward'),
    () => heard.push('close'),
  );
  await game.stage.run(0.1);
  vi.advanceTimersByTime(AD_ENDS_WITHIN_MS);
  platform.video.close({ isEnded: true });
  expect(heard).toEqual(['close', 'reward']);
});

it('does not halt the level for a video that has closed before the platform says that it opened', async () => {
  const { game, platform } = await openOn('QQ');
  const onShow = vi.fn();
  AdManage.showRewardAd('', null, null, onShow);
  platform.video.close();
  await game.stage.run(0.1);
  expect(onShow).not.toHaveBeenCalled();
});

describe('the chat platform', () => {
  it('uses its banner units in turn, sets a banner on the bottom edge, and keeps a late one out of the level', async () => {
    const { game, platform } = await openOn('WX');
    AdManage.ShowBanner();
    await game.press('btn_start');
    platform.banners[0].show.mockClear();
    platform.banners[0].loaded();
    expect(platform.banners[0].show).not.toHaveBeenCalled();
    AdManage.ShowBanner();
    const [first, second] = ['WX_BANNER_AD_1', 'WX_BANNER_AD_2'].map((adUnitId) => [
      { adUnitId, style: { left: 50, top: 750, width: 300 }, adIntervals: 30 },
    ]);
    expect(platform.createBannerAd.mock.calls).toEqual([first, second]);
    platform.banners[1].resized({ width: 320, height: 90 });
    platform.banners[1].loaded();
    expect(platform.banners[1].style).toEqual({ left: 40, top: 710 });
    expect(platform.banners[1].show).toHaveBeenCalledOnce();
  });

  it('ends the game above its banner, which would cover the lowest buttons, and gives a level the whole window', async () => {
    const { game, platform } = await openOn('WX');
    const leaveFree = (page.leaveFree = vi.fn());
    onTestFinished(() => void (page.leaveFree = undefined));
    const [banner] = platform.banners;
    // The platform shows a banner that has not loaded, too: there is nothing to see then.
    AdManage.ShowBanner();
    await game.stage.run(0.1);
    // It takes no room before it is on the screen, and stays there if it can't be shown once more.
    for (const [showing, before, after] of [
      ['fails', 0, 0],
      ['succeeds', 0, 100],
      ['fails', 100, 100],
    ] as const) {
      banner.showing = showing;
      banner.resized({ width: 300, height: 100 });
      expect(leaveFree).toHaveBeenLastCalledWith(before);
      banner.loaded();
      await game.stage.run(0.1);
      expect(leaveFree).toHaveBeenLastCalledWith(after);
    }
    await game.press('btn_start');
    expect(leaveFree).toHaveBeenLastCalledWith(0);
  });

  it('hides a banner that appears only after a level has begun', async () => {
    const { game, platform } = await openOn('WX');
    const [banner] = platform.banners;
    let appear = () => {};
    banner.show.mockReturnValue(new Promise((shown) => (appear = shown)));
    banner.loaded();
    await game.press('btn_start');
    banner.hide.mockClear();
    appear();
    await game.stage.run(0.1);
    expect(banner.hide).toHaveBeenCalledOnce();
  });

  it('keeps its banner on the lower edge of a window that is turned', async () => {
    const { platform } = await openOn('WX');
    const upright = platform.getSystemInfoSync();
    vi.spyOn(platform, 'getSystemInfoSync').mockReturnValue({ ...upright, windowWidth: 800, windowHeight: 400 });
    view.setScreen(1600, 800);
    expect(platform.banners[0].style).toEqual({ left: 250, top: 350 });
  });

  it.each([
    [1500, 0],
    [2500, 1],
  ])('after %i ms away a share has counted %i times', async (away, times) => {
    const { platform } = await openOn('WX');
    const onShared = vi.fn();
    const now = vi.spyOn(Date, 'now').mockReturnValue(0);
    AdManage.share(onShared);
    for (const time of [away, 9000]) {
      now.mockReturnValue(time);
      platform.comeToFront();
    }
    expect(onShared).toHaveBeenCalledTimes(times);
  });

  it.each([
    ['3', 'Json/jsonData4'],
    ['7', 'Json/jsonData1'],
  ])('answers the experiment value %s with %s', async (value, group) => {
    await openOn('WX', ({ getExptInfoSync }) => getExptInfoSync.mockReturnValue({ WX_EXPERIMENT: value }));
    expect(AdManage.ADProxy.WX!.getTest()).toBe(group);
  });

  it('feeds both ranks, and answers an empty list when the server fails', async () => {
    const { platform, server } = await openOn('WX');
    const chat = AdManage.ADProxy.WX!;
    const userInfo = (App.gameData.userInfo = { nickName: 'Ann', avatarUrl: 'ann.png' });
    chat.sendMessageToSubDomain('onlyRefreshSelf');
    expect(platform.openDataMessages).toEqual([{ text: userInfo, messg: 'onlyRefreshSelf' }]);
    const list = [{ nickname: 'Bo', avatar: '', num: 9 }];
    server.answers['rank/generalList'] = { list };
    expect(await new Promise((onList) => chat.getRankList(onList))).toEqual(list);
    server.faults['rank/generalList'] = 500;
    expect(await new Promise((onList) => chat.getRankList(onList))).toEqual([]);
  });
});

describe('the short-video platform', () => {
  it('knows a start from the side bar, cold or warm', async () => {
    const { platform } = await openOn('TT', ({ launchOptions }) => (launchOptions.scene = '021036'));
    const seen = [AdManage.ADProxy.TT!.isLaunchFromSideBar()];
    for (const scene of ['021020', '101036']) {
      platform.comeToFront({ scene });
      seen.push(AdManage.ADProxy.TT!.isLaunchFromSideBar());
    }
    expect(seen).toEqual([true, false, true]);
  });

  it('reports every video to the server, and a watched one twice', async () => {
    const { game, platform, server } = await openOn('TT');
    for (const isEnded of [false, true]) platform.video.close({ isEnded });
    await game.stage.run(0.1);
    expect([server.bodiesOf('attribution/ztReport').length, server.bodiesOf('game/video').length]).toEqual([2, 1]);
  });
});

it.each([
  [{}, 1],
  [{ 'scope.recentColorSign': true }, 0],
])('QQ, with the permissions %j, asks %i times for its colour sign', async (authSetting, times) => {
  const grant = ({ getSetting }: FakePlatform) =>
    getSetting.mockImplementation((call) => call.success?.({ authSetting }));
  const { platform } = await openOn('QQ', grant);
  expect(platform.authorize).toHaveBeenCalledTimes(times);
});

it('KS counts a share on the return only if its screenshot was made', async () => {
  const { platform } = await openOn('KS');
  const onShared = vi.fn();
  for (const toTempFilePath of [vi.fn(), platform.downloadFile]) {
    vi.stubGlobal('canvas', { toTempFilePath });
    AdManage.share(onShared);
    platform.comeToFront();
  }
  expect(onShared).toHaveBeenCalledOnce();
  expect(platform.shareAppMessage).toHaveBeenCalledExactlyOnceWith({ title: '', imageUrl: 'picture.png' });
});

it.each([
  ['UC', { style: { width: 345, height: 194, gravity: 7 } }],
  ['VIVO', { posId: 'VIVO_BANNER_AD' }],
] as const)('%s shows one banner from the start, and keeps it while it is hidden', async (name, options) => {
  const { platform } = await openOn(name);
  AdManage.HideBanner();
  AdManage.ShowBanner();
  expect(platform.createBannerAd).toHaveBeenCalledExactlyOnceWith(options);
  expect(platform.banners[0].show).toHaveBeenCalledTimes(2);
});
