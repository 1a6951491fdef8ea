import { GameConfig } from '../../QoC/GameConfig';
import { behind } from '../shared/behind';
import { TITAN_FOLDER, TitanKey } from './titanKeys';

const load = () => import('./prefabs');

const entities = [
  ...GameConfig.gameMode2.flatMap(({ boss, role }) => [TitanKey.titan(boss), TitanKey.hero(role)]),
  ...[1, 2, 3].map(TitanKey.skill),
];

export default { prefabs: behind(load, ['layer/DungeonTitanLayer', ...entities.map((key) => TITAN_FOLDER + key)]) };
