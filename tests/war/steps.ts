// Common player actions in the war-car game's browser tests, all by touch.
import type { GamePage } from '#tools/seeing/GamePage';
import type { GameManager } from '../../data/sub4/assets/kv_battle/core/GameManager';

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

/** Buys weapons in turn, as fast as the energy comes, until the main battle is over. */
export async function fightOn(game: GamePage, ...fireButtons: string[]): Promise<void> {
  await game.page.evaluate(() => void (probe.engine.director.timeScale = 2));
  for (let turn = 0; turn < 100 && !(await game.shows('ResultPopup')); turn++) {
    await game.tap(fireButtons[turn % fireButtons.length]);
    await game.run(3);
  }
  await game.page.evaluate(() => void (probe.engine.director.timeScale = 1));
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

/** Wins the small mode's level at once, to spare the test a minute of play. */
export async function winAtOnce(game: GamePage): Promise<void> {
  await game.run(3);
  await game.page.evaluate(() => {
    const battle = probe.component('GameManager') as GameManager;
    battle.enemySum = 0;
    battle.checkWin();
  });
}

export const videos = (game: GamePage): number => game.alerts.filter((word) => word === 'video').length;
