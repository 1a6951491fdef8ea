import { afterEach, expect, test, vi } from 'vitest';
import { qo } from '../host/qo';
import { QoHttp } from '../net/QoHttp';
import { LayerManager } from '../ui/LayerManager';
import { SceneManager } from '../ui/SceneManager';
import { TipUtil } from '../ui/TipUtil';
import { BaseSubGameDataManager } from './BaseSubGameDataManager';
import { BaseSubGameUtil, SubGameView } from './BaseSubGameUtil';

const fish = { gameType: 'fish', path: 'Fish', bundleName: 'pond' };

afterEach(() => void vi.restoreAllMocks());

test.each([
  ['v2', { fish_score: 3, fishing_x: 1 }, 'fish_score'],
  ['v3', { fish: { score: 3 } }, 'fish.score'],
] as const)('in the format %s a sub-game sees and saves only its own values', async (server, record, savedKey) => {
  qo.gameConfig.server = server;
  const save = vi.spyOn(QoHttp.instance, 'setUserData').mockResolvedValue(undefined);
  const manager = new BaseSubGameDataManager();
  manager.initData(record);
  manager.initConfig({ fish_speed: 2, fish: 1 });
  await manager.setGameData('fish', { score: 5 });
  expect(save.mock.calls[0][0]).toEqual({ [savedKey]: 5 });
  expect([manager.getGameData('fish'), manager.getGameConfig('fish')]).toEqual([{ score: 3 }, { speed: 2 }]);
});

test('a second entry is refused until the first game is left', async () => {
  const toast = vi.spyOn(TipUtil, 'showErrorToast').mockReturnValue();
  const run = vi.spyOn(SceneManager.instance, 'runScene').mockReturnValue();
  const back = vi.spyOn(SceneManager.instance, 'backScene').mockReturnValue();
  await BaseSubGameUtil.enterGame({ ...fish, uiType: SubGameView.SCENE });
  await BaseSubGameUtil.enterGame({ ...fish, gameType: 'hunt', uiType: SubGameView.SCENE });
  BaseSubGameUtil.leaveGame('hunt');
  expect([BaseSubGameUtil.curGameType, run.mock.calls.length, toast.mock.calls[0][0]]).toMatchObject([
    'fish',
    1,
    { errMsg: '正在进入游戏中' },
  ]);
  BaseSubGameUtil.leaveGame('fish');
  expect([BaseSubGameUtil.curGameType, back.mock.calls.length]).toEqual([null, 1]);
});

test('a layer that fails to load does not lock the sub-games', async () => {
  vi.spyOn(LayerManager.instance, 'show').mockResolvedValue();
  vi.spyOn(QoHttp.instance, 'reportEventData').mockReturnValue();
  await BaseSubGameUtil.enterGame({ ...fish, uiType: SubGameView.LAYER });
  expect(BaseSubGameUtil.curGameType).toBeNull();
});
