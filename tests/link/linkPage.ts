import type { App } from '../../data/sub3/assets/main/Core/App';
import type { GameData } from '../../data/sub3/assets/main/Core/GameData';
import type { UIGame as PlayScreen } from '../../data/sub3/assets/main/UI/UIGame';
import type { GamePage, PageOptions } from '../../tools/seeing/GamePage';
import { openPage } from '../support/openPage';

/** The type of the page global `app`. */
export type AppGlobal = typeof App;
export type UIGameGlobal = PlayScreen;

/** Opens the puzzle with `record` in storage; a string is stored as it is. */
export function openLink(record: Partial<GameData> | string | null, options: PageOptions = {}): Promise<GamePage> {
  const storage = record ? { Tovalink: typeof record === 'string' ? record : JSON.stringify(record) } : undefined;
  return openPage('data/sub3/index.html', { storage, pixelRatio: 0.5, ...options });
}

/** Waits for a button to come to rest, taps it, and waits for what it opens. */
export async function press(game: GamePage, button: string): Promise<void> {
  await game.until(button, 120);
  await game.run(0.8);
  await game.tap(button);
  await game.run(0.7);
}
