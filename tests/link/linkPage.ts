import type { Point } from '#engine';
import type { App } from '../../data/sub3/assets/main/Core/App';
import type { GameData } from '../../data/sub3/assets/main/Core/GameData';
import type { UIGame as PlayScreen } from '../../data/sub3/assets/main/UI/UIGame';
import type { GamePage, PageOptions } from '../../tools/seeing/GamePage';
import { openPage } from '../support/openPage';

/** The type of the page global `app`. */
export type AppGlobal = typeof App;
export type UIGameGlobal = PlayScreen;

declare const UIGame: UIGameGlobal;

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

export async function touchBoth(game: GamePage, places: Point[], seconds: number): Promise<void> {
  for (const place of places) await game.tap(place);
  await game.run(seconds);
}

/** Links what a hint would show, and shuffles by video when nothing is left, until the stones have won the level. */
export async function playToWin(game: GamePage): Promise<void> {
  const look = () => {
    const { mapMgr } = UIGame;
    const cells = mapMgr.checkHasCanEliminate()?.pathArr;
    return {
      isOver: mapMgr.isPause || mapMgr.hasDie || mapMgr.arrHasTile.length === 0,
      pair: cells && [cells[0], cells.at(-1)!].map((cell) => probe.placeOf(cell.node)),
    };
  };
  for (let seen = await game.page.evaluate(look); !seen.isOver; seen = await game.page.evaluate(look)) {
    if (seen.pair) await touchBoth(game, seen.pair, 0.25);
    else await press(game, 'btn_refresh');
  }
  await game.until('btn_Next');
}
