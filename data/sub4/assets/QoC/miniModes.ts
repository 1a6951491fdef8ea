import { QoUtil } from '../QoLibs/net/QoUtil';
import { AdPos } from './enums/AdPos';
import { UserEvent } from './enums/UserEvent';
import { EBattlerType, GameConfig } from './GameConfig';
import { MiniMode, type MiniModeKey } from './MiniMode';
import { BALL_FIELDS } from './player/BattleChoice';
import type { BallBoardInfo } from './rows/modeRows';
import { needed } from './rows/needed';
import { ServerManager } from './ServerManager';
import ToolUtil from './ToolUtil';
import { userData } from './UserData';

const server = ServerManager.instance;
const BOMBARD_REWARD = 20;
const SIDE_ENTRY_VIDEO = { name: '看视频进副玩法1', pos: AdPos.ENTER_SIDE_GAME };
const REPLAY_VIDEO = '副玩法重新挑战';

/** True until one of the first four modes has been played. */
export const _firstPlayMiniGame = (): boolean =>
  userData.sidePlayCount + userData.dfGamePlayCount + userData.dropGamePlayCount + userData.pullerGamePlayCount === 0;

const firstSidePlay = () => userData.sidePlayCount === 0;

const untilFirstWin =
  (winsOf: (level: number) => number, rowOf: (level: number) => { rewardNum: number } | undefined) => (level: number) =>
    winsOf(level) === 0 ? (rowOf(level)?.rewardNum ?? 0) : 0;

function copyBoardRow(
  board: keyof typeof BALL_FIELDS,
  rowOf: (level: number) => BallBoardInfo | undefined,
  level: number,
) {
  const { roleHp, timeline, era, levelEnemy } = needed(rowOf(level), `${board}Game`, level);
  const fields = BALL_FIELDS[board];
  userData[fields.roleHp] = roleHp;
  userData[fields.timeline] = timeline;
  userData[fields.era] = era;
  userData[fields.level] = levelEnemy;
}

/** The seven small modes, in the order of their ids. */
export const MINI_MODES: Readonly<Record<MiniModeKey, MiniMode>> = {
  side: new MiniMode({
    key: 'side',
    id: EBattlerType.SIDEGAME,
    name: '让子弹落',
    scene: 'SideGame',
    layer: 'sideGame/SideGameLayer',
    board: (level) => `sideGame/sideModeLevel${level}`,
    popup: 'popup/SideResultPopup',
    nextEvent: UserEvent.NEXT_SIDE_GAME,
    music: true,
    onLeaving: 'stopMusic',
    levelField: 'curSideGameLevel',
    launchFlag: 'bVideoEnterSide',
    maxLevel: () => GameConfig.getSideGameMaxLevel(),
    forcedLevel: () => userData.sideGameGMMode,
    copyRow: () => copyBoardRow('side', GameConfig.getSideGameInfo, userData.curSideGameLevel),
    isFirstPlay: firstSidePlay,
    launchMayGoOn: () => userData.checkSideGameOpen(),
    entryVideo: SIDE_ENTRY_VIDEO,
    replayVideo: { name: REPLAY_VIDEO, pos: AdPos.SIDE_GAME_REPLAY },
    reportStart: () => server.startSideGame(),
    reportEnd: (...result) => server.endSideGame(...result),
    rewardFor: untilFirstWin(userData.getSideGameLevelCount, GameConfig.getSideGameInfo),
  }),

  defense: new MiniMode({
    key: 'defense',
    id: EBattlerType.DEFENSEGAME,
    name: '最后防线',
    scene: 'DefenseGame',
    layer: 'defenceGame/DefenGameLayer',
    board: (level) => `defenceGame/dfGameLevel${level}`,
    popup: 'popup/DfResultPopup',
    nextEvent: UserEvent.NEXT_DF_GAME,
    music: true,
    onLeaving: 'nothing',
    levelField: 'curDfGameLevel',
    launchFlag: 'bVideoEnterDf',
    maxLevel: () => GameConfig.getDfGameMaxLevel(),
    forcedLevel: () => (userData.dfGMMode < GameConfig.getDfGameMaxLevel() ? userData.dfGMMode : 0),
    isFirstPlay: _firstPlayMiniGame,
    entryVideo: { name: '看视频进副玩法2', pos: AdPos.ENTER_DF_GAME },
    replayVideo: { name: REPLAY_VIDEO, pos: AdPos.DF_GAME_REPLAY },
    reportStart: () => server.startDfGame(),
    reportEnd: (...result) => server.endDfGame(...result),
    rewardFor: untilFirstWin(userData.getDfLevelCount, GameConfig.getDfGameInfo),
  }),

  drop: new MiniMode({
    key: 'drop',
    id: EBattlerType.DROPGAME,
    name: '天降神兵',
    scene: 'DropGame',
    layer: 'dropGame/DropGameLayer',
    board: () => 'dropGame/DropModeLevel1',
    popup: 'popup/DropResultPopup',
    nextEvent: UserEvent.NEXT_DROP_GAME,
    music: false,
    onLeaving: 'stopEffects',
    levelField: 'curDropGameLevel',
    launchFlag: 'bVideoEnterDrop',
    maxLevel: () => GameConfig.getDropGameMaxLevel(),
    forcedLevel: () => ToolUtil.randomNumber(1, GameConfig.getDropGameMaxLevel()),
    isFirstPlay: _firstPlayMiniGame,
    entryVideo: { name: '看视频进副玩法3', pos: AdPos.ENTER_DROP_GAME },
    replayVideo: { name: '副玩法3重新挑战', pos: AdPos.DROP_GAME_REPLAY },
    reportStart: () => server.startDropGame(),
    reportEnd: (...result) => server.endDropGame(...result),
    cooldown: 600,
    movesOnAfterLoss: () => QoUtil.isGMLite(),
  }),

  puller: new MiniMode({
    key: 'puller',
    id: EBattlerType.PULLERGAME,
    name: '拔销下落',
    scene: 'PullerGame',
    layer: 'pullerGame/PullerGameLayer',
    board: (level) => `pullerGame/PullerModeLevel${level}`,
    popup: 'popup/PullerResultPopup',
    nextEvent: UserEvent.NEXT_PULLER_GAME,
    music: true,
    onLeaving: 'stopMusic',
    levelField: 'curPullerGameLevel',
    launchFlag: 'bVideoEnterPuller',
    maxLevel: () => GameConfig.getPullerGameMaxLevel(),
    forcedLevel: () => userData.pullerGameGMMode,
    copyRow: () => copyBoardRow('puller', GameConfig.getPullerGameInfo, userData.curPullerGameLevel),
    isFirstPlay: _firstPlayMiniGame,
    entryVideo: { name: '看视频进副玩法4', pos: AdPos.ENTER_PULLER_GAME },
    replayVideo: { name: '副玩法4重新挑战', pos: AdPos.PULLER_GAME_REPLAY },
    reportStart: () => server.startPullerGame(),
    reportEnd: (...result) => server.endPullerGame(...result),
    rewardFor: untilFirstWin(userData.getPullerGameLevelCount, GameConfig.getPullerGameInfo),
  }),

  bombard: new MiniMode({
    key: 'bombard',
    id: EBattlerType.BOMBARDGAME,
    name: '爆破鬼才',
    scene: 'BombardGame',
    layer: 'bombardGame/BombardGameLayer',
    board: (level) => `bombardGame/bombardLevel${level}`,
    popup: 'popup/BombardResultPopup',
    nextEvent: UserEvent.NEXT_BOMBARD_GAME,
    music: true,
    onLeaving: 'nothing',
    levelField: 'curBombardGameLevel',
    launchFlag: 'bVideoEnterBombard',
    maxLevel: () => GameConfig.getBombardGameMaxLevel(),
    forcedLevel: () => userData.pullerGameGMMode,
    isFirstPlay: firstSidePlay,
    entryVideo: SIDE_ENTRY_VIDEO,
    replayVideo: { name: REPLAY_VIDEO, pos: AdPos.BOMBARD_GAME_REPLAY },
    reportStart: () => server.startBombardGame(),
    // Every result is reported as level 1 with the same reward; the operation pays it for the first win only.
    reportEnd: (isWin, cooldown, reward) =>
      cooldown ? server.endBombardGame(isWin, cooldown, reward, 1) : server.endBombardGame(isWin),
    rewardFor: () => BOMBARD_REWARD,
  }),

  water: new MiniMode({
    key: 'water',
    id: EBattlerType.WATERGAME,
    name: '守护绿洲',
    scene: 'WaterGame',
    layer: 'waterGame/WaterGameLayer',
    board: (level) => `waterGame/waterGameLevel${level}`,
    popup: 'popup/WaterResultPopup',
    nextEvent: UserEvent.NEXT_WATER_GAME,
    music: false,
    onLeaving: 'stopEffects',
    levelField: 'curWaterGameLevel',
    launchFlag: 'bVideoEnterWater',
    maxLevel: () => GameConfig.getWaterGameMaxLevel(),
    forcedLevel: () => userData.waterGameGMMode,
    isFirstPlay: _firstPlayMiniGame,
    entryVideo: { name: '看视频进副玩法6', pos: AdPos.ENTER_PULLER_GAME },
    replayVideo: { name: REPLAY_VIDEO, pos: AdPos.WATER_GAME_REPLAY },
    reportStart: () => server.startWaterGame(),
    reportEnd: (...result) => server.endWaterGame(...result),
    rewardFor: untilFirstWin(userData.getWaterGameLevelCount, GameConfig.getWaterInfo),
  }),

  gunner: new MiniMode({
    key: 'gunner',
    id: EBattlerType.GUNERGAME,
    name: '荒野大枪客',
    scene: 'GunerGame',
    layer: 'gunerGame/GunerGameLayer',
    board: (level) => `gunerGame/GunerModeLevel${level}`,
    popup: 'popup/GunerResultPopup',
    nextEvent: UserEvent.NEXT_GUNER_GAME,
    music: true,
    onLeaving: 'stopMusic',
    levelField: 'curGunerGameLevel',
    launchFlag: 'bVideoEnterGuner',
    maxLevel: () => GameConfig.getGunerGameMaxLevel(),
    forcedLevel: () => userData.pullerGameGMMode,
    copyRow: () => copyBoardRow('guner', GameConfig.getGunerGameInfo, userData.curGunerGameLevel),
    isFirstPlay: _firstPlayMiniGame,
    entryVideo: { name: '看视频进副玩法7', pos: AdPos.ENTER_GUNER_GAME },
    replayVideo: { name: '副玩法7重新挑战', pos: AdPos.GUNER_GAME_REPLAY },
    reportStart: () => server.startGunerGame(),
    reportEnd: (...result) => server.endGunerGame(...result),
    rewardFor: untilFirstWin(userData.getGunerGameLevelCount, GameConfig.getGunerGameInfo),
  }),
};

export const miniModeById = (id: unknown): MiniMode | undefined =>
  Object.values(MINI_MODES).find(({ row }) => row.id === id);
