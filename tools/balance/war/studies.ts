// The studies: units of work that one process runs from start to end. Their arguments and results travel as JSON.
import { FuncType } from '../../../data/sub4/assets/QoC/enums/FuncType';
import { GameConfig } from '../../../data/sub4/assets/QoC/GameConfig';
import type { GameRecord } from '../../../data/sub4/assets/QoC/record/GameRecord';
import { slotIndex, SLOTS, stageId, unitId } from '../../../data/sub4/assets/QoC/rows/ids';
import { BALANCE } from '../../../data/sub4/assets/QoC/tables/balance';
import { buildGameTables } from '../../../data/sub4/assets/QoC/tables/gameTables';
import { userData } from '../../../data/sub4/assets/QoC/UserData';
import { bootWar } from '../../../data/sub4/testing/bootWar';
import { startBattle, veteran } from '../../../data/sub4/testing/playBattle';
import { EraPlay, type EraReport } from './EraPlay';
import { mean } from './figures';
import { type PlayerName, PLAYERS } from './players';
import { type Fight, watchBattle } from './watchBattle';

/** A level, and the seed of the battles on it. */
export interface LevelPlan {
  timeline: number;
  level: number;
  seed: number;
}

export interface CareerPlan {
  player: PlayerName;
  timeline: number;
  /** The career ends after this era. */
  lastEra: number;
  seed: number;
}

/** All functions of the home, and the guides that open with them, were seen in universe 1. */
const ALL_FUNCTIONS = Object.values(FuncType).reduce((sum, bit) => sum | bit, 0);

/** Plays one universe from its first battle. No upgrade survives a universe jump, so each can be simulated alone. */
export async function career({ player, timeline, lastEra, seed }: CareerPlan): Promise<EraReport[]> {
  const war = await bootWar({
    record: timeline === 1 ? {} : { timeline, gameCount: 100, funcOpen: ALL_FUNCTIONS },
    seed,
  });
  const eras: EraReport[] = [];
  do eras.push(await new EraPlay(war, PLAYERS[player]).play());
  while (eras.at(-1)!.finished && eras.length < lastEra && userData.proTimeline === timeline);
  return eras;
}

/** One battle on the own level of the record's era. */
export async function trial(player: PlayerName, record: Partial<GameRecord>, seed: number): Promise<Fight> {
  return watchBattle(await startBattle({ record, level: record.era, seed }), PLAYERS[player].fight());
}

const BATTLES = buildGameTables().battle;

/** The slots of the level's `sequence`. */
export const advisedOrder = (timeline: number, level: number): number[] =>
  BATTLES[stageId(timeline, level) - 1].sequence!.map((id) => slotIndex(id) + 1);

/** A player with all weapons and the energy that a level is made for; `order` names the cars' slots from the lowest up. */
export function readyFor(timeline: number, level: number, order = advisedOrder(timeline, level)): Partial<GameRecord> {
  const heroList = order.map((slot) => unitId(timeline, level, slot));
  return veteran(timeline, level, { heroList, foodSpeedLv: BALANCE.food.winLevel[level - 1] });
}

const FIT = { firstStep: 1.2, lastStep: 1.025, turns: 4, mostBattles: 16 };

/**
 * Finds the toughness of the record's own level at which the player wins half the battles: raises it after a win and
 * lowers it after a loss, in smaller steps after each reversal.
 */
export async function breakEven(player: PlayerName, record: Partial<GameRecord>, seed: number): Promise<number> {
  await bootWar();
  const balance = structuredClone(BALANCE);
  const [toughness, index] = [balance.enemies.toughness[record.timeline! - 1], record.era! - 1];
  const turns: number[] = [];
  let [step, wonLast] = [FIT.firstStep, undefined as boolean | undefined];
  for (let battle = 0; battle < FIT.mostBattles && turns.length < FIT.turns; battle++) {
    GameConfig.init(buildGameTables(balance));
    const { won } = await trial(player, record, seed + battle);
    if (wonLast === !won) {
      // The break-even point lies about half a step back.
      turns.push(toughness[index] * step ** (won ? 0.5 : -0.5));
      step = Math.max(FIT.lastStep, Math.sqrt(step));
    }
    toughness[index] *= won ? step : 1 / step;
    wonLast = won;
  }
  GameConfig.init(buildGameTables());
  return turns.length > 0 ? mean(turns.slice(-2)) : toughness[index];
}

const ENERGY_SEARCH = { firstStep: 4, battles: 10 };

/**
 * The energy level with which the player wins the level every other time with an era's convoy in that order: goes down
 * after a win and up after a loss, in smaller steps after each reversal.
 */
async function energyFor(player: PlayerName, era: number, order: number[], { timeline, level, seed }: LevelPlan) {
  const turns: number[] = [];
  let [energy, step, wonLast] = [
    BALANCE.food.winLevel[era - 1],
    ENERGY_SEARCH.firstStep,
    undefined as boolean | undefined,
  ];
  for (let battle = 0; battle < ENERGY_SEARCH.battles; battle++) {
    const record = { ...readyFor(timeline, era, order), foodSpeedLv: energy };
    const { won } = await watchBattle(
      await startBattle({ record, level, seed: seed + battle }),
      PLAYERS[player].fight(),
    );
    // Won without any upgrade.
    if (won && energy === 0) return 0;
    if (wonLast === !won) {
      turns.push(energy);
      step = Math.max(1, Math.round(step / 2));
    }
    energy = Math.max(0, energy + (won ? -step : step));
    wonLast = won;
  }
  return Math.round(turns.length > 0 ? mean(turns.slice(-4)) : energy);
}

/** The energy level that gets both the plain player and the newcomer, who never reorders his cars, through the level. */
export async function energyNeeded(era: number, plan: LevelPlan): Promise<number> {
  const advised = await energyFor('plain', era, advisedOrder(plan.timeline, era), plan);
  return Math.max(advised, await energyFor('newcomer', era, [...SLOTS], plan));
}
