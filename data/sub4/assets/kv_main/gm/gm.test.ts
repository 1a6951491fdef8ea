import { afterEach, expect, test, vi } from 'vitest';
import { EditBox } from '#engine';
import { onDay } from '../../../testing/gameClock';
import { type HomeVisit, saved, toastText, visitHome } from '../../../testing/homeVisit';
import { buysInTurn, enterLevel } from '../../../testing/playBattle';
import { find, shown, texts } from '../../../testing/screen';
import { GameConfig } from '../../QoC/GameConfig';
import { type GameRecord, newGameRecord } from '../../QoC/record/GameRecord';
import { readGameRecord } from '../../QoC/record/readGameRecord';
import { ServerManager } from '../../QoC/ServerManager';
import { userData } from '../../QoC/UserData';
import { qo } from '../../QoLibs/host/qo';
import { GMCaptchaPopup } from './GMCaptchaPopup';
import { GM_FIELDS, type GmField } from './gmFields';

const VETERAN = { gameCount: 9, funcOpen: 0xff, era: 4, level: 4, coin: 77, cards: { 1: 2 }, cardLevel: { 1: 1 } };

let visit: HomeVisit;

afterEach(() => void vi.restoreAllMocks());

async function openPanel(record: Partial<GameRecord> = VETERAN, passed = true): Promise<void> {
  qo.gameConfig.debug = true;
  GMCaptchaPopup.passed = passed;
  visit = await visitHome(record);
  await visit.tap('GM');
}

const keys = (digits: string) => visit.tap(...Array.from(digits, (digit) => `keyBoard/btn${digit}`));

async function submit(form: Partial<Record<GmField, string>>): Promise<void> {
  for (const [name, text] of Object.entries(form)) find(`${name}/field`).requireComponent(EditBox).text = text;
  await visit.tap('btnSubmit');
}

test.each([false, true])("the testers' controls show exactly with the page's debug setting: %s", async (debug) => {
  qo.gameConfig.debug = debug;
  visit = await visitHome(VETERAN);
  await visit.tap('store');
  const seen = [shown('GM'), shown('debugRefBtn')];
  await visit.tap('battle', 'btnSign');
  expect([...seen, shown('gmNode')].map(Boolean)).toEqual([debug, debug, debug]);
});

test('the access code covers the panel until it is typed, once in a run', async () => {
  await openPanel(VETERAN, false);
  await visit.war.stage.run(0.5);
  await visit.tap('btnSure');
  expect(toastText()).toBe('验证码不能为空');
  await keys('1');
  await visit.tap('btnSure');
  expect([toastText(), shown('GMPopup')]).toEqual(['验证码不正确', undefined]);
  await keys(`0${GameConfig.basic.password}`);
  await visit.tap('btnSure', 'btnClose', 'GM');
  expect([!!shown('GMPopup'), shown('GMCaptchaPopup')]).toEqual([true, undefined]);
});

test('the number pad fills a field, and the saved form reaches record, mirror and home', async () => {
  await openPanel({});
  await keys('9'.repeat(16));
  expect(texts('curKeyStr')).toEqual(['9'.repeat(14)]);
  await visit.tap('btnClear');
  await keys('05');
  await visit.tap('eraEt/btnUse', 'gameCountEt/btnUse');
  await submit({ diamondEt: 'abc' });
  expect([toastText(), saved().era]).toEqual(['钻石输入不对，请输入数字', 1]);

  await submit({ diamondEt: '40', dungeonEnegenLv: '3', sideGameModeEt: 'x' });
  const values = { era: 5, gameCount: 5, diamond: 40, sideGameGMMode: 0 };
  expect(saved()).toMatchObject(values);
  expect(userData).toMatchObject({ ...values, heroList: saved().heroList, GMdungeonEnegenLv: 3 });
  expect(texts('Top')).toEqual(expect.arrayContaining(['40', GameConfig.getEvolveInfo(5, 1)!.name]));
  expect(shown('DailyTaskUI')).toBeDefined();
  await visit.tap('store');
  expect(shown('timeShop')).toBeDefined();
});

test.each(['0', '-3', '2.6', '99', '1e300'])('%s in every field leaves a record that opens and plays', async (text) => {
  await openPanel();
  await submit(Object.fromEntries(GM_FIELDS.map(({ name }) => [name, text])));
  expect(readGameRecord(saved(), onDay(1))).toEqual(saved());
  await visit.tap('upgrade', 'battle');
  const battle = await enterLevel(visit.war);
  await battle.play(buysInTurn(0), 2);
  expect(texts().filter((it) => /NaN|Infinity|undefined/.test(it))).toEqual([]);
});

test('the reset makes a new player, also on the open pages; one that fails says so and can be tried again', async () => {
  await openPanel();
  await visit.tap('btnClose', 'store', 'GM');
  vi.spyOn(console, 'error').mockImplementation(() => {});
  vi.spyOn(ServerManager.instance, 'gmReset').mockRejectedValueOnce(new Error('no'));
  await visit.tap('btnRest');
  expect(toastText()).toBe('重置失败');
  await visit.tap('btnRest');
  expect(saved()).toEqual(newGameRecord(saved().todayTime));
  expect([userData.cards, texts('gbLayout'), shown('DailyTaskUI'), !!shown('startHint')]).toEqual([
    {},
    ['0'],
    undefined,
    true,
  ]);
});

test('the grants and the reset of the day show at once', async () => {
  const done = { id: 2, progress: 1, total: 1, state: 2 } as const;
  await openPanel({ ...VETERAN, storeDiamondAd: 3, dailyTasks: { 2: done } });
  await visit.tap('onBtnAddCoin', 'onBtnAddDiamond', 'onBtnResetDailyData');
  expect([texts('coinEt/field'), userData.diamond, userData.storeDiamondAd]).toEqual([['1000077'], 1e6, 0]);
  expect(Object.values(saved().dailyTasks)).toMatchObject([{ progress: 0 }]);
});

test('the sign-in takes a start of 13 digits only, and restarts the game with it', async () => {
  const restart = vi.spyOn(qo, 'restartGame').mockImplementation(() => {});
  await openPanel();
  await visit.tap('btnClose', 'btnSign');
  const start = saved().sevenSignTime;
  for (const [text, time] of [
    ['thirteen char', start],
    [String(onDay(0)), onDay(0)],
  ] as const) {
    find('eTimeBox').requireComponent(EditBox).text = text;
    await visit.tap('btnEditTime');
    expect(saved().sevenSignTime).toBe(time);
  }
  await visit.war.stage.run(2);
  expect(restart).toHaveBeenCalledOnce();
});
