/*
 * Checks that a player's progress outlives killed pages, damaged entries, a changed clock and a
 * full device. Apart from the comparison with `download.json`, each test boots the game on a
 * `FrailStore`, saves coins through `QoHttp`, then boots again and looks at what the new page has
 * loaded. Booting resets the modules, so the store is what links one page to the next. Modules
 * imported inside a test must therefore be imported after `open`, or they would belong to an
 * earlier page.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { seededRandom } from '#engine/math/seededRandom';
import { newGameRecord } from '../assets/QoC/record/GameRecord';
import { MemoryStore } from '../assets/QoLibs/host/browser/deviceStore';
import { splitArchive } from '../assets/QoLibs/net/archiveFormat';
import { restartWar, type WarPage } from '../testing/restartWar';
import { settle } from '../testing/settle';
import { type Account, ACCOUNT_KEY, SPARE_KEY } from './accountFile';
import download from './game/download.json';

/** A storage that can be cut off between any two writes, or run out of room. */
class FrailStore extends MemoryStore {
  /**
   * Counts down with each accepted write. At zero further writes are dropped without an error, so
   * a dying page doesn't notice. A fraction rounds up: 2.5 lets three writes through.
   */
  writesLeft = Infinity;
  /**
   * The limit on the summed length of the values; keys are not counted. Exceeding it throws and
   * leaves the old value in place.
   */
  room = Infinity;

  constructor(earlier?: MemoryStore) {
    super();
    // Fills `items` directly, so copying uses up no writes. The copy also keeps late writes of the
    // old page out of the new page's storage.
    for (const [key, text] of earlier?.items ?? []) this.items.set(key, text);
  }

  override setItem(key: string, text: string): void {
    // Leaves out the value being replaced. With two values of 10 and a room of 20, rewriting one
    // at length 11 gives 10 + 11 = 21 and throws.
    const others = [...this.items].reduce((sum, [name, value]) => sum + (name === key ? 0 : value.length), 0);
    if (others + text.length > this.room) throw new Error('The quota has been exceeded');
    if (this.writesLeft-- > 0) super.setItem(key, text);
  }
}

async function open(store: FrailStore) {
  const page = await restartWar();
  return { ...page, ...(await page.bootWar({ store })) };
}

/** Saves two keys that must stay consistent, like a price paid and the item bought. */
const earn = (page: WarPage, coin: number, now = false) =>
  page.QoHttp.instance.setUserData({ coin, coinSum: 2 * coin }, now);

afterEach(() => {
  vi.restoreAllMocks();
  vi.useRealTimers();
});

it('loses at most the last minute whenever the page is killed, and nothing after hiding', async () => {
  const random = seededRandom(5);
  let store = new FrailStore();
  // The bounds for the coins that the next page may find. A page that dies during start-up leaves
  // both unchanged.
  let [least, most] = [0, 0];
  for (let kill = 0; kill <= 20; kill++) {
    store = new FrailStore(store);
    // Every fifth page dies during its start-up, before it has read anything.
    if (kill % 5 === 4) {
      store.writesLeft = Math.floor(random() * 5);
      await open(store);
      continue;
    }
    const page = await open(store);
    const { readAccount } = await import('./accountFile');
    let { coin } = page.userData;
    expect(coin, `after kill ${kill}`).toSatisfy((found: number) => found >= least && found <= most);
    expect(page.ServerManager.instance.snapshot().coinSum).toBe(2 * coin);

    // The entry at -Infinity makes `findLast` succeed from the first second on, with the coins the
    // page started with.
    const history = [{ second: -Infinity, coin }];
    const lifetime = random() * 400;
    // Half of the kills fall between two writes of one step.
    if (random() < 0.5) store.writesLeft = random() * 60;
    let second = 0;
    for (; second < lifetime && store.writesLeft > 0; second++) {
      if (random() < 0.3) {
        void earn(page, ++coin, random() < 0.03);
        history.push({ second, coin });
      }
      page.stage.step(1, 1);
      await settle();
      // Saves from 60 or more seconds ago must be stored by now: at second 100, those up to second
      // 40.
      least = history.findLast((save) => save.second < second - 59)!.coin;
      // Starting a page takes long, so most moments are only checked for what the next page would read.
      const { game_coin = 0, game_coinSum = 0 } = readAccount()!.archive as Record<string, number>;
      expect(game_coin, `second ${second} after kill ${kill}`).toBeGreaterThanOrEqual(least);
      // Fails if a kill could store one key of the pair without the other.
      expect(game_coinSum).toBe(2 * game_coin);
    }
    // Hides the page only with more than ten writes left, so that the final save cannot be cut
    // short.
    const isHidden = store.writesLeft > 10 && random() < 0.5;
    // Let no promise run after the hide event: the next page starts from the storage as it is at that moment.
    page.game.hidden = isHidden;
    store.writesLeft = 0;
    if (isHidden) least = coin;
    most = coin;
  }
  // Shows that coins really built up across the kills, so the bounds above were not met by zeros
  // alone.
  expect(least).toBeGreaterThan(500);
});

it('loses nothing when the app is ended during a video, while the page stands still', async () => {
  vi.spyOn(console, 'log').mockImplementation(() => {});
  const store = new FrailStore();
  const page = await open(store);
  const { AdManager } = await import('../assets/QoLibs/ads/AdManager');
  // Cuts off the storage while the dialog is open, so the coins must have been written before
  // `alert` is called.
  globalThis.alert = () => (store.writesLeft = 0);
  void earn(page, 5);
  await AdManager.instance.showRewardedVideoAd({ name: '游戏加速', pos: 2 });
  expect((await open(new FrailStore(store))).userData.coin).toBe(5);
});

it("models a server's answer with every key that the game saves, as a new player has it", () => {
  // Compares in both directions: a key added to the new record must be added to `download.json`
  // too.
  expect(splitArchive(download.data).game).toEqual({ ...newGameRecord(0), _saveTime: 0 });
});

it('registers a player once and gives the present time', async () => {
  // Fakes only `Date`; the real timers keep running, as booting and settling need them.
  vi.useFakeTimers({ toFake: ['Date'], now: new Date(2030, 0, 1, 12) });
  const store = new FrailStore();
  const logins = [];
  for (const day of [1, 2]) {
    vi.setSystemTime(new Date(2030, 0, day, 12));
    await open(store);
    const { loginProxy } = await import('../assets/QoLibs/net/loginProxy');
    const { TimeUtil } = await import('../assets/QoLibs/time/TimeUtil');
    logins.push([loginProxy.isNew, new Date(loginProxy.regTime).getDate(), TimeUtil.getDate().getDate()]);
  }
  expect(logins).toEqual([
    [true, 1, 1],
    [false, 1, 2],
  ]);
});

it('keeps what is saved after the clock has been set back', async () => {
  vi.useFakeTimers({ toFake: ['Date'], now: new Date(2030, 0, 1) });
  const store = new FrailStore();
  await earn(await open(store), 5, true);
  // The second save is stamped ten years before the first, yet it must win.
  vi.setSystemTime(new Date(2020, 0, 1));
  await earn(await open(store), 9, true);
  expect((await open(store)).userData.coin).toBe(9);
});

// Covers cut-off JSON, valid JSON of the wrong shape, and a lost spare. One intact copy is enough
// to keep the 5 coins; with both damaged the player starts anew.
it.each([
  { damaged: [ACCOUNT_KEY], text: '{"user_id":1,"arch', coin: 5 },
  { damaged: [ACCOUNT_KEY], text: '[]', coin: 5 },
  { damaged: [SPARE_KEY, 'qo_storage_keys', 'qo_report_online'], text: 'null', coin: 5 },
  { damaged: [ACCOUNT_KEY, SPARE_KEY], text: '\0', coin: 0 },
])('starts with $coin coins when $damaged hold $text', async ({ damaged, text, coin }) => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  const store = new FrailStore();
  await earn(await open(store), 5, true);
  for (const key of damaged) store.setItem(key, text);
  expect((await open(store)).userData.coin).toBe(coin);
});

it('starts although every key of the account holds a record that cannot even be read as a number', async () => {
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  const store = new FrailStore();
  const first = await open(store);
  // Stores the whole snapshot first, so that the loop below has the game's keys to overwrite.
  await first.QoHttp.instance.setUserData(first.ServerManager.instance.snapshot(), true);
  // Converting this to a number or a string throws, since neither method is callable. Being plain
  // data, it survives JSON.
  const poison = { toString: 1, valueOf: 1 };
  const account = JSON.parse(store.getItem(ACCOUNT_KEY)!) as Account;
  for (const key of Object.keys(account.archive)) account.archive[key] = poison;
  account.archive.base_today_num = { online: poison };
  account.archive.base_sync_time = Date.now();
  account.archive.login = { login_0: poison, login_day: [poison] };
  store.setItem(ACCOUNT_KEY, JSON.stringify(account));
  const page = await open(store);
  await earn(page, 5, true);
  // The unreadable count must have been replaced by a number, not merely tolerated.
  expect(store.getItem(ACCOUNT_KEY)).toMatch(/"base_today_num":\{"online":\d+\}/);
});

it('gives up its spare on a full device, tells the player when that is not enough, and catches up later', async () => {
  for (const channel of ['warn', 'error'] as const) vi.spyOn(console, channel).mockImplementation(() => {});
  const store = new FrailStore();
  const page = await open(store);
  const toast = vi.spyOn(page.TipUtil, 'showErrorToast');
  const aMinute = async () => {
    page.stage.step(61, 1);
    await settle();
  };

  // Leaves no room for growth: the longer account fits only once `writeAccount` has deleted the
  // spare.
  store.room = [...store.items.values()].join('').length;
  await earn(page, 100, true);
  expect(store.getItem(ACCOUNT_KEY)).toContain('"game_coin":100');

  // Now no account fits, even without the spare, and the entry with 100 coins must stay.
  store.room = 0;
  void earn(page, 200);
  await aMinute();
  expect(toast).toHaveBeenCalledWith(expect.objectContaining({ errMsg: '存储空间不足，进度暂时无法保存' }));
  expect(store.getItem(ACCOUNT_KEY)).toContain('"game_coin":100');

  // Nothing is earned after this, so the 200 coins must still be pending and be written by a later
  // attempt.
  store.room = Infinity;
  await aMinute();
  expect((await open(store)).userData.coin).toBe(200);
});
