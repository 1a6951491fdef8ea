// Each is fetched when it is first asked for: the home starts without the code of cards and skills.
const reveals = () => import('./revealPopups');

export const collectionPrefabs = {
  'popup/DrawCardPopup': async () => (await reveals()).DrawCardPopupPrefab,
  'popup/DrawSkillPopup': async () => (await reveals()).DrawSkillPopupPrefab,
};
