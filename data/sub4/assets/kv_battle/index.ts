import type { BundleContent } from '#engine';
import { playerPrefabs } from './convoy/playerPrefabs';
import { enemyPrefabs } from './enemies/enemyPrefabs';
import { battleLayer } from './layer/BattleLayer';
import { battleScene } from './layer/BattleScene';
import { ResultPopupPrefab } from './result/ResultPopup';

// The families of prefabs follow the tables, which the start-up has read before anything asks for this bundle.
export default {
  scenes: { Battle: battleScene },
  prefabs: {
    'layer/BattleLayer': battleLayer,
    'popup/ResultPopup': ResultPopupPrefab,
    ...enemyPrefabs(),
    ...playerPrefabs,
  },
} satisfies BundleContent;
