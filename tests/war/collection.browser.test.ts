import { expect, test } from 'vitest';
import type { GamePage } from '#tools/seeing/GamePage';
import { buildGameTables } from '../../data/sub4/assets/QoC/tables/gameTables';
import { openWarPage } from '../../data/sub4/testing/openWarPage';
import { ALL_GUIDES } from '../../data/sub4/testing/presetRecord';
import { openPage } from '../support/openPage';
import { leaveBattle, press, reopen, textOf } from './steps';

const tables = buildGameTables();
const PHONE = { width: 390, height: 844, pixelRatio: 1 };
const guidesDone = (...open: number[]) => open.reduce((bits, id) => bits - 2 ** id, ALL_GUIDES);

/** Taps where the guide with that text points. */
async function follow(game: GamePage, text: string): Promise<void> {
  await game.until(text);
  await press(game, 'GuideUI/mask');
}

/** The battle's card bonuses in per cent, keyed by the bonus names shown on the cards. */
async function battleBonuses(game: GamePage): Promise<Record<string, number>> {
  await press(game, 'btnGame');
  await game.until('btnPause');
  const bonuses = await game.page.evaluate(() => {
    const battle = probe.component('GameManager') as Record<string, number>;
    const percent = (field: string) => Math.round(1e6 * battle[field]) / 1e4;
    return {
      全部武器伤害: percent('extraDamage'),
      全部武器生命: percent('extraHp'),
      角色生命: percent('extraRoleHp'),
      食物生产速度: percent('extraFoodSpeed'),
      金币获取速度: percent('extraCoin'),
    };
  });
  await leaveBattle(game);
  return bonuses;
}

test('the battle that opens the cards leads to the free draw, whose card counts in the next battle', async () => {
  const gameCount = tables.funcOpen.drawCard!.conditionNum - 1;
  const record = { gameCount, gameStartCount: gameCount, funcOpen: 3, weakGuide: guidesDone(10) };
  const game = await openWarPage(openPage, { ...PHONE, record });
  await press(game, 'cards');
  await game.until('请先进行4局游戏');
  const before = await battleBonuses(game);

  await follow(game, '卡牌开放啦！');
  await follow(game, '第一次抽卡免费！');
  await press(game, 'btnContinue');
  await game.until('NEW');
  await press(game, 'btnAttribute');
  await game.until('layoutVal');
  const [percent, bonus] = (await textOf(game, 'layoutVal')).split('% ');
  await press(game, 'btnClose');

  await press(game, 'battle');
  expect(await battleBonuses(game)).toEqual({ ...before, [bonus]: before[bonus] + Number(percent) });
});

test('a page that is closed between paying and the reveal has all ten cards, and has paid once', async () => {
  const record = { funcOpen: 7, weakGuide: guidesDone(), diamond: tables.basic.drawCardTenDiamond + 7 };
  const game = await openWarPage(openPage, { ...PHONE, record });
  await press(game, 'cards');
  await press(game, 'btnDrawTen');
  await reopen(game);
  await press(game, 'cards');
  await game.until('DrawCardItem');
  const spares = [...(await textOf(game, 'list')).matchAll(/(\d+)\//g)].map(([, spare]) => Number(spare));
  expect([spares.reduce((sum, spare) => sum + spare + 1, 0), await textOf(game, 'dmLayout')]).toEqual([10, '7']);
});

test('the guides lead to a skill that is drawn, equipped and cast, then upgraded, and found again', async () => {
  const { drawSkillSilver, drawSkillTenSilver } = tables.basic;
  const silver = drawSkillSilver + 4 * drawSkillTenSilver;
  const record = { timeline: 2, funcOpen: 7, drawCardSum: 1, silver, weakGuide: guidesDone(20, 21, 22, 23, 24) };
  const game = await openWarPage(openPage, { ...PHONE, record });
  for (const guide of ['技能开放啦！', '来看看技能吧！', '抽取你的第一个技能！']) await follow(game, guide);
  await game.until('caption');
  const name = await textOf(game, 'caption');
  await press(game, 'btnContinue');
  for (const guide of ['点击技能查看详情', '装备后即可在战斗中使用']) await follow(game, guide);

  await press(game, 'battle');
  await press(game, 'btnGame');
  await game.until('技能1');
  // Wait until enemies are on the road: the frost shows only on enemies.
  await game.run(8);
  const showsEffect = () => game.page.evaluate(() => /^ *\w+SkillItem @/m.test(probe.tree()));
  expect(await showsEffect()).toBe(false);
  await game.tap('技能1');
  await game.run(0.2);
  expect(await showsEffect()).toBe(true);
  await leaveBattle(game);

  await press(game, 'cards');
  await press(game, 'skillToggle');
  for (let draws = 0; draws < 4; draws++) {
    await press(game, 'btnDrawTen');
    await press(game, 'btnContinue');
  }
  await press(game, 'slot0');
  await press(game, 'btnUpgrade');
  await game.run(0.5);
  const page = await textOf(game, 'DrawSkillUI');
  expect(page).toContain(`${name} lv.2`);

  await reopen(game);
  await press(game, 'cards');
  await press(game, 'skillToggle');
  await press(game, 'slot0');
  await game.until('卸下');
  expect(await textOf(game, 'DrawSkillUI')).toBe(page.replaceAll(' NEW', ''));
});
