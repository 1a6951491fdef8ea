import { afterEach, expect, it, vi } from 'vitest';
import { awaitLoads } from '#engine/assets/pending';
import { onPlatform, type PlatformName } from '../../../../testing/onPlatform';
import { quiet } from '../../../../testing/quiet';
import { useFakeTimeouts } from '../../../../testing/useFakeTimeouts';
import { host } from './host/hostApi';
import { installHost } from './host/installHost';
import { HttpManager } from './HttpManager';
import { TimeUtil } from './TimeUtil';
import { Varn } from './Varn';

quiet();
afterEach(() => TimeUtil.updateServerTime(Date.now()));

const DAY_SECONDS = 86_400;

/** Waits until no request is under way and none follows. */
async function untilQuiet(): Promise<void> {
  do await new Promise(setImmediate);
  while (await awaitLoads());
}

async function sdkOn(name: PlatformName) {
  const { platform, server } = await onPlatform(name);
  const varn = new Varn();
  const start = async (config: object = {}) => {
    installHost();
    varn.init({ gid: `${host().pf}_game`, tdAppKey: 'KEY', loggerLevel: 5, ...config });
    await untilQuiet();
  };
  const uploads = () => server.bodiesOf('game/batchUpdate').map((body) => body.data as object);
  return { platform, server, varn, start, uploads };
}

it('logs in, sends the token and the assigned version from then on, and splits the download', async () => {
  const { server, varn, start, platform } = await sdkOn('WX');
  Object.assign(server.stored, { game_max_level: 3, base_rv_sum: 2, report_x: 1, reg: {}, login: { login_0: 4 } });
  const [onLogin, onData] = [vi.fn(), vi.fn()];
  varn.onLoginRet(onLogin);
  await start();
  varn.getUserData(onData);
  expect(server.requests.slice(0, 2)).toMatchObject([
    {
      route: 'game/login',
      token: undefined,
      body: { v: '1.0.0', gid: 'wx_game', pf: 'wx', code: 'secret-code', scene: '1001' },
    },
    { route: 'game/download', token: 'secret-token', body: { v: '1.2.0', version: '1.2.0' } },
  ]);
  expect(onLogin).toHaveBeenCalledExactlyOnceWith({ userId: 7, openId: 'open-7', isTest: false, abTest: 2 });
  expect(onData).toHaveBeenCalledExactlyOnceWith({ errCode: 0, data: { max_level: 3 } });
  expect(server.stored).toMatchObject({ reg: {}, login: { login_0: 5, device: 'Brand-Model' } });
  expect(platform.analytics.start).toHaveBeenCalledWith(
    expect.objectContaining({ versionName: '2.1.0', displayName: 'game' }),
  );
});

it.each([
  [7, true],
  [8, false],
  [14, true],
  [30, true],
  [31, false],
])('a login on day %i after the registration is counted: %s', async (days, isCounted) => {
  const { server, start } = await sdkOn('WX');
  vi.spyOn(Date, 'now').mockReturnValue(new Date(2026, 5, 15, 12).getTime());
  server.account.add_time = Date.now() / 1000 - days * DAY_SECONDS;
  await start();
  expect(Object.hasOwn(server.stored.login as object, `login_${days}`)).toBe(isCounted);
});

it.each([
  [{ gid: '' }, 'gid不能为空', 1],
  [{ gid: 'wx' }, '请填写正确的gid', 1],
  [{ gid: 'tt_wudra2' }, '请填写正确的gid，或者请勿在该sdk前修改ks、tt、wx等平台全局变量', 1],
  [{ tdAppKey: '' }, '请填写正确的TDAppKey', 0],
])('refuses %j with "%s"; a second start then logs in %i times', async (config, message, logins) => {
  const { server, varn, start } = await sdkOn('WX');
  await start(config);
  expect(console.error).toHaveBeenCalledExactlyOnceWith('[varn]', message);
  const onData = vi.fn();
  varn.getUserData(onData);
  expect(onData).toHaveBeenCalledExactlyOnceWith({ errCode: -1, errMsg: '获取数据失败' });
  await start();
  expect(server.bodiesOf('game/login')).toHaveLength(logins);
});

it('logs in and goes on when the analytics fail', async () => {
  const { platform, varn, start } = await sdkOn('WX');
  const reports = Object.values(platform.analytics);
  for (const report of reports) {
    report.mockImplementation(() => {
      throw new ReferenceError('analytics is not defined');
    });
  }
  const onLogin = vi.fn();
  varn.onLoginRet(onLogin);
  await start();
  varn.onEvent('test');
  for (const call of [...reports, onLogin]) expect(call).toHaveBeenCalledOnce();
});

it('tries the login three times, and once more for each ad report', async () => {
  const { server, varn, start } = await sdkOn('TT');
  server.faults['game/login'] = 'dead';
  await start();
  expect(server.requests).toHaveLength(3);
  varn.reportAd({ complete: true });
  await untilQuiet();
  expect(server.requests.map(({ route }) => route)).toEqual(Array(4).fill('game/login'));
});

it('uploads changed keys only, in order, and those of a failed upload a minute later', async () => {
  const { server, varn, start, uploads } = await sdkOn('WX');
  useFakeTimeouts();
  varn.setUserData({ early: 1 });
  await start();
  server.faults['game/batchUpdate'] = 'dead';
  varn.setUserData({ coin: 1, life: 5 });
  await untilQuiet();
  server.faults['game/batchUpdate'] = undefined;
  varn.reportEventAdd('wins', 2);
  vi.advanceTimersByTime(60_000);
  for (const coin of [2, 3]) varn.setUserData({ coin });
  await untilQuiet();
  const game__saveTime = expect.any(Number);
  expect(uploads().slice(2)).toEqual([
    { game_coin: 1, game_life: 5, game__saveTime, report_wins: 2 },
    { game_coin: 3, game__saveTime },
  ]);
});

it('counts named videos', async () => {
  const { server, varn, start } = await sdkOn('WX');
  server.stored.base_rv_sum = 4;
  await start();
  varn.reportAd({ complete: true, name: 'hint' });
  await untilQuiet();
  expect(server.stored).toMatchObject({ base_rv_hint: 1, base_rv_sum: 5, base_rv_sum_0: 1 });
  expect(server.bodiesOf('game/video')).toMatchObject([{ video_type: '3', ecpm: 0 }]);
});

it.each([
  [
    'TT',
    { clickid: 'c', promotionid: 'p' },
    'attribution/dyReport',
    { click_id: 'c', ad_id: 'p', event_type: 'active' },
  ],
  [
    'KS',
    { callback: 'c', ksUnitId: 'u' },
    'attribution/allReport',
    { clue_token: 'c', group_id: 'u', channel: 'kuaishou' },
  ],
] as const)('on %s a player who came by %j is reported, and no other', async (name, query, route, fields) => {
  for (const cameByAd of [true, false]) {
    const { platform, server, start } = await sdkOn(name);
    platform.launchOptions.query = cameByAd ? query : {};
    await start();
    expect(server.bodiesOf(route)).toMatchObject(cameByAd ? [{ ...fields, v: '1.0.0', uid: 7, os: '1' }] : []);
  }
});

it('logs an old KS account in by its union id, with the launch source as its scene', async () => {
  const { platform, server, start } = await sdkOn('KS');
  platform.launchOptions.from = 'feed';
  platform.getUserInfo.mockImplementation((call) => call.success?.({ unionID: 'u-1' }));
  await start({ old: true });
  expect(server.bodiesOf('game/login')).toMatchObject([{ pf: 'ks', is_old: 0, openid: 'u-1', scene: 'feed' }]);
});

it("takes the server's clock also from a refusal, and keeps a weekly rank until Sunday's end", async () => {
  const { server, varn, start } = await sdkOn('WX');
  await start();
  vi.spyOn(Date, 'now').mockReturnValue(Date.now());
  server.timestamp = new Date(2030, 5, 16, 23).getTime() / 1000;
  server.faults['rank/province/list'] = 500;
  const { list } = await varn.getProvinceList('any');
  expect([list.length, list[0]]).toEqual([34, { province: '北京', province_code: 'p11', num: 1 }]);
  varn.changeWeekRankData('testWeek', 2, 9);
  await untilQuiet();
  expect(server.bodiesOf('rank/generalEdit')).toMatchObject([
    { value_type: 2, num: 9, limit: 100, time_duration: 3600 },
  ]);
});

it('repeats a failed request as often as it is asked to, and reads `errno` as the code', async () => {
  const { server } = await sdkOn('WX');
  installHost();
  server.faults.route = 'dead';
  const request = HttpManager.instance.request({ url: `${server.url}v2/route`, data: {}, retryTimes: 2 });
  await expect(request).rejects.toMatchObject({ errCode: 5 });
  expect(server.requests).toHaveLength(3);
});

it.each([
  ['getWeekEndTime', [2026, 5, 15], [2026, 5, 21]],
  ['getWeekEndTime', [2026, 5, 21], [2026, 5, 21]],
  ['getMonthEndTime', [2026, 11, 3], [2026, 11, 31]],
  ['getMonthEndTime', [2028, 0, 31], [2028, 0, 31]],
] as const)('%s of %j is the end of %j', (period, [year, month, day], [, endMonth, endDay]) => {
  expect(new Date(TimeUtil[period](new Date(year, month, day, 9).getTime()))).toEqual(
    new Date(year, endMonth, endDay, 23, 59, 59, 999),
  );
});
