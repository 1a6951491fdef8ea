import { expect, it, vi } from 'vitest';
import { game as engine } from '#engine';
import { type Outcome, settle } from '../../../../testing/FakePlatform';
import { quiet } from '../../../../testing/quiet';
import { Session } from '../../../../testing/Session';
import { useFakeTimeouts } from '../../../../testing/useFakeTimeouts';
import { App } from '../../Core/App';
import { AdManage } from '../AdManage';
import { AD_ENDS_WITHIN_MS } from '../adTimeout';
import type InstantGamesAdapter from './InstantGamesAdapter';
import type { rankOne } from './InstantRanks';

quiet();

const playerNamed = (id: string) => ({ getID: () => id, getName: () => id, getPhoto: () => `${id}.jpg` });

function fakeInstantGames() {
  const ads = { loading: 'succeeds' as Outcome, showing: 'succeeds' as Outcome, wasHalted: [] as boolean[] };
  const makeAd = async () => ({
    loadAsync: () => settle(ads.loading),
    showAsync() {
      ads.wasHalted.push(engine.paused && !App.AudioManage.audioSource.playing);
      return settle(ads.showing);
    },
  });
  const entries = Object.entries({ ann: 5, me: 9, bo: 0 }).map(([id, score], index) => ({
    getRank: () => index + 1,
    getScore: () => score,
    getPlayer: () => playerNamed(id),
  }));
  const sdk = {
    player: {
      ...playerNamed('me'),
      getConnectedPlayersAsync: async () => ['cy', 'ann'].map(playerNamed),
      canSubscribeBotAsync: async () => false,
    },
    context: {
      getID: () => null,
      getPlayersAsync: async () => ['me', 'ann'].map(playerNamed),
      createAsync: vi.fn((_id: string) => settle('fails')),
      chooseAsync: vi.fn(async () => {}),
    },
    graphApi: { requestAsync: vi.fn(async (_path: string, _method: string, _parameters?: object) => {}) },
    getInterstitialAdAsync: makeAd,
    getRewardedVideoAsync: makeAd,
    loadBannerAdAsync: vi.fn(async () => {}),
    getLeaderboardAsync: async () => ({ getEntriesAsync: async () => entries }),
    canCreateShortcutAsync: async () => true,
    createShortcutAsync: vi.fn(async () => {}),
  };
  vi.stubGlobal('FBInstant', sdk);
  vi.spyOn(console, 'error').mockImplementation(() => {});
  useFakeTimeouts();
  return { sdk, ads };
}

const adapter = () => AdManage.ADProxy.FB as InstantGamesAdapter;

it.each([
  ['succeeds', 1],
  ['fails', 0],
  ['hangs', 0],
] as const)(
  'a video that %s gives %i hints; engine and music stand still for it, and the level is won',
  async (showing, hints) => {
    const { ads } = fakeInstantGames();
    ads.showing = showing;
    const game = await Session.inLevel(2);
    const music = vi.spyOn(App.AudioManage, 'resume');
    await game.press('btn_hint', 2);
    vi.advanceTimersByTime(AD_ENDS_WITHIN_MS);
    expect([ads.wasHalted, engine.paused, App.gameData.hintCount]).toEqual([[true], false, hints]);
    expect(music).toHaveBeenCalledOnce();
    while (!game.board.isWin && game.board.arrHasTile.length > 0) await game.linkAny();
    await game.stage.until(() => game.screens.includes('UIWin'));
  },
);

it('says "No Ads" when no video is loaded, and has one at the next try', async () => {
  const { ads } = fakeInstantGames();
  ads.loading = 'fails';
  const game = await Session.inLevel(2);
  ads.loading = 'succeeds';
  await game.press('btn_hint');
  expect([game.texts.includes('No Ads'), App.gameData.hintCount]).toEqual([true, 0]);
  await game.press('btn_hint');
  expect(App.gameData.hintCount).toBe(1);
});

it('keeps more than 30 s between two interstitials', async () => {
  const { ads } = fakeInstantGames();
  const { stage } = await Session.open();
  const onClose = vi.fn();
  const shown = [];
  for (const wait of [1, 30.2, 0.8]) {
    await stage.run(wait);
    adapter().showInterstitialAd(onClose, null);
    await stage.run(0.1);
    shown.push(ads.wasHalted.length);
  }
  expect([shown, onClose.mock.calls.length]).toEqual([[1, 1, 2], 3]);
});

it('at its start schedules five reminders though one fails, offers a shortcut, and renews the banner', async () => {
  const { sdk } = fakeInstantGames();
  sdk.graphApi.requestAsync.mockResolvedValueOnce().mockRejectedValueOnce(new Error('refused'));
  await Session.open();
  vi.advanceTimersByTime(60_000);
  const [cancel, ...reminders] = sdk.graphApi.requestAsync.mock.calls;
  expect(cancel[0]).toBe('/me/cancel_all_notifications');
  expect(reminders.map(([, , parameters]) => parameters)).toMatchObject(
    [8, 24, 48, 72, 144].map((hours) => ({ schedule_interval: hours * 3600 })),
  );
  expect([sdk.createShortcutAsync.mock.calls.length, sdk.loadBannerAdAsync.mock.calls.length]).toEqual([1, 2]);
});

it('ranks by the best score ever seen, leaderboard rows before friends of equal score', async () => {
  fakeInstantGames();
  await Session.open({ record: { playerRankData: { ann: 12, me: 1 } } });
  const rows = (list: rankOne[]) => list.map(({ player, score }) => `${player.getID()} ${score}`);
  const ranked = (score: number) =>
    new Promise<rankOne[]>((onList) => adapter().ranks.getRankDataByLocal(score, onList));
  expect(rows(await ranked(0))).toEqual(['ann 12', 'me 9', 'bo 0', 'cy 0']);
  expect(rows(await ranked(3))[1]).toBe('me 9');
  expect(rows(await ranked(20))[1]).toBe('me 20');
});

it("lets the player choose when the first friend's context cannot be made, and remembers the friends", async () => {
  const { sdk } = fakeInstantGames();
  const { stage } = await Session.open();
  await new Promise<void>((onSuccess) => adapter().onPlayWidthFriend(onSuccess));
  await stage.run(0.1);
  expect(sdk.context.createAsync).toHaveBeenCalledExactlyOnceWith('cy');
  expect(adapter().friends.otherPlayerData?.getScore()).toBe(5);
  expect({ ...App.gameData.mapFriend.ann }).toEqual({ name: 'ann', head: 'ann.jpg', score: 5, rankIdx: 0 });
});
