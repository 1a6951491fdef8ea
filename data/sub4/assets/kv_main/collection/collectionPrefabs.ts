// Loaded on first use, so that the home starts without the code of cards and skills.
const reveals = () => import('./revealPopups');
const cardPopups = () => import('./cardPopups');

export const collectionPrefabs = {
  'fragment/DrawCardFragment': async () => (await import('./DrawCardFragment')).DrawCardFragmentPrefab,
  'ui/DrawSkillUI': async () => (await import('./DrawSkillUI')).DrawSkillUIPrefab,
  'popup/DrawCardPopup': async () => (await reveals()).DrawCardPopupPrefab,
  'popup/DrawSkillPopup': async () => (await reveals()).DrawSkillPopupPrefab,
  'popup/CardInfoPopup': async () => (await cardPopups()).CardInfoPopupPrefab,
  'popup/CallProbabilityPopup': async () => (await cardPopups()).CallProbabilityPopupPrefab,
  'popup/CardAttributePopup': async () => (await cardPopups()).CardAttributePopupPrefab,
  'popup/SkillInfoPopup': async () => (await import('./SkillInfoPopup')).SkillInfoPopupPrefab,
};
