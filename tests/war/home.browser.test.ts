// The home's popups and pages that no other browser test leads to, by their buttons.
import { expect, test } from 'vitest';
import type { SetupPopup } from '../../data/sub4/assets/kv_main/popups/SetupPopup';
import { buildGameTables } from '../../data/sub4/assets/QoC/tables/gameTables';
import { openWarPage } from '../../data/sub4/testing/openWarPage';
import { ALL_GUIDES } from '../../data/sub4/testing/presetRecord';
import { openPage } from '../support/openPage';
import { press, textOf } from './steps';

const { basic, battle, evolve } = buildGameTables();
const nextUniverse = evolve.find(({ timeline, era }) => timeline === 2 && era === 1)!;

/** A host for testers, with a side bar from which the game was entered. */
const HOST = `window.qo = {
  gameConfig: { debug: true },
  getChannel: () => 'bilibili小游戏',
  getEnterOptionsSync: () => ({ extra: { launch_from: 'homepage', location: 'sidebar_card' } }),
};`;

test('the settings, a box, the side bar, a card and the testers pay and close', async () => {
  const game = await openWarPage(openPage, {
    pixelRatio: 1,
    before: (page) => page.addInitScript(HOST),
    record: { gameCount: 9, funcOpen: 0xff, weakGuide: ALL_GUIDES, cards: { 6: 1 }, levelBoxStates: { 1: [2, 2, 1] } },
  });
  await press(game, '领取奖励');
  await press(game, 'btnSetup');
  // The button of the box's own builds is hidden: only the chat platform asks for this note.
  await game.page.evaluate(() => (probe.component('SetupPopup') as SetupPopup).onBtnAd());
  for (const button of ['btnConfirm', 'btnClose', 'box2', 'btnDouble']) await press(game, button);
  await game.run(1);
  expect([await textOf(game, 'gbLayout'), await textOf(game, 'dmLayout')]).toEqual([
    String(basic.sliderReward),
    String(2 * battle[0].rewardNum[3]),
  ]);

  for (const button of ['cards', 'btnProbability', 'btnClose', 'DrawCardItem', 'btnClose', 'GM']) {
    await press(game, button);
  }
  for (const digit of String(basic.password)) await press(game, `btn${digit}`);
  for (const button of ['btnSure', 'onBtnAddDiamond', 'btnSubmit']) await press(game, button);
  await game.until('BattleFragment');
  expect(await textOf(game, 'dmLayout')).toBe('1M');
});

test('the last car brings the tip about their order, and a cleared universe leads into the next', async () => {
  const convoy = { heroList: [16, 17, 18], unlockHeroList: [16, 17] };
  const reached = { era: 6, level: 6, passLevel: 6, gameCount: 9, funcOpen: 0x3f, weakGuide: ALL_GUIDES };
  const game = await openWarPage(openPage, { pixelRatio: 1, record: { ...reached, ...convoy, coin: 1e9 } });
  for (const button of ['upgrade', 'menu/升级', 'car3/unlockBtn']) await press(game, button);
  await game.until('MoveCarTipPopup');
  for (const button of ['知道了', 'menu/跃迁', 'btnTransition']) await press(game, button);
  await game.until('SilverFly');
  await game.until(nextUniverse.name);
});
