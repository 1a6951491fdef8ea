// The pieces of work that one process does from start to end. Their arguments and results travel as JSON.
import { GameConfig } from '../../../data/sub4/assets/QoC/GameConfig';
import type { GameRecord } from '../../../data/sub4/assets/QoC/record/GameRecord';
import { BALANCE } from '../../../data/sub4/assets/QoC/tables/balance';
import { buildGameTables } from '../../../data/sub4/assets/QoC/tables/gameTables';
import { userData } from '../../../data/sub4/assets/QoC/UserData';
import { bootWar } from '../../../data/sub4/testing/bootWar';
import { startBattle, veteran } from '../../../data/sub4/testing/playBattle';
import { EraPlay, type EraReport } from './EraPlay';
import { type PlayerName, PLAYERS } from './players';
import { type Fight, watchBattle } from './watchBattle';

export interface CareerPlan {
  player: PlayerName;
  timeline: number;
  /** He stops after this era. */
  lastEra: number;
  seed: number;
}

/** A universe from its first battle on. Nothing that makes a player stronger survives the jump, so each stands alone. */
export async function career({ player, timeline, lastEra, seed }: CareerPlan): Promise<EraReport[]> {
  const war = await bootWar({ record: timeline === 1 ? {} : { timeline, gameCount: 100 }, seed });
  const eras: EraReport[] = [];
  do eras.push(await new EraPlay(war, PLAYERS[player]).play());
  while (eras.at(-1)!.finished && eras.length < lastEra && userData.proTimeline === timeline);
  return eras;
}

/** One battle on the own level of the record's era. */
export async function trial(player: PlayerName, record: Partial<GameRecord>, seed: number): Promise<Fight> {
  return watchBattle(await startBattle({ record, level: record.era, seed }), PLAYERS[player].fight());
}

/** The player for whom a level is made. The very first is made for two weapons. */
function readyFor(timeline: number, level: number): Partial<GameRecord> {
  const record = veteran(timeline, level, { foodSpeedLv: BALANCE.food.winLevel[level - 1] });
  return timeline === 1 && level === 1 ? { ...record, unlockHeroList: record.heroList?.slice(0, 2) } : record;
}

const FIT = { battles: 12, settling: 3, firstStep: 1.2, lastStep: 1.04 };

/** The toughness at which that player wins every other battle: it goes up after a win and down after a loss. */
export async function breakEven(timeline: number, level: number, seed: number): Promise<number> {
  await bootWar();
  const balance = structuredClone(BALANCE);
  const toughness = balance.enemies.toughness[timeline - 1];
  let sum = 0;
  for (let battle = 0; battle < FIT.battles; battle++) {
    GameConfig.init(buildGameTables(balance));
    const { won } = await trial('plain', readyFor(timeline, level), seed + battle);
    const step = Math.max(FIT.lastStep, FIT.firstStep ** (1 / (1 + battle / 2)));
    toughness[level - 1] *= won ? step : 1 / step;
    if (battle >= FIT.settling) sum += toughness[level - 1];
  }
  GameConfig.init(buildGameTables());
  return sum / (FIT.battles - FIT.settling);
}
