import type { GameRecord } from '../assets/QoC/record/GameRecord';
import { ALL_GUIDES } from './presetRecord';

/** A player with the small modes unlocked and the guides done. This file imports no game code. */
export const MODES_OPEN: Partial<GameRecord> = { level: 3, passLevel: 2, gameCount: 3, weakGuide: ALL_GUIDES };
