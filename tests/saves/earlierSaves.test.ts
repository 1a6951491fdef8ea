// The two files hold what commit 36bf4bc stored after some play. Players have such saves: never regenerate them.
import { expect, it } from 'vitest';
import { App } from '../../data/sub3/assets/main/Core/App';
import { Session } from '../../data/sub3/testing/Session';
import { MemoryStore } from '../../data/sub4/assets/QoLibs/host/browser/deviceStore';
import { restartWar } from '../../data/sub4/testing/restartWar';
import type { Account } from '../../data/sub4/v2/accountFile';
import linkRecord from './link.json';
import warStorage from './war.json';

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
