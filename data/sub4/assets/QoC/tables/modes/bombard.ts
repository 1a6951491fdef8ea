import type { GameTables } from '../../rows/GameTables';

export const bombardTables = () =>
  ({
    bombardGame: [
      { type: 1, linear: 100, chargingSpeed: 40, bombSpeed: 10, restitution: 0.3, EnemyDeadRate: 0 },
      { type: 0, linear: 100, chargingSpeed: 40, bombSpeed: 12, restitution: 1, EnemyDeadRate: 60 },
    ],
  }) satisfies Partial<GameTables>;
