import { expect, it } from 'vitest';
import { DESIGN_HEIGHT, DESIGN_WIDTH, view } from '#engine/loop/view';
import { quiet } from '../../../testing/quiet';
import { Session } from '../../../testing/Session';

quiet();

it('takes only the lifted pair, refuses the third, and holds the clock until the rule is told', async () => {
  const game = await Session.inLevel(1);
  const { board } = game;
  await game.link(...game.cellsOf(4));
  expect(board.arrSelect).toHaveLength(0);

  await game.link(...game.cellsOf(6), 2);
  await game.link(...game.cellsOf(4), 2);
  expect([board.arrHasTile.length, board.leftTime]).toEqual([60, 90]);

  await game.link(...game.cellsOf(3), 0.8);
  expect(board.arrHasTile).toHaveLength(60);
  expect(game.texts.slice(-4)).toEqual(['Cannot exceed 3 lines!', '1', '2', '3']);
  // The cross, 60 wide, is whole.
  expect(game.find('X')!.worldX).toBeLessThanOrEqual(720);
  expect(board.leftTime).toBeLessThan(90);

  await game.link(...game.cellsOf(2), 0.6);
  await game.linkAny();
  expect(board.arrHasTile).toHaveLength(56);
});

it.each([
  ['begins again when it was left unfinished', [6, 4, 3], true],
  ['is not repeated once it was finished', [6, 4, 3, 2], false],
])('on a replay the lesson %s', async (_, kinds, repeats) => {
  const game = await Session.inLevel(1);
  for (const kind of kinds) await game.link(...game.cellsOf(kind), 1);
  game.board.restart();
  await game.stage.run(1.5);
  expect(game.board.isPause).toBe(repeats);
  expect(game.find('raised')?.children.length).toBe(repeats ? 2 : undefined);
  await game.link(...game.cellsOf(6));
  expect(game.board.arrHasTile).toHaveLength(62);
});

it('keeps the lifted pair in its cells when the screen changes', async () => {
  const game = await Session.inLevel(1);
  const { tileContent, arrHasTile } = game.board;
  const astray = () =>
    arrHasTile.filter(({ node, toP }) => {
      const place = tileContent.toLocal(node.worldPosition);
      return Math.hypot(place.x - toP.x, place.y - toP.y) > 1;
    });
  for (const [width, height] of [
    [DESIGN_WIDTH, DESIGN_HEIGHT + 300],
    [DESIGN_WIDTH + 300, DESIGN_HEIGHT],
  ]) {
    view.setScreen(width, height);
    await game.stage.run(0.1);
    expect(astray()).toEqual([]);
  }
});
