import type { BundleContent } from '#engine';
import { BattleFragmentPrefab } from './battleTab/BattleFragment';
import { LevelBoxUIPrefab } from './battleTab/LevelBoxUI';
import { collectionPrefabs } from './collection/collectionPrefabs';
import { Main } from './home/Main';
import { MainLayerPrefab } from './home/MainLayer';
import { MoreGamePopupPrefab } from './miniGames/MoreGamePopup';
import { GuideUIPrefab } from './overlays/GuideUI';
import { ToastUIPrefab } from './overlays/ToastUI';
import { SetupPopupPrefab } from './popups/SetupPopup';
import {
  AdvertisePopupPrefab,
  CustomSliderPopupPrefab,
  DoubleRewardPopupPrefab,
  PausePopupPrefab,
} from './popups/smallPopups';
import { upgradePrefabs } from './upgrade/upgradePrefabs';

export default {
  scenes: { Main },
  prefabs: {
    'layer/MainLayer': MainLayerPrefab,
    'fragment/BattleFragment': BattleFragmentPrefab,
    'fragment/BossFragment': async () => (await import('./dungeons/BossFragment')).default,
    'popup/BossLevelPopup': async () => (await import('./dungeons/BossLevelPopup')).default,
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
    'ui/DailyTaskUI': async () => (await import('./overlays/DailyTaskUI')).DailyTaskUIPrefab,
    'fragment/StoreFragment': async () => (await import('./store/StoreFragment')).StoreFragmentPrefab,
    'popup/SevenSignPopup': async () => (await import('./signIn/SevenSignPopup')).SevenSignPopupPrefab,
    'popup/GMPopup': async () => (await import('./gm/gmPopups')).GMPopupPrefab,
    'popup/GMCaptchaPopup': async () => (await import('./gm/gmPopups')).GMCaptchaPopupPrefab,
  },
} satisfies BundleContent;
