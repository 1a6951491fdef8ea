import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { scriptedServer, success } from '../../../testing/scriptedServer';
import { settle } from '../../../testing/settle';
import { withDefaults } from '../../main/game.config';
import { AppEvent } from '../core/AppEvent';
import { EventManager } from '../core/EventManager';
import { Logger, LoggerLevel } from '../core/Logger';
import { qo } from '../host/qo';
import { AdEventType } from '../report/ReportInterface';
import { DAY_TIMESTAMPS, TimeUtil } from '../time/TimeUtil';
import { TipUtil } from '../ui/TipUtil';
import { loginProxy } from './loginProxy';
import { XGameHttp } from './XGameHttp';

let server: XGameHttp;
beforeEach(() => {
  server = new XGameHttp();
  qo.gameConfig = withDefaults();
  TimeUtil.updateServerTime(0);
});
afterEach(() => {
  vi.restoreAllMocks();
  Logger.setLoggerLevel(LoggerLevel.OFF);
});

describe('the envelope', () => {
  it("carries the login's token and version from the login on", async () => {
    qo.gameConfig.v = '2.0.1';
    const sent = scriptedServer(() => success({ token: 'T', version: '2.7.0' }));
    await server.login({ code: 'C' });
    await server.getGameConfig();
    expect(sent[0]).toMatchObject({
      method: 'POST',
      timeout: 5000,
      body: { v: '2.0.1', pf: 'qo', code: 'C', scene: '' },
    });
    expect(sent[0].header).toEqual({ 'content-type': 'application/json' });
    expect(sent[1].url).toMatch(/\/v2\/game\/config$/);
    expect(sent[1].header?.authorization).toBe('T');
    const reqId = expect.stringMatching(/^\d{13}_\d\d?$/) as unknown;
    expect(sent[1].body).toEqual({ v: '2.7.0', version: '2.7.0', reqId, gid: 'tt_qmrvlox', type: 'json' });
  });

  it.each([
    ['an error code', () => ({ code: 5, msg: '忙' }), { errCode: 5, errMsg: '忙' }],
    ['the text "1"', () => ({ code: '1', msg: '?' }), { errCode: '1', errMsg: '?' }],
    ['no connection', () => Promise.reject({ errno: 28 }), { errCode: -1, errMsg: '网络请求错误（28），请重试。' }],
    ['no reason', () => Promise.reject(), { errCode: -1, errMsg: '网络请求错误（-1），请重试。' }],
    ['no body', () => undefined, { errCode: -1, errMsg: '网络请求错误（-1），请重试。' }],
  ])('fails on %s', async (_, reply, error) => {
    scriptedServer(reply);
    await expect(server.req('game/config')).rejects.toEqual(error);
  });

  it('sets the clock even by an error answer', async () => {
    scriptedServer(() => ({ code: 5, timestamp: 1_000_000 }));
    await server.req('game/config').catch(() => {});
    expect(TimeUtil.getDiffDayNum(TimeUtil.getTime(), 1_000_000_000)).toBe(0);
  });

  it.each([4006, 4007])('tells the game of an expired login (%i), offers a restart and never settles', async (code) => {
    const expired = vi.fn();
    EventManager.instance.once(AppEvent.LOGIN_EXPIRED, expired);
    const tip = vi.spyOn(TipUtil, 'showTipPopup').mockImplementation((_, confirm) => confirm?.());
    const restart = vi.spyOn(qo, 'restartGame');
    const settled = vi.fn();
    scriptedServer(() => ({ code }));
    server.req('game/config').then(settled, settled);
    await settle();
    expect(tip.mock.calls[0][0]).toBe('您的登录已过期或在其它地点登录');
    expect([expired, restart, settled].map(({ mock }) => mock.calls.length)).toEqual([1, 1, 0]);
  });

  it('keeps login codes and tokens out of the log', async () => {
    Logger.setLoggerLevel(LoggerLevel.ALL);
    const lines: unknown[] = [];
    for (const channel of ['debug', 'error'] as const) {
      vi.spyOn(console, channel).mockImplementation((...items) => void lines.push(items));
    }
    const answers = [{ code: 5 }, success({ user_id: 77, token: 'SECRET' })];
    scriptedServer(() => answers.shift());
    await server.login({ code: 'SECRET' }).catch(() => server.login({ code: 'SECRET' }));
    expect(JSON.stringify(lines)).toContain('"user_id":77');
    expect(JSON.stringify(lines)).not.toContain('SECRET');
  });

  it('tries the binding of an inviter twice', async () => {
    const sent = scriptedServer(() => Promise.reject({}));
    await server.bindInviter(5).catch(() => {});
    expect(sent).toHaveLength(2);
  });
});

it("sends the host's login, with a phone maker's uid under both of the server's names", async () => {
  vi.spyOn(qo, 'login').mockImplementation((options) => options.success?.({ pf: 'mi', uid: 'U' }));
  const sent = scriptedServer(() => success({ version: '9.9.9' }));
  expect(await server.login({ pf: 'mi' })).toEqual({ version: '1.98.4' });
  expect(sent[0].body).toMatchObject({ pf: 'mi', userid: 'U', openid: 'U' });
  expect(sent[0].body).not.toHaveProperty('uid');
});

describe('the archive', () => {
  const parts = { base: { _saveTime: 5 }, game: { coin: 7 }, report: { TT_GET_DIAMOND: 3 } };

  it.each([
    ['v2', { base__saveTime: 5, game_coin: 7, report_TT_GET_DIAMOND: 3, reg: {} }, 'batchUpdate', { game_coin: 8 }],
    ['v3', { archives: { ...parts, reg: {} } }, 'saveArchive', { 'game.coin': 8 }],
    ['v4', { archives: { ...parts, reg: {} } }, 'saveArchive', { 'game.coin': 8 }],
  ])('in format %s is split into its parts and saved by key', async (format, archive, route, data) => {
    qo.gameConfig.server = format;
    const sent = scriptedServer(() => success(archive));
    expect(await server.getUserData()).toEqual(parts);
    await server.setUserData({}, { coin: 8 }, {});
    expect(Object.keys(sent[1].body.data as object)).toEqual(['login']);
    expect([sent[2].url.split('/').at(-1), sent[2].body.data]).toEqual([route, data]);
  });

  it.each([
    [0, { login_0: 3, login_day: [3] }],
    [14, { login_0: 2, login_14: 1, login_day: [2, ...Array<null>(7).fill(null), 1] }],
    [10, { login_0: 2, login_day: [2] }],
  ])('counts a start %i days after the registration', async (days, counters) => {
    const noon = new Date(2024, 5, 20, 12).getTime();
    TimeUtil.updateServerTime(noon);
    loginProxy.init({ add_time: (noon - days * DAY_TIMESTAMPS) / 1000 });
    vi.spyOn(qo, 'getLaunchOptionsSync').mockReturnValue({ query: { inviter: '4', ad_params: 'x' } });
    const sent = scriptedServer(() => success({ login: { login_0: 2, login_day: [2] } }));
    await server.getUserData();
    const { login, reg } = sent[1].body.data as Record<string, object>;
    expect(Object.fromEntries(Object.entries(login).filter(([key]) => key.startsWith('login')))).toEqual(counters);
    expect(reg).toHaveProperty('launchQuery', { inviter: '4' });
    expect(reg).not.toHaveProperty('system');
  });

  it.each([
    { format: 'v2', answer: { code: 5 } },
    { format: 'v2', answer: success('maintenance') },
    { format: 'v2', answer: success([1]) },
    { format: 'v3', answer: success('maintenance') },
    { format: 'v3', answer: success({ archives: { base: {}, game: 'maintenance' } }) },
  ])('in format $format is neither read nor written after the answer $answer', async ({ format, answer }) => {
    qo.gameConfig.server = format;
    const sent = scriptedServer(() => answer);
    await expect(server.getUserData()).rejects.toHaveProperty('errMsg');
    void server.setUserData({}, { coin: 0 }, {});
    await settle();
    expect(sent).toHaveLength(1);
  });

  it.each([null, '', {}, []])('is empty when the server answers %j', async (data) => {
    scriptedServer(() => success(data));
    expect(await server.getUserData()).toEqual({ base: {}, game: {}, report: {} });
  });
});

it.each([
  [AdEventType.PLAY, true, 'tt', []],
  [AdEventType.END, false, 'wx', ['1']],
  [AdEventType.END, true, 'tt', ['1', '3']],
  [AdEventType.END, true, 'wx', ['1', 'wxjl', '3']],
])('reports the ad stage %s, watched: %s, on %s as %j', async (type, isEnded, pf, reports) => {
  qo.gameConfig.pf = pf;
  const sent = scriptedServer(() => success({ is_active: 1 }));
  await server.login({ code: 'C' });
  await server.checkVideoReport({ type, isEnded, adUnitId: 'unit' });
  expect(sent.slice(1).map(({ body }) => body.video_type ?? body.channel)).toEqual(reports);
});
