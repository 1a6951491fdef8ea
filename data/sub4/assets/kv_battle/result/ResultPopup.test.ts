import { afterEach, describe, expect, test, vi } from 'vitest';
import { Sprite } from '#engine';
import { bootWar, isAtHome } from '../../../testing/bootWar';
import { find, shown, texts } from '../../../testing/screen';
import { settle } from '../../../testing/settle';
import { readAccount } from '../../../v2/accountFile';
import { ToastMgr } from '../../kv_res/toast/ToastMgr';
import { GameConfig } from '../../QoC/GameConfig';
import { NumUtil } from '../../QoC/NumUtil';
import { DailyTaskState, type GameRecord } from '../../QoC/record/GameRecord';
import { ServerManager } from '../../QoC/ServerManager';
import { buildGameTables } from '../../QoC/tables/gameTables';
import { FuncType, userData, UserEvent } from '../../QoC/UserData';
import { AdManager } from '../../QoLibs/ads/AdManager';
import { EventManager } from '../../QoLibs/core/EventManager';
import { loginProxy } from '../../QoLibs/net/loginProxy';
import { ResUtil } from '../../QoLibs/ui/ResUtil';
import { SceneManager } from '../../QoLibs/ui/SceneManager';
import { GameEvent } from '../core/GameConst';
import { gameMgr } from '../core/GameManager';
import { battleTimeText } from './BattleSummary';

const server = ServerManager.instance;
const tables = buildGameTables();
const NEAR_EVOLUTION = tables.evolve[1].coin - 500;
const SECOND_CAR = tables.hero[1].unlockCoin;
const FULL_CONVOY = { unlockHeroList: [1, 2, 3], weakGuide: 2 };

interface Ending {
  isWin?: boolean;
  coin?: number;
  enemySum?: number;
  killEnemyNum?: number;
}

/** Enters the selected level and ends the battle like that. */
async function showResult(record: Partial<GameRecord>, ending: Ending = {}, before?: () => void) {
  const war = await bootWar({ record });
  userData.setReusltAdTip(false);
  userData.setPlayNumUnlockWp(0);
  await war.stage.run(0.1);
  before?.();
  SceneManager.instance.runScene('Battle', 'kv_battle');
  await war.stage.until(() => gameMgr?.gameInit);
  const { isWin, ...figures } = { isWin: false, coin: 100, enemySum: 120, killEnemyNum: 7, ...ending };
  Object.assign(gameMgr, figures, { gameTime: 61 });
  EventManager.instance.emit(GameEvent.GAME_END, isWin);
  await war.stage.run(1);
  return war;
}

const tip = () => ['ruleTipNode', 'failedTipNode'].filter(shown).flatMap(texts).join().replace(/<.*?>/g, '') || null;

afterEach(() => void vi.restoreAllMocks());

test.each([
  [0.4, '01秒'],
  [59.5, '1分00秒'],
  [61, '1分01秒'],
  [600, '10分00秒'],
])('%d seconds read %s', (seconds, text) => {
  expect(battleTimeText(seconds)).toBe(text);
});

test.each([
  [7, 9, ['7', '77%']],
  [130, 120, ['120', '100%']],
  [0, 0, ['0', '0%']],
])('%d kills of %d read %j', async (killEnemyNum, enemySum, figures) => {
  await showResult({}, { killEnemyNum, enemySum });
  const [kills, , share] = texts('ResultPopup/summary').slice(-3);
  expect([kills, share]).toEqual(figures);
});

test('a win is booked once: coins, boxes of the level played, the next level and the newly opened function', async () => {
  const { hostWords } = await showResult({}, { isWin: true, coin: 1869, killEnemyNum: 135, enemySum: 220 });
  expect(texts('ResultPopup')).toEqual(expect.arrayContaining(['挑战成功', '+1.86K', '1分01秒']));
  expect(userData).toMatchObject({
    coin: 1869,
    level: 2,
    selectLevel: 2,
    passLevel: 1,
    gameCount: 1,
    funcOpen: FuncType.UPGRADE,
  });
  expect([userData.getLevelBoxStates(1), userData.isFuncGuide(FuncType.UPGRADE)]).toEqual([[1, 1, 0], true]);
  expect([server.snapshot().coin, hostWords, shown('btnDouble')]).toEqual([1869, ['over'], undefined]);
});

test.each([
  [false, 2],
  [true, 3],
])('after an earlier level (won: %s), the home offers level %d', async (isWin, next) => {
  await showResult({ level: 5, passLevel: 4 }, { isWin }, () => (userData.selectLevel = 2));
  expect([userData.selectLevel, userData.level]).toEqual([next, 5]);
});

test('when the host hears "over", the result is stored, and so is what its listeners save', async () => {
  const stored: unknown[] = [];
  // A second upload waits for the running one, and this one would also wait for the save batch.
  const saveMore = () => void server.updateHeroList([3, 2, 1]);
  await showResult({}, { isWin: true, coin: 1869 }, () => {
    EventManager.instance.once(UserEvent.DAILY_TASK_SAVE, saveMore);
    vi.spyOn(globalThis, 'alert').mockImplementation(() => void stored.push(readAccount()?.archive));
  });
  expect(stored).toMatchObject([{ game_coin: 1869, game_level: 2, game_heroList: [3, 2, 1] }]);
});

test('a task that is claimed while the loser collapses stays paid', async () => {
  const task = { id: 2, progress: 9, total: 9, state: DailyTaskState.FINISHED };
  const { stage } = await bootWar({ record: { funcOpen: FuncType.DAILY_TASK, dailyTasks: { 2: task } } });
  SceneManager.instance.runScene('Battle', 'kv_battle');
  await stage.until(() => gameMgr?.gameInit);
  gameMgr.gameFail();
  await stage.run(0.1);
  EventManager.instance.emit(UserEvent.DAILY_TASK_RECEIVE, task.id);
  await stage.run(0.1);
  EventManager.instance.emit(GameEvent.GAME_END, false);
  await stage.until(() => shown('ResultPopup'));
  expect([userData.diamond, server.snapshot().diamond]).toEqual([20, 20]);
});

test("what is saved for a watched video is stored at once, even if it didn't ask for that", async () => {
  const { stage } = await bootWar({ record: {} });
  const storedOrder = async (order: number[]) => {
    void server.updateHeroList(order);
    await settle();
    return readAccount()?.archive.game_heroList;
  };
  await AdManager.instance.showRewardedVideoAd({ name: 'order', pos: 1 });
  expect(await storedOrder([2, 3, 1])).toEqual([2, 3, 1]);
  await stage.run(2);
  expect(await storedOrder([1, 2, 3])).toEqual([2, 3, 1]);
});

describe('the ways out', () => {
  test('doubling and going back in one breath doubles once and goes home once', async () => {
    const { stage, hostWords } = await showResult({ gameStartCount: 3 });
    const back = vi.spyOn(SceneManager.instance, 'backScene');
    for (const name of ['btnDouble', 'btnDouble', 'btnBack']) stage.tap(find(`ResultPopup/${name}`));
    await stage.until(isAtHome);
    expect([userData.coin, hostWords, back.mock.calls.length]).toEqual([200, ['over', 'video'], 1]);
  });

  test('a double tap on the way back does not start the next battle, even if the home is slow to load', async () => {
    const { stage } = await showResult({ funcOpen: 0xff });
    const load = ResUtil.loadScene.bind(ResUtil);
    vi.spyOn(ResUtil, 'loadScene').mockImplementationOnce((home) => stage.run(0.3).then(() => load(home)));
    const startBattle = vi.spyOn(server, 'gameStart');
    stage.tap(find('ResultPopup/btnBack'));
    await stage.until(isAtHome);
    await stage.run(0.2);
    stage.tap(find('btnGame'));
    await stage.run(1);
    expect(startBattle).not.toHaveBeenCalled();
    stage.tap(find('btnGame'));
    await stage.until(() => startBattle.mock.calls.length > 0);
    await stage.until(() => gameMgr?.gameInit);
  });

  test('a failed video says why, grants nothing and leaves every button working', async () => {
    const { stage, hostWords } = await showResult({ gameStartCount: 3 });
    const failure = { errCode: -1, errMsg: '看完视频，才能获取奖励' };
    const toast = vi.spyOn(ToastMgr.instance, 'showToast');
    vi.spyOn(AdManager.instance, 'showRewardedVideoAd').mockRejectedValue(failure);
    for (const name of ['btnDouble', 'btnShare', 'btnBack']) {
      stage.tap(find(`ResultPopup/${name}`));
      await stage.run(0.1);
    }
    await stage.until(isAtHome);
    expect([userData.coin, hostWords, toast.mock.calls[0]]).toEqual([100, ['over', 'share'], [failure]]);
  });

  test('a report that fails leaves the way home open', async () => {
    const { stage } = await showResult({}, {}, () =>
      vi.spyOn(server, 'gameEnd').mockRejectedValue({ errCode: -1, errMsg: 'x' }),
    );
    stage.tap(find('ResultPopup/btnBack'));
    await stage.until(isAtHome);
    expect(userData.coin).toBe(0);
  });
});

describe('the tip', () => {
  test.each<[string, Partial<GameRecord>, number, string | null]>([
    ['names what the evolution lacks after this battle', { coin: NEAR_EVOLUTION }, 300, ' 加油， 进化还差200金币'],
    ['not when the doubled income only just reaches it', { coin: NEAR_EVOLUTION }, 250, null],
    ['else the gap to the next weapon', { coin: SECOND_CAR - 30 }, 20, '加油， 解锁新武器还差10金币'],
    ['not when this battle pays for it', { coin: SECOND_CAR - 30 }, 30, null],
    ['never for a player who found the videos by himself', { coin: NEAR_EVOLUTION, doDoubleVideo: 1 }, 300, null],
  ])('%s', async (_, record, coin, text) => {
    await showResult(record, { coin });
    expect(tip()).toBe(text);
  });

  test.each([
    ['进化', () => userData.getEvolveCoin(GameConfig.getEvolveInfo(2, userData.getTimelineByEra(2))!.coin)],
    ['解锁新武器', () => userData.getUpgrapeWeaponCoin(1, SECOND_CAR)],
  ])('counts to the higher price that a chaos universe asks for %s', async (goal, price) => {
    await showResult({ timeline: 4 }, { coin: 20 }, () => (userData.coin = price() - 30));
    expect(tip()).toContain(`${goal}还差10金币`);
  });

  test('is not for players who registered before it existed', async () => {
    await showResult({ coin: NEAR_EVOLUTION }, { coin: 300 }, () =>
      vi.spyOn(loginProxy, 'regTime', 'get').mockReturnValue(1724256015999),
    );
    expect(tip()).toBeNull();
  });

  test.each<[string, Partial<GameRecord>, boolean, number, string | null]>([
    ['another order', {}, false, 2, '换个顺序更强'],
    ['another order on a level beyond the era too', { level: 2 }, false, 2, '换个顺序更强'],
    ['the next era there more often', { level: 2 }, false, 3, '进化换上新武器'],
    ['the next era there once it can be paid', { level: 2, coin: tables.evolve[1].coin }, false, 2, '金币够了！'],
    ['the next era there once the order is right', { level: 2, heroList: [3, 1, 2] }, false, 2, '进化换上新武器'],
    ['more energy', { heroList: [3, 1, 2] }, false, 2, '升级能量等级'],
    ['luck', { heroList: [3, 1, 2], foodSpeedLv: 32 }, false, 2, '额外能量'],
    ['only energy in a chaos universe', { timeline: 4 }, false, 2, '升级能量等级'],
    ['nothing to a winner', {}, true, 2, null],
    ['nothing before the third battle', {}, false, 1, null],
    ['more energy on a level of an earlier era', { era: 2, level: 1 }, false, 2, '升级能量等级'],
    ['more energy there even if he has enough', { era: 2, level: 1, foodSpeedLv: 32 }, false, 2, '升级能量等级'],
  ])('with the whole convoy advises %s', async (_, record, isWin, battles, words) => {
    const { hostWords } = await showResult({ ...FULL_CONVOY, ...record }, { isWin }, () =>
      userData.setPlayNumUnlockWp(battles),
    );
    expect(tip()).toEqual(words && expect.stringContaining(words));
    expect([hostWords.length, userData.getPlayNumUnlockWp()]).toEqual([isWin || battles < 2 ? 1 : 2, battles + 1]);
  });

  test('draws the best order from the lowest floor up, with the pictures that the fire buttons show', async () => {
    await showResult({ ...FULL_CONVOY }, {}, () => userData.setPlayNumUnlockWp(2));
    const drawn = find('tips1')
      .children.filter(({ children }) => children.length > 0)
      .toSorted((a, b) => a.y - b.y)
      .map((floor) => floor.children[0].requireComponent(Sprite).frame);
    expect(drawn).toEqual(['car/t1_1/hero3', 'car/t1_1/hero1', 'car/t1_1/hero2']);
  });

  test.each([
    [undefined, 0],
    [[3, 1], 2],
    [[3, 1, 2, 1], 3],
  ])("with a server's order %j draws %i weapons", async (sequence, count) => {
    const row = { ...GameConfig.getBattleInfo(1, 1)!, sequence, failTips: '换个顺序' };
    await showResult({ ...FULL_CONVOY }, {}, () => {
      userData.setPlayNumUnlockWp(2);
      vi.spyOn(GameConfig, 'getBattleInfo').mockReturnValue(row);
    });
    const places = find('tips1').children.filter(({ active, children }) => active && children.length > 0);
    expect([texts('tips1'), places.length]).toEqual([['换个顺序'], count]);
  });

  test.each<[string, Partial<GameRecord>, boolean, string | null]>([
    ['how far the next era is', { coin: 9 }, false, `还差${NumUtil.num2Str(tables.evolve[1].coin - 10)}`],
    ['that it can be paid', { coin: tables.evolve[1].coin }, false, '金币够了！'],
    ['nothing after a win', { coin: 9 }, true, null],
    ['nothing in a chaos universe', { coin: 9, timeline: 4 }, false, null],
  ])('from the first loss on a level beyond the era on says %s', async (_, record, isWin, words) => {
    const { hostWords } = await showResult({ level: 2, ...record }, { isWin, coin: 1 });
    expect([tip(), hostWords]).toEqual([words && expect.stringContaining(words), ['over']]);
  });
});
