import type { GamePage } from '#tools/seeing/GamePage';
import { PAGES, type OpenPage } from '#tools/seeing/withBrowser';
import type { Play, Visit, VisitReport } from './Subject';

const HOME = { war: 'MainLayer', link: 'btn_start' };

/** A visit in a browser: the monkey runs inside the built page, and closing the page is the kill. */
export async function visitPage(open: OpenPage, visit: Visit): Promise<VisitReport> {
  const { now: date, seed, storage, frames } = visit;
  const game = await open(PAGES[visit.game], { date, seed, storage: Object.fromEntries(storage), pixelRatio: 1 });
  await game.page.exposeFunction('countDom', () => game.devtools.send('Memory.getDOMCounters'));
  const play = await playIn(game, visit);
  for (const error of game.takeErrors()) play.faults[error] = 'in the log of the page';
  const now = await game.page.evaluate(() => Date.now());
  const { origins } = await game.page.context().storageState();
  await game.close();
  const left = origins.flatMap(({ localStorage }) => localStorage.map(({ name, value }) => [name, value] as const));
  return { ...play, frames, now, storage: left.map(([name, value]) => [name, value]) };
}

async function playIn(game: GamePage, visit: Visit): Promise<Play> {
  try {
    await game.until(HOME[visit.game], 120);
    return await game.page.evaluate((plan) => playMonkey(plan), visit);
  } catch (error) {
    // The page was left or reloaded, or has crashed.
    return { seconds: 0, screens: {}, amounts: [], faults: { [String(error)]: game.log.slice(-20).join('\n') } };
  }
}
