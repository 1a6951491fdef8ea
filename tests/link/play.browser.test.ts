import { expect, it } from 'vitest';
import type { Point } from '#engine';
import type { App } from '../../data/sub3/assets/main/Core/App';
import type { UIGame as PlayScreen } from '../../data/sub3/assets/main/UI/UIGame';
import type { GamePage } from '../../tools/seeing/GamePage';
import { openPage } from '../support/openPage';

// The page's own globals.
declare const app: typeof App;
declare const UIGame: PlayScreen;

const PAGE = 'data/sub3/index.html';

async function press(game: GamePage, button: string): Promise<void> {
  await game.until(button, 120);
  await game.run(0.8);
  await game.tap(button);
  await game.run(0.7);
}

async function touchBoth(game: GamePage, places: Point[], seconds: number): Promise<void> {
  for (const place of places) await game.tap(place);
  await game.run(seconds);
}

/** Links what a hint would show, and shuffles by video when nothing is left, until the stones have won the level. */
async function playToWin(game: GamePage): Promise<void> {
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

it('teaches level 1 by touch, wins it, and goes on to level 2, which a reload remembers', async () => {
  const game = await openPage(PAGE, { pixelRatio: 0.5 });
  await press(game, 'btn_start');
  for (const kind of [6, 4, 3, 2]) {
    await game.until('shouZhi');
    await game.run(0.7);
    if (kind === 2) expect(await game.texts()).toContain('Cannot exceed 3 lines!');
    const places = await game.page.evaluate(
      (type) =>
        UIGame.mapMgr.arrHasTile.filter((cell) => cell.tile?.type === type).map((cell) => probe.placeOf(cell.node)),
      kind,
    );
    await touchBoth(game, places, 0.5);
  }
  await playToWin(game);
  await press(game, 'btn_Next');

  expect(await game.texts()).toContain('关卡: 2');
  expect(await game.page.evaluate(() => [UIGame.mapMgr.arrHasTile.length, app.gameData.life])).toEqual([80, 3]);
  const sounds = ['音效/bgm1', 'click', 'ruchang', 'select', 'xiaochu', 'wrong', 'stone', 'win'];
  expect(await game.page.evaluate(() => probe.sounds)).toEqual(expect.arrayContaining(sounds));
  expect(game.hostMessages).toContainEqual({ func: 'ad' });
  await game.reload();
  await game.until('第 2 关');
  expect(game.errors).toEqual([]);
});

it('runs out of time, is revived by a video, and wins', async () => {
  const storage = { Tovalink: JSON.stringify({ curLevel: 2 }) };
  const game = await openPage(PAGE, { storage, width: 390, height: 844, pixelRatio: 0.5 });
  await press(game, 'btn_start');
  await press(game, 'btnAdRelive');
  expect(game.alerts).toEqual(['video']);
  expect(await game.texts()).toContain('00:30');
  await playToWin(game);
  expect(await game.page.evaluate(() => app.gameData.curLevel)).toBe(3);
  expect(game.errors).toEqual([]);
});
