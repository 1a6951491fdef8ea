import { behind } from '../shared/behind';

const load = () => import('./prefabs');

// The scene and the result popup serve the titan dungeon too.
export default {
  scenes: behind(load, ['DungeonBattle']),
  prefabs: behind(load, ['layer/DungeonBattleLayer', 'popup/BossResultPopup']),
};
