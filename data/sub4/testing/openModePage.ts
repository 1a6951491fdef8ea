import type { GamePage, PageOptions } from '#tools/seeing/GamePage';
import type { OpenPage } from '#tools/seeing/withBrowser';
import { MODES_OPEN } from './modeRecord';
import { openWarPage } from './openWarPage';
import type { Preset } from './presetRecord';

/** Runs until the loading curtain has closed and opened again. */
export async function untilLevelOpens(game: GamePage): Promise<void> {
  await game.until('BattleLoadingUI');
  await game.until(() => !probe.find('BattleLoadingUI'));
}

/** From the battle tab, by touch: opens the list, scrolls to the card of mode `id`, and starts the mode. */
export async function enterModeByCard(game: GamePage, id: number): Promise<void> {
  await game.tap('btnMiniGameEnter');
  await game.until('MoreGamePopup');
  await game.run(0.5);
  const startButton = `game${id}/btnStart`;
  const belowTheList = () =>
    game.page.evaluate((button) => {
      const { view } = probe.engine;
      return probe.placeOf(probe.find(button)!).y - (view.height / 2 + 440);
    }, startButton);
  for (let swipes = 0; swipes < 8 && (await belowTheList()) > 0; swipes++) {
    await game.drag({ x: 200, y: 900 }, { x: 200, y: 700 }, 30);
    await game.run(1.5);
  }
  await game.tap(startButton);
  await untilLevelOpens(game);
}

/** Opens the game in a browser for a player who has unlocked the small modes, and enters one by its card. */
export async function openModePage(open: OpenPage, id: number, options: Preset & PageOptions = {}): Promise<GamePage> {
  const game = await openWarPage(open, { ...options, record: { ...MODES_OPEN, ...options.record } });
  await enterModeByCard(game, id);
  return game;
}
