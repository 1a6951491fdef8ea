import type { GamePage, PageOptions } from '#tools/seeing/GamePage';
import type { OpenPage } from '#tools/seeing/withBrowser';
import { DUNGEONS_OPEN } from './dungeonRecord';
import { openWarPage } from './openWarPage';
import type { Preset } from './presetRecord';

/** Taps from the home through the dungeon's tab, card and chooser, and waits until the battle runs. */
export async function enterDungeonByCard(game: GamePage, id: number): Promise<void> {
  for (const target of ['dungeons', `dungeon${id}/btnStart`, 'btnConfirm']) {
    await game.until(target);
    await game.run(0.5);
    await game.tap(target);
  }
  await game.until('btnPause');
}

/** Opens the game in a browser with the dungeons unlocked, and enters the dungeon `id`. */
export async function openDungeonPage(
  open: OpenPage,
  id: number,
  options: Preset & PageOptions = {},
): Promise<GamePage> {
  const game = await openWarPage(open, { ...options, record: { ...DUNGEONS_OPEN, ...options.record } });
  await enterDungeonByCard(game, id);
  return game;
}
