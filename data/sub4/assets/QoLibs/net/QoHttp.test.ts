import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { director, game } from '#engine';
import { scriptedServer, success, type Sent } from '../../../testing/scriptedServer';
import { settle } from '../../../testing/settle';
import '../../bundles';
import { withDefaults } from '../../main/game.config';
import { SourceMode } from '../config/PageConfig';
import { appProxy } from '../core/appProxy';
import { deviceStore, MemoryStore } from '../host/browser/deviceStore';
import { qo } from '../host/qo';
import type { Values } from '../save/dottedKeys';
import { TimerManager } from '../time/TimerManager';
import { TimeUtil } from '../time/TimeUtil';
import { QoHttp } from './QoHttp';

const { LOCAL, SERVER, SERVER_FIRST, LOCAL_FIRST, NEWEST } = SourceMode;

let archive: Values;
let answers: Record<string, unknown>;
let isDown: boolean;
let sent: Sent[];

const uploads = () => sent.filter(({ url }) => url.endsWith('batchUpdate')).map(({ body }) => body.data as Values);

beforeEach(() => {
  deviceStore.use(new MemoryStore());
  archive = { game_coin: 1, game_level: 4, game__saveTime: 100 };
  answers = {};
  isDown = false;
  sent = scriptedServer(({ url, body, method }) => {
    const route = url.split('/').at(-1)!;
    if (route === 'login') return success({ user_id: body.code });
    if (isDown) throw {};
    if (method === 'GET') return structuredClone(answers[route]);
    if (route === 'batchUpdate') Object.assign(archive, body.data);
    return success(structuredClone(route === 'download' ? archive : answers[route]));
  });
});

afterEach(() => {
  vi.restoreAllMocks();
  game.offAll();
  game.hidden = false;
});

/** Restarts the game on the same device. Unsent saves of the previous run are lost. */
async function start(reqNetType: SourceMode, { user = 'ann', isNew = false, allowLocal = false, time = 200 } = {}) {
  await settle();
  game.offAll();
  TimerManager.instance.unscheduleAll();
  game.clock = () => 0;
  TimeUtil.updateServerTime(time);
  qo.gameConfig = withDefaults({ reqNetType });
  const http = new QoHttp();
  await http.login({ code: user });
  const record = await http.getUserData(allowLocal, isNew);
  await settle();
  sent.length = 0;
  return { http, saved: record.game };
}

async function pass(seconds: number): Promise<void> {
  for (let i = 0; i < seconds; i++) director.step(1);
  await settle();
}

describe('the source modes', () => {
  it.each([
    { mode: SERVER, serverTime: 100, coin: 1 },
    { mode: SERVER_FIRST, serverTime: 100, coin: 1 },
    { mode: LOCAL_FIRST, serverTime: 300, coin: 2 },
    { mode: NEWEST, serverTime: 100, coin: 2 },
    { mode: NEWEST, serverTime: 200, coin: 1 },
  ])(
    '$mode, with a coin unsent at 200 and the server at $serverTime, reads $coin',
    async ({ mode, serverTime, coin }) => {
      void (await start(mode)).http.setUserData({ coin: 2 });
      archive.game__saveTime = serverTime;
      expect((await start(mode)).saved).toMatchObject({ coin, level: 4 });
    },
  );

  it('uploads what only the mirror had, before a later save makes the server win', async () => {
    void (await start(NEWEST)).http.setUserData({ coin: 2 });
    await (await start(NEWEST, { time: 300 })).http.setUserData({ level: 5 }, true);
    expect(archive).toMatchObject({ game_coin: 2, game_level: 5 });
  });

  it.each([
    { mode: SERVER, allowLocal: true, coin: null },
    { mode: SERVER_FIRST, allowLocal: false, coin: null },
    { mode: SERVER_FIRST, allowLocal: true, coin: 2 },
    { mode: LOCAL, allowLocal: false, coin: 2 },
  ])('$mode without a server, allowLocal $allowLocal, reads $coin', async ({ mode, allowLocal, coin }) => {
    void (await start(SERVER_FIRST)).http.setUserData({ coin: 2 });
    isDown = true;
    const run = await start(mode, { allowLocal }).catch(() => null);
    expect(run?.saved.coin ?? null).toBe(coin);
  });

  it.each([LOCAL_FIRST, NEWEST])("%i does not hand one player's mirror to the next", async (mode) => {
    void (await start(mode)).http.setUserData({ coin: 2 });
    archive = {};
    expect((await start(mode, { user: 'bob' })).saved).toEqual({});
  });

  it.each([
    { mode: LOCAL_FIRST, isNew: false },
    { mode: SERVER_FIRST, isNew: true },
  ])('$mode uploads in a run without a download', async ({ mode, isNew }) => {
    await start(mode);
    const { http, saved } = await start(mode, { isNew });
    await http.setUserData({ coin: 3 }, true);
    expect([saved.level, archive.game_coin]).toEqual([isNew ? undefined : 4, 3]);
  });

  it.each([
    { mode: LOCAL_FIRST, offline: LOCAL_FIRST },
    { mode: LOCAL_FIRST, offline: LOCAL },
    { mode: NEWEST, offline: NEWEST },
    { mode: NEWEST, offline: LOCAL },
  ])('$mode prefers the account to a game begun without it in mode $offline', async ({ mode, offline }) => {
    isDown = true;
    void (await start(offline, { allowLocal: true })).http.setUserData({ coin: 18, level: 1 });
    expect((await start(offline, { allowLocal: true })).saved).toMatchObject({ coin: 18 });
    isDown = false;
    const { saved } = await start(mode);
    await pass(61);
    expect([saved, archive]).toMatchObject([
      { coin: 1, level: 4 },
      { game_coin: 1, game_level: 4 },
    ]);
    isDown = true;
    expect((await start(mode, { allowLocal: true })).saved).toMatchObject({ coin: 1, level: 4 });
  });

  it('keeps and uploads the offline game of a player who turns out to be new', async () => {
    archive = {};
    void (await start(LOCAL)).http.setUserData({ coin: 18 });
    const { saved } = await start(LOCAL_FIRST, { isNew: true });
    await pass(61);
    expect([saved.coin, archive.game_coin]).toEqual([18, 18]);
  });

  it.each([SERVER, LOCAL_FIRST, LOCAL])('%i lets an older page save nothing over a newer one', async (mode) => {
    const reload = vi.spyOn(qo, 'restartGame').mockImplementation(() => {});
    const older = (await start(mode)).http;
    void older.setUserData({ coin: 2 });
    const newer = (await start(mode)).http;
    await newer.setUserData({ coin: 50 }, true);
    await older.flushSaves();
    await older.setUserData({ coin: 3 }, true);
    expect([(await start(mode)).saved.coin, reload.mock.calls.length > 0]).toEqual([50, true]);
  });

  it('folds dotted keys, and lets a whole key supersede them', async () => {
    const { http } = await start(LOCAL);
    void http.setUserData({ y: 2 }, false, 'hero');
    void http.setUserData({ hero: { x: 1 } });
    void http.setUserData({ z: 3 }, false, 'hero');
    await pass(61);
    expect(sent).toEqual([]);
    expect((await start(LOCAL)).saved.hero).toEqual({ x: 1, z: 3 });
  });
});

describe('the batch', () => {
  it('goes out a minute after its first save, with the values as they were saved', async () => {
    const { http } = await start(SERVER);
    void http.setUserData({ coin: 2 });
    await pass(59);
    const heroList = [1];
    void http.setUserData({ coin: 3, heroList, unasked: 0 }, false, ['coin', 'heroList']);
    heroList.push(2);
    expect(uploads()).toEqual([]);
    await pass(1);
    expect(uploads()).toEqual([{ game_coin: 3, game_heroList: [1], game__saveTime: 200, base_today_num: {} }]);
  });

  it('is stored when the page is hidden, as is every save from then on', async () => {
    const { http } = await start(SERVER);
    void http.setUserData({ coin: 2 });
    game.hidden = true;
    expect(uploads()).toHaveLength(1);
    void http.setUserData({ level: 5 });
    await settle();
    expect(archive).toMatchObject({ game_coin: 2, game_level: 5 });
  });

  it('is sent again on hiding when it has failed, though nothing new was saved', async () => {
    const { http } = await start(SERVER);
    isDown = true;
    await expect(http.setUserData({ coin: 2 }, true)).rejects.toMatchObject({ errCode: -1 });
    isDown = false;
    game.hidden = true;
    await settle();
    expect(archive.game_coin).toBe(2);
  });

  it('counts reports on from their downloaded value', async () => {
    archive.report_gifts = 3;
    const { http } = await start(SERVER);
    for (let i = 0; i < 2; i++) http.reportEventData('gifts', 1, 1);
    await pass(60);
    expect(archive.report_gifts).toBe(5);
  });
});

describe('the config', () => {
  beforeEach(() => {
    appProxy.setClientVersion('1.0', 0);
    answers = {
      config: {
        cdn: { game: { url: '/tables' }, qompCombine: { url: '/more' }, uiCfg: { url: '/never' } },
        uiCfg: {},
        qomp: { showUUID: true },
        message: { templates: [{ template_id: 'a' }, { template_id: 'b' }] },
      },
      tables: { from: 'the content server' },
      more: { extra: 1, qomp: 'ignored' },
    };
  });

  it('is completed with the documents that it points to', async () => {
    const config = await (await start(SERVER)).http.getGameConfig();
    const qomp = { showUUID: true, subscribeMessage: { tmpIds: ['a', 'b'] } };
    expect(config).toMatchObject({ game: answers.tables, extra: 1, uiCfg: {}, qomp });
  });

  it('falls back on the cached file of its version, and else on the shipped one', async () => {
    const { http } = await start(SERVER_FIRST);
    await http.getGameConfig();
    await settle();
    isDown = true;
    await expect(http.getGameConfig()).rejects.toEqual({ errCode: -1, errMsg: '获取配置失败' });
    expect((await http.getGameConfig(true)).game).toEqual(answers.tables);
    appProxy.setClientVersion('1.1', 0);
    expect((await http.getGameConfig(true)).game).toHaveProperty('basic');
  });
});

it('completes the list of provinces and times a rank to the end of its period', async () => {
  const { http } = await start(SERVER, { time: new Date(2024, 10, 24, 23, 59, 58, 500).getTime() });
  answers.list = { list: [{ province: '广东', province_code: 'p44', num: 9 }] };
  const { list } = await http.getProvinceList(1);
  expect([list.length, list[0].num, list[1].province, list[33].province]).toEqual([34, 9, '北京', '澳门']);
  http.changeWeekRankData(1, 1, 10);
  expect(sent.at(-1)?.body).toMatchObject({ time_duration: 2, limit: 100, rank_data: '' });
});
