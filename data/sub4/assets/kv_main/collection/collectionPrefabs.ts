// Loaded on first use, so that the home starts without the code of cards and skills.
const reveals = () => import('./reveal/revealPopups');
const cardPopups = () => import('./cards/cardPopups');

export const collectionPrefabs = {
  'fragment/DrawCardFragment': async () => (await import('./DrawCardFragmentPrefab')).DrawCardFragmentPrefab,
  'ui/DrawSkillUI': async () => (await import('./skills/DrawSkillUIPrefab')).DrawSkillUIPrefab,
  'popup/DrawCardPopup': async () => (await reveals()).DrawCardPopupPrefab,
  'popup/DrawSkillPopup': async () => (await reveals()).DrawSkillPopupPrefab,
  'popup/CardInfoPopup': async () => (await cardPopups()).CardInfoPopupPrefab,
  'popup/CallProbabilityPopup': async () => (await cardPopups()).CallProbabilityPopupPrefab,
  'popup/CardAttributePopup': async () => (await cardPopups()).CardAttributePopupPrefab,
  'popup/SkillInfoPopup': async () => (await import('./skills/SkillInfoPopupPrefab')).SkillInfoPopupPrefab,
};
