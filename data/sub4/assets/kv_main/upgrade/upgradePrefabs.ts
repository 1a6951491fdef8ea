// Loaded on first use, so that the home starts without the code of upgrades and eras.
const upgrade = () => import('./upgradeTab');

export const upgradePrefabs = {
  'fragment/UpgradeFragment': async () => (await upgrade()).UpgradeFragmentPrefab,
  'popup/EvolveTipPopup': async () => (await upgrade()).EvolveTipPopupPrefab,
  'popup/MoveCarTipPopup': async () => (await upgrade()).MoveCarTipPopupPrefab,
  'anim/SilverFly': async () => (await upgrade()).SilverFlyPrefab,
};
