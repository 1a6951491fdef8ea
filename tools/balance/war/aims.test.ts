// The aims that matter most, on a few real battles. `npm run balance:war` shows all of them.
import { beforeAll, describe, expect, test } from 'vitest';
import { GameConfig } from '../../../data/sub4/assets/QoC/GameConfig';
import { ERAS } from '../../../data/sub4/assets/QoC/rows/ids';
import { bootWar } from '../../../data/sub4/testing/bootWar';
import { startBattle } from '../../../data/sub4/testing/playBattle';
import { longestDefeat, lostFights, meanRun, minutesOf, progressInDefeat } from './defeats';
import { asGuided, EraPlay, type EraReport } from './EraPlay';
import { LAZY_PLAYERS, PLAYERS } from './players';
import { career, readyFor, trial } from './studies';
import { watchBattle } from './watchBattle';

async function playToFirstWin(era: number): Promise<EraReport> {
  const war = await bootWar({ record: era === 1 ? {} : { era, gameCount: 10 } });
  return new EraPlay(war, PLAYERS.plain).play((report) => report.win);
}

describe.each([
  { era: 1, tries: [1, 2], wait: 1 },
  { era: 2, tries: [2, 3, 4], wait: 1 },
  { era: 3, tries: [2, 3, 4, 5], wait: 2 },
])('a plain player who begins era $era', ({ era, tries, wait }) => {
  let report: EraReport;
  beforeAll(async () => void (report = await playToFirstWin(era)));

  test(`wins its level at try ${tries.join(' or ')} with all three boxes, and can buy something after ${wait === 1 ? 'every battle' : 'two battles'}`, () => {
    expect(tries).toContain(report.tries);
    expect(report.win?.boxes).toBe(3);
    expect(report.longestWait).toBeLessThanOrEqual(wait);
  });

  test('wins against a crowd in plain sight, a boss and a fortress that hold out', () => {
    const { crowd, unseenKills, kills, bossSeconds, fortressSeconds } = report.win!.fight;
    expect(crowd).toBeGreaterThanOrEqual(8);
    expect(unseenKills / kills).toBeLessThan(0.1);
    // The battle is looked at four times a second, so the boss may have come up to a quarter earlier than was seen.
    expect(bossSeconds + 0.25).toBeGreaterThan(5);
    expect(fortressSeconds).toBeGreaterThan(3);
  });

  test('never looks at an empty road for long', () => {
    const { emptySeconds, seconds, longestEmpty, earlyKills } = report.win!.fight;
    expect(emptySeconds / seconds).toBeLessThan(0.15);
    // The first level opens with two lone enemies, for the guide.
    expect(longestEmpty).toBeLessThanOrEqual(era === 1 ? 4.5 : 3);
    expect(earlyKills).toBeGreaterThanOrEqual(era === 1 ? 1 : 5);
  });

  test.runIf(era > 1)('routs the first level with his new weapon, and can buy two things for it', () => {
    const [{ won, piecesLost, pieces }] = report.fights;
    expect([won, piecesLost < pieces / 4, report.firstPurchases >= 2]).toEqual([true, true, true]);
  });

  // A newcomer taps whatever is lit, which is mostly his first weapon, and must not be stuck on the first two levels.
  const losers = LAZY_PLAYERS.filter((player) => era > 2 || player !== 'only1');
  test.each(losers)('would have lost that battle as "%s"', async (player) => {
    expect((await trial(player, report.win!.record, 1)).won).toBe(false);
  });
});

describe('a player who always presses the start button and buys whatever is lit', () => {
  // Luck decides single battles, so three careers are judged together.
  const careers: EraReport[][] = [];
  let eras: EraReport[];
  beforeAll(async () => {
    for (const seed of [100, 200, 300]) careers.push(await career({ player: 'eager', timeline: 1, lastEra: 2, seed }));
    eras = careers.flat();
  }, 240_000);

  test('never loses long in a row, and wins a battle in four', () => {
    expect(meanRun(eras)).toBeLessThanOrEqual(5);
    expect(Math.max(...eras.map((era) => longestDefeat(era).length))).toBeLessThanOrEqual(8);
    const battles = eras.flatMap(({ fights }) => fights);
    expect(battles.filter(({ won }) => won).length / battles.length).toBeGreaterThan(0.25);
  });

  test('gets further with every other defeat at least, and has time to enjoy each', () => {
    const further = eras.flatMap(progressInDefeat);
    expect(further.filter(Boolean).length).toBeGreaterThanOrEqual(further.length / 2);
    expect(Math.min(...eras.flatMap(lostFights).map(({ seconds }) => seconds))).toBeGreaterThan(45);
  });

  test('reaches the second and the third era in time, and can buy something after nearly every battle', () => {
    for (const career of careers) {
      const [first, second] = career.map(({ fights }) => minutesOf(fights));
      expect(Math.abs(first - 10)).toBeLessThan(5);
      expect(Math.abs(first + second - 22)).toBeLessThan(8);
    }
    expect(Math.max(...eras.map(({ longestWait }) => longestWait))).toBeLessThanOrEqual(2);
  });
});

test('a newcomer who taps whatever is lit wins the first level at the third try at the latest', async () => {
  const war = await bootWar({ record: {} });
  const { tries } = await new EraPlay(war, PLAYERS.newcomer).play((report) => report.win);
  expect(tries).toBeLessThanOrEqual(3);
});

// The faster a win, the fewer enemies it meets. On these levels it comes nearest to the third box's kills.
test.each([
  { timeline: 1, level: 1 },
  { timeline: 2, level: 4 },
  { timeline: 3, level: 1 },
])('the fastest win on level $timeline-$level fills all boxes', async ({ timeline, level }) => {
  const record = { ...readyFor(timeline, ERAS), foodSpeedLv: 100 };
  const { won, kills } = await watchBattle(await startBattle({ record, level }), PLAYERS.plain.fight());
  expect(won).toBe(true);
  expect(kills).toBeGreaterThanOrEqual(GameConfig.getBattleInfo(level, timeline)!.conditionNum[3]);
});

test('on the first level the order that the move guide shows loses the fewest pieces', async () => {
  const lostWith = async (order: number[]) => (await trial('plain', readyFor(1, 1, order), 1)).piecesLost;
  const guided = await lostWith(asGuided([1, 2, 3]));
  expect(guided).toBeLessThan(await lostWith([1, 2, 3]));
  expect(guided).toBeLessThan((await lostWith([2, 1, 3])) / 2);
});
