import type { BundleContent } from '#engine';
import { DailyTaskUIPrefab } from '../kv_res/dailyTask/DailyTaskUIPrefab';
import { GuideUIPrefab } from '../kv_res/guide/GuideUIPrefab';
import { ToastUIPrefab } from '../kv_res/toast/ToastUIPrefab';
import { BattleFragmentPrefab } from './battleTab/BattleFragmentPrefab';
import { LevelBoxUIPrefab } from './battleTab/LevelBoxUIPrefab';
import { collectionPrefabs } from './collection/collectionPrefabs';
import { Main } from './home/Main';
import { MainLayerPrefab } from './home/MainLayerPrefab';
import { MoreGamePopupPrefab } from './miniGames/MoreGamePopupPrefab';
import { SetupPopupPrefab } from './popups/SetupPopupPrefab';
import {
  AdvertisePopupPrefab,
  CustomSliderPopupPrefab,
  DoubleRewardPopupPrefab,
  PausePopupPrefab,
} from './popups/smallPopups';
import { upgradePrefabs } from './upgrade/upgradePrefabs';

const scenes = { Main };

const prefabs = {
  'layer/MainLayer': MainLayerPrefab,
  'fragment/BattleFragment': BattleFragmentPrefab,
  'fragment/BossFragment': async () => (await import('./dungeons/BossFragmentPrefab')).default,
  'popup/BossLevelPopup': async () => (await import('./dungeons/BossLevelPopupPrefab')).default,
  'ui/DailyTaskUI': DailyTaskUIPrefab,
  'ui/GuideUI': GuideUIPrefab,
  'ui/LevelBoxUI': LevelBoxUIPrefab,
  'ui/ToastUI': ToastUIPrefab,
  'popup/SetupPopup': SetupPopupPrefab,
  'popup/MoreGamePopup': MoreGamePopupPrefab,
  'popup/PausePopup': PausePopupPrefab,
  'popup/DoubleRewardPopup': DoubleRewardPopupPrefab,
  'popup/CustomSliderPopup': CustomSliderPopupPrefab,
  'popup/AdvertisePopup': AdvertisePopupPrefab,
  ...upgradePrefabs,
  ...collectionPrefabs,
  // These prefabs are loaded on first use, so that the home starts without their code.
  'fragment/StoreFragment': async () => (await import('./store/StoreFragmentPrefab')).StoreFragmentPrefab,
  'popup/SevenSignPopup': async () => (await import('./signIn/SevenSignPopupPrefab')).SevenSignPopupPrefab,
  'popup/GMPopup': async () => (await import('./gm/gmPopups')).GMPopupPrefab,
  'popup/GMCaptchaPopup': async () => (await import('./gm/gmPopups')).GMCaptchaPopupPrefab,
};

export default { scenes, prefabs } satisfies BundleContent;

declare module '../QoLibs/ui/assetPaths' {
  interface Bundles {
    kv_main: { scenes: typeof scenes; prefabs: typeof prefabs };
  }
}
