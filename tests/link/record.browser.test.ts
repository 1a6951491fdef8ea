import { expect, it } from 'vitest';
import type { GameData } from '../../data/sub3/assets/main/Core/GameData';
import type { GamePage } from '../../tools/seeing/GamePage';
import { type AppGlobal, openLink, press, type UIGameGlobal } from './linkPage';

declare const app: AppGlobal;
declare const UIGame: UIGameGlobal;

/** The stored record: what would survive if the page were killed now. */
const stored = (game: GamePage) => game.page.evaluate(() => JSON.parse(localStorage.getItem('Tovalink')!) as GameData);

async function winLevel(game: GamePage): Promise<void> {
  await game.until(() => UIGame.mapMgr.ballCount > 0);
  await game.page.evaluate(() => (UIGame.mapMgr.downBall = 2 * UIGame.mapMgr.ballCount));
  await game.until(() => UIGame.mapMgr.isWin);
}

it("has stored a video's prop and a win at once, whenever the page is killed", async () => {
  const game = await openLink({ curLevel: 7 });
  await press(game, 'btn_start');
  await press(game, 'btn_hint');
  expect(await stored(game)).toMatchObject({ hintCount: 1, life: 4 });
  await winLevel(game);
  expect(await stored(game)).toMatchObject({ curLevel: 8 });
  await game.reload();
  await game.until('第 8 关');
});

it('loads again when it is shown after another page has saved a win, and undoes nothing', async () => {
  const game = await openLink({ curLevel: 4 });
  await game.until('第 4 关');
  await game.page.evaluate(() => {
    probe.engine.game.hidden = true;
    localStorage.setItem('Tovalink', JSON.stringify({ curLevel: 5 }));
  });
  await Promise.all([game.page.waitForEvent('load'), game.page.evaluate(() => (probe.engine.game.hidden = false))]);
  await game.until('第 5 关');
  // WebKit reports the loads that the page's end has cut off.
  expect(game.takeErrors().filter((error) => !error.includes('Load failed'))).toEqual([]);
});

it('starts afresh from a corrupt store', async () => {
  const game = await openLink('{"curLevel":12,"li');
  await game.until('第 1 关');
  await press(game, 'btn_start');
  expect(await stored(game)).toMatchObject({ curLevel: 1, life: 4 });
  expect(game.takeErrors()).toEqual([expect.stringContaining('The saved record could not be read')]);
});

it('plays on with a full store, and saves the win once there is room', async () => {
  const game = await openLink({ curLevel: 2 });
  await game.until('btn_start');
  await game.page.evaluate(() => {
    for (let size = 1 << 22, count = 0; size >= 1;) {
      try {
        localStorage.setItem(`filler${count++}`, 'x'.repeat(size));
      } catch {
        size >>= 1;
      }
    }
  });
  await press(game, 'btn_start');
  expect(await game.shows('存储空间不足，进度暂时无法保存')).toBe(true);
  await winLevel(game);
  await press(game, 'btn_Next');
  expect([await game.shows('关卡: 3'), (await stored(game)).curLevel]).toEqual([true, 2]);
  expect(game.takeErrors()).toContainEqual(expect.stringContaining('The record could not be saved'));
  await game.page.evaluate(() => localStorage.removeItem('filler0'));
  await game.run(10.1);
  expect((await stored(game)).curLevel).toBe(3);
});

it('shows no developer panel, though the build is served from a local port', async () => {
  const game = await openLink(null);
  await game.until('btn_start');
  expect([new URL(game.page.url()).hostname, await game.shows('UITest')]).toEqual(['localhost', false]);
});

it('gives the next life within five minutes after the clock was set back by a year', async () => {
  const date = Date.UTC(2025, 0, 1);
  const game = await openLink({ curLevel: 9, life: 1, life_time: Date.UTC(2026, 0, 1) / 1000 }, { date });
  await game.until('第 9 关');
  const { life, wait } = await game.page.evaluate(() => ({
    life: app.gameData.life,
    wait: app.gameData.life_time! - Date.now() / 1000,
  }));
  expect([life, wait > 290 && wait <= 300]).toEqual([1, true]);
});
