import { describe, expect, it, vi } from 'vitest';
import { director, game as engineGame, physics } from '#engine';
import { pointOnScreen } from '#engine/input/hitTest';
import { collectGarbage } from '#engine/testing/collectGarbage';
import { runOutOfTime, win } from '../../../testing/endings';
import { quiet } from '../../../testing/quiet';
import { Session } from '../../../testing/Session';
import { App } from '../Core/App';
import { PropEnum } from '../Game/props';
import { AdManage } from '../SDK/AdManage';
import { FacebookIG } from '../SDK/FB/FacebookIG';
import { LoadManage } from '../zAuto/LoadManage';
import { UIGame } from './UIGame';
import { UIMenu } from './UIMenu';
import { isDeveloperOrigin, UITest } from './UITest';

quiet();

describe('the menu', () => {
  it('spends one life on a start, however often it is pressed, and saves that', async () => {
    const game = await Session.open({ record: { curLevel: 8 } });
    expect(game.texts).toContain('第 8 关');
    const menu = App.getCom(UIMenu)!;
    menu.onClick('btn_start');
    menu.onClick('btn_start');
    await game.stage.run(0.4);
    expect(game.screens).toEqual(['UIGame']);
    expect(game.saved).toMatchObject({ life: 4, levelRetry: 1 });
    expect(game.texts).toEqual(expect.arrayContaining(['Level: 8', '5', '6', '7', '8', '02:00']));
  });

  it.each([
    ['and no other', null],
    ['and a life that was on its way still comes', Date.now() / 1000 + 100],
  ])('gives the life back when the level cannot be loaded, %s', async (_, life_time) => {
    const game = await Session.open({ record: { life_time } });
    vi.spyOn(App.UIManage, 'loadFiles').mockRejectedValueOnce(new Error('offline'));
    await game.press('btn_start');
    expect(game.texts).toContain('关卡加载失败，请再试一次');
    expect(App.gameData).toMatchObject({ life: 5, life_time, levelRetry: 0 });
    await game.press('btn_start');
    expect(game.screens).toEqual(['UIGame']);
  });

  it('starts the countdown with the first life spent, and keeps it at the second', async () => {
    const game = await Session.open({ record: { curLevel: 2 } });
    const now = vi.spyOn(Date, 'now').mockReturnValue(5_000_000);
    await game.press('btn_start');
    expect(game.saved).toMatchObject({ life: 4, life_time: 5300 });
    now.mockReturnValue(5_400_000);
    await win(game);
    await game.press('btn_Next');
    expect(game.saved).toMatchObject({ life: 3, life_time: 5300 });
  });

  it('offers three lives for a video when none is left', async () => {
    const game = await Session.open({ record: { life: 0 } });
    await game.press('btn_start');
    await game.press('btn_Ad');
    expect([game.screens, App.gameData.life, App.gameData.levelRetry]).toEqual([['UIMenu'], 3, 0]);
  });

  it('starts no level while the popup of lives is on its way, which would then lie over it', async () => {
    const game = await Session.open({ record: { life: 3, life_time: Date.now() / 1000 + 200 } });
    let arrive!: () => void;
    vi.spyOn(App.UIManage, 'loadFiles').mockReturnValueOnce(new Promise((done) => (arrive = () => done(null!))));
    await game.press('life', 1);
    expect(game.texts).toContain('加载中…');
    game.stage.tap(game.find('btn_start')!);
    // It comes while a button would still spring back.
    await game.stage.run(0.1);
    arrive();
    await game.stage.run(1);
    expect([game.screens, App.gameData.life]).toEqual([['UIMenu', 'UILife'], 3]);
    expect(game.texts).not.toContain('加载中…');
  });

  it.each([
    ['already rests on the button when a popup comes over it', 0.1],
    ['taps where the button lies beneath a popup', 1],
  ])('starts no level by a finger that %s', async (_, seconds) => {
    const game = await Session.open();
    const start = pointOnScreen(game.find('btn_start')!);
    await game.press('btn_set', seconds);
    director.input.start(start);
    await game.stage.run(1);
    director.input.end(start);
    await game.stage.run(1);
    expect([game.screens, App.gameData.life]).toEqual([['UIMenu', 'UISet'], 5]);
  });

  it('opens a screen by each door, or says why not, and marks what waits', async () => {
    const game = await Session.open({ record: { coin: 199 } });
    const badges = () => ['tip', 'redPoint'].map((name) => game.find(name) !== null);
    expect(badges()).toEqual([true, false]);
    vi.spyOn(App.UIManage, 'loadFiles').mockRejectedValueOnce(new Error('offline'));
    await game.press('btn_sign');
    expect([game.screens, game.texts.includes('加载失败，请再试一次')]).toEqual([['UIMenu'], true]);
    await game.press('btn_sign');
    await game.press('btn_get', 1.2);
    expect([game.screens, badges()]).toEqual([['UIMenu'], [false, true]]);
    await game.press('btn_theme');
    await game.press('btn_close');
    await game.press('btn_dailiy');
    expect(game.screens).toEqual(['UIDailyChallenge']);
  });

  it('saves every ten seconds, and when the page is hidden', async () => {
    const game = await Session.open();
    App.gameData.coin = 7;
    await game.stage.run(10.1);
    expect(game.saved.coin).toBe(7);
    await game.press('btn_set');
    await game.press('btn_sound');
    engineGame.hidden = true;
    engineGame.hidden = false;
    expect(game.saved).toMatchObject({ isSoundOn: false, isMusicOn: true });
  });
});

describe('a won level', () => {
  it('is saved before its screen opens, and the next one costs a life', async () => {
    const game = await Session.inLevel(30);
    await win(game);
    expect(game.saved.curLevel).toBe(31);
    await game.press('btn_pause');
    await game.press('btn_Next');
    expect(game.screens).toEqual(['UIGame']);
    expect(game.saved).toMatchObject({ curLevel: 31, life: 3, levelRetry: 1 });
    expect([game.board.isWin, game.board.level.levelId >= 10]).toEqual([false, true]);
  });

  it('gives way to the next one only when its figures are there', async () => {
    const game = await Session.inLevel(2);
    await win(game);
    await game.stage.until(() => game.find('btn_Next'));
    let arrive!: () => void;
    vi.spyOn(App.GameManage, 'loadLevel').mockReturnValueOnce(new Promise<void>((done) => (arrive = done)));
    await game.press('btn_Next', 2);
    expect(game.screens).toEqual(['UIGame', 'UIWin']);
    arrive();
    await game.stage.run(0.8);
    expect([game.screens, App.gameData.life]).toEqual([['UIGame'], 3]);
  });

  it('still counts when the player has no life for the next and goes home', async () => {
    const game = await Session.inLevel(2, { record: { life: 1 } });
    await win(game);
    await game.press('btn_Next');
    expect(game.screens).toEqual(['UIGame', 'UIWin', 'UILife']);
    await game.press('close', 1.2);
    expect(game.screens).toEqual(['UIMenu']);
    expect(game.texts).toContain('第 3 关');
    expect(App.hasCom(UIGame)).toBe(false);
  });

  it('leads home when the player has no life for the next and the offer of lives cannot be loaded', async () => {
    const game = await Session.inLevel(2, { record: { life: 1 } });
    await win(game);
    await game.stage.until(() => game.find('btn_Next'));
    vi.spyOn(App.UIManage, 'loadFiles').mockRejectedValueOnce(new Error('offline'));
    await game.press('btn_Next', 1.2);
    expect(game.screens).toEqual(['UIMenu']);
  });

  it('leaves memory when the player goes home', async () => {
    const game = await Session.inLevel(5, { record: { life: 1 } });
    const left = [App.getCom(UIGame)!, game.board].map((it) => new WeakRef(it));
    await win(game);
    await game.press('btn_Next');
    await game.press('close', 3);
    expect(game.screens).toEqual(['UIMenu']);
    await collectGarbage();
    expect(left.map((it) => it.deref())).toEqual([undefined, undefined]);
  });
});

describe.each([2, 7])('when the time of level %i runs out', (level) => {
  it('waits for the answer to one offer, and ends at the second time', async () => {
    const game = await Session.inLevel(level);
    await runOutOfTime(game);
    await game.stage.run(5);
    expect([game.screens.at(-1), game.board.leftTime > 0, physics.enabled]).toEqual(['UIRelive', true, false]);
    await game.press('btnAdRelive');
    expect([game.board.leftTime > 30, physics.enabled, App.getCom(UIGame)!.lookAd]).toEqual([true, true, 1]);
    await runOutOfTime(game);
    await game.press('btn_replay');
    expect(game.screens).toEqual(['UIGame']);
    expect(game.saved).toMatchObject({ curLevel: level, life: 3, levelRetry: 2 });
    expect(game.board.leftTime).toBe(game.board.totalTime);
  });

  it('is lost on a refusal, whatever still falls', async () => {
    const game = await Session.inLevel(level);
    await runOutOfTime(game);
    await game.press('btnClose');
    game.board.downBall = 1000;
    await game.press('btn_ok', 1.2);
    expect([game.screens, App.gameData.curLevel]).toEqual([['UIMenu'], level]);
  });
});

it('gives the next try nothing for a revive video that ends after the refusal', async () => {
  const game = await Session.inLevel(2);
  const video = vi.spyOn(AdManage.ADProxy, 'showVideoAd').mockImplementation(() => {});
  await runOutOfTime(game);
  for (const button of ['btnAdRelive', 'btnClose', 'btn_replay']) await game.press(button);
  video.mock.calls[0][0]!();
  await game.stage.run(1);
  expect([game.board.hasPlayAD, game.board.leftTime <= game.board.totalTime]).toEqual([false, true]);
});

it('stops the clock and the stones while the settings are open', async () => {
  const game = await Session.inLevel(2);
  await game.stage.run(2);
  await game.press('btn_pause');
  const paused = game.board.leftTime;
  await game.stage.run(0.2);
  expect(game.board.leftTime).toBe(paused);
  expect([physics.enabled, game.find('btn_Share')]).toEqual([false, null]);
  await game.press('btn_close');
  expect(game.board.leftTime).toBeLessThan(paused);
  expect(physics.enabled).toBe(true);
});

it.each([
  ['fail', () => Promise.reject(new Error('offline')), 0.8],
  ['hang', () => new Promise<never>(() => {}), 31],
])('plays on if the files of the settings %s', async (_, load, seconds) => {
  const game = await Session.inLevel(2);
  vi.spyOn(App.UIManage, 'loadFiles').mockImplementationOnce(load);
  await game.press('btn_pause', seconds);
  expect([game.screens, physics.enabled, game.texts.includes('加载失败，请再试一次')]).toEqual([
    ['UIGame'],
    true,
    true,
  ]);
});

it.each([
  ['won', win, 3],
  ['lost', runOutOfTime, 2],
])('leads back to the menu when the screens that end a %s level cannot be loaded', async (_, end, curLevel) => {
  const game = await Session.inLevel(2);
  vi.spyOn(App.UIManage, 'loadFiles').mockRejectedValue(new Error('offline'));
  await end(game);
  await game.stage.until(() => game.screens.join() === 'UIMenu');
  expect([game.saved.curLevel, game.texts.includes('加载失败，请再试一次')]).toEqual([curLevel, true]);
});

it.each([
  ['UIRelive', runOutOfTime, 'btnAdRelive'],
  ['UISet', (game: Session) => game.press('btn_pause'), 'btn_close'],
])('stays still behind %s when a slow prop video ends', async (screen, open, wayOn) => {
  const game = await Session.inLevel(2);
  const video = vi.spyOn(AdManage.ADProxy, 'showVideoAd').mockImplementationOnce(() => {});
  await game.press('btn_hint');
  await open(game);
  const [onReward, , onShow] = video.mock.calls[0];
  const { leftTime } = game.board;
  onShow!();
  onReward!();
  await game.stage.run(3);
  expect([game.screens.at(-1), game.board.leftTime, physics.enabled]).toEqual([screen, leftTime, false]);
  await game.press(wayOn);
  expect([game.board.hasDie, physics.enabled, game.saved.hintCount]).toEqual([false, true, 1]);
});

it.each([
  ['btn_refresh', 'refreshCount'],
  ['btn_hint', 'hintCount'],
  ['btn_addAiXin', 'addAiXinCount'],
  ['btn_Before', 'addCheHuiCount'],
] as const)('%s uses what the player owns, and then asks for a video', async (button, counter) => {
  const game = await Session.inLevel(2, { record: { [counter]: 1 } });
  const video = vi.spyOn(AdManage, 'showRewardAd');
  await game.linkAny(1);
  await game.press(button, 31);
  expect([App.gameData[counter], video.mock.calls.length]).toEqual([0, 0]);
  // The hint shows until a pair is linked.
  await game.linkAny(1);
  await game.press(button);
  expect([App.gameData[counter], video.mock.calls.length]).toEqual([1, 1]);
});

it.each([1, 2])('of %i shuffles, quick taps on the button spend only one, and start no video', async (refreshCount) => {
  const game = await Session.inLevel(2, { record: { refreshCount } });
  const video = vi.spyOn(AdManage, 'showRewardAd');
  for (let tap = 0; tap < 3; tap++) {
    game.stage.tap(game.find('btn_refresh')!);
    await game.stage.run(0.35);
  }
  await game.stage.run(1);
  expect([App.gameData.refreshCount, video.mock.calls.length]).toEqual([refreshCount - 1, 0]);
});

it('the third prop stops the clock and the figure for 15 seconds', async () => {
  const game = await Session.inLevel(2, { record: { addAiXinCount: 2 } });
  const { board, stage } = game;
  await stage.until(() => board.isClockRunning);
  await game.press('btn_addAiXin', 0.5);
  const { leftTime } = board;
  const { x } = board.player!.node;
  // A second press while it works is not charged.
  await game.press('btn_addAiXin', 14);
  expect([board.leftTime, board.player!.node.x, App.gameData.addAiXinCount]).toEqual([leftTime, x, 1]);
  await stage.run(1);
  expect(board.leftTime).toBeLessThan(leftTime);
});

it('pays a prop video that ends in the next level, and lets its stones fall on', async () => {
  const game = await Session.inLevel(2);
  const video = vi.spyOn(AdManage.ADProxy, 'showVideoAd').mockImplementationOnce(() => {});
  await game.press('btn_hint');
  const [onReward, , onShow] = video.mock.calls[0];
  onShow!();
  await game.press('btn_pause');
  await game.press('btn_Home', 1.5);
  await game.press('btn_start', 1.5);
  onReward!();
  expect([game.screens, physics.enabled, game.saved.hintCount]).toEqual([['UIGame'], true, 1]);
});

it('serves a chat platform: gifts of its experiment, the banner and the score', async () => {
  const game = await Session.open({ record: { curLevel: 102, hintCount: 4 } });
  const calls: string[] = [];
  AdManage.ADProxy.WX = Object.assign(new FacebookIG(AdManage), {
    getTest: () => 'Json/jsonData4',
    getRankList: vi.fn(),
    getSharedCanvas: vi.fn(),
    getUserInfo: vi.fn(),
    sendMessageToSubDomain: vi.fn(),
    showBanner: () => calls.push('banner'),
    HideBanner: () => calls.push('no banner'),
    changeWeekRankData: () => calls.push('weekly rank'),
    setUserCloudStorage: (level: number) => calls.push(`score ${level}`),
  });
  await game.press('btn_start');
  expect(App.gameData).toMatchObject({ hintCount: 4, refreshCount: 1, addAiXinCount: 1 });
  await win(game);
  await game.stage.until(() => game.find('btn_Next'));
  expect(calls).toEqual(['no banner', 'score 102', 'banner']);
});

it('flies a prop that another screen has granted to its button, and then shows the count', async () => {
  const game = await Session.inLevel(2);
  const screen = App.getCom(UIGame)!;
  App.gameData.hintCount = 7;
  screen.refreshPropOne(PropEnum.hint, true);
  screen.showShareBtn();
  await game.stage.run(1.2);
  expect([screen.ui.lab_refreshNum.text, App.getCanControl()]).toEqual(['0', false]);
  await game.stage.run(0.4);
  expect([screen.ui.lab_refreshNum.text, App.getCanControl(), game.find('btn_shareFriend')?.x]).toEqual(['7', true, 0]);
});

it('tries a failed load again, and tells the player in the end', async () => {
  LoadManage.showFailure = vi.fn();
  const flaky = vi.fn().mockRejectedValueOnce(new Error('offline')).mockResolvedValue('there');
  expect(await LoadManage.insist(flaky)).toBe('there');
  expect(LoadManage.showFailure).not.toHaveBeenCalled();
  await new Promise<void>((told) => {
    LoadManage.showFailure = told;
    void LoadManage.insist(() => Promise.reject(new Error('offline')));
  });
});

it('tells the player of a load that has hung without trying it again', async () => {
  vi.spyOn(AbortSignal, 'timeout').mockReturnValueOnce(AbortSignal.abort());
  const hung = vi.fn().mockRejectedValue(new Error('timed out'));
  await new Promise<void>((told) => {
    LoadManage.showFailure = told;
    void LoadManage.insist(hung);
  });
  expect(hung).toHaveBeenCalledOnce();
});

describe('the developer panel', () => {
  it.each([
    ['http://localhost:5173', '', true],
    ['http://localhost', '', false],
    ['http://localhost.games.example:80', '', false],
    ['https://games.example', '', false],
    ['https://dev.games.example', 'dev.games.example', true],
    ['null', '', false],
  ])('at %s with the host %j is open: %s', (origin, host, isOpen) => {
    expect(isDeveloperOrigin(origin, host)).toBe(isOpen);
  });

  it('stays shut on a local port in a production build', () => {
    vi.stubEnv('DEV', false);
    const isOpen = [
      isDeveloperOrigin('http://localhost:8080', ''),
      isDeveloperOrigin('https://dev.example', 'dev.example'),
    ];
    vi.unstubAllEnvs();
    expect(isOpen).toEqual([false, true]);
  });

  it('changes the level, plays by itself and refuses level 0', async () => {
    const game = await Session.inLevel(1, { origin: 'http://localhost:1' });
    const errors = vi.spyOn(console, 'error').mockImplementation(() => {});
    await game.press('test');
    await game.press('上一关');
    expect(errors).toHaveBeenCalledWith('没有这个配置：上一关', expect.any(Error));
    await game.press('下一关');
    expect(game.board.level.levelId).toBe(2);
    await game.press('test');
    await game.press('自动玩', 2.5);
    expect(game.board.arrHasTile).toHaveLength(74);
    director.timeScale = 2;
    App.getCom(UITest)!.onClick('游戏速度', null);
    expect(director.timeScale).toBe(1);
    App.getCom(UITest)!.changeLanguage();
    expect(App.LanguageManage.curLanguage).toBe('tc');
  });
});
