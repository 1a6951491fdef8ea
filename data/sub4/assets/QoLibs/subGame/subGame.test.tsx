import { afterEach, expect, test, vi } from 'vitest';
import { bundles, director, Label } from '#engine';
import { headless } from '#engine/testing/headless';
import { qo } from '../host/qo';
import { QoHttp } from '../net/QoHttp';
import { AppBase } from '../ui/AppBase';
import { LayerBase } from '../ui/LayerBase';
import { LayerManager } from '../ui/LayerManager';
import { PopupBase } from '../ui/PopupBase';
import { PopupManager } from '../ui/PopupManager';
import { SceneManager } from '../ui/SceneManager';
import { BaseSubGameDataManager } from './BaseSubGameDataManager';
import { BaseSubGameUtil, SubGameView } from './BaseSubGameUtil';

const stage = await headless();
const pond = {
  prefabs: {
    FishLayer: (
      <node name="FishLayer">
        <LayerBase />
      </node>
    ),
    FishPopup: (
      <node name="FishPopup">
        <PopupBase />
      </node>
    ),
  },
  scenes: { Home: <node name="Home" />, FishScene: <node name="FishScene" /> },
};
declare module '../ui/assetPaths' {
  interface Bundles {
    pond: typeof pond;
  }
}
bundles.register({ pond: async () => ({ default: pond }) });
AppBase.init();
LayerManager.instance.init();
PopupManager.instance.init();
SceneManager.instance.runScene('Home', 'pond');
await stage.until(() => director.scene);

const onTop = () =>
  (PopupManager.instance.getCurrentPopup() ?? LayerManager.instance.getCurrentLayer() ?? director.scene)?.name;

afterEach(() => {
  PopupManager.instance.removeAll();
  vi.restoreAllMocks();
});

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

test.each([
  ['FishLayer', SubGameView.LAYER, 'Home', [['game_enter_fish', 1, 1]]],
  ['FishScene', SubGameView.SCENE, 'Home', []],
  ['FishPopup', SubGameView.POPUP, 'FishPopup', []],
])('%s keeps other games out until it is left', async (path, uiType, afterLeaving, reports) => {
  const report = vi.spyOn(QoHttp.instance, 'reportEventData');
  await BaseSubGameUtil.enterGame({ gameType: 'fish', uiType, path, bundleName: 'pond' });
  await BaseSubGameUtil.enterGame({ gameType: 'hunt', uiType, path: 'Hunt', bundleName: 'pond' });
  BaseSubGameUtil.leaveGame('hunt');
  await stage.run(0.5);
  const toast = director.find('AppBase/TipNode/Toast/Text')?.requireComponent(Label).text;
  expect([BaseSubGameUtil.curGameType, onTop(), toast]).toEqual(['fish', path, '正在进入游戏中']);

  BaseSubGameUtil.leaveGame('fish');
  await stage.run(2);
  expect([BaseSubGameUtil.curGameType, onTop()]).toEqual([null, afterLeaving]);
  expect(report.mock.calls.filter(([key]) => key.startsWith('game_enter'))).toEqual(reports);
});

test('a layer that fails to load does not lock the sub-games', async () => {
  await BaseSubGameUtil.enterGame({ gameType: 'fish', uiType: SubGameView.LAYER, path: 'Missing', bundleName: 'pond' });
  expect(BaseSubGameUtil.curGameType).toBeNull();
});
