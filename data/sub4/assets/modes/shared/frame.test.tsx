// Entering and leaving all seven small modes, each with a bare layer that the test ends.
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { bundles, call, FILL, game, type Node, type PrefabEntry, ref, Widget } from '#engine';
import { bootWar, isAtHome, type War } from '../../../testing/bootWar';
import { holdNextVideo } from '../../../testing/homeVisit';
import { MODES_OPEN } from '../../../testing/modeRecord';
import { doesNothing, enterMode, ModeVisit, startMode } from '../../../testing/playMode';
import { find, shown, texts } from '../../../testing/screen';
import { settle } from '../../../testing/settle';
import { readAccount } from '../../../v2/accountFile';
import { enterSideFromCard } from '../../kv_main/miniGames/enterMiniGame';
import { BattleCurtain } from '../../kv_res/BattleCurtain';
import { GameConfig } from '../../QoC/GameConfig';
import type { MiniMode } from '../../QoC/MiniMode';
import { MINI_MODES } from '../../QoC/miniModes';
import type { GameRecord } from '../../QoC/record/GameRecord';
import { ServerManager } from '../../QoC/ServerManager';
import { AdPos, userData, UserEvent } from '../../QoC/UserData';
import { AdManager } from '../../QoLibs/ads/AdManager';
import { AudioManager } from '../../QoLibs/audio/AudioManager';
import { EventManager } from '../../QoLibs/core/EventManager';
import { qo } from '../../QoLibs/host/qo';
import { TimeUtil } from '../../QoLibs/time/TimeUtil';
import { ResUtil } from '../../QoLibs/ui/ResUtil';
import { KillsResultPopup } from './KillsResultPopup';
import { ModeLayer } from './ModeLayer';
import { killsResultPopup, modeScene, QuitButton } from './modePieces';
import { ModeScene } from './ModeScene';

const { side, defense, drop, puller, bombard, water, gunner } = MINI_MODES;
const REFUSAL = { errCode: -1, errMsg: '看完视频，才能获取奖励' };

function barePrefabs(mode: MiniMode): [string, PrefabEntry][] {
  class Layer extends ModeLayer {
    protected readonly mode = mode;
    protected layOut(board: Node): void {
      this.node.addChild(board);
    }
  }
  class Popup extends KillsResultPopup {
    protected readonly mode = mode;
  }
  const layer = ref<Layer>();
  const levels = Array.from({ length: mode.row.maxLevel() }, (_, index) => index + 1);
  const bare = (
    <node name="BareLayer">
      <Widget {...FILL} />
      <Layer ref={layer} />
      <QuitButton onClick={call(layer, 'onQuitGame')} />
    </node>
  );
  return [
    [mode.row.layer, bare],
    [mode.row.popup, killsResultPopup(mode, Popup)],
    ...levels.map((level): [string, PrefabEntry] => [mode.row.board(level), <node name={`board${level}`} />]),
  ];
}

function bareScene(mode: MiniMode): [string, PrefabEntry] {
  class Scene extends ModeScene {
    protected readonly mode = mode;
  }
  return [mode.row.scene, modeScene(mode, Scene)];
}

await bootWar();
const modes = Object.values(MINI_MODES);
const bare = {
  scenes: Object.fromEntries(modes.map(bareScene)),
  prefabs: Object.fromEntries(modes.flatMap(barePrefabs)),
};
bundles.register({ kv_battle: async () => ({ default: bare }) });

const home = (record: Partial<GameRecord> = {}) => bootWar({ record: { ...MODES_OPEN, ...record } });
const coolingDown = (seconds = 100) => ({ miniGameFreeTime: TimeUtil.getTime() + seconds * 1000 });
const watchVideos = () => vi.spyOn(AdManager.instance, 'showRewardedVideoAd');
const saved = () => ServerManager.instance.snapshot();

const FIGURES = { enemySum: 4, killEnemyNum: 5, gameTime: 59.5 };

function end(visit: ModeVisit, isWin: boolean, figures = FIGURES) {
  visit.layer.endLevel({ isWin, ...figures });
  return visit.finish(doesNothing);
}

async function tapAndWait({ stage }: War, path: string, seconds = 1): Promise<void> {
  stage.tap(find(path));
  await stage.run(seconds);
}

async function launchWith(guanka: string, record: Partial<GameRecord>): Promise<War> {
  const war = await bootWar({ record });
  vi.spyOn(qo, 'getLaunchOptionsSync').mockReturnValue({ query: { guanka } });
  userData.TAG_ENTER_URLGAME = false;
  EventManager.instance.emit(UserEvent.LEVEL_CHANGE);
  return war;
}

// Every upload sets the game's clock to the real time, which barely advances in a test: follow the stepped frames.
beforeEach(() => void vi.spyOn(TimeUtil, 'getTime').mockImplementation(() => 1.8e12 + Math.round(game.clock())));

afterEach(() => {
  vi.restoreAllMocks();
});

// oxfmt-ignore
describe.each([
  ['side',    side,    'sideGamePlayCount',    '看视频进副玩法1', AdPos.ENTER_SIDE_GAME,   '副玩法重新挑战',  AdPos.SIDE_GAME_REPLAY,    300, false],
  ['defense', defense, 'dfGamePlayCount',      '看视频进副玩法2', AdPos.ENTER_DF_GAME,     '副玩法重新挑战',  AdPos.DF_GAME_REPLAY,      300, true],
  ['drop',    drop,    'dropGamePlayCount',    '看视频进副玩法3', AdPos.ENTER_DROP_GAME,   '副玩法3重新挑战', AdPos.DROP_GAME_REPLAY,    600, true],
  ['puller',  puller,  'pullerGamePlayCount',  '看视频进副玩法4', AdPos.ENTER_PULLER_GAME, '副玩法4重新挑战', AdPos.PULLER_GAME_REPLAY,  300, false],
  ['bombard', bombard, 'bombardGamePlayCount', '看视频进副玩法1', AdPos.ENTER_SIDE_GAME,   '副玩法重新挑战',  AdPos.BOMBARD_GAME_REPLAY, 300, true],
  ['water',   water,   'waterGamePlayCount',   '看视频进副玩法6', AdPos.ENTER_PULLER_GAME, '副玩法重新挑战',  AdPos.WATER_GAME_REPLAY,   300, true],
  ['gunner',  gunner,  'gunerGamePlayCount',   '看视频进副玩法7', AdPos.ENTER_GUNER_GAME,  '副玩法7重新挑战', AdPos.GUNER_GAME_REPLAY,   300, false],
] as const)('%s', (_, mode, plays, entryName, entryPos, replayName, replayPos, cooldown, musicGoesOn) => {
  test('the cooldown costs a video, a loss another, and quitting starts the cooldown anew', async () => {
    const war = await home({ sideGamePlayCount: 1, ...coolingDown() });
    const [videos, stopMusic] = [watchVideos(), vi.spyOn(AudioManager.instance, 'stopBgm')];
    const before = saved()[plays];
    const visit = await enterMode(war, mode);
    const { level } = mode;
    expect([userData.selectBattleType, saved()[plays]]).toEqual([mode.row.id, before + 1]);

    await end(visit, false);
    expect(texts(visit.popup)).toEqual(expect.arrayContaining(['挑战失败', '1分00秒', '4', '100%', '重新挑战']));
    expect([shown('rewardNode'), saved().diamond]).toEqual([undefined, userData.diamond]);
    await visit.playOn();
    expect([mode.level, saved()[plays]]).toEqual([level, before + 1]);
    expect(videos.mock.calls.flat()).toEqual([{ name: entryName, pos: entryPos }, { name: replayName, pos: replayPos }]);

    userData.miniFreePlayTime = 0;
    stopMusic.mockClear();
    await visit.leave();
    expect((userData.miniFreePlayTime - TimeUtil.getTime()) / 1000 / cooldown).toBeCloseTo(1, 1);
    expect(stopMusic.mock.calls.length === 0).toBe(musicGoesOn);
  });

  test('the launch option opens it once, while locked, and its result leads only home', async () => {
    const war = await launchWith(String(mode.row.id), {});
    const visit = new ModeVisit(war, mode);
    await visit.untilOpen();
    await end(visit, true);
    expect(texts(visit.popup)).toEqual(expect.arrayContaining(['返回主界面', '需通过主玩法第2关， 可以继续挑战']));
    expect(shown(`${visit.popup}/btnBack`)).toBeUndefined();
    await tapAndWait(war, 'btnContinue', 2);
    expect([isAtHome(), BattleCurtain.isUp, userData[mode.row.launchFlag]]).toEqual([true, false, false]);
  });

  test.skipIf(mode === drop)('the last level pays once, and level 1 follows it', async () => {
    const level = mode.row.maxLevel();
    const visit = await startMode(mode, { level });
    const [diamonds, reward] = [userData.diamond, mode.reward()];
    await end(visit, true);
    expect(reward).toBeGreaterThan(0);
    expect(texts('rewardNode')).toEqual([`奖励: +${reward}`]);
    await visit.playOn();
    expect(shown('board1')).toBeDefined();

    userData[mode.row.levelField] = level;
    await end(visit, true);
    expect([shown('rewardNode'), userData.diamond, saved().diamond]).toEqual([undefined, diamonds + reward, diamonds + reward]);
  });
});

const DAY = 24 * 3600;

test.each([
  [{}, 100, [side, defense, drop, puller, bombard, water, gunner]],
  [{ dfGamePlayCount: 1 }, 100, [side, bombard]],
  [{ waterGamePlayCount: 1, gunerGamePlayCount: 1, bombardGamePlayCount: 1 }, 100, modes],
  [{ sideGamePlayCount: 1 }, 100, []],
  // The cooldown began on a clock that was a day ahead.
  [{ sideGamePlayCount: 1 }, DAY, modes],
])('after the plays %o and with a cooldown of %i s these enter free', async (plays, cooldown, free) => {
  const war = await home({ ...plays, ...coolingDown(cooldown) });
  const videos = watchVideos().mockRejectedValue(REFUSAL);
  vi.spyOn(BattleCurtain, 'isUp', 'get').mockReturnValue(true);
  const entersFree = ({ row }: MiniMode) => {
    videos.mockClear();
    EventManager.instance.emit(UserEvent.START_MINI_GAME, { id: row.id });
    return videos.mock.calls.length === 0;
  };
  expect(modes.filter(entersFree)).toEqual(free);
  await war.stage.run(0.1);
});

test.each([
  [side, { curSideGameLevel: 99 }, 1],
  [side, { curSideGameLevel: 2, sideGameGMMode: 3 }, 3],
  [side, { curSideGameLevel: 2, sideGameGMMode: 99 }, 2],
  [defense, { dfGameGMMode: GameConfig.getDfGameMaxLevel() }, 1],
  [defense, { dfGameGMMode: 2 }, 2],
  [water, { curWaterGameLevel: 0 }, 1],
  [bombard, { pullerGameGMMode: 2 }, 2],
  [gunner, { pullerGameGMMode: 2 }, 2],
])('case %#: the entry chooses the level', async (mode, record, level) => {
  await enterMode(await home(record), mode);
  expect(shown(`board${level}`)).toBeDefined();
});

test("a marble level's row is copied at the entry and again for the next level", async () => {
  const copied = () => [userData.pullerRoleHp, userData.pullerUseEra, userData.pullerUseLevel];
  const rowOf = (level: number) =>
    [GameConfig.getPullerGameInfo(level)!].flatMap((it) => [it.roleHp, it.era, it.levelEnemy]);
  const visit = await startMode(puller, { level: 2 });
  expect(copied()).toEqual(rowOf(2));
  await end(visit, true);
  await visit.playOn();
  expect(copied()).toEqual(rowOf(3));
});

test('locked modes, a refused video and a mode without screens leave the player at home with a word', async () => {
  const refused = async (war: War, button: string, word: string) => {
    const before = saved();
    await tapAndWait(war, button, 0.5);
    expect([isAtHome(), BattleCurtain.isUp, saved()]).toEqual([true, false, before]);
    expect(texts()).toContain(word);
  };
  await refused(await bootWar({ record: {} }), 'btnSideGame', '通关第2关解锁');
  watchVideos().mockRejectedValue(REFUSAL);
  const war = await home({ sideGamePlayCount: 1, ...coolingDown() });
  await refused(war, 'btnSideGame', REFUSAL.errMsg);
  vi.spyOn(GameConfig, 'getSideGameMaxLevel').mockReturnValue(0);
  await refused(war, 'btnSideGame', '功能暂未开放，敬请期待');
});

test('the list shows the modes that can be played, and what they cost', async () => {
  vi.spyOn(GameConfig, 'getDropGameMaxLevel').mockReturnValue(0);
  vi.spyOn(GameConfig, 'getGunerGameMaxLevel').mockReturnValue(0);
  const war = await home(coolingDown());
  await tapAndWait(war, 'btnMiniGameEnter');
  expect(find('MoreGamePopup/content').children.map(({ name }) => name)).toEqual([
    'game1',
    'game2',
    'game4',
    'game5',
    'game6',
  ]);
  expect(texts('game2')).toEqual(['解锁']);
  await tapAndWait(war, 'game2/btnStart', 3);
  expect([userData.selectBattleType, shown('MoreGamePopup')]).toEqual([defense.row.id, undefined]);
});

test('the buttons count the cooldown down, and the panel slides in and out', async () => {
  const war = await home({ dfGamePlayCount: 1, ...coolingDown(8) });
  const hiddenAt = find('miniGamePanel').x;
  expect(texts('btnSideGame')).toContainEqual(expect.stringMatching(/^[4-7]s$/));
  await tapAndWait(war, 'btnPanel');
  await tapAndWait(war, 'miniGamePanel/btnBack', 7);
  expect([find('miniGamePanel').x, texts('btnSideGame'), shown('btnSideGame/video')]).toEqual([
    hiddenAt,
    ['闯关'],
    undefined,
  ]);
  await tapAndWait(war, 'btnPanel');
  await tapAndWait(war, 'btnWaterGame', 3);
  expect(userData.selectBattleType).toBe(water.row.id);
});

test("the dungeon tab's side card has a video of its own", async () => {
  const war = await home();
  const videos = watchVideos();
  void enterSideFromCard(true);
  await new ModeVisit(war, side).untilOpen();
  expect(videos.mock.calls.flat()).toEqual([{ name: '看视频进副玩法', pos: AdPos.ENTER_SIDE_GAME }]);
});

test('a visitor by the launch option who has unlocked the modes plays on in the side mode', async () => {
  const visit = new ModeVisit(await launchWith('1', MODES_OPEN), side);
  await visit.untilOpen();
  await end(visit, true);
  expect(texts('btnContinue')).toEqual(['下一关']);
});

test('a refused retry leaves only the way home; testers retry without a video', async () => {
  const visit = await startMode(puller);
  const videos = watchVideos().mockRejectedValue(REFUSAL);
  await end(visit, false, { enemySum: 0, killEnemyNum: 0, gameTime: 0 });
  await tapAndWait(visit.war, 'btnContinue');
  await tapAndWait(visit.war, 'btnContinue', 0.1);
  expect(videos).toHaveBeenCalledOnce();
  expect(texts()).toEqual(expect.arrayContaining([REFUSAL.errMsg, '0%']));
  await visit.leave();

  vi.spyOn(qo, 'getChannel').mockReturnValue('gmLite');
  const tester = await startMode(puller);
  await end(tester, false);
  await tester.playOn();
  expect(videos).toHaveBeenCalledOnce();
});

test('a retry video that ends only after the player has left pays for the next entry', async () => {
  const visit = await startMode(puller);
  const video = holdNextVideo();
  await end(visit, false);
  await tapAndWait(visit.war, 'btnContinue');
  await visit.leave();
  video.watched();
  await visit.war.stage.run(1);
  expect([isAtHome(), BattleCurtain.isUp]).toEqual([true, false]);
  vi.restoreAllMocks();
  const videos = watchVideos();
  await enterMode(visit.war, puller);
  expect(videos).not.toHaveBeenCalled();
});

test('"下一关" waits for a slow end report', async () => {
  const visit = await startMode(puller);
  const { endPullerGame } = ServerManager.instance;
  let answer = () => {};
  vi.spyOn(ServerManager.instance, 'endPullerGame').mockImplementation((...result) =>
    new Promise<void>((resolve) => (answer = resolve)).then(() => endPullerGame(...result)),
  );
  await end(visit, true);
  await tapAndWait(visit.war, 'btnContinue', 3);
  answer();
  await visit.war.stage.until(() => shown('board2'));
});

test('a win is still shown after a quit whose report fails slowly', async () => {
  const visit = await startMode(puller);
  let fail = (_error: Error) => {};
  vi.spyOn(ServerManager.instance, 'endPullerGame').mockReturnValueOnce(new Promise((_, reject) => (fail = reject)));
  void visit.layer.onQuitGame();
  visit.layer.endLevel({ isWin: true, ...FIGURES });
  await visit.war.stage.run(2);
  expect(visit.layer.result).toBeNull();
  fail(new Error('timeout'));
  await visit.war.stage.until(() => texts().includes('挑战成功'));
});

test.each(['the quit button', 'the result popup'])(
  'a win is saved once, before the player leaves by %s',
  async (way) => {
    const visit = await startMode(puller);
    const reward = puller.reward();
    const reports = vi.spyOn(ServerManager.instance, 'endPullerGame');
    visit.layer.decide({ isWin: true, ...FIGURES });
    await settle();
    const stored = readAccount()!.archive;
    expect([stored.game_diamond, stored.game_curPullerGameLevel, puller.level]).toEqual([reward, 2, 1]);
    if (way === 'the result popup') await end(visit, true);
    await visit.leave();
    expect([userData.diamond, puller.level, reports.mock.calls.length]).toEqual([reward, 2, 1]);
  },
);

test.each(['layer', 'board', 'popup'] as const)(
  'a %s that fails to load gives a message and the way home, and the next entry needs no second video',
  async (part) => {
    const war = await home({ sideGamePlayCount: 1, ...coolingDown() });
    const videos = watchVideos();
    const failing = part === 'board' ? puller.row.board(1) : puller.row[part];
    const loadAsset = ResUtil.loadAsset.bind(ResUtil);
    vi.spyOn(ResUtil, 'loadAsset').mockImplementation((address) =>
      address.path === failing ? Promise.reject(new Error('404')) : loadAsset(address),
    );
    EventManager.instance.emit(UserEvent.START_MINI_GAME, { id: puller.row.id });
    await war.stage.until(() => texts().includes(ResUtil.LOAD_FAILED));
    await war.stage.until(() => isAtHome() && !BattleCurtain.isUp);

    vi.mocked(ResUtil.loadAsset).mockRestore();
    await (await enterMode(war, puller)).leave();
    expect(videos).toHaveBeenCalledOnce();
    await enterMode(war, puller);
    expect(videos).toHaveBeenCalledTimes(2);
  },
);
