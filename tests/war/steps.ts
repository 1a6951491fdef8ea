// Common player actions in the war-car game's browser tests, all by touch.
import type { GamePage } from '#tools/seeing/GamePage';

export const textOf = (game: GamePage, name: string) =>
  game.page.evaluate((what) => probe.texts(probe.find(what)!).join(' '), name);

export async function press(game: GamePage, target: string): Promise<void> {
  await game.until(target);
  // Wait until the target has sprung open or been uncovered.
  await game.run(1);
  await game.tap(target);
}

export async function goHome(game: GamePage): Promise<void> {
  await press(game, 'btnBack');
  await game.until('BattleFragment');
  await game.run(1);
}

/** Gives the running battle up. */
export async function leaveBattle(game: GamePage): Promise<void> {
  await press(game, 'btnPause');
  await press(game, 'btnConfirm');
  await goHome(game);
}

/** Reloads at once, without waiting for the next upload, as a player who closes the app. */
export async function reopen(game: GamePage): Promise<void> {
  await game.reload();
  await game.until('BattleFragment');
}
