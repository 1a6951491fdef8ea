import { expect, it } from 'vitest';
import { quiet } from '../../../testing/quiet';
import { Session } from '../../../testing/Session';
import { App } from '../Core/App';
import type { GameData } from '../Core/GameData';
import { ThemeItem } from '../Game/widgets/ThemeItem';

quiet();

async function openShop(record?: Partial<GameData>) {
  const game = await Session.open({ record });
  const shop = await game.show('UITheme');
  const [tiles, backgrounds] = [shop.ui.nod_tileContent, shop.ui.nod_bgContent].map((page) =>
    page.getComponentsInChildren(ThemeItem),
  );
  const touch = async (item: ThemeItem) => {
    game.stage.tap(item.node);
    await game.stage.run(0.6);
  };
  return { game, shop, tiles, backgrounds, touch, dots: () => shop.arrRedPoint.map((dot) => dot.active) };
}

const inUse = (items: ThemeItem[]) => items.flatMap((item) => (item.use.active ? item.index : []));

it('lights its dots once two videos have paid for the cheapest item', async () => {
  const { game, shop, tiles, backgrounds, dots } = await openShop();
  expect([tiles[9].lbCost.text, backgrounds[11].lbCost.text, tiles[6].img.frame]).toEqual([
    '1000',
    '2000',
    'littileImg/themeTile/7',
  ]);
  await game.press('btn_ad', 2);
  expect([game.saved.coin, shop.topInfo.lbCoin.text, dots()]).toEqual([100, '100', [false, false]]);
  await game.press('btn_ad');
  expect(dots()).toEqual([true, true]);
});

it('refuses too few coins, sells at the exact price and puts the item to use', async () => {
  const { game, shop, tiles, backgrounds, touch, dots } = await openShop({ coin: 100 });
  await touch(tiles[1]);
  await game.press('btn_buy');
  expect([game.texts.includes('Not enough coins'), App.gameData.coin]).toEqual([true, 100]);
  await game.press('btn_ad', 0.3);
  // The video's coins are still in the air.
  await game.press('btn_buy', 2);
  expect(game.saved).toMatchObject({ coin: 0, arrHasTileIndex: [1, 2], tileIndex: 2, arrHasBgIndex: [1] });
  expect([game.screens.at(-1), shop.topInfo.node.parent?.name, shop.topInfo.lbCoin.text]).toEqual([
    'UITheme',
    'UITheme',
    '0',
  ]);
  expect([inUse(tiles), inUse(backgrounds), tiles[1].lockMask.active, dots()]).toEqual([
    [2],
    [1],
    false,
    [false, false],
  ]);
  expect(App.GameManage.arrCurTile[0]).toBe('tile2/1');
});

it('takes no drag for a touch, and opens again on its last page with the bar', async () => {
  const { game, tiles, backgrounds, touch } = await openShop({ arrHasBgIndex: [1, 5] });
  await game.press('btn_bg');
  await touch(backgrounds[4]);
  const { x, y } = backgrounds[5].node.worldPosition;
  game.stage.drag({ x, y }, { x, y: y + 60 });
  await game.press('btn_close');
  expect([game.screens, game.find('topInfo')]).toEqual([['UIMenu'], null]);
  await game.show('UITheme');
  expect([game.find('nod_themeTiles'), inUse(backgrounds), inUse(tiles), game.saved.bgIndex]).toEqual([
    null,
    [5],
    [1],
    5,
  ]);
  expect(game.texts).toContain('20/20');
});
