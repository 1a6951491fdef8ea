export { EvolveTipPopupPrefab } from './EvolveTipPopup';
export { MoveCarTipPopupPrefab } from './MoveCarTipPopup';
export { SilverFlyPrefab } from './SilverFly';
export { UpgradeFragmentPrefab } from './UpgradeFragment';
