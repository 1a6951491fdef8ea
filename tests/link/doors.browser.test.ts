// The menu's doors: the sign-in, the daily challenge and the shop, as a player goes through them.
import sharp from 'sharp';
import { expect, it } from 'vitest';
import type { GamePage } from '../../tools/seeing/GamePage';
import { type AppGlobal, openLink, playToWin, press, type UIGameGlobal } from './linkPage';

declare const app: AppGlobal;
declare const UIGame: UIGameGlobal;

const record = (game: GamePage) => game.page.evaluate(() => app.gameData);

it('claims the day, wins a challenge, buys a skin and plays with it, all by touch from the menu', async () => {
  const game = await openLink({ curLevel: 2, coin: 50 }, { width: 320, height: 568 });
  await press(game, 'btn_sign');
  await press(game, 'btn_get');
  await game.run(0.5);
  expect([(await record(game)).coin, await game.shows('tip')]).toEqual([250, false]);

  await press(game, 'btn_dailiy');
  await press(game, 'btn_play');
  await game.until('01-15');
  await playToWin(game);
  await press(game, '返回日历');
  await game.until('isComplete');
  expect(await record(game)).toMatchObject({
    heart: 19,
    life: 5,
    curLevel: 2,
    dailyChallengeMap: { 2026: { 1: [15] } },
  });
  await press(game, 'btn_back');

  await press(game, 'btn_theme');
  await press(game, '200');
  await press(game, 'btn_buy');
  await press(game, 'btn_close');
  expect(await record(game)).toMatchObject({ coin: 50, arrHasTileIndex: [1, 2], tileIndex: 2 });
  await press(game, 'btn_start');
  await game.until('关卡: 2');
  const skins = await game.page.evaluate(() => UIGame.mapMgr.tiles.map((tile) => tile.img.frame!.split('/')[0]));
  expect(new Set(skins)).toEqual(new Set(['tile2']));
});

/** How lively the outermost strip at the left is: 0 for a flat colour. */
async function livelinessAtSide(game: GamePage): Promise<number> {
  const picture = sharp(await game.picture());
  const { height } = await picture.metadata();
  return (await sharp(await picture.extract({ left: 0, top: 0, width: 30, height }).toBuffer()).stats()).entropy;
}

it('fills the whole width of a tablet on every screen', async () => {
  const game = await openLink({ curLevel: 3 }, { width: 768, height: 1024 });
  const sides: Record<string, number> = {};
  const note = async (screen: string) => (sides[screen] = await livelinessAtSide(game));
  await game.until('loadNode');
  await note('loading');
  for (const [door, way] of [
    ['btn_dailiy', 'btn_back'],
    ['btn_theme', 'btn_close'],
    ['btn_start', 'btn_pause'],
  ]) {
    await press(game, door);
    await note(door);
    await press(game, way);
  }
  await press(game, 'btn_Home');
  await note('menu');
  expect(Object.entries(sides).filter(([, liveliness]) => liveliness < 2)).toEqual([]);
});
