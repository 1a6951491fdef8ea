import type { BundleContent } from '#engine';
import { playerPrefabs } from './convoy/playerPrefabs';
import { enemyPrefabs } from './enemies/enemyPrefabs';
import { BattleScene } from './layer/BattleScene';
import { battleScenePrefab } from './layer/battleScenePrefab';
import { ResultPopupPrefab } from './result/ResultPopupPrefab';

/** Every folder under `modes/` names its scenes and prefabs in its `index.ts`. */
const modes = Object.values(import.meta.glob<BundleContent>('../modes/*/index.ts', { eager: true, import: 'default' }));
const ofModes = (kind: 'scenes' | 'prefabs') =>
  Object.fromEntries(modes.flatMap((mode) => Object.entries(mode[kind] ?? {})));

// The prefabs of both sides read the config tables. That is safe: the start-up loads them before anything asks for this bundle.
export default {
  scenes: { Battle: battleScenePrefab('Battle', BattleScene), ...ofModes('scenes') },
  prefabs: {
    'popup/ResultPopup': ResultPopupPrefab,
    ...enemyPrefabs(),
    ...playerPrefabs,
    ...ofModes('prefabs'),
  },
} satisfies BundleContent;
