// The aims that matter most, on a few real battles. `npm run balance:war` shows all of them.
import { beforeAll, describe, expect, test } from 'vitest';
import { bootWar } from '../../../data/sub4/testing/bootWar';
import { EraPlay, type EraReport } from './EraPlay';
import { LAZY_PLAYERS, PLAYERS } from './players';
import { trial } from './studies';

async function playToFirstWin(era: number): Promise<EraReport> {
  const war = await bootWar({ record: era === 1 ? {} : { era, gameCount: 10 } });
  return new EraPlay(war, PLAYERS.plain).play((report) => report.win);
}

describe.each([
  { era: 1, tries: [1, 2] },
  { era: 2, tries: [2, 3, 4] },
])('a plain player who begins era $era', ({ era, tries }) => {
  let report: EraReport;
  beforeAll(async () => void (report = await playToFirstWin(era)));

  test(`wins its level at try ${tries.join(' or ')} with two boxes or more, and can buy something after every battle`, () => {
    expect(tries).toContain(report.tries);
    expect(report.win?.boxes).toBeGreaterThanOrEqual(2);
    expect(report.longestWait).toBe(1);
  });

  test('kills within ten seconds, and wins against a crowd in plain sight, a boss and a fortress that hold out', () => {
    const { crowd, unseenKills, kills, bossSeconds, fortressSeconds } = report.win!.fight;
    expect(report.fights[0].firstKill).toBeLessThan(10);
    expect(crowd).toBeGreaterThanOrEqual(12);
    expect(unseenKills / kills).toBeLessThan(0.1);
    expect(bossSeconds).toBeGreaterThan(5);
    expect(fortressSeconds).toBeGreaterThan(3);
  });

  test.each(LAZY_PLAYERS)('would have lost that battle as "%s"', async (player) => {
    expect((await trial(player, report.win!.record, 1)).won).toBe(false);
  });
});
