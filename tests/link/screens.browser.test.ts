// The screens that no button of the box leads to, in the built package.
import { expect, test } from 'vitest';
import type { Label, Node } from '#engine';
import type { ScreenName } from '../../data/sub3/assets/main/Core/Screens';
import { bringFonts } from '../support/fonts';
import { type AppGlobal, openLink, press } from './linkPage';

declare const app: AppGlobal;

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
  const card = UIManage.find('UITheme')?.ui.nod_tileContent.children[11].getComponent('ThemeItem');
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
  expect([...faults, ...game.errors]).toEqual([]);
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
    pictures: files.filter((file) =>
      /content\/(.*\/)?(later|panels|littileImg|outdoors|bombRevive|rank|sideBar)/.test(file),
    ),
  });
  expect(theirs()).toEqual({ scripts: [], pictures: [] });

  await game.page.evaluate(() => app.UIManage.showUI('UIDailyChallenge'));
  await press(game, '12');
  for (const loaded of Object.values(theirs())) expect(loaded).not.toEqual([]);
  await press(game, 'btn_play');
  await game.until('01-12');
  expect([await game.page.evaluate(() => app.gameData.heart), game.errors]).toEqual([19, []]);
});
