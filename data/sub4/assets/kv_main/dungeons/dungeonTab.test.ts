import { afterEach, describe, expect, test, vi } from 'vitest';
import { content, director } from '#engine';
import { bootWar, isAtHome, type War } from '../../../testing/bootWar';
import { DUNGEONS_OPEN } from '../../../testing/dungeonRecord';
import { onDay, setClock } from '../../../testing/gameClock';
import { untilDungeonRuns } from '../../../testing/playDungeon';
import { ALL_GUIDES } from '../../../testing/presetRecord';
import { find, shown, texts } from '../../../testing/screen';
import { readAccount } from '../../../v2/accountFile';
import { GameEvent } from '../../kv_battle/core/GameConst';
import { gameMgr } from '../../kv_battle/core/GameManager';
import { BattleCurtain } from '../../kv_res/BattleCurtain';
import { initPlayer } from '../../QoC';
import { BOSS_DUNGEON } from '../../QoC/dungeons';
import { GameConfig } from '../../QoC/GameConfig';
import type { GameRecord } from '../../QoC/record/GameRecord';
import { ServerManager } from '../../QoC/ServerManager';
import { userData } from '../../QoC/UserData';
import { AdManager } from '../../QoLibs/ads/AdManager';
import { localError } from '../../QoLibs/core/CustomError';
import { EventManager } from '../../QoLibs/core/EventManager';
import { TimeUtil } from '../../QoLibs/time/TimeUtil';
import { ResUtil } from '../../QoLibs/ui/ResUtil';
import { dungeonEntry, hasWatchedVideo } from './dungeonEntry';

let war: War;

async function tap(...paths: string[]): Promise<void> {
  for (const path of paths) {
    await war.stage.until(() => shown(path));
    await war.stage.run(0.5);
    war.stage.tap(find(path));
  }
  await war.stage.run(0.5);
}

async function openTab(record: Partial<GameRecord> = {}, before?: () => unknown): Promise<void> {
  war = await bootWar({ record: { ...DUNGEONS_OPEN, ...record } });
  await before?.();
  await tap('dungeons');
  await war.stage.until(() => shown('BossFragment'));
}

/** Uses entries through the operation: counters preset in a record would be reset as yesterday's. */
async function useEntries(free: number, videos: number): Promise<void> {
  for (let used = 0; used < free + videos; used++) {
    const reply = await ServerManager.instance.dungeonStart(1, 1, used >= free);
    Object.assign(userData, { dungeonChallengeNum: reply.challengeNum, dungeonVideoNum: reply.videoNum });
  }
}

const cost = (path: string) => [['key', 'video'].filter((mark) => shown(`${path}/${mark}`)).join(), texts(path).at(-1)];
const videos = () => war.hostWords.filter((word) => word === 'video').length;

afterEach(() => void vi.restoreAllMocks());

describe('the cards', () => {
  test('stand in their order; a locked one says what opens it and has no button', async () => {
    await openTab({ timeline: 1, era: 3, level: 3, heroList: [7, 8, 9], unlockHeroList: [7] });
    expect(
      find('BossFragment/content').children.map(({ name }) => [...texts(name), !!shown(`${name}/btnStart`)]),
    ).toEqual([
      ['让子弹落', '闯 关', true],
      ['boss战', '42号宇宙重兵器时代解锁', false],
      ['巨物战', '宇宙2时代1解锁', false],
    ]);
    const [boss] = GameConfig.bossLevel;
    expect(GameConfig.getEvolveInfo(boss.era, boss.timeline)?.name).toBe('重兵器时代');
  });

  test('while the small modes are locked, the side card shows no keys and says what opens it', async () => {
    await openTab({ timeline: 1, era: 2, level: 1, passLevel: 1 });
    expect([cost('dungeon4/btnStart'), find('dungeon4/btnStart').grey]).toEqual([['', '闯 关'], true]);
    await tap('dungeon4/btnStart');
    expect([texts('ToastUI'), BattleCurtain.isUp]).toEqual([['通关第2关解锁'], false]);
  });

  test("a server's row for a dungeon that the game does not have gets none", async () => {
    await openTab({}, () => {
      const rows = GameConfig.bossLevel;
      vi.spyOn(GameConfig, 'bossLevel', 'get').mockReturnValue([{ ...rows[0], id: 3 }, ...rows]);
    });
    expect(find('BossFragment/content').children.map(({ name }) => name)).toEqual(['dungeon4', 'dungeon1', 'dungeon2']);
  });

  test("the side mode's card counts its cooldown down", async () => {
    await openTab({ level: 3 }, () => (userData.sideFreePlayTime = TimeUtil.getTime() + 9000));
    expect(cost('dungeon4/btnStart')).toEqual(['video', expect.stringMatching(/^[78]s$/)]);
    await war.stage.run(9);
    expect(cost('dungeon4/btnStart')).toEqual(['', '闯 关']);
  });

  test("the guide leads through the boss card's button to the chooser", async () => {
    await openTab({ weakGuide: ALL_GUIDES - 2 ** 26 });
    expect(texts()).toContain('挑战副本，赢取奖励！');
    await tap('dungeon1/btnStart');
    await war.stage.until(() => shown('BossLevelPopup'));
    expect([shown('GuideUI'), userData.isWeakGuide(26)]).toEqual([undefined, true]);
  });
});

describe('the chooser', () => {
  test.each([
    [{}, '关卡1', 'x45'],
    [{ bossDungeonLv: 3, bossDungeonWinTimes: 2 }, '关卡3', 'x51'],
    [{ bossDungeonLv: 99, bossDungeonWinTimes: 40 }, '关卡11', 'x60'],
  ])("offers the boss dungeon's one level for %j", async (record, level, reward) => {
    await openTab(record);
    await tap('dungeon1/btnStart');
    expect(texts('BossLevelPopup')).toEqual(expect.arrayContaining(['boss战', level, reward]));
    expect([shown('btnLeft'), shown('btnRight')]).toEqual([undefined, undefined]);
  });

  test("opens on the titan dungeon's highest level and turns back to the first", async () => {
    await openTab({ dungeonLevels: { 1: 1, 2: 3, 3: 1 } });
    const page = () => [
      texts('BossLevelPopup').find((it) => it.startsWith('关卡')),
      !!shown('btnLeft'),
      !!shown('btnRight'),
    ];
    await tap('dungeon2/btnStart');
    expect(page()).toEqual(['关卡3', true, false]);
    await tap('btnLeft', 'btnLeft');
    expect(page()).toEqual(['关卡1', false, true]);
    await tap('btnRight');
    expect(page()).toEqual(['关卡2', true, true]);
    expect(texts('BossLevelPopup')).toContain(`x${GameConfig.gameMode2[1].rewardNum}`);
  });
});

describe('the entries of a day', () => {
  test('are two free ones and two for a video, and return at midnight', async () => {
    await openTab({}, () => setClock(onDay(1)));
    const costs = [];
    for (let entry = 0; entry < 4; entry++) {
      await tap('dungeon1/btnStart');
      costs.push(cost('btnConfirm'));
      await tap('btnConfirm');
      const battle = await untilDungeonRuns(war);
      costs.push(videos());
      EventManager.instance.emit(GameEvent.GAME_END);
      await battle.finish(() => {});
      await battle.leave();
      await tap('dungeons');
    }
    expect(costs).toEqual([['key', '2/2'], 0, ['key', '1/2'], 0, ['video', '2/2'], 1, ['video', '1/2'], 2]);

    await tap('dungeon1/btnStart', 'btnConfirm');
    expect([texts('ToastUI'), videos(), BattleCurtain.isUp]).toEqual([['当日挑战次数不足'], 2, false]);
    expect([cost('dungeon1/btnStart'), cost('dungeon2/btnStart')]).toEqual([
      ['video', '0/2'],
      ['key', '2/2'],
    ]);
    setClock(onDay(2, 0, 0, 1));
    await war.stage.run(0.5);
    expect([cost('dungeon1/btnStart'), cost('btnConfirm')]).toEqual([
      ['key', '2/2'],
      ['key', '2/2'],
    ]);
  });

  test('a video that is refused costs none and leaves the chooser open', async () => {
    await openTab({}, () => useEntries(2, 0));
    vi.spyOn(AdManager.instance, 'showRewardedVideoAd').mockRejectedValue(localError('没有视频'));
    await tap('dungeon1/btnStart', 'btnConfirm');
    expect([texts('ToastUI'), cost('btnConfirm')]).toEqual([['没有视频'], ['video', '2/2']]);
  });

  test('a watched video counts as unused until the battle has begun: the page may be closed before', async () => {
    await openTab({}, () => useEntries(2, 0));
    await tap('dungeon1/btnStart', 'btnConfirm');
    expect([BattleCurtain.isUp, hasWatchedVideo(BOSS_DUNGEON)]).toEqual([true, true]);
    await untilDungeonRuns(war);
    expect(hasWatchedVideo(BOSS_DUNGEON)).toBe(false);
  });

  test.each([false, true])('closing the app while the battle loads costs none (by video: %s)', async (byVideo) => {
    await bootWar({ record: DUNGEONS_OPEN });
    const usedAfterRestart = () => {
      initPlayer({ client: ServerManager.instance.snapshot() });
      return byVideo ? userData.getDungeonVideoNum(1) : userData.getDungeonChallengeNum(1);
    };
    const { start, refund, begun } = dungeonEntry(BOSS_DUNGEON, 1, byVideo);
    await start();
    expect([usedAfterRestart(), usedAfterRestart()]).toEqual([0, 0]);
    await start();
    await refund!();
    expect(usedAfterRestart()).toBe(0);
    await start();
    begun!();
    expect(usedAfterRestart()).toBe(1);
  });

  const offline = () => Promise.reject(new Error('offline'));
  function failPrefab(missing: string): void {
    const load = ResUtil.loadAsset.bind(ResUtil);
    vi.spyOn(ResUtil, 'loadAsset').mockImplementation((asked) => (asked.path === missing ? offline() : load(asked)));
  }

  test.each([
    ['the bundle', 0, () => vi.spyOn(ResUtil, 'loadBundle').mockImplementationOnce(offline)],
    ['the scene', 0, () => vi.spyOn(ResUtil, 'loadScene').mockImplementationOnce(offline)],
    ['the layer', 2, () => failPrefab('layer/DungeonBattleLayer')],
    ['the boss', 0, () => failPrefab('entity/EnemyBoss2')],
    ['the land', 2, () => vi.spyOn(content, 'loadFolder').mockImplementationOnce(offline)],
  ])('a start without %s costs none after %d free ones, and no second video', async (_, free, sabotage) => {
    await openTab({}, () => useEntries(free, 0));
    await tap('dungeon1/btnStart');
    const before = cost('btnConfirm');
    sabotage();
    await tap('btnConfirm');
    await war.stage.until(() => texts().includes(ResUtil.LOAD_FAILED));
    await war.stage.until(() => isAtHome() && !BattleCurtain.isUp);
    const { archive } = readAccount()!;
    expect([archive.game_dungeonChallengeNum, userData.getDungeonVideoNum(1)]).toEqual([{ 1: free, 2: 0, 3: 0 }, 0]);

    vi.restoreAllMocks();
    if (!shown('btnConfirm')) await tap('dungeons', 'dungeon1/btnStart');
    expect(cost('btnConfirm')).toEqual(before);
    await tap('btnConfirm');
    await untilDungeonRuns(war);
    expect([director.scene?.name, gameMgr.isBossDungeon(), videos()]).toEqual(['DungeonBattle', true, free / 2]);
    expect(userData.getDungeonChallengeNum(1) + userData.getDungeonVideoNum(1)).toBe(free + 1);
  });
});
