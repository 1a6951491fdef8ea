import { expect, it } from 'vitest';
import { quiet } from '../../../../testing/quiet';
import { Session } from '../../../../testing/Session';
import { jsonLanguage } from '../../../Json/jsonLanguage';

quiet();

type Visit = (game: Session) => Promise<unknown>;

async function learnTheRule(game: Session) {
  await game.press('btn_start', 2);
  for (const kind of [6, 4, 3]) await game.link(...game.cellsOf(kind), 1);
}

async function buyWithoutCoins(game: Session) {
  const shop = await game.show('UITheme');
  game.stage.tap(shop.ui.nod_tileContent.children[1]);
  await game.press('btn_buy', 0.4);
}

async function playWithoutDate(game: Session) {
  const calendar = await game.show('UIDailyChallenge');
  calendar.chooseBtnNode = null;
  await game.press('btn_play', 0.4);
}

it.each<[string, Visit, string]>([
  ['menu', async () => {}, '每日挑战'],
  ['lesson', learnTheRule, '连线不能超过3段！'],
  ['shop', buyWithoutCoins, '金币不足'],
  ['calendar', playWithoutDate, '请选择日期'],
  ['sign-in', (game) => game.show('UISign'), '领取'],
  ['settings', (game) => game.show('UISet'), '设置'],
  ['offer of hearts', (game) => game.show('UIAddHeart'), '获取'],
])('leaves no English in the %s that the language table has in Chinese', async (_, visit, proof) => {
  const game = await Session.open({ language: 'zh-CN' });
  await visit(game);
  expect(game.texts).toContain(proof);
  expect(game.texts.filter((text) => Object.hasOwn(jsonLanguage.Language, text))).toEqual([]);
});
