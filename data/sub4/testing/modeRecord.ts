import type { GameRecord } from '../assets/QoC/record/GameRecord';

/** A player who has unlocked the small modes and is past the guides. It imports no code of the game. */
export const MODES_OPEN: Partial<GameRecord> = { level: 3, passLevel: 2, gameCount: 3, weakGuide: 2 ** 20 - 1 };
