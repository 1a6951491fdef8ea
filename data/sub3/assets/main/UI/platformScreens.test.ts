import { describe, expect, it, vi } from 'vitest';
import { content, type Picture } from '#engine';
import { win } from '../../../testing/endings';
import { onPlatform } from '../../../testing/onPlatform';
import { quiet } from '../../../testing/quiet';
import { Session } from '../../../testing/Session';
import { App } from '../Core/App';
import type { ButtonName } from '../Core/ButtonName';
import type { InstantGames, RankEntry } from '../SDK/AdAdapter';
import { AdManage } from '../SDK/AdManage';
import { RankChild } from './rank/RankChild';

quiet();

const userInfo = { nickName: 'me', avatarUrl: '' };
const players = (count: number): RankEntry[] =>
  Array.from({ length: count }, (_, place) => ({ nickname: `player ${place}`, num: 200 - place }));
const wordsOf = (row: RankChild) => [row.rankLab.text, row.userName.text, row.score.text];

async function clickOnMenu(game: Session, name: ButtonName): Promise<void> {
  App.UIManage.find('UIMenu')!.onClick(name);
  await game.stage.run(0.6);
}

describe('the weekly rank', () => {
  async function openRank() {
    const { platform } = await onPlatform('WX');
    const game = await Session.open({ record: { curLevel: 12, userInfo } });
    const asked = vi.spyOn(AdManage.ADProxy.WX!, 'getRankList').mockImplementation(() => {});
    await game.press('btn_rank');
    const answer = async (list: RankEntry[]) => {
      asked.mock.lastCall![0](list);
      await game.stage.run(1.5);
    };
    return { game, platform, answer, rank: App.UIManage.find('UIRank')! };
  }

  it('waits, lists the world with the own row, and asks anew at each opening', async () => {
    const { game, answer, rank } = await openRank();
    await game.press('btnChangeWord');
    expect(game.find('jiazai')!.angle).toBeLessThan(0);
    await answer(players(100));
    expect([game.find('nod_mask'), game.find('nod_wordNoDataTip'), wordsOf(rank.self)]).toEqual([
      null,
      null,
      ['100+', 'me', '第12关'],
    ]);
    rank.loopScr.scrollToIndex(99);
    expect(game.texts).toEqual(expect.arrayContaining(['100', 'player 99', '第101关']));

    await game.press('btnClose');
    await game.show('UIRank');
    await answer([{ nickname: 'me', num: 11 }]);
    expect([wordsOf(rank.self), rank.self.rank.children[0].active]).toEqual([['1', 'me', '第12关'], true]);
    expect([game.texts.includes('第11关'), game.texts.includes('player 99')]).toEqual([true, false]);

    await answer([]);
    expect([game.find('self'), game.find('row'), game.texts.includes('暂无数据，玩一把 即可上榜！')]).toEqual([
      null,
      null,
      true,
    ]);
  });

  it('has the platform draw the friends while it is open, and starts a level', async () => {
    const { game, platform } = await openRank();
    expect(platform.openDataMessages).toEqual([
      { text: userInfo, messg: null },
      { text: userInfo, messg: 'onlyRefreshSelf' },
    ]);
    await game.press('btn_start', 1.2);
    const sent = platform.openDataMessages.length;
    await game.stage.run(1);
    expect([game.screens, App.gameData.life, platform.openDataMessages.length]).toEqual([['UIGame'], 4, sent]);
  });

  it('cuts a long name rather than squeeze it', async () => {
    const { rank } = await openRank();
    const { userName } = rank.self;
    rank.self.refresh(0, { nickname: 'Wilhelmina Montgomery-Featherstonehaugh', num: 1 });
    expect(userName.text).toMatch(/^Wilhelm.*…$/);
    expect(userName.textWidth).toBeLessThan(1.4 * userName.node.width);
  });

  it('lists a player whose name the server sends as a number', async () => {
    const { game, answer } = await openRank();
    await game.press('btnChangeWord');
    await answer([{ nickname: 12345 as unknown as string, num: 7 }]);
    expect(game.texts).toEqual(expect.arrayContaining(['12345', '第7关']));
  });

  it('drops a picture that comes after its row has gone to another player', async () => {
    const { game, rank } = await openRank();
    const arrivals: ((picture: Picture) => void)[] = [];
    vi.spyOn(content, 'loadRemotePicture').mockImplementation(() => new Promise((arrive) => arrivals.push(arrive)));
    for (const avatar of ['ui/life', 'ui/video']) rank.self.refresh(0, { nickname: '', num: 1, avatar });
    for (const arrive of arrivals.reverse()) arrive(content.picture('white')!);
    await game.stage.run(0.1);
    expect(rank.self.head.frame).toBe('ui/video');
  });

  it('asks a new player for permission, again after a refusal, and then ranks each level won', async () => {
    const { platform, server } = await onPlatform('WX');
    const game = await Session.open({ record: { curLevel: 2 } });
    for (const answer of [{}, { userInfo: { ...userInfo, city: 'Turku' } }]) {
      await game.press('btn_rank');
      expect([game.screens, game.texts.includes('请先授权')]).toEqual([['UIMenu'], true]);
      platform.answerPermission!(answer);
      expect(platform.answerPermission).toBeNull();
      await game.stage.run(0.6);
    }
    expect(game.screens).toEqual(['UIMenu', 'UIRank']);
    await game.press('btn_start', 1.2);
    await win(game);
    await game.stage.until(() => game.find('btn_Next'));
    expect(game.saved.userInfo).toEqual(userInfo);
    expect(server.bodiesOf('/game/batchEdit')).toMatchObject([{ data: { nickname: 'me', avatar: '' } }]);
    expect(server.bodiesOf('rank/generalEdit')).toMatchObject([{ type: 'testWeek', num: 2 }]);
  });

  it('opens at once for a player who has given permission before', async () => {
    const { platform } = await onPlatform('WX');
    const game = await Session.open();
    platform.getSetting.mockImplementation((call) => call.success?.({ authSetting: { 'scope.userInfo': true } }));
    platform.getUserInfo.mockImplementation((call) => call.success?.({ userInfo }));
    await game.press('btn_rank');
    expect([game.screens, game.texts.includes('请先授权')]).toEqual([['UIMenu', 'UIRank'], false]);
  });

  it("takes the platform's button away at the next tap, however late it comes", async () => {
    const { platform } = await onPlatform('WX');
    const game = await Session.open();
    await game.press('btn_rank');
    expect(platform.answerPermission).not.toBeNull();
    let answerLate = () => {};
    platform.getSetting.mockImplementation((call) => {
      answerLate = () => call.success?.({ authSetting: {} });
    });
    await game.press('btn_rank');
    await game.press('btn_start');
    answerLate();
    expect(platform.answerPermission).toBeNull();
  });

  it('opens under no level by an answer that comes while the start button springs back', async () => {
    const { platform } = await onPlatform('WX');
    const game = await Session.open();
    await game.press('btn_rank');
    const answer = platform.answerPermission!;
    await game.press('btn_start', 0.1);
    answer({ userInfo });
    await game.stage.run(1);
    expect(game.screens).toEqual(['UIGame']);
  });
});

it('the made-up rank puts the player first, once, and scrolls back to that row', async () => {
  const game = await Session.open({ record: { curLevel: 30 } });
  const { arrRank, loopScr } = await game.show('UIWinRank');
  const rows = loopScr.node.getComponentsInChildren(RankChild);
  expect(rows.slice(0, 2).map(wordsOf)).toEqual([
    ['1', '自己', '第30关'],
    ['1', '名字0', '第50关'],
  ]);
  expect([20, 21, 560, 980, 999].map((rank) => arrRank[rank + 1].num)).toEqual([49, 48, 21, 1, 0]);
  loopScr.scrollToIndex(551);
  expect(game.texts).toEqual(expect.arrayContaining(['551', '名字550']));
  await game.press('btnClose');
  await game.show('UIWinRank');
  await game.stage.run(1);
  expect([arrRank.length, game.texts.includes('自己')]).toEqual([1001, true]);
});

it('the short-video platform gives one shuffle to a player who comes back from the side bar', async () => {
  const { platform } = await onPlatform('TT');
  const game = await Session.open();
  await game.press('btn_Sidebar');
  await game.press('btn_Go');
  expect([platform.navigateToScene.mock.calls.length, game.find('btn_Get')]).toEqual([1, null]);
  platform.comeToFront({ scene: '021036' });
  await game.press('btn_Get');
  platform.comeToFront({ scene: '021036' });
  expect([game.find('btn_Get'), game.texts.includes('已领取')]).toEqual([null, true]);
  expect(game.saved).toMatchObject({ hasClaimSideBar: true, refreshCount: 1 });

  App.UIManage.hidUI('UIMenu', false);
  await game.show('UIMenu');
  await game.press('btn_rank');
  expect([game.find('btn_Sidebar'), platform.getImRankList.mock.calls.length]).toEqual([null, 1]);
});

it("the box shows no platform's buttons; the settings of Instant Games have two", async () => {
  const game = await Session.open();
  expect(game.find('btn_rank')).toBeNull();
  await game.press('btn_set');
  expect(['btn_Sidebar', 'btn_share', 'btn_friends', 'nod_tip'].filter((name) => game.find(name))).toEqual([]);
  await game.press('btn_close');

  const calls: string[] = [];
  const FB: Partial<InstantGames> = {
    share: () => calls.push('share'),
    onPlayWidthFriend: () => calls.push('friends'),
  };
  AdManage.ADProxy.FB = FB as InstantGames;
  for (const button of ['btn_set', 'btn_friends', 'btn_share']) await game.press(button);
  expect(calls).toEqual(['friends', 'share']);
});

it.each<[ButtonName, number, string]>([
  ['btn_heart', 0, 'UIAddHeart'],
  ['btn_addHeart', 1, 'UIMenu'],
])('the menu answers %s, with %i hearts, by %s', async (name, heart, screen) => {
  const game = await Session.open({ record: { heart } });
  await clickOnMenu(game, name);
  expect(game.screens.at(-1)).toBe(screen);
});
