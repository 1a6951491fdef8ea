import { EvolveTipPopupPrefab } from './EvolveTipPopup';
import { MoveCarTipPopupPrefab } from './MoveCarTipPopup';
import { SilverFlyPrefab } from './SilverFly';
import { UpgradeFragmentPrefab } from './UpgradeFragment';

export const upgradePrefabs = {
  'fragment/UpgradeFragment': UpgradeFragmentPrefab,
  'popup/EvolveTipPopup': EvolveTipPopupPrefab,
  'popup/MoveCarTipPopup': MoveCarTipPopupPrefab,
  'anim/SilverFly': SilverFlyPrefab,
};
