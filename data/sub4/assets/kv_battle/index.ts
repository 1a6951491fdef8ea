import type { BundleContent } from '#engine';
import { BattleScene } from '../kv_battle_js/layer/BattleScene';
import { playerPrefabs } from './convoy/playerPrefabs';
import { enemyPrefabs } from './enemies/enemyPrefabs';
import { battleScene } from './layer/BattleScene';
import { ResultPopupPrefab } from './result/ResultPopup';

/** Every folder under `modes/` names its scenes and prefabs in its `index.ts`. */
const modes = Object.values(import.meta.glob<BundleContent>('../modes/*/index.ts', { eager: true, import: 'default' }));
const ofModes = (kind: 'scenes' | 'prefabs') =>
  Object.fromEntries(modes.flatMap((mode) => Object.entries(mode[kind] ?? {})));

// The prefabs of both sides read the config tables. That is safe: the start-up loads them before anything asks for this bundle.
export default {
  scenes: { Battle: battleScene('Battle', BattleScene), ...ofModes('scenes') },
  prefabs: {
    'popup/ResultPopup': ResultPopupPrefab,
    ...enemyPrefabs(),
    ...playerPrefabs,
    ...ofModes('prefabs'),
  },
} satisfies BundleContent;
