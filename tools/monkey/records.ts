import type { GameData } from '../../data/sub3/assets/main/Core/GameData';
import type { GameRecord } from '../../data/sub4/assets/QoC/record/GameRecord';
import { veteran } from '../../data/sub4/testing/playBattle';
import { presetStorage } from '../../data/sub4/testing/presetRecord';
import type { Age, GameName } from './Subject';

const purse = (coin: number, diamond: number, silver: number) => ({
  coin,
  diamond,
  silver,
  coinSum: coin,
  diamondSum: diamond,
  silverSum: silver,
});

const WAR: Record<Age, Partial<GameRecord> | undefined> = {
  new: undefined,
  // The features unlock, and their guides run, during the monkey's play.
  middle: veteran(1, 4, { passLevel: 4, gameCount: 25, weakGuide: 0, ...purse(200_000, 1500, 50) }),
  late: veteran(3, 6, { passLevel: 6, gameCount: 300, funcOpen: 0xff, ...purse(1e12, 50_000, 5000) }),
};

const LINK: Record<Age, Partial<GameData> | undefined> = {
  new: undefined,
  middle: { curLevel: 12, coin: 400, star: 40, life: 2, hintCount: 3, refreshCount: 3 },
  late: { curLevel: 75, coin: 90_000, star: 900, hintCount: 50, refreshCount: 50, addCheHuiCount: 50 },
};

/** What the device's storage holds before the first visit. */
export function firstStorage(game: GameName, age: Age): [string, string][] {
  const [war, link] = [WAR[age], LINK[age]];
  if (game === 'link') return link ? [['Tovalink', JSON.stringify(link)]] : [];
  return war ? Object.entries(presetStorage({ record: war })) : [];
}
