import { GameConfig } from '../../QoC/GameConfig';
import { behind } from '../shared/behind';
import { TITAN_FOLDER, TitanKey } from './titanKeys';

const entities = [
  ...GameConfig.gameMode2.flatMap(({ boss, role }) => [TitanKey.titan(boss), TitanKey.hero(role)]),
  ...[1, 2, 3].map(TitanKey.skill),
].map((key) => `${TITAN_FOLDER}${key}` as const);

const names = {
  prefabs: ['layer/DungeonTitanLayer', ...entities],
} as const;

export default behind(() => import('./prefabs'), names);

declare module '../../QoLibs/ui/assetPaths' {
  interface Bundles {
    'kv_battle/titan': typeof names;
  }
}
