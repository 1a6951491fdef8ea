import type { GameRecord } from '../assets/QoC/record/GameRecord';
import { ALL_GUIDES } from './presetRecord';

/** A player with both dungeons unlocked, no cards and all guides done. This file imports no game code. */
export const DUNGEONS_OPEN: Partial<GameRecord> = {
  timeline: 2,
  heroList: [19, 20, 21],
  unlockHeroList: [19],
  gameCount: 60,
  funcOpen: 0xff,
  weakGuide: ALL_GUIDES,
};
