export { EvolveTipPopupPrefab } from './evolve/EvolveTipPopupPrefab';
export { MoveCarTipPopupPrefab } from './convoy/MoveCarTipPopupPrefab';
export { SilverFlyPrefab } from './evolve/SilverFly';
export { UpgradeFragmentPrefab } from './UpgradeFragmentPrefab';
