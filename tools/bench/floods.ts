// What the marble modes' thick frames share.
import type { GamePage } from '../seeing/GamePage';

/** Runs until the assault is on the screen while the board is still in flood. */
export async function untilAssault(game: GamePage): Promise<GamePage> {
  await game.until(() => (probe.component('GameManager') as { gameTime: number }).gameTime > 37, 60);
  return game;
}

/** Drags the cup until its node stands at that x of the board's drawing. */
export async function dragCupTo(game: GamePage, x: number): Promise<void> {
  const way = x - 375 - (await game.page.evaluate(() => probe.find('cup')!.x));
  const from = { x: way > 0 ? 40 : 710, y: 900 };
  await game.drag(from, { ...from, x: from.x + way });
}
