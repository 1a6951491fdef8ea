import { expect, it, vi } from 'vitest';
import { content, Sprite } from '#engine';
import { quiet } from '../../../testing/quiet';
import { Session } from '../../../testing/Session';
import { App } from '../Core/App';

quiet();

const CHOICE = { tileIndex: 7, bgIndex: 4, arrHasTileIndex: [1, 7], arrHasBgIndex: [1, 4] };

/** The skins that the board's tiles show, and the background behind them. */
function seen(game: Session) {
  const pictures = game.board.tiles.flatMap((tile) => [tile.plate.frame, tile.img.frame]);
  const background = game.find('spr_bg')!.requireComponent(Sprite).frame;
  return [...new Set(pictures.map((picture) => picture!.split('/')[0])), background];
}

it('shows the chosen skin and background in the levels that have no skin of their own', async () => {
  const game = await Session.inLevel(2, { record: CHOICE });
  expect(seen(game)).toEqual(['tile7', 'bg/4']);
  App.GameManage.configData.level[3].tileId = 2;
  App.GameManage.playLevel = 3;
  game.board.restart();
  await game.stage.run(1);
  expect([seen(game), App.gameData.tileIndex]).toEqual([['tile2', 'bg/4'], 7]);
  App.GameManage.playLevel = 4;
  game.board.restart();
  await game.stage.run(1);
  expect(seen(game)).toEqual(['tile7', 'bg/4']);
});

it.each(['is not in the package', 'cannot be loaded'])('takes the first ones where a file %s', async (fault) => {
  const errors = vi.spyOn(console, 'error').mockImplementation(() => {});
  const game = await Session.open();
  const [atlas, loadPagesOf] = [content.atlas.bind(content), content.loadPagesOf.bind(content)];
  vi.spyOn(content, 'loadPagesOf').mockImplementation((names) =>
    names.includes('bg/4') ? Promise.reject(new Error('lost')) : loadPagesOf(names),
  );
  if (fault === 'cannot be loaded') vi.spyOn(atlas('tile7')!, 'load').mockRejectedValue(new Error('lost'));
  else vi.spyOn(content, 'atlas').mockImplementation((name) => (name === 'tile7' ? null : atlas(name)));
  Object.assign(App.gameData, CHOICE);
  await game.press('btn_start', 1);
  expect([seen(game), App.gameData]).toMatchObject([['tile1', 'bg/1'], CHOICE]);
  expect(errors).toHaveBeenCalled();
});
