import type { GameTables } from '../../rows/GameTables';

export const bombardTables = () =>
  ({
    bombardGame: [
      { type: 1, linear: 75, chargingSpeed: 30, bombSpeed: 12, restitution: 0, EnemyDeadRate: 0 },
      // Above 100, a path that meets the captain always ends there: the one shot is skill, not luck.
      { type: 0, linear: 75, bombSpeed: 12, restitution: 1, EnemyDeadRate: 101 },
    ],
  }) satisfies Partial<GameTables>;
