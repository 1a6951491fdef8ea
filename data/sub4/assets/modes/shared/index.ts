import { behind } from './behind';

const dungeon = () => import('./dungeon/prefabs');

export default { scenes: behind(dungeon, ['DungeonBattle']), prefabs: behind(dungeon, ['popup/BossResultPopup']) };
