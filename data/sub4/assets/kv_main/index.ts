import type { BundleContent } from '#engine';
import { collectionPrefabs } from './collection/collectionPrefabs';
import { BattleFragmentPrefab } from './fragment/BattleFragment';
import { MainLayerPrefab } from './layer/MainLayer';
import { MoreGamePopupPrefab } from './miniGames/MoreGamePopup';
import { SetupPopupPrefab } from './popup/SetupPopup';
import {
  AdvertisePopupPrefab,
  CustomSliderPopupPrefab,
  DoubleRewardPopupPrefab,
  PausePopupPrefab,
} from './popup/smallPopups';
import { Main } from './scene/Main';
import { GuideUIPrefab } from './ui/GuideUI';
import { LevelBoxUIPrefab } from './ui/LevelBoxUI';
import { ToastUIPrefab } from './ui/ToastUI';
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
    'ui/DailyTaskUI': async () => (await import('./ui/DailyTaskUI')).DailyTaskUIPrefab,
    'fragment/StoreFragment': async () => (await import('./store/StoreFragment')).StoreFragmentPrefab,
    'popup/SevenSignPopup': async () => (await import('./signIn/SevenSignPopup')).SevenSignPopupPrefab,
    'popup/GMPopup': async () => (await import('./gm/gmPopups')).GMPopupPrefab,
    'popup/GMCaptchaPopup': async () => (await import('./gm/gmPopups')).GMCaptchaPopupPrefab,
  },
} satisfies BundleContent;
