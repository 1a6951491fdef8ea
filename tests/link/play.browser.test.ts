import { expect, it } from 'vitest';
import type { Point } from '#engine';
import { type AppGlobal, openLink, playToWin, press, touchBoth, type UIGameGlobal } from './linkPage';

declare const app: AppGlobal;
declare const UIGame: UIGameGlobal;

it('teaches level 1 by touch, wins it, and goes on to level 2, which a reload remembers', async () => {
  const game = await openLink(null);
  await game.until('loadNode');
  await press(game, 'btn_start');
  for (const kind of [6, 4, 3, 2]) {
    await game.until('shouZhi');
    await game.run(0.7);
    if (kind === 2) expect(await game.texts()).toContain('连线不能超过3段！');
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
});

it('runs out of time, is revived by a video, and wins', async () => {
  const game = await openLink({ curLevel: 2 }, { width: 390, height: 844 });
  await press(game, 'btn_start');
  await press(game, 'btnAdRelive');
  expect(game.alerts).toEqual(['video']);
  expect(await game.texts()).toContain('00:30');
  await playToWin(game);
  expect(await game.page.evaluate(() => app.gameData.curLevel)).toBe(3);
});

it('answers every touch within a frame, on a tablet', async () => {
  const game = await openLink({ curLevel: 14 }, { width: 768, height: 1024 });
  await press(game, 'btn_start');
  await game.run(2);
  const { pair, stranger } = await game.page.evaluate(() => {
    const cells = UIGame.mapMgr.arrHasTile.filter((cell) => !cell.tile!.isBack);
    const { pathArr } = UIGame.mapMgr.checkHasCanEliminate()!;
    const other = cells.findLast((cell) => cell.tile!.type !== pathArr[0].tile!.type)!;
    return {
      pair: [pathArr[0], pathArr.at(-1)!].map((cell) => probe.placeOf(cell.node)),
      stranger: probe.placeOf(other.node),
    };
  });
  const answerTo = async (place: Point) => {
    await game.tap(place);
    await game.run(1 / 60);
    return game.page.evaluate(() => ({
      sound: probe.sounds.findLast((name) => name !== 'stone'),
      rings: UIGame.mapMgr.tiles.filter((tile) => tile.selectNode.active).length,
      link: probe.find('pathPoint') !== null,
    }));
  };
  expect(await answerTo(pair[0])).toEqual({ sound: 'select', rings: 1, link: false });
  expect(await answerTo(stranger)).toEqual({ sound: 'wrong', rings: 2, link: true });
  await game.run(1.2);
  await answerTo(pair[0]);
  expect(await answerTo(pair[1])).toEqual({ sound: 'xiaochu', rings: 0, link: true });
});
