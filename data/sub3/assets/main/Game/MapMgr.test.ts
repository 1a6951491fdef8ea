import { describe, expect, it } from 'vitest';
import { director, physics } from '#engine';
import { quiet } from '../../../testing/quiet';
import { Session } from '../../../testing/Session';
import { App } from '../Core/App';
import { Bomb } from './Bomb';
import { PathPoint } from './PathPoint';
import { findPath } from './rules/findPath';

quiet();

const cornersOf = ({ board }: Session) => board.links.node.children.filter((node) => node.name === 'pathPoint');
const isAtHome = ({ board }: Session) =>
  board.arrHasTile.every(
    ({ node, tile }) => tile!.planOne.node === node && tile!.node.parent === node && tile!.node.position.length === 0,
  );

describe('links', () => {
  it('removes a pair, draws its link for a moment and lets the next tile be touched', async () => {
    const game = await Session.inLevel(2);
    await game.linkAny();
    expect(game.board.arrHasTile).toHaveLength(78);
    expect(cornersOf(game)).not.toHaveLength(0);
    await game.linkAny(0.7);
    expect(game.board.arrHasTile).toHaveLength(76);
    expect(game.board.links.node.children).toHaveLength(0);
  });

  it('shows between two neighbours too', async () => {
    const game = await Session.inLevel(2);
    const [first, second] = game.board.arrHasTile;
    await game.link(first, second, 0.1);
    expect(first.node.worldPosition.distanceTo(second.node.worldPosition)).toBeLessThan(100);
    expect(director.root.getComponentInChildren(PathPoint)!.line.node).toMatchObject({ active: true, width: 26 });
  });

  it('refuses two kinds, and takes no third tile until both have let go', async () => {
    const game = await Session.inLevel(2);
    const [first, ...others] = game.board.arrHasTile;
    await game.link(
      first,
      others.find((cell) => cell.tile!.type !== first.tile!.type)!,
    );
    game.stage.tap(others.at(-1)!.node);
    expect(game.board.arrSelect).toHaveLength(2);
    expect(game.find('X')).not.toBeNull();
    await game.stage.run(0.5);
    expect(game.board.arrSelect).toHaveLength(0);
    expect(game.board.arrHasTile).toHaveLength(80);
  });

  it('are made by the first finger only', async () => {
    await Session.inLevel(2);
    expect(director.input.firstFingerOnly).toBe(true);
  });

  it('shows a face-down tile only while it is selected', async () => {
    const game = await Session.inLevel(21);
    const hidden = game.board.arrHasTile.filter((cell) => cell.tile!.showsBack);
    expect(hidden).toHaveLength(8);
    for (const showsBack of [false, true]) {
      game.stage.tap(hidden[0].node);
      await game.stage.run(0.3);
      expect(hidden[0].tile!.showsBack).toBe(showsBack);
    }
  });

  it('packs the tiles after every removal, also when the next one comes while they slide', async () => {
    const game = await Session.inLevel(13);
    expect(game.find('up')).not.toBeNull();
    for (let pair = 0; pair < 6; pair++) await game.linkAny(0.35);
    await game.stage.run(0.3);
    const isLoose = game.board.arrHasTile.some(({ row, col }) => col < 10 && !game.board.arrPlanOne[row][col + 1].tile);
    expect(isLoose).toBe(false);
    expect(isAtHome(game)).toBe(true);
  });
});

describe('props', () => {
  it('spends one hint however often it is asked for, and takes it away with the next link', async () => {
    const game = await Session.inLevel(2, { record: { hintCount: 3 } });
    await game.press('btn_hint');
    await game.press('btn_hint');
    expect(App.gameData.hintCount).toBe(2);
    const marked = () => game.board.tiles.filter((tile) => tile.tipMark.active);
    expect(marked().map((tile) => tile.isOnTip)).toEqual([true, true]);
    await game.linkAny();
    expect([game.board.tipPathPoints, marked()]).toEqual([[], []]);
  });

  it.each([0, 1])(
    'with %i hints spends none on a dead board, which a shuffle brings back to life',
    async (hintCount) => {
      const game = await Session.inLevel(2, { record: { hintCount } });
      // Makes every tile's kind unique, except for one pair that cannot be reached.
      game.board.arrHasTile.forEach((cell, index) => (cell.tile!.type = 100 + index));
      for (const row of [3, 7]) game.board.arrPlanOne[row][row].tile!.type = 1;
      await game.press('btn_hint');
      expect(game.texts).toContain('没有可连线的了，可以使用刷新按钮');
      expect(App.gameData.hintCount).toBe(hintCount);

      await game.press('btn_refresh');
      expect(App.gameData.refreshCount).toBe(1);
      await game.press('btn_refresh', 0.3);
      expect(physics.enabled).toBe(false);
      await game.stage.run(0.3);
      expect([physics.enabled, App.gameData.refreshCount, isAtHome(game)]).toEqual([true, 0, true]);
      expect(findPath(game.board.arrPlanOne, ...game.cellsOf(1))).not.toBeNull();
    },
  );

  // The tiles of level 13 drift after each removal.
  it.each([2, 13])('in level %i points to the shuffle as soon as no pair is left', async (level) => {
    const game = await Session.inLevel(level);
    const dead = () => game.texts.filter((text) => text === '没有可连线的了，可以使用刷新按钮').length;
    const pair = game.board.checkHasCanEliminate()!.pathArr;
    const ends = [pair[0], pair.at(-1)!] as const;
    await game.linkAny(0.5);
    expect(dead()).toBe(0);
    game.board.createBeforeTile();
    await game.stage.run(0.5);
    game.board.arrHasTile.forEach((cell, index) => ends.includes(cell) || (cell.tile!.type = 100 + index));
    await game.link(...ends, 0.5);
    expect(dead()).toBe(1);
    const button = game.find('btn_refresh')!;
    expect(button.scaleX).toBeGreaterThan(1);
    // The toast has gone, the button still beckons.
    await game.stage.run(5);
    await game.stage.until(() => button.scaleX > 1.1, 3);
    game.board.arrHasTile.forEach((cell) => (cell.tile!.type = 1));
    await game.stage.run(3);
    await expect(game.stage.until(() => button.scaleX !== 1, 3)).rejects.toThrow('Not within');
  });

  it('points to the shuffle again after a revive, also if the last pair went as time ran out', async () => {
    const game = await Session.inLevel(2);
    await game.stage.until(() => game.board.isClockRunning);
    const { pathArr } = game.board.checkHasCanEliminate()!;
    const ends = [pathArr[0], pathArr.at(-1)!] as const;
    game.board.arrHasTile.forEach((cell, index) => ends.includes(cell) || (cell.tile!.type = 100 + index));
    game.board.leftTime = 1.15;
    await game.link(...ends, 1);
    await game.press('btnAdRelive');
    expect(game.texts).toContain('没有可连线的了，可以使用刷新按钮');
    await game.stage.until(() => game.find('btn_refresh')!.scaleX > 1.1, 3);
  });

  it('neither hangs nor spends a shuffle on an empty board', async () => {
    const game = await Session.inLevel(2, { record: { refreshCount: 1 } });
    game.board.isPause = true;
    while (game.board.arrHasTile.length > 0) {
      if (!game.board.checkHasCanEliminate()) game.board.refreshAllTile();
      await game.stage.until(() => isAtHome(game));
      await game.linkAny();
    }
    physics.enabled = true;
    game.board.refreshAllTile();
    await game.press('btn_refresh');
    expect([physics.enabled, App.gameData.refreshCount]).toEqual([true, 1]);
    await game.press('btn_hint', 0.3);
    expect(game.texts).not.toContain('没有可连线的了，可以使用刷新按钮');
  });
});

it('leaves no lesson, hint or frost on the stage behind a result', async () => {
  const game = await Session.inLevel(1);
  for (const kind of [6, 4, 3]) await game.link(...game.cellsOf(kind), 1);
  game.board.tipCanEliminate();
  game.board.frozenTime = 9;
  await game.stage.run(0.2);
  App.UIManage.find('UIGame')!.clear();
  await game.stage.run(0.2);
  expect(['Guide', 'tipNode', 'pathPoint', 'frost'].filter((name) => game.find(name))).toEqual([]);
});

it('counts a bomb down from the first touch, and hands the next one on', async () => {
  const game = await Session.open({ record: { curLevel: 2 } });
  const { level } = App.GameManage.configData;
  App.GameManage.configData = {
    ...App.GameManage.configData,
    level: { ...level, 2: { ...level[2], bomb: 2, bombTime: 1 } },
  };
  await game.press('btn_start', 3);
  const bombs = () => game.board.node.getComponentsInChildren(Bomb).length;
  const carrier = game.board.arrHasTile.find((cell) => cell.tile!.hasBoom)!;
  expect(bombs()).toBe(1);
  game.stage.tap(carrier.node);
  await game.stage.run(2);
  expect([bombs(), game.board.isGameStart]).toEqual([0, false]);

  const neighbour = game.board.arrHasTile.find(
    ({ row, col }) => row === carrier.row && Math.abs(col - carrier.col) === 1,
  )!;
  neighbour.tile!.type = carrier.tile!.type;
  game.stage.tap(neighbour.node);
  await game.stage.run(0.3);
  expect(bombs()).toBe(1);
});

describe('taking back', () => {
  it('puts the last pair back once, and greys the undo button', async () => {
    const game = await Session.inLevel(2);
    const kinds = () => game.board.arrPlanOne.flat().map((cell) => cell.tile?.type);
    const dealt = kinds();
    await game.linkAny(0.5);
    expect(game.find('btn_Before')!.grey).toBe(false);
    game.board.createBeforeTile();
    game.board.createBeforeTile();
    await game.stage.run(0.4);
    expect([kinds(), game.board.arrHasTile.length, isAtHome(game)]).toEqual([dealt, 80, true]);
    // Their cells are no longer raised, or they would cover the ring of a neighbour.
    expect(game.board.arrPlanOne.flat().every(({ node, row }) => node.zIndex === row)).toBe(true);
    expect(game.find('btn_Before')!.grey).toBe(true);
  });

  it('takes the drift back too', async () => {
    // This level drifts up and right in turn.
    const game = await Session.inLevel(13, { record: { addCheHuiCount: 2 } });
    const { board } = game;
    const state = () => [board.getNextDir(), board.arrPlanOne.flat().map((cell) => cell.tile?.type)];
    await game.linkAny(1);
    const before = state();
    await game.linkAny(1);
    expect(state()).not.toEqual(before);
    await game.press('btn_Before', 1);
    expect([state(), isAtHome(game), App.gameData.addCheHuiCount]).toEqual([before, true, 1]);
    await game.linkAny(1);
    expect(board.arrHasTile).toHaveLength(96);
  });

  it('prevents the drift that is about to follow', async () => {
    const game = await Session.inLevel(13);
    const kinds = () => game.board.arrPlanOne.flat().map((cell) => cell.tile?.type);
    await game.linkAny(1);
    const before = kinds();
    await game.linkAny(0.15);
    game.board.createBeforeTile();
    await game.stage.run(0.6);
    expect(kinds()).toEqual(before);
  });

  it('puts no pair of the last level on the new board', async () => {
    const game = await Session.inLevel(2);
    await game.linkAny();
    game.board.restart();
    game.board.createBeforeTile();
    expect([game.board.arrHasTile.length, game.find('btn_Before')!.grey]).toEqual([80, true]);
  });

  it('returns a moved tile to the cell that it came from', async () => {
    const { board, stage } = await Session.inLevel(2);
    const [from, hole] = [board.arrPlanOne[4][5], board.arrPlanOne[5][5]];
    const tile = from.tile!;
    board.moveOne(tile, 5, 5);
    expect(board.logArr([tile.planOne, board.arrHasTile.at(-1)!])).toBe('(5,5)(5,5)');
    tile.doBefore(from);
    await stage.run(0.3);
    expect([tile.row, from.tile === tile, hole.tile, tile.node.parent === from.node]).toEqual([4, true, null, true]);
  });
});
