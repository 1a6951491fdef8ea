import type { GameRecord } from '../assets/QoC/record/GameRecord';
import { ALL_GUIDES } from './presetRecord';

/** A player to whom both dungeons are open, without cards and past the guides. It imports no code of the game. */
export const DUNGEONS_OPEN: Partial<GameRecord> = {
  timeline: 2,
  heroList: [19, 20, 21],
  unlockHeroList: [19],
  gameCount: 60,
  funcOpen: 0xff,
  weakGuide: ALL_GUIDES,
};
