import { describe, expect, it, vi } from 'vitest';
import { quiet } from '../../../testing/quiet';
import { Session } from '../../../testing/Session';
import { App } from '../Core/App';
import type { GameData } from '../Core/GameData';
import { RewardOne } from '../Game/RewardOne';

quiet();

const noonOfDay = (day: number) => new Date(2026, 4, 10 + day, 12);

async function openSheet(day: number, record?: Partial<GameData>) {
  vi.setSystemTime(noonOfDay(day));
  const game = await Session.open({ record: { firstSignTime: noonOfDay(0).setHours(0), ...record } });
  const sheet = await game.show('UISign');
  const daysWith = (mark: string) =>
    sheet.dayLayout.children.flatMap((card, index) => (card.getChildByName(mark)!.active ? index : []));
  return { game, sheet, daysWith };
}

describe('the sign-in sheet', () => {
  it.each([
    [0, { coin: 200, hintCount: 0 }],
    [1, { coin: 0, hintCount: 3 }],
    [4, { coin: 0, refreshCount: 3 }],
    [6, { coin: 300, addAiXinCount: 3 }],
  ])('has saved the mark and the reward of day %i together, before any animation has ended', async (day, reward) => {
    const { game } = await openSheet(day);
    await game.press('btn_get', 0.25);
    expect(game.saved).toMatchObject({ ...reward, arrSignDayInWeek: [day] });
  });

  it("takes a touch on today's card alone, and only once", async () => {
    const { game, sheet, daysWith } = await openSheet(2, { arrSignDayInWeek: [0] });
    const touch = async (day: number) => {
      game.stage.tap(sheet.dayLayout.children[day]);
      await game.stage.run(0.6);
    };
    for (const day of [0, 1, 3]) await touch(day);
    expect([App.gameData.coin, daysWith('finish'), daysWith('mask')]).toEqual([0, [0], [0, 1]]);
    await touch(2);
    expect(game.screens).toEqual(['UIMenu']);
    await game.show('UISign');
    await touch(2);
    expect([App.gameData.coin, daysWith('finish'), game.find('btn_get')]).toEqual([200, [0, 2], null]);
  });

  it.each([
    [0, 'rewards/coin', 'btn_theme'],
    [4, 'ui/icon_refresh', 'btn_start'],
  ])('shows where the reward of day %i can be used: %s flies to %s', async (day, picture, button) => {
    const { game } = await openSheet(day);
    await game.press('btn_get', 0);
    const icons = () => game.find('UIEffect')!.getComponentsInChildren(RewardOne);
    await game.stage.until(() => icons().length === 1);
    const [{ rewardImg, node }] = icons();
    await game.stage.until(() => Math.abs(node.worldY - game.find(button)!.worldY) < 40);
    expect(rewardImg.frame).toBe(picture);
  });

  it('opens the gift on the seventh day, pays it once, and begins an empty week the day after', async () => {
    const { game, daysWith } = await openSheet(6);
    await game.press('btn_get');
    expect(game.screens).toEqual(['UIMenu', 'UISign', 'UISignReward']);
    await game.press('btn_ok');
    expect([game.screens, App.gameData.coin, App.gameData.addAiXinCount]).toEqual([['UIMenu'], 300, 3]);
    vi.setSystemTime(noonOfDay(7));
    await game.show('UISign');
    expect([App.gameData.signWeek, daysWith('finish'), daysWith('today')]).toEqual([1, [], [0]]);
  });

  it('offers nothing and keeps the week with the clock set back before the first day', async () => {
    const { game, daysWith } = await openSheet(-2, { arrSignDayInWeek: [0, 1] });
    expect([game.find('btn_get'), daysWith('finish')]).toEqual([null, [0, 1]]);
  });

  it('begins today when the clock was years ahead at the first start', async () => {
    const { game, daysWith } = await openSheet(0, { firstSignTime: noonOfDay(700).setHours(0) });
    expect([game.find('btn_get') !== null, daysWith('today')]).toEqual([true, [0]]);
  });

  it('goes on in the right week after the clock was years ahead', async () => {
    const { game, daysWith } = await openSheet(3, { signWeek: 500, arrSignDayInWeek: [3] });
    expect([game.find('btn_get') !== null, daysWith('finish'), App.gameData.signWeek]).toEqual([true, [], 0]);
  });

  it("puts a day's number where the language has it", async () => {
    const { game, sheet } = await openSheet(0);
    expect(game.texts).toContain('DAY 3');
    App.LanguageManage.curLanguage = 'zh';
    sheet.init();
    expect(game.texts).toContain('第3天');
  });

  it('shows another date for the console', async () => {
    const { sheet, daysWith } = await openSheet(0);
    sheet.test(20260519);
    expect([daysWith('today'), App.gameData.signWeek]).toEqual([[2], 1]);
  });
});

it('the start reward pays 50 coins and one prop for a video, and nothing for a refusal', async () => {
  const game = await Session.open();
  const props = () => App.gameData.refreshCount + App.gameData.hintCount + App.gameData.addAiXinCount;
  await game.show('UIStartReward');
  await game.press('btn_no');
  expect([App.gameData.coin, props()]).toEqual([0, 0]);
  await game.show('UIStartReward');
  await game.stage.run(1.5);
  expect(game.texts.filter((text) => text.startsWith('×'))).toEqual(['×50', '×1']);
  await game.press('btn_ad');
  expect([game.saved.coin, props(), game.screens]).toEqual([50, 1, ['UIMenu']]);
});
