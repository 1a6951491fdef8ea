import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { game } from '#engine';
import { pass, resetServer, server, startRun } from '../../../testing/serverRuns';
import { SourceMode } from '../config/PageConfig';
import { AppEvent } from '../core/AppEvent';
import { EventManager } from '../core/EventManager';
import { deviceStore, MemoryStore } from '../host/browser/deviceStore';
import { qo } from '../host/qo';

const { LOCAL, SERVER, SERVER_FIRST, LOCAL_FIRST, NEWEST } = SourceMode;

beforeEach(resetServer);
afterEach(() => {
  vi.restoreAllMocks();
  game.offAll();
  game.hidden = false;
});

describe('the source modes', () => {
  it.each([
    { mode: SERVER, serverTime: 100, coin: 1 },
    { mode: SERVER_FIRST, serverTime: 100, coin: 2 },
    { mode: SERVER_FIRST, serverTime: 300, coin: 1 },
    { mode: LOCAL_FIRST, serverTime: 300, coin: 2 },
    { mode: NEWEST, serverTime: 100, coin: 2 },
    { mode: NEWEST, serverTime: 200, coin: 1 },
  ])(
    '$mode, with a coin unsent at 200 and the server at $serverTime, reads $coin',
    async ({ mode, serverTime, coin }) => {
      void (await startRun(mode)).http.setUserData({ coin: 2 });
      server.archive.game__saveTime = serverTime;
      expect((await startRun(mode)).saved).toMatchObject({ coin, level: 4 });
    },
  );

  it.each([SERVER_FIRST, NEWEST])('%i uploads what only the mirror had, before a later save hides it', async (mode) => {
    void (await startRun(mode)).http.setUserData({ coin: 2 });
    await (await startRun(mode, { time: 300 })).http.setUserData({ level: 5 }, true);
    expect(server.archive).toMatchObject({ game_coin: 2, game_level: 5 });
  });

  it.each([
    { mode: SERVER, allowLocal: true, coin: null },
    { mode: SERVER_FIRST, allowLocal: false, coin: null },
    { mode: SERVER_FIRST, allowLocal: true, coin: 2 },
    { mode: LOCAL, allowLocal: false, coin: 2 },
  ])('$mode without a server, allowLocal $allowLocal, reads $coin', async ({ mode, allowLocal, coin }) => {
    void (await startRun(SERVER_FIRST)).http.setUserData({ coin: 2 });
    server.isDown = true;
    const run = await startRun(mode, { allowLocal }).catch(() => null);
    expect(run?.saved.coin ?? null).toBe(coin);
  });

  it.each([SERVER_FIRST, LOCAL_FIRST, NEWEST])("%i does not hand one player's mirror to the next", async (mode) => {
    void (await startRun(mode)).http.setUserData({ coin: 2 });
    server.archive = {};
    expect((await startRun(mode, { user: 'bob' })).saved).toEqual({});
  });

  it.each([
    { mode: LOCAL_FIRST, isNew: false },
    { mode: SERVER_FIRST, isNew: true },
  ])('$mode uploads in a run without a download', async ({ mode, isNew }) => {
    await startRun(mode);
    const { http, saved } = await startRun(mode, { isNew });
    await http.setUserData({ coin: 3 }, true);
    expect([saved.level, server.archive.game_coin]).toEqual([isNew ? undefined : 4, 3]);
  });

  it.each([
    { mode: SERVER_FIRST, offline: SERVER_FIRST },
    { mode: SERVER_FIRST, offline: LOCAL },
    { mode: LOCAL_FIRST, offline: LOCAL_FIRST },
    { mode: LOCAL_FIRST, offline: LOCAL },
    { mode: NEWEST, offline: NEWEST },
    { mode: NEWEST, offline: LOCAL },
  ])('$mode prefers the account to a game begun without it in mode $offline', async ({ mode, offline }) => {
    server.isDown = true;
    void (await startRun(offline, { allowLocal: true })).http.setUserData({ coin: 18, level: 1 });
    expect((await startRun(offline, { allowLocal: true })).saved).toMatchObject({ coin: 18 });
    server.isDown = false;
    const { saved } = await startRun(mode);
    await pass(61);
    expect([saved, server.archive]).toMatchObject([
      { coin: 1, level: 4 },
      { game_coin: 1, game_level: 4 },
    ]);
    server.isDown = true;
    expect((await startRun(mode, { allowLocal: true })).saved).toMatchObject({ coin: 1, level: 4 });
  });

  it('keeps the mirror when a login names no player', async () => {
    void (await startRun(SERVER_FIRST)).http.setUserData({ coin: 2 });
    server.answers.login = {};
    await expect(startRun(SERVER_FIRST)).rejects.toHaveProperty('errMsg');
    delete server.answers.login;
    expect((await startRun(SERVER_FIRST)).saved.coin).toBe(2);
  });

  it.each([SERVER_FIRST, LOCAL_FIRST, NEWEST])(
    '%i keeps and uploads the offline game of a player who turns out to be new',
    async (mode) => {
      server.archive = {};
      void (await startRun(LOCAL)).http.setUserData({ coin: 18 });
      const { saved } = await startRun(mode, { isNew: true });
      await pass(61);
      expect([saved.coin, server.archive.game_coin]).toEqual([18, 18]);
    },
  );

  it.each([SERVER_FIRST, NEWEST])('%i prefers offline play to an account that was merely opened', async (mode) => {
    server.archive = {};
    const elsewhere = await startRun(mode, { isNew: true });
    await elsewhere.http.setUserData({ todayTime: 200 }, true, null, false);
    deviceStore.use(new MemoryStore());
    void (await startRun(LOCAL)).http.setUserData({ coin: 18 });
    expect((await startRun(mode)).saved).toMatchObject({ coin: 18 });
  });

  it.each([SERVER, LOCAL_FIRST, LOCAL])('%i lets an older page save nothing over a newer one', async (mode) => {
    const reload = vi.spyOn(qo, 'restartGame').mockImplementation(() => {});
    const older = (await startRun(mode)).http;
    void older.setUserData({ coin: 2 });
    const newer = (await startRun(mode)).http;
    await newer.setUserData({ coin: 50 }, true);
    await older.flushSaves();
    await older.setUserData({ coin: 3 }, true);
    expect([(await startRun(mode)).saved.coin, reload.mock.calls.length > 0]).toEqual([50, true]);
  });

  it.each([SERVER_FIRST, NEWEST])(
    '%i saves nothing more once another device has taken the login over',
    async (mode) => {
      const { http } = await startRun(mode);
      EventManager.instance.emit(AppEvent.LOGIN_EXPIRED);
      void http.setUserData({ coin: 3 });
      expect((await startRun(mode)).saved.coin).toBe(1);
    },
  );

  it('folds dotted keys, and lets a whole key supersede them', async () => {
    const { http } = await startRun(LOCAL);
    void http.setUserData({ y: 2 }, false, 'hero');
    void http.setUserData({ hero: { x: 1 } });
    void http.setUserData({ z: 3 }, false, 'hero');
    await pass(61);
    expect(server.sent).toEqual([]);
    expect((await startRun(LOCAL)).saved.hero).toEqual({ x: 1, z: 3 });
  });
});

/** A failed login leads to mode `LOCAL` for that run; a failed download keeps the mode. */
describe('a game played without the server', () => {
  const account = () => [server.archive.game_coin, server.archive.game_level];

  it.each([
    { mode: SERVER_FIRST, offline: SERVER_FIRST, time: 300 },
    { mode: SERVER_FIRST, offline: LOCAL, time: 300 },
    { mode: SERVER_FIRST, offline: LOCAL, time: 50 },
    { mode: LOCAL_FIRST, offline: LOCAL, time: 300 },
    { mode: NEWEST, offline: NEWEST, time: 300 },
    { mode: NEWEST, offline: LOCAL, time: 50 },
  ])(
    'on a clock at $time in mode $offline goes up at the next start in mode $mode',
    async ({ mode, offline, time }) => {
      await startRun(mode);
      server.isDown = true;
      void (await startRun(offline, { allowLocal: true, time })).http.setUserData({ coin: 50 });
      server.isDown = false;
      const { saved } = await startRun(mode, { time: 400 });
      await pass(61);
      expect([saved.coin, saved.level, ...account()]).toEqual([50, 4, 50, 4]);
    },
  );

  it.each([SERVER_FIRST, NEWEST])('goes up in the same run once the download succeeds, in mode %i', async (mode) => {
    await startRun(mode);
    server.isDown = true;
    const { http } = await startRun(mode, { allowLocal: true, time: 300 });
    await http.setUserData({ coin: 50 }, true);
    await pass(61);
    server.isDown = false;
    await pass(20);
    expect(account()).toEqual([50, 4]);
    await http.setUserData({ level: 5 }, true);
    expect(account()).toEqual([50, 5]);
  });

  it.each([SERVER_FIRST, NEWEST])('takes along what the game has saved by itself since, in mode %i', async (mode) => {
    await startRun(mode);
    server.isDown = true;
    void (await startRun(LOCAL, { time: 300 })).http.setUserData({ dailyTasks: 'done' }, true, null, false);
    server.isDown = false;
    expect((await startRun(mode, { time: 400 })).saved).toMatchObject({ coin: 1, dailyTasks: 'done' });
    await pass(61);
    expect(server.archive).toMatchObject({ game_dailyTasks: 'done', game__saveTime: 100 });
    server.archive.game_dailyTasks = 'claimed elsewhere';
    expect((await startRun(mode, { time: 500 })).saved.dailyTasks).toBe('claimed elsewhere');
  });

  it.each([SERVER_FIRST, NEWEST])(
    'never replaces progress that a server keeps without a time, in mode %i',
    async (mode) => {
      server.archive = { game_coin: 1 };
      await (await startRun(mode)).http.setUserData({ todayTime: 200 }, true, null, false);
      deviceStore.use(new MemoryStore());
      void (await startRun(LOCAL)).http.setUserData({ coin: 18 });
      expect((await startRun(mode)).saved).toMatchObject({ coin: 1 });
    },
  );

  it('goes on from the account if the last page was killed while it stored that', async () => {
    for (let writes = 0; writes < 20; writes++) {
      resetServer();
      const store = new MemoryStore();
      deviceStore.use(store);
      await startRun(NEWEST);
      Object.assign(server.archive, { game_coin: 9, game__saveTime: 250 });
      let left = writes;
      const storing = vi.spyOn(store, 'setItem').mockImplementation((key, text) => {
        if (left-- > 0) store.items.set(key, text);
      });
      await startRun(NEWEST, { time: 300 });
      storing.mockRestore();
      const { coin, level } = (await startRun(LOCAL)).saved;
      expect({ writes, isKept: (coin === 1 || coin === 9) && level === 4 }).toEqual({ writes, isKept: true });
    }
  });

  it.each([
    { who: 'an account with newer progress', mode: SERVER_FIRST, before: true },
    { who: 'an account with newer progress', mode: NEWEST, before: true },
    { who: 'an account that this device never saw', mode: SERVER_FIRST, before: false },
    { who: 'an account that this device never saw', mode: LOCAL_FIRST, before: false },
  ])('gives way to $who as soon as that can be read, in mode $mode', async ({ mode, before }) => {
    const reload = vi.spyOn(qo, 'restartGame').mockImplementation(() => {});
    if (before) await startRun(mode);
    server.isDown = true;
    const { http } = await startRun(mode, { allowLocal: true, time: 300 });
    void http.setUserData({ coin: 50 });
    Object.assign(server.archive, { game_coin: 9, game__saveTime: 350 });
    server.isDown = false;
    await pass(20);
    expect(reload).toHaveBeenCalledOnce();
    void http.setUserData({ coin: 51 }, true);
    void http.setBaseGameData({ bgm_volume: 0 }, true);
    expect((await startRun(mode, { time: 400 })).saved).toMatchObject({ coin: 9, level: 4 });
    await pass(61);
    expect(account()).toEqual([9, 4]);
  });

  it.each([
    { mode: SERVER_FIRST, isNew: false },
    { mode: LOCAL_FIRST, isNew: true },
  ])("stays with its player when another one's account is blank, in mode $mode", async ({ mode, isNew }) => {
    server.isDown = true;
    void (await startRun(mode, { allowLocal: true })).http.setUserData({ coin: 50 });
    server.isDown = false;
    server.archive = {};
    expect((await startRun(mode, { user: 'bob', isNew })).saved.coin).toBeUndefined();
  });

  it('goes up complete while the host is still writing the last save', async () => {
    await startRun(NEWEST);
    server.isDown = true;
    const { http } = await startRun(NEWEST, { allowLocal: true, time: 300 });
    const late: (() => void)[] = [];
    const storing = vi.spyOn(qo, 'setStorage').mockImplementation(({ complete }) => void late.push(complete!));
    void http.setUserData({ coin: 50 });
    server.isDown = false;
    await pass(20);
    expect(account()).toEqual([50, 4]);
    storing.mockRestore();
    for (const finish of late) finish();
  });

  it('does not take an upload whose answer was lost for the progress of another device', async () => {
    const reload = vi.spyOn(qo, 'restartGame').mockImplementation(() => {});
    const { http } = await startRun(SERVER_FIRST);
    void http.setUserData({ coin: 2 });
    await pass(10);
    game.clock = () => 10_000;
    server.isDown = true;
    http.setUserData({ level: 5 }, true).catch(() => {});
    Object.assign(server.archive, server.uploads()[0]);
    await startRun(SERVER_FIRST, { allowLocal: true, time: 20_000 });
    server.isDown = false;
    await pass(20);
    expect([account(), reload.mock.calls]).toEqual([[2, 5], []]);
  });
});
