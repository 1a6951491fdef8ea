// The ways into the small modes, by touch.
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { PAGES } from '#tools/seeing/withBrowser';
import { DUNGEONS_OPEN } from '../../data/sub4/testing/dungeonRecord';
import { MODES_OPEN } from '../../data/sub4/testing/modeRecord';
import { openModePage, untilLevelOpens } from '../../data/sub4/testing/openModePage';
import { openWarPage } from '../../data/sub4/testing/openWarPage';
import { openPage } from '../support/openPage';
import { goHome, press, videos, winAtOnce } from './steps';

const [DEFENSE, PULLER, GUNNER] = [2, 4, 7];
const SMALL = { pixelRatio: 1 };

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
