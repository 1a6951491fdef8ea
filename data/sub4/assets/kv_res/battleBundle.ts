/** The bundle of all battle scenes and prefabs. The home preloads it. */
export const BATTLE_BUNDLE = 'kv_battle';
