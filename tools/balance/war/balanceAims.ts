// The aims of the main line, measured over several careers of the eager, the plain and the newcoming player.
import { ERAS, stageId } from '../../../data/sub4/assets/QoC/rows/ids';
import { upTo } from '../../../data/sub4/assets/QoC/tables/curves';
import { longestDefeat, lostFights, meanRun, minutesOf, mostReplays, payOfLosing, progressInDefeat } from './defeats';
import type { EraReport } from './EraPlay';
import { mean, percent, sum } from './figures';
import type { PlayerName } from './players';
import { print } from './tables';
import type { Workers } from './Workers';

interface Aim {
  name: string;
  goal: string;
  measured: string;
  reached: boolean;
}

const atMost = (name: string, value: number, limit: number): Aim => ({
  name,
  goal: `at most ${limit}`,
  measured: value.toFixed(1),
  reached: value <= limit,
});
const atLeast = (name: string, value: number, limit: number): Aim => ({
  name,
  goal: `at least ${limit}`,
  measured: value.toFixed(2),
  reached: value >= limit,
});
const about = (name: string, value: number, goal: number): Aim => ({
  name,
  goal: `about ${goal}`,
  measured: value.toFixed(0),
  reached: Math.abs(value / goal - 1) <= 0.25,
});

/** When the eager player reaches eras 2, 3 and 4. */
const FIRST_MINUTES = [10, 22, 40];
/** When a newcomer wins the first level. */
const FIRST_WIN = { battles: 3, minutes: 5.5 };
/** Battles until the end of the first chaos universe. */
const MONTHS_BATTLES = 300;

/** Whether the first universe keeps somebody who only taps whatever is lit and never reorders his cars. */
function newcomerAims(careers: readonly EraReport[][]): Aim[] {
  const untilWin = careers.map(([{ fights }]) => fights.slice(0, 1 + fights.findIndex(({ won }) => won)));
  const eras = careers.flat();
  return [
    atMost(
      'newcomer: battles until the first win',
      Math.max(...untilWin.map(({ length }) => length)),
      FIRST_WIN.battles,
    ),
    atMost('newcomer: minutes until the first win', Math.max(...untilWin.map(minutesOf)), FIRST_WIN.minutes),
    atMost('newcomer: defeats in a row, mean of all eras', meanRun(eras), 6),
    atMost('newcomer: defeats in a row, the most', Math.max(...eras.map((era) => longestDefeat(era).length)), 10),
  ];
}

function eagerAims(universe: string, eras: readonly EraReport[]): Aim[] {
  const defeats = eras.flatMap(lostFights);
  const battles = sum(eras.map(({ fights }) => fights.length));
  const further = eras.flatMap(progressInDefeat);
  return [
    atMost(`${universe}: defeats in a row, mean of all eras`, meanRun(eras), 5),
    atMost(`${universe}: defeats in a row, the most`, Math.max(...eras.map((era) => longestDefeat(era).length)), 8),
    atLeast(`${universe}: share of wins`, 1 - defeats.length / battles, 0.25),
    atLeast(`${universe}: seconds of the shortest defeat`, Math.min(...defeats.map(({ seconds }) => seconds)), 45),
    atLeast(
      `${universe}: defeats that get further than the last`,
      further.filter(Boolean).length / further.length,
      0.5,
    ),
    atMost(
      `${universe}: eras in which losing paid better, in %`,
      100 * mean(eras.map((era) => +(payOfLosing(era) > 1))),
      0,
    ),
  ];
}

export async function balanceAims(seeds: number, universes: readonly number[], workers: Workers): Promise<void> {
  const careersOf = (player: PlayerName, timeline: number) =>
    Promise.all(
      upTo(seeds).map((seed) =>
        workers.run('career', { player, timeline, lastEra: ERAS, seed: 10_000 * seed + 100 * stageId(timeline, 1) }),
      ),
    );
  const aims: Aim[] = [];
  const plainBattles: number[] = [];
  const studies = universes.map((timeline) => ({
    timeline,
    eager: careersOf('eager', timeline),
    plain: careersOf('plain', timeline),
  }));
  for (const { timeline, eager, plain } of studies) {
    const careers = await eager;
    aims.push(...eagerAims(`universe ${timeline}, eager`, careers.flat()));
    if (timeline === 1) {
      aims.push(...newcomerAims(await careersOf('newcomer', 1)));
      const minutesUntil = (era: number) =>
        mean(careers.map((eras) => minutesOf(eras.slice(0, era - 1).flatMap(({ fights }) => fights))));
      aims.push(
        ...FIRST_MINUTES.map((goal, index) => about(`minutes until era ${index + 2}`, minutesUntil(index + 2), goal)),
      );
    }
    const plainCareers = await plain;
    plainBattles.push(mean(plainCareers.map((eras) => sum(eras.map(({ fights }) => fights.length)))));
    aims.push(
      atMost(
        `universe ${timeline}, plain: wins in a row on one level`,
        Math.max(...plainCareers.flat().map(mostReplays)),
        6,
      ),
      atMost(
        `universe ${timeline}, plain: eras given up`,
        plainCareers.flat().filter(({ finished }) => !finished).length,
        0,
      ),
    );
  }
  console.log(`\nThe plain player's battles by universe: ${plainBattles.map(Math.round).join(', ')}`);
  if (universes.length === 4) aims.push(about('plain: battles in all universes', sum(plainBattles), MONTHS_BATTLES));
  print(`The aims, over ${seeds} careers in each universe`, aims, {
    aim: ({ name }) => name,
    goal: ({ goal }) => goal,
    measured: ({ measured }) => measured,
    reached: ({ reached }) => (reached ? 'yes' : 'NO'),
  });
  console.log(`\n${percent(aims.filter(({ reached }) => reached).length / aims.length)} of the aims are reached.`);
}
