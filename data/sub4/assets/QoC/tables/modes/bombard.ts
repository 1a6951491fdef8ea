import type { GameTables } from '../../rows/GameTables';

export const bombardTables = () =>
  ({
    bombardGame: [
      { type: 1, linear: 75, chargingSpeed: 30, bombSpeed: 12, restitution: 0, EnemyDeadRate: 0 },
      // With `EnemyDeadRate` above 100, a path that meets the captain always ends there, so the shot depends on skill
      // alone.
      { type: 0, linear: 75, bombSpeed: 12, restitution: 1, EnemyDeadRate: 101 },
    ],
  }) satisfies Partial<GameTables>;
