import { expect, inject, it } from 'vitest';
import { seededRandom } from '#engine/math/seededRandom';
import { START_PAGES } from '#tools/build/pageFrame';
import type { GamePage } from '#tools/seeing/GamePage';
import { openWarPage } from '../../data/sub4/testing/openWarPage';
import { openPage } from '../support/openPage';
import { leaveBattle, press } from './steps';

/**
 * The seconds of play in the stored record. They are saved like all other progress, so they show how much a restart
 * loses.
 */
async function storedSeconds(game: GamePage): Promise<number> {
  const { origins } = await game.page.context().storageState();
  const account = origins[0].localStorage.find(({ name }) => name === 'kv_server_account')!.value;
  return Number(/"base_today_num":\{"online":(\d+)/.exec(account)?.[1] ?? 0);
}

it('has stored everything when the page is left, and starts from there', async () => {
  const game = await openWarPage(openPage, { record: { diamond: 321 }, storage: { Tovalink: 'the link puzzle' } });
  const address = game.page.url();
  const random = seededRandom(3);
  for (let visit = 0; visit < 3; visit++) {
    const before = await storedSeconds(game);
    const seconds = 2 + Math.floor(random() * 20);
    await game.run(seconds);
    await game.page.goto(inject('packageUrl') + START_PAGES[0]);
    // The old page's last write may become visible only a moment after the next page has opened.
    await expect.poll(() => storedSeconds(game), { timeout: 60_000 }).toBeGreaterThanOrEqual(before + seconds - 1);
    await game.page.goto(address);
    await game.until('321');
  }
  expect(await game.page.evaluate(() => localStorage.getItem('Tovalink'))).toBe('the link puzzle');
});

it('loads again when it is shown after another page has played, and has written nothing over that', async () => {
  const older = await openWarPage(openPage, { pixelRatio: 1 });
  const newer = await older.openBeside();
  await newer.until('BattleFragment');
  await press(newer, 'btnGame');
  await leaveBattle(newer);
  const loaded = older.page.waitForEvent('load');
  await older.page.evaluate(`dispatchEvent(new Event('pagehide')); dispatchEvent(new Event('pageshow'))`);
  await loaded;
  // The first battle has opened the upgrade tab, and the guide to it lets no other touch through.
  await press(older, 'upgrade');
  await press(older, 'battle');
  await press(older, 'btnGame');
  await leaveBattle(older);
  expect(await older.page.evaluate('localStorage.kv_server_account')).toContain('"game_gameCount":2');
});

it.each([
  ['the storage', `Object.defineProperty(window, 'localStorage', { get() { throw new Error('Access is denied'); } })`],
  ['its calls', `localStorage.__proto__ = { getItem() { throw new Error('Access is denied'); } }`],
])('plays in a web view that forbids %s, and says that nothing is saved', async (_, forbid) => {
  const game = await openWarPage(openPage, { before: (page) => page.addInitScript(forbid) });
  await game.until('存储空间不足，进度暂时无法保存', 65);
  expect(game.takeErrors()).toContainEqual(expect.stringContaining('game/batchUpdate'));
});
