// The files hold what earlier versions stored after some play: commit 36bf4bc, and for the mirror 5906c1f, whose last
// upload had failed. Players have such saves: never regenerate them.
import { afterEach, expect, it, vi } from 'vitest';
import { App } from '../../data/sub3/assets/main/Core/App';
import { Session } from '../../data/sub3/testing/Session';
import { SourceMode } from '../../data/sub4/assets/QoLibs/config/PageConfig';
import { deviceStore, MemoryStore } from '../../data/sub4/assets/QoLibs/host/browser/deviceStore';
import { restartWar } from '../../data/sub4/testing/restartWar';
import { pass, resetServer, server, startRun } from '../../data/sub4/testing/serverRuns';
import type { Account } from '../../data/sub4/v2/accountFile';
import linkRecord from './link.json';
import warStorage from './war.json';
import warMirror from './warMirror.json';

afterEach(() => vi.restoreAllMocks());

it('the puzzle opens an earlier save with nothing lost', async () => {
  await Session.open({ record: linkRecord });
  // The date of the last visit moves on, and the missing life gets its due time.
  expect(App.gameData).toMatchObject({ ...linkRecord, storedDate: expect.any(Number), life_time: expect.any(Number) });
});

it('the war-car game opens an earlier save with nothing lost', async () => {
  const store = new MemoryStore();
  for (const [key, text] of Object.entries(warStorage)) store.setItem(key, text);
  const { archive } = JSON.parse(warStorage.kv_server_account) as Account;
  // Times move on, and a new day starts the day's counters anew.
  const progress = Object.entries(archive)
    .filter(([key]) => key.startsWith('game_') && !/_saveTime|todayTime|dayBattleCount|foodAdSum/.test(key))
    .map(([key, value]) => [key.slice('game_'.length), value]);

  const page = await restartWar();
  await page.bootWar({ store });
  expect(page.ServerManager.instance.snapshot()).toMatchObject(Object.fromEntries(progress));
  page.game.hidden = true;
  expect(JSON.parse(store.getItem('kv_server_account')!)).toMatchObject({
    user_id: 10_000_001,
    archive: { game_coin: archive.game_coin, base_bgm_volume: 0 },
  });
});

it.each([SourceMode.SERVER_FIRST, SourceMode.LOCAL_FIRST, SourceMode.NEWEST])(
  'the war-car game reads an earlier mirror in mode %i, without the server and with it',
  async (mode) => {
    resetServer();
    for (const [key, text] of Object.entries(warMirror)) deviceStore.write(key, text);
    const time = Date.UTC(2026, 10, 2, 12);
    server.archive = { game_coin: 20, game_level: 4, game_cards: { 1: 3 }, game__saveTime: time };
    const played = { coin: 50, level: 5, cards: { 1: 3 } };
    server.isDown = true;
    expect((await startRun(mode, { allowLocal: true, time: time + 1e6 })).saved).toMatchObject(played);
    server.isDown = false;
    expect((await startRun(mode, { time: time + 2e6 })).saved).toMatchObject(played);
    await pass(61);
    expect(server.archive).toMatchObject({ game_coin: 50, game_level: 5 });
  },
);
