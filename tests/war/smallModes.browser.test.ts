// The ways into the small modes and on from their results, by touch.
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import type { GamePage } from '#tools/seeing/GamePage';
import { PAGES } from '#tools/seeing/withBrowser';
import type { GameManager } from '../../data/sub4/assets/kv_battle_js/core/GameManager';
import { DUNGEONS_OPEN } from '../../data/sub4/testing/dungeonRecord';
import { MODES_OPEN } from '../../data/sub4/testing/modeRecord';
import { enterModeByCard, openModePage, untilLevelOpens } from '../../data/sub4/testing/openModePage';
import { openWarPage } from '../../data/sub4/testing/openWarPage';
import { openPage } from '../support/openPage';
import { goHome, press, reopen, textOf } from './steps';

const [SIDE, DEFENSE, DROP, PULLER, WATER, GUNNER] = [1, 2, 3, 4, 6, 7];
const SMALL = { pixelRatio: 1 };

const videos = (game: GamePage) => game.alerts.filter((word) => word === 'video').length;

/** Wins the level at once, to spare the test a minute of play. */
async function winAtOnce(game: GamePage): Promise<void> {
  await game.run(3);
  await game.page.evaluate(() => {
    const battle = probe.component('GameManager') as GameManager;
    battle.enemySum = 0;
    battle.checkWin();
  });
}

/** A host whose player closes every video early. */
const refusingHost = (page: Page) =>
  page.addInitScript(`window.qo = { createRewardedVideoAd() {
    const listeners = [];
    const nothing = () => {};
    return {
      load: async () => {}, show: async () => listeners.forEach((it) => it({ isEnded: false })),
      onClose: (it) => listeners.push(it), onLoad: nothing, onError: nothing, onClick: nothing, setCustomData: nothing,
    };
  } };`);

test('two pins win the first puller level, whose reward and successor are there after a restart', async () => {
  const game = await openModePage(openPage, PULLER, SMALL);
  await game.tap('pin1/pullLong/pullHeader');
  await game.run(6);
  await game.tap('pin2/pullLong/pullHeader');
  await game.until('挑战成功', 90);
  await game.until('奖励: +20');
  await press(game, 'btnContinue');
  await untilLevelOpens(game);
  expect([await game.shows('puller2'), videos(game)]).toEqual([true, 0]);

  await reopen(game);
  await game.run(1);
  expect(await textOf(game, 'Top')).toContain('20');
  expect(await textOf(game, 'btnPullerGame')).toMatch(/\d+s/);
  await enterModeByCard(game, PULLER);
  expect([await game.shows('puller2'), videos(game)]).toEqual([true, 1]);
});

test('the cannon follows the finger; a loss costs a video, and the first level comes after the last', async () => {
  const game = await openModePage(openPage, GUNNER, {
    ...SMALL,
    width: 390,
    height: 844,
    record: { curGunerGameLevel: 4 },
  });
  const cannonX = () => game.page.evaluate(() => probe.find('cup')!.x);
  const before = await cannonX();
  await game.drag({ x: 200, y: 1200 }, { x: 260, y: 1200 }, 3);
  expect(await cannonX()).toBeCloseTo(before + 60, 0);

  await game.until('重新挑战', 120);
  await press(game, 'btnContinue');
  await untilLevelOpens(game);
  expect([await game.shows('gunner4'), videos(game)]).toEqual([true, 1]);
  await winAtOnce(game);
  await press(game, '下一关');
  await untilLevelOpens(game);
  expect(await game.shows('gunner1')).toBe(true);
  await goHome(game);
});

test('a player who only looks on, or wastes his shots, loses; after another try he may go on', async () => {
  const game = await openWarPage(openPage, { ...SMALL, record: { ...MODES_OPEN, curWaterGameLevel: 5 } });
  await enterModeByCard(game, WATER);
  for (let round = 0; !(await game.shows('重新挑战')); round++) {
    await game.drag({ x: 375, y: 700 }, { x: 40, y: 900 }, 2);
    await game.run(4);
  }
  await goHome(game);
  for (const mode of [DEFENSE, DROP, SIDE]) {
    await enterModeByCard(game, mode);
    await game.until('重新挑战', 120);
    if (mode !== SIDE) await goHome(game);
  }
  await press(game, '重新挑战');
  await untilLevelOpens(game);
  await winAtOnce(game);
  await game.until('奖励: +20');
  await press(game, '下一关');
  await untilLevelOpens(game);
  expect(await game.shows('side2')).toBe(true);
});

test('every button of the battle tab leads to its mode and back', async () => {
  const buttons = [
    ['SideGameLayer', 'btnSideGame'],
    ['SideGameLayer', 'btnPanel', 'btnSideGameInner'],
    ['DefenGameLayer', 'btnPanel', 'btnDfGameInner'],
    ['DropGameLayer', 'btnPanel', 'btnDropGame'],
    ['PullerGameLayer', 'btnPanel', 'btnPullerGame'],
    ['BombardGameLayer', 'btnPanel', 'btnBombardGame'],
    ['WaterGameLayer', 'btnPanel', 'btnWaterGame'],
  ] as const;
  const game = await openWarPage(openPage, { ...SMALL, record: MODES_OPEN });
  for (const [layer, ...taps] of buttons) {
    for (const button of taps) await press(game, button);
    await untilLevelOpens(game);
    expect(await game.shows(layer), layer).toBe(true);
    await goHome(game);
  }
});

test("the dungeon tab's side card is free, and then costs a video", async () => {
  const game = await openWarPage(openPage, { ...SMALL, record: DUNGEONS_OPEN });
  for (const videosSoFar of [0, 1]) {
    await press(game, 'dungeons');
    await press(game, 'dungeon4/btnStart');
    await untilLevelOpens(game);
    expect([await game.shows('side1'), videos(game)]).toEqual([true, videosSoFar]);
    await press(game, 'btnBack');
    await game.until('MainLayer');
  }
});

test('a refused video opens nothing, neither at home nor for a retry', async () => {
  const game = await openModePage(openPage, PULLER, {
    ...SMALL,
    before: refusingHost,
    record: { curPullerGameLevel: 3 },
  });
  await game.until('重新挑战', 120);
  await press(game, 'btnContinue');
  await game.until('看完视频，才能获取奖励');
  await goHome(game);
  await game.run(3);
  await press(game, 'btnMiniGameEnter');
  await press(game, `game${DEFENSE}/btnStart`);
  await game.until('看完视频，才能获取奖励');
  expect([await game.shows('MoreGamePopup'), await game.shows('BattleLoadingUI')]).toEqual([true, false]);
});

test('the launch option leads a new player past the lock once, and from his result only home', async () => {
  const game = await openPage(`${PAGES.war}?guanka=${GUNNER}`, SMALL);
  await untilLevelOpens(game);
  await winAtOnce(game);
  await press(game, '返回主界面');
  await game.until('BattleFragment');
  await press(game, 'btnMiniGameEnter');
  await press(game, `game${DEFENSE}/btnStart`);
  await game.until('通关第2关解锁');
  expect(videos(game)).toBe(0);
});
