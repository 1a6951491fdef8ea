/** The bundle of all battle scenes and prefabs, which the home fetches ahead and enters. */
export const BATTLE_BUNDLE = 'kv_battle';
