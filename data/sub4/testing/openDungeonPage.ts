import type { GamePage, PageOptions } from '#tools/seeing/GamePage';
import type { OpenPage } from '#tools/seeing/withBrowser';
import { DUNGEONS_OPEN } from './dungeonRecord';
import { openWarPage } from './openWarPage';
import type { Preset } from './presetRecord';

/** By touch from the home: tab, card and chooser of the dungeon with that id, until its battle runs. */
export async function enterDungeonByCard(game: GamePage, id: number): Promise<void> {
  for (const target of ['dungeons', `dungeon${id}/btnStart`, 'btnConfirm']) {
    await game.until(target);
    await game.run(0.5);
    await game.tap(target);
  }
  await game.until('btnPause');
}

/** Opens the game in a browser for a player to whom the dungeons are open, and enters one. */
export async function openDungeonPage(
  open: OpenPage,
  id: number,
  options: Preset & PageOptions = {},
): Promise<GamePage> {
  const game = await openWarPage(open, { ...options, record: { ...DUNGEONS_OPEN, ...options.record } });
  await enterDungeonByCard(game, id);
  return game;
}
