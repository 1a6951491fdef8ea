import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { game } from '#engine';
import { pass, resetServer, server, startRun } from '../../../testing/serverRuns';
import { settle } from '../../../testing/settle';
import '../../bundles';
import { SourceMode } from '../config/PageConfig';
import { appProxy } from '../core/appProxy';
import { saveConfigFile } from './configFile';

const { SERVER, SERVER_FIRST } = SourceMode;

beforeEach(resetServer);
afterEach(() => {
  vi.restoreAllMocks();
  game.offAll();
  game.hidden = false;
});

describe('the batch', () => {
  it('goes out a minute after its first save, with the values as they were saved', async () => {
    const { http } = await startRun(SERVER);
    void http.setUserData({ coin: 2 });
    await pass(59);
    const heroList = [1];
    void http.setUserData({ coin: 3, heroList, unasked: 0 }, false, ['coin', 'heroList']);
    heroList.push(2);
    expect(server.uploads()).toEqual([]);
    await pass(1);
    expect(server.uploads()).toEqual([{ game_coin: 3, game_heroList: [1], game__saveTime: 200, base_today_num: {} }]);
  });

  it('is stored when the page is hidden, as is every save from then on', async () => {
    const { http } = await startRun(SERVER);
    void http.setUserData({ coin: 2 });
    game.hidden = true;
    expect(server.uploads()).toHaveLength(1);
    void http.setUserData({ level: 5 });
    await settle();
    expect(server.archive).toMatchObject({ game_coin: 2, game_level: 5 });
  });

  it('is sent again on hiding when it has failed, though nothing new was saved', async () => {
    const { http } = await startRun(SERVER);
    server.isDown = true;
    await expect(http.setUserData({ coin: 2 }, true)).rejects.toMatchObject({ errCode: -1 });
    server.isDown = false;
    game.hidden = true;
    await settle();
    expect(server.archive.game_coin).toBe(2);
  });

  it('counts reports on from their downloaded value', async () => {
    server.archive.report_gifts = 3;
    const { http } = await startRun(SERVER);
    for (let i = 0; i < 2; i++) http.reportEventData('gifts', 1, 1);
    await pass(60);
    expect(server.archive.report_gifts).toBe(5);
  });
});

describe('the config', () => {
  beforeEach(() => {
    appProxy.setClientVersion('1.0', 0);
    server.answers = {
      config: {
        cdn: { game: { url: '/tables' }, qompCombine: { url: '/more' }, uiCfg: { url: '/never' } },
        uiCfg: {},
        qomp: { showUUID: true },
        message: { templates: [{ template_id: 'a' }, { template_id: 'b' }] },
      },
      tables: { battle: ['from the content server'], code: ['a table of gift codes'] },
      more: { extra: 1, qomp: 'ignored' },
    };
  });

  it('is completed with the documents that it points to', async () => {
    const config = await (await startRun(SERVER)).http.getGameConfig();
    const qomp = { showUUID: true, subscribeMessage: { tmpIds: ['a', 'b'] } };
    expect(config).toMatchObject({ game: server.answers.tables, extra: 1, uiCfg: {}, qomp });
  });

  it('falls back on the cached file of its version, and else on the shipped one', async () => {
    const { http } = await startRun(SERVER_FIRST);
    await http.getGameConfig();
    await settle();
    server.isDown = true;
    await expect(http.getGameConfig()).rejects.toEqual({ errCode: -1, errMsg: '获取配置失败' });
    expect((await http.getGameConfig(true)).game).toEqual(server.answers.tables);
    appProxy.setClientVersion('1.1', 0);
    expect((await http.getGameConfig(true)).game).toHaveProperty('basic');
    saveConfigFile({ notice: 'an older version has cached it' });
    await settle();
    expect((await http.getGameConfig(true)).game).toHaveProperty('basic');
  });

  it.each([
    ['without tables', { config: { notice: 'maintenance' } }],
    ['with a notice in their place', { tables: { message: 'maintenance' } }],
  ])('is the cached one while the server answers %s', async (_, answers) => {
    const { http } = await startRun(SERVER_FIRST);
    const { game: tables } = await http.getGameConfig();
    await settle();
    Object.assign(server.answers, answers);
    await expect(http.getGameConfig()).rejects.toEqual({ errCode: -1, errMsg: '获取配置失败' });
    await settle();
    expect((await http.getGameConfig(true)).game).toEqual(tables);
  });
});

it('completes the list of provinces and times a rank to the end of its period', async () => {
  const { http } = await startRun(SERVER, { time: new Date(2024, 10, 24, 23, 59, 58, 500).getTime() });
  server.answers.list = { list: [{ province: '广东', province_code: 'p44', num: 9 }] };
  const { list } = await http.getProvinceList(1);
  expect([list.length, list[0].num, list[1].province, list[33].province]).toEqual([34, 9, '北京', '澳门']);
  http.changeWeekRankData(1, 1, 10);
  expect(server.sent.at(-1)?.body).toMatchObject({ time_duration: 2, limit: 100, rank_data: '' });
});
