import { behind } from '../shared/behind';

export default { prefabs: behind(() => import('./prefabs'), ['layer/DungeonBattleLayer']) };
