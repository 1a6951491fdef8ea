import { expect, it } from 'vitest';
import { view } from '#engine';
import { quiet } from '../../../../testing/quiet';
import { Session } from '../../../../testing/Session';
import { App } from '../../Core/App';
import { Direction } from '../../zAuto/MyJson1';
import type { PushingPlayer } from './PushingPlayer';

quiet();

const stonesOf = (game: Session) => game.find('ballParent')!.children;

it.each([
  [1, 1334, 207, 175],
  [2, 1624, 239, 203],
  // Plank levels refill their stones.
  [7, 1334, 181, 307],
  [25, 1624, 209, 355],
  [28, 1334, 207, 175],
])(
  'the board of level %i, on a screen %i high, holds %i stones and asks for %i',
  async (level, height, count, goal) => {
    const game = await Session.inLevel(level, { height });
    const counter = `石头掉落数量：0/${goal}`;
    expect(game.texts).toContain(counter);
    await game.stage.run(8);
    expect(game.texts).toContain(counter);
    expect([game.board.ballCount, stonesOf(game).length, game.board.downBall]).toEqual([count, count, 0]);
    const lowest = Math.min(...stonesOf(game).map((stone) => stone.y));
    expect(lowest).toBeGreaterThan(0);
  },
);

it('wins by the stones that pour through open columns, with most tiles still there', async () => {
  const game = await Session.inLevel(2);
  await game.stage.run(5);
  for (const { tile, col } of game.board.arrHasTile) if (col === 5) tile!.node.active = false;
  await game.stage.run(0.3);
  expect(game.board.downBall).toBe(0);
  await game.stage.until(() => game.board.downBall > 100);
  for (const { tile, col } of game.board.arrHasTile) if (col === 2 || col === 8) tile!.node.active = false;
  await game.stage.until(() => game.board.isWin);
});

it.each([60, 30, 10])('pours as many stones through a gap in 4 s at %i frames a second', async (rate) => {
  const game = await Session.inLevel(3);
  await game.stage.run(5);
  for (const { tile, col } of game.board.arrHasTile) if (col === 5) tile!.node.active = false;
  game.stage.step(4 * rate, 1 / rate);
  expect(game.board.downBall).toBeGreaterThan(50);
});

it.each([60, 10])('lets no arch stand over a gap of one tile at %i frames a second', async (rate) => {
  // Here the stones hardly roll.
  const game = await Session.inLevel(28);
  await game.stage.run(6);
  for (const { tile, col } of game.board.arrHasTile) if (col === 7) tile!.node.active = false;
  game.stage.step(16 * rate, 1 / rate);
  expect(game.board.downBall).toBeGreaterThan(90);
});

it('wins on an empty board, though the figure has left stones behind on its floor', async () => {
  const game = await Session.inLevel(28, { height: 1624 });
  await game.stage.run(5);
  game.board.leftTime = 15;
  await game.stage.run(10);
  game.board.tileContent.active = false;
  await game.stage.until(() => game.board.isWin, 3);
});

it.each([
  [6, Direction.right],
  [16, Direction.left],
])('leaves no stone inside a tile of level %i after a drift, and counts none for it', async (level, direction) => {
  const game = await Session.inLevel(level);
  const { board, stage } = game;
  await stage.run(4);
  // A shaft three rows deep, which fills with stones before the tiles close it.
  const shaft = board.arrHasTile.filter(({ row, col }) => row <= 3 && (col === 4 || col === 5));
  for (const cell of shaft) {
    cell.tile!.node.destroy();
    cell.tile = null;
  }
  board.arrHasTile = board.arrHasTile.filter((cell) => cell.tile);
  await stage.run(2);
  const count = stonesOf(game).length;
  board.moveAllTile(direction);
  await stage.run(2);
  const half = board.arrHasTile[0].node.width * board.contentSc * 0.45;
  const swallowed = stonesOf(game).filter((stone) =>
    board.arrHasTile.some(
      ({ node }) => Math.max(Math.abs(node.worldX - stone.worldX), Math.abs(node.worldY - stone.worldY)) < half,
    ),
  );
  expect([swallowed.length, stonesOf(game).length, board.downBall]).toEqual([0, count, 0]);
});

it.each([60, 10])(
  'keeps all stones between the walls when the screen is turned or split, at %i frames a second',
  async (rate) => {
    const { stage, board } = await Session.inLevel(2);
    await stage.run(6);
    for (const [width, height] of [
      [1334, 750],
      [750, 1200],
      [750, 667],
      [750, 1334],
    ]) {
      view.setScreen(width, height);
      stage.step(rate, 1 / rate);
    }
    board.tileContent.active = false;
    await stage.until(() => board.isWin, 10);
  },
);

it('pours no stone while the level is paused, and the rest afterwards', async () => {
  const game = await Session.inLevel(7);
  await game.press('btn_pause');
  const poured = stonesOf(game).length;
  await game.stage.run(3);
  expect([stonesOf(game).length, game.board.ballCount]).toEqual([poured, 0]);
  await game.press('btn_close', 3);
  expect(game.board.ballCount).toBe(181);
});

it('refills the plank scene, which could not be won otherwise', async () => {
  const game = await Session.inLevel(7);
  await game.stage.run(4);
  game.board.tileContent.active = false;
  await game.stage.until(() => game.board.isWin, 60);
  expect(game.board.downBall).toBeGreaterThanOrEqual(1.7 * game.board.ballCount);
});

it('loses no stone and makes none too many when a level is restarted or left while they pour', async () => {
  const game = await Session.inLevel(2);
  game.board.restart();
  await game.stage.run(6);
  expect(stonesOf(game)).toHaveLength(207);
  game.board.restart();
  await game.press('btn_pause');
  await game.press('btn_Home', 1.5);
  expect(game.screens).toEqual(['UIMenu']);
  expect(App.GameManage.ballPool.size).toBe(250);
});

it('drives the figure to the spikes, fast at first, and half way back after the revive', async () => {
  const game = await Session.inLevel(2);
  const { board } = game;
  const figure = board.player as PushingPlayer;
  await game.stage.until(() => figure.wayLeft <= 0.3, 60);
  expect(1 - board.leftTime / 90).toBeCloseTo(0.29, 1);
  expect(game.find('red')).toBeNull();
  await game.stage.until(() => board.isPause, 90);
  expect(figure.wayLeft).toBeLessThan(0.01);
  expect(game.find('red')).not.toBeNull();
  await game.press('btnAdRelive', 1.6);
  expect(figure.wayLeft).toBeCloseTo(0.5, 1);
  expect(board.leftTime).toBeCloseTo(30, 0);
});

it('wins by the stricter test only above nine stones in ten', async () => {
  const { board, stage } = await Session.inLevel(2);
  await stage.until(() => board.ballCount > 0);
  for (const extra of [0, 1]) {
    board.downBall = Math.floor(0.9 * board.ballCount) + extra;
    board.checkWin();
    expect([board.isWin, App.gameData.curLevel]).toEqual([extra === 1, 2 + extra]);
  }
});

it('lets the figure shove and come back, without giving way meanwhile', async () => {
  const { board, stage } = await Session.inLevel(2);
  await stage.until(() => board.isClockRunning);
  const figure = board.player as PushingPlayer;
  const { x } = figure.node;
  figure.pushTw();
  await stage.run(0.5);
  expect(figure.node.x - x).toBeCloseTo(5, 0);
  await stage.run(1.5);
  expect(figure.node.x).toBeCloseTo(x, 0);
});
