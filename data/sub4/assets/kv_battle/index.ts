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

const scenes = { Battle: battleScenePrefab('Battle', BattleScene) };

// Some prefabs follow the config tables, which the start-up loads before anything asks for this bundle.
const prefabs = { 'popup/ResultPopup': ResultPopupPrefab };

export default {
  scenes: { ...scenes, ...ofModes('scenes') },
  prefabs: { ...prefabs, ...enemyPrefabs(), ...playerPrefabs, ...ofModes('prefabs') },
} satisfies BundleContent;

declare module '../QoLibs/ui/assetPaths' {
  interface Bundles {
    kv_battle: {
      scenes: typeof scenes;
      prefabs: typeof prefabs & ReturnType<typeof enemyPrefabs> & typeof playerPrefabs;
    };
  }
}
