import type { GamePage, PageOptions } from '#tools/seeing/GamePage';
import { PAGES, type OpenPage } from '#tools/seeing/withBrowser';
import { presetStorage, type Preset } from './presetRecord';

/** Opens the game in a browser with the preset record, and runs until the home scene is shown. */
export async function openWarPage(open: OpenPage, options: Preset & PageOptions = {}): Promise<GamePage> {
  const preset = options.record || options.base ? presetStorage(options) : {};
  const game = await open(PAGES.war, { ...options, storage: { ...preset, ...options.storage } });
  await game.until('MainLayer');
  await game.run(1);
  return game;
}
