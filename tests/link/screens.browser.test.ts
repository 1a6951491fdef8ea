// The screens that no button of the box leads to, in the built package.
import { expect, test } from 'vitest';
import type { Label, Node } from '#engine';
import type { ScreenName } from '../../data/sub3/assets/main/zAuto/catalogue';
import { bringFonts } from '../support/fonts';
import { type AppGlobal, openLink, press, type UIGameGlobal } from './linkPage';

declare const app: AppGlobal;
declare const UIGame: UIGameGlobal;

const LANGUAGES = ['en', 'pt', 'in', 'hi', 'es', 'fil', 'af', 'de', 'fr', 'zh', 'zh-tw'];
const SCREENS: ScreenName[] = [
  'UIAddHeart',
  'UIAddTool',
  'UIBombRevive',
  'UIPause',
  'UIQuit',
  'UIRank',
  'UISelectLanguage',
  'UISideBar',
  'UISign',
  'UISignReward',
  'UIStartReward',
  'UITheme',
  'UIBuyTheme',
  'UIWinRank',
  'UIDailyChallenge',
];

/** Runs in the page: shows the screen over the menu alone. */
function showAlone([name, language]: [ScreenName, string]): void {
  const { UIManage } = app;
  app.LanguageManage.curLanguage = language;
  for (const screen of UIManage.layer('UIContentTop').children) screen.active = screen.name === 'UIMenu';
  const card = UIManage.find('UITheme')?.ui.nod_tileContent.children.at(-1)!.getComponent('ThemeItem');
  UIManage.showUI(name, null, name === 'UIBuyTheme' ? card : { toolType: 0 });
}

/** Runs in the page: the texts that are squeezed below the smallest size, or reach over the screen's sides. */
function badTexts(name: ScreenName): string[] {
  const visible = (node: Node): Node[] =>
    node.active && node.opacity > 0 ? [node, ...node.children.flatMap(visible)] : [];
  const labels = visible(app.UIManage.find(name)!.node).flatMap(
    (node) => (node.getComponent('Label') as Label | null) ?? [],
  );
  if (labels.length === 0) return ['no text at all'];
  const isBad = ({ node, fontSize, textWidth }: Label) => {
    const left = node.worldX - node.width * node.anchorX * node.worldScaleX;
    const size = fontSize * node.worldScaleX * Math.min(1, node.width / textWidth);
    return size < 24.5 || left < 0 || left + node.width * node.worldScaleX > 750;
  };
  return labels.filter(isBad).map((label) => label.text);
}

test('every screen opens, and its texts are legible in all eleven languages', async () => {
  const game = await openLink({ heart: 7, heartNotFullTime: 2e12, coin: 12_345 }, { before: bringFonts });
  await game.until('btn_start');
  const faults: string[] = [];
  for (const name of SCREENS) {
    for (const language of LANGUAGES) {
      await game.page.evaluate(showAlone, [name, language] as [ScreenName, string]);
      // The gift boxes take longest to show their buttons.
      await game.run(name.endsWith('Reward') ? 2.2 : 0.5);
      faults.push(...(await game.page.evaluate(badTexts, name)).map((text) => `${name} ${language}: ${text}`));
    }
    await game.picture();
  }
  expect(faults).toEqual([]);
});

test('the box loads none of them; the calendar comes when it is opened, and starts its challenge', async () => {
  const files: string[] = [];
  const game = await openLink(
    { curLevel: 2 },
    { before: async (page) => page.on('request', (it) => files.push(it.url())) },
  );
  await press(game, 'btn_start');
  await game.run(6);
  await press(game, 'btn_pause');
  await press(game, 'btn_Home');
  const theirs = () => ({
    scripts: files.filter((file) => new RegExp(`/(${SCREENS.join('|')}|extraScreens|rank|sideBar)-.*js$`).test(file)),
    pictures: files.filter((file) => /content\/(.*\/)?(later|panels|littileImg|bombRevive|rank|sideBar)/.test(file)),
  });
  expect(theirs()).toEqual({ scripts: [], pictures: [] });

  await game.page.evaluate(() => app.UIManage.showUI('UIDailyChallenge'));
  await press(game, '12');
  for (const loaded of Object.values(theirs())) expect(loaded).not.toEqual([]);
  await press(game, 'btn_play');
  await game.until('01-12');
  expect(await game.page.evaluate(() => app.gameData.heart)).toBe(19);
});

test('a skin and a background bought in the shop show in the next level, and no other is loaded', async () => {
  const files: string[] = [];
  const game = await openLink(
    { curLevel: 2, coin: 555 },
    { before: async (page) => page.on('request', (it) => files.push(it.url())) },
  );
  await game.until('btn_start');
  await game.page.evaluate(() => app.UIManage.showUI('UITheme'));
  for (const button of ['200', 'btn_buy', 'btn_bg', '300', 'btn_buy', 'btn_close', 'btn_start']) {
    await press(game, button);
  }
  await game.until(() => UIGame.mapMgr.isClockRunning);
  const shown = await game.page.evaluate(() => {
    const { img, plate } = UIGame.mapMgr.tiles[0];
    return [img.frame, plate.frame, UIGame.ui.spr_bg.frame];
  });
  expect(shown).toEqual([expect.stringMatching(/^tile2\/\d+$/), 'tile2/tile', 'bg/3']);
  const chosen = files.flatMap((file) => /content\/((?:tile|bg)\d*)@/.exec(file)?.[1] ?? []);
  expect(chosen.toSorted()).toEqual(['bg', 'bg', 'tile1', 'tile2']);
  await game.picture();
});

test("the popups of the menu, the sheet and a level answer their buttons, down to the lost level's", async () => {
  const date = Date.UTC(2026, 0, 15, 4);
  const sixDaysAgo = new Date(2026, 0, 9).getTime();
  const record = { curLevel: 2, heart: 5, life: 2, firstSignTime: sixDaysAgo, arrSignDayInWeek: [0, 1] };
  const game = await openLink({ ...record, life_time: date / 1000 + 200 }, { date });
  const show = (name: ScreenName, args: object | null = null) =>
    game.page.evaluate(([screen, its]) => app.UIManage.showUI(screen, null, its), [name, args] as const);
  const pressAll = async (...buttons: string[]) => {
    for (const button of buttons) await press(game, button);
  };
  await pressAll('life', 'btn_Ad');
  await show('UISign');
  await pressAll('btn_get');
  // The gift box opens first.
  await game.run(1);
  await pressAll('btn_ok');
  await show('UITest');
  await pressAll('test', '下一关');
  await game.page.evaluate(() => app.UIManage.hidUI('UITest'));

  await pressAll('btn_start');
  await show('UIPause');
  await pressAll('btn_quit', 'btn_close', 'btn_replay');
  await show('UIAddTool', { toolType: 0 });
  await pressAll('btn_AdGet');
  await game.page.evaluate(() => {
    const { mapMgr } = UIGame;
    mapMgr.tiles[0].hasBoom = true;
    app.UIManage.showUI('UIBombRevive', null, mapMgr.tiles[0]);
  });
  await game.until('炸弹爆炸了！');
  // Nobody answers the offer: the level is lost.
  await pressAll('btn_replay');
  await game.until(() => UIGame.mapMgr.isClockRunning);
  await game.page.evaluate(() => void (UIGame.mapMgr.leftTime = 2));
  await pressAll('btnClose', 'btn_ok');
  await game.until('第 3 关');
  expect(await game.page.evaluate(() => app.gameData)).toMatchObject({
    heart: 4,
    refreshCount: 1,
    arrSignDayInWeek: [0, 1, 6],
  });
});
