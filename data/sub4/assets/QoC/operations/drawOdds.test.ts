import { expect, test, vi } from 'vitest';
import { seededRandom } from '#engine/math/seededRandom';
import { GameConfig } from '../GameConfig';
import { newGameRecord } from '../record/GameRecord';
import { CARD_QUALITY_ORDER } from '../rows/itemRows';
import { buildGameTables } from '../tables/gameTables';
import { cardOperations } from './itemOperations';
import { Ledger } from './Ledger';

const DRAWS = 100_000;

test.each([
  [3, [77.9, 20, 2.1, 0]],
  [8, [61, 32.5, 6.1, 0.4]],
  [20, [34, 41.3, 17.3, 7.4]],
])('draws at level %i come with the odds that the popup shows', async (drawCardLevel, percents) => {
  GameConfig.init(buildGameTables());
  expect(CARD_QUALITY_ORDER.map((quality) => GameConfig.getDrawOdds(drawCardLevel)[`level${quality}Rate`])).toEqual(
    percents,
  );
  vi.stubGlobal('Math', Object.create(Math, { random: { value: seededRandom(drawCardLevel) } }));
  // A ledger that drops every commit, so the draw level never rises.
  const ledger = Object.assign(new Ledger(), { commit: <Changes>(changes: Changes) => changes });
  ledger.open({ ...newGameRecord(0), drawCardLevel, diamond: Infinity });
  const { drawCardOne } = cardOperations(ledger);

  const counts = new Map<number, number>();
  for (let draw = 0; draw < DRAWS; draw++) {
    const { cardId } = await drawCardOne(false);
    counts.set(cardId, (counts.get(cardId) ?? 0) + 1);
  }
  vi.unstubAllGlobals();

  const expectShare = (ids: number[], chance: number) => {
    const share = ids.reduce((sum, id) => sum + (counts.get(id) ?? 0), 0) / DRAWS;
    const deviation = Math.sqrt((chance * (1 - chance)) / DRAWS);
    expect(Math.abs(share - chance), `cards ${ids.join()}`).toBeLessThanOrEqual(4 * deviation);
  };
  CARD_QUALITY_ORDER.forEach((quality, index) => {
    const pool = GameConfig.getQualityCard(quality);
    expectShare(pool, percents[index] / 100);
    for (const id of pool) expectShare([id], percents[index] / 100 / pool.length);
  });
});
