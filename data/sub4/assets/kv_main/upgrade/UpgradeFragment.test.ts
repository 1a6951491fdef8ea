import { afterEach, describe, expect, test, vi } from 'vitest';
import { content, director, Label, type Node } from '#engine';
import type { Headless } from '#engine/testing/headless';
import { bootWar } from '../../../testing/bootWar';
import { holdNextVideo } from '../../../testing/homeVisit';
import { find, shown, texts } from '../../../testing/screen';
import { BattleCurtain } from '../../kv_res/BattleCurtain';
import { ToastMgr } from '../../kv_res/toast/ToastMgr';
import { GameConfig } from '../../QoC/GameConfig';
import { NumUtil } from '../../QoC/NumUtil';
import type { GameRecord } from '../../QoC/record/GameRecord';
import { ServerManager } from '../../QoC/ServerManager';
import { buildGameTables } from '../../QoC/tables/gameTables';
import { FuncType, userData } from '../../QoC/UserData';
import { AudioManager } from '../../QoLibs/audio/AudioManager';
import { ResUtil } from '../../QoLibs/ui/ResUtil';
import { SILVER_RAIN } from './evolve/playSilverFly';
import { RedDotUtil } from './RedDotUtil';

const server = ServerManager.instance;
const tables = buildGameTables();
const EVOLUTION = tables.evolve[1].coin;
const [, SECOND_CAR, THIRD_CAR] = tables.hero.map((weapon) => weapon.unlockCoin);
const ALL_GUIDES = 2 ** 31 - 2;
const ALL_FUNCTIONS = 255;
const ALL_CARS = { unlockHeroList: [1, 2, 3] };

let stage: Headless;
let hostWords: string[];
let toasts: string[];

async function tap(path: string, seconds = 0.1): Promise<void> {
  stage.tap(find(path));
  await stage.run(seconds);
}

async function hold(path: string, seconds: number): Promise<void> {
  const at = find(path).worldPosition;
  director.input.start(at);
  await stage.run(seconds);
  director.input.end(at);
  await stage.run(0.1);
}

async function openTab(record: Partial<GameRecord>, before?: () => Promise<unknown>): Promise<void> {
  ({ stage, hostWords } = await bootWar({ record: { funcOpen: ALL_FUNCTIONS, weakGuide: ALL_GUIDES, ...record } }));
  toasts = [];
  vi.spyOn(ToastMgr.instance, 'showToast').mockImplementation((message) => {
    toasts.push(typeof message === 'string' ? message : (message as { errMsg: string }).errMsg);
  });
  await before?.();
  await tap('底部空间/upgrade', 0.5);
}

const openPage = () => ['upgradePage', 'evolvePage', 'transitionPage'].filter(shown);
const carsFromBelow = () => [1, 2, 3].sort((a, b) => find(`car${a}`).y - find(`car${b}`).y);
const onCar = (car: Node, up = 0) => ({ x: car.worldX - 200, y: car.worldY + up });

afterEach(() => void vi.restoreAllMocks());

describe('the tab opens', () => {
  test.each<[string, Partial<GameRecord>, string, boolean]>([
    ['on the upgrades while the evolution is too dear', { coin: EVOLUTION - 1 }, 'upgradePage', false],
    ['on the evolution once it can be paid, with a dot back to the upgrades', { coin: EVOLUTION }, 'evolvePage', true],
    ['on the upgrades while evolving is locked', { coin: EVOLUTION, funcOpen: FuncType.UPGRADE }, 'upgradePage', false],
    ['on the upgrades in the last era before level 6 is cleared', { era: 6, passLevel: 5 }, 'upgradePage', false],
    ['on the jump after that', { era: 6, passLevel: 6 }, 'transitionPage', false],
  ])('%s', async (_, record, page, dot) => {
    await openTab(record);
    expect(openPage()).toEqual([page]);
    expect([Boolean(shown('menu/redDot')), Boolean(shown('menu/跃迁'))]).toEqual([dot, record.era === 6]);
  });

  test('without the pictures of the jump if they hang', async () => {
    const loadPicture = content.loadPicture.bind(content);
    vi.spyOn(content, 'loadPicture').mockImplementation((name) =>
      name.startsWith('warp/') ? new Promise(() => {}) : loadPicture(name),
    );
    await openTab({});
    await stage.run(15);
    expect(openPage()).toEqual(['upgradePage']);
  });

  test('on the upgrades in a chaos universe until the coins reach its higher price', async () => {
    await openTab({ timeline: 5 }, async () => (userData.coin = userData.evolutionPrice! - 1));
    expect(openPage()).toEqual(['upgradePage']);
  });

  test('and its menu says how far the next era is, until its dot says that the coins suffice', async () => {
    await openTab({ coin: EVOLUTION - 9 });
    const menu = () => [texts('menu/进化').at(1), Boolean(shown('menu/进化/title/redDot'))];
    expect(menu()).toEqual(['还差9', false]);
    await tap('foodRow/btnUpgrade');
    expect(menu()).toEqual([`还差${EVOLUTION - userData.coin}`, false]);
    userData.coin = EVOLUTION;
    expect(menu()).toEqual(['金币够了！', true]);
  });

  test('and its locked page says what opens it', async () => {
    await openTab({ funcOpen: FuncType.UPGRADE });
    await tap('menu/进化');
    expect([openPage(), toasts]).toEqual([['upgradePage'], ['请先进行3局游戏']]);
  });
});

test.each<[Partial<GameRecord>, boolean[]]>([
  [{ coin: 7 }, [false, false]],
  [{ coin: 8 }, [true, false]],
  [{ coin: tables.role[0].price, foodSpeedLv: 99 }, [true, false]],
  [{ coin: EVOLUTION }, [true, true]],
  [{ coin: 1e15, era: 6 }, [true, false]],
])('with %o the red dots for upgrade and evolution are %j', async (record, dots) => {
  await bootWar({ record });
  expect([RedDotUtil.checkUpgrade(), RedDotUtil.checkEvolve()]).toEqual(dots);
});

test('in a chaos universe the red dot waits for the price on the button', async () => {
  await bootWar({ record: { timeline: 5 } });
  const price = userData.evolutionPrice!;
  const dotWith = (coin: number) => ((userData.coin = coin), RedDotUtil.checkEvolve());
  expect([dotWith(price - 1), dotWith(price)]).toEqual([false, true]);
});

describe('upgrades', () => {
  test('a tap buys one level, a held button one every 13 frames, and letting go none', async () => {
    // In the first era three levels cost more than the evolution, whose page would open.
    await openTab({ era: 2, coin: 100 * EVOLUTION });
    await tap('foodRow/btnUpgrade');
    expect(texts('foodRow')).toContain(`${GameConfig.getFoodInfo(1, 2, 1).speed.toFixed(2)}/s`);
    await hold('hpRow/btnUpgrade', 0.7);
    expect(userData).toMatchObject({ foodSpeedLv: 1, roleHpLv: 3, coin: server.snapshot().coin });
  });

  test.each(['foodRow', 'hpRow'])('the button of the %s names the price that is paid', async (row) => {
    await openTab({ era: 6, coin: 1e15, foodSpeedLv: 5, roleHpLv: 3 });
    for (let purchase = 0; purchase < 2; purchase++) {
      const [{ coin }, named] = [userData, texts(row)];
      await tap(`${row}/btnUpgrade`);
      expect(named).toContain(NumUtil.num2Str(coin - userData.coin));
    }
  });

  test('another finger does not end a hold that buys, until the coins are out', async () => {
    await openTab({ coin: tables.role[0].price });
    director.input.start(find('hpRow/btnUpgrade').worldPosition);
    await stage.run(0.3);
    expect(director.input.giveWay()).toBe(false);
    await stage.run(0.4);
    expect([userData.roleHpLv, director.input.giveWay()]).toEqual([1, true]);
  });

  test.each([
    ['foodRow', 'foodSpeedLv', tables.food[1].price],
    ['hpRow', 'roleHpLv', tables.role[0].price],
  ] as const)('a held button stops at its first refusal: %s', async (row, level, coin) => {
    await openTab({ coin });
    await hold(`${row}/btnUpgrade`, 2);
    expect([userData[level], toasts]).toEqual([1, ['金币不足']]);
  });

  test('the lesson of the held button is learnt even if the hold spends the last coin', async () => {
    await openTab({ ...ALL_CARS, coin: 40, weakGuide: ALL_GUIDES - 2 ** 4 });
    await hold('foodRow/btnUpgrade', 2);
    expect([userData.foodSpeedLv > 1, server.snapshot().weakGuide]).toEqual([true, ALL_GUIDES]);
  });

  test('a page hidden under a held finger buys nothing when it is shown again', async () => {
    await openTab({ coin: EVOLUTION - 1 });
    const page = find('upgradePage');
    director.input.start(find('hpRow/btnUpgrade').worldPosition);
    page.active = false;
    page.active = true;
    await stage.run(1);
    director.input.end(find('hpRow/btnUpgrade').worldPosition);
    await stage.run(0.1);
    expect(userData.roleHpLv).toBe(0);
  });

  const lesson = () => texts('upgradePage').filter((text) => text.endsWith('！'));

  test('a player who unlocks all weapons before the first lesson sees only one hand at a time', async () => {
    await openTab({ coin: EVOLUTION - 1, weakGuide: 2, funcOpen: FuncType.UPGRADE });
    await tap('car2/unlockBtn');
    await tap('car3/unlockBtn', 1);
    await tap('MoveCarTipPopup/btnClose', 0.5);
    expect([lesson(), Boolean(shown('moveTip'))]).toEqual([[], true]);
    await tap('btnUp', 0.6);
    expect([lesson(), shown('moveTip')]).toEqual([['升级后能量涨得更快！'], undefined]);
  });

  test('the hand that moves a car waits while an evolution leaves only one', async () => {
    await openTab({ coin: EVOLUTION - 1, funcOpen: FuncType.UPGRADE, unlockHeroList: [1, 2] });
    await tap('car3/unlockBtn', 1);
    await tap('MoveCarTipPopup/btnClose', 0.5);
    expect(Boolean(shown('moveTip'))).toBe(true);
    await server.addGMCoin();
    userData.upgradeEra(await server.addEvolve());
    await tap('底部空间/battle', 0.5);
    await tap('底部空间/upgrade', 0.5);
    expect([openPage(), shown('moveTip')]).toEqual([['upgradePage'], undefined]);
  });

  test('after the first battle the lessons take turns: tap, unlock, move, hold', async () => {
    await openTab({ coin: EVOLUTION - 1, weakGuide: 2, funcOpen: FuncType.UPGRADE });
    expect(lesson()).toEqual(['升级后能量涨得更快！']);
    await hold('foodRow/btnUpgrade', 1);
    expect([userData.foodSpeedLv, lesson()]).toEqual([1, ['解锁新的武器！']]);
    await tap('car2/unlockBtn', 1);
    expect(shown('MoveCarTipPopup')).toBeUndefined();
    await tap('car3/unlockBtn', 1);
    await tap('MoveCarTipPopup/btnClose', 0.5);
    await tap('foodRow/btnUpgrade');
    expect([lesson(), Boolean(shown('moveTip'))]).toEqual([[], true]);
    await tap('btnUp', 0.6);
    expect(lesson()).toEqual(['按住不放，连续升级！']);
    await hold('foodRow/btnUpgrade', 0.3);
    expect([lesson(), shown('moveTip'), server.snapshot().weakGuide]).toEqual([[], undefined, 2 + 8 + 16 + 32]);
  });
});

describe('the offer to double the last income', () => {
  const afterBattle = () => server.gameEnd(1, false, 452, 0);

  test('pays once for a double tap, and is gone for good', async () => {
    await openTab({}, afterBattle);
    expect(texts('doubleIncome')).toEqual(['+452']);
    stage.tap(find('btnDoubleAd'));
    await tap('btnDoubleAd', 1);
    expect([userData.coin, hostWords]).toEqual([904, ['video']]);
    await tap('menu/进化');
    await tap('menu/升级');
    expect(shown('doubleIncome')).toBeUndefined();
  });

  test('a grant that failed is asked for again without a second video', async () => {
    await openTab({}, afterBattle);
    vi.spyOn(server, 'addMainCoin').mockRejectedValueOnce({ errCode: -1, errMsg: '网络错误' });
    await tap('btnDoubleAd', 1);
    await tap('btnDoubleAd', 1);
    expect([userData.coin, hostWords, toasts]).toEqual([904, ['video'], ['网络错误']]);
  });

  test('a video that outlasts the next battle still pays for the one it was offered for', async () => {
    await openTab({}, afterBattle);
    const video = holdNextVideo();
    await tap('btnDoubleAd');
    await tap('底部空间/battle', 0.5);
    await tap('btnGame');
    await stage.until(() => director.scene?.name === 'Battle' && !BattleCurtain.isUp);
    await server.gameEnd(1, false, 30, 0);
    video.watched();
    await stage.run(0.5);
    expect([server.snapshot().coin, toasts]).toEqual([452 * 2 + 30, []]);
    expect((await server.gameEndDouble()).coin).toBe(452 * 2 + 30 * 2);
  });
});

describe('the convoy', () => {
  test('a double tap unlocks and pays once; too few coins unlock nothing', async () => {
    await openTab({ coin: SECOND_CAR + THIRD_CAR - 1 });
    stage.tap(find('car2/unlockBtn'));
    await tap('car2/unlockBtn');
    await tap('car3/unlockBtn');
    expect([userData.coin, userData.unlockHeroList, toasts]).toEqual([THIRD_CAR - 1, [1, 2], ['金币不足']]);
  });

  test.each<[string, Partial<GameRecord>, number, number, number, number[]]>([
    ['not with one car', {}, 1, 308, 10, [1, 2, 3]],
    ['not by less than 114', ALL_CARS, 1, 113, 10, [1, 2, 3]],
    ['by one place', ALL_CARS, 1, 116, 10, [2, 1, 3]],
    ['downwards', ALL_CARS, 3, -400, 10, [3, 1, 2]],
    ['past two cars in one move', ALL_CARS, 1, 308, 1, [2, 3, 1]],
    ['round a locked car', { unlockHeroList: [1, 3] }, 1, 308, 10, [3, 2, 1]],
    ['not onto a locked car', { unlockHeroList: [1, 2] }, 2, 200, 10, [1, 2, 3]],
  ])('dragging reorders: %s', async (_, record, car, up, frames, order) => {
    await openTab(record);
    const save = vi.spyOn(server, 'updateHeroList');
    stage.drag(onCar(find(`car${car}`)), onCar(find(`car${car}`), up), frames);
    await stage.run(0.3);
    expect([carsFromBelow(), userData.heroList, server.snapshot().heroList]).toEqual([order, order, order]);
    expect(save).toHaveBeenCalledTimes(order.join() === '1,2,3' ? 0 : 1);
  });

  test('a drag cut short by a hidden page leaves the cars in their places, and movable', async () => {
    await openTab(ALL_CARS);
    const page = find('upgradePage');
    const at = onCar(find('car1'));
    director.input.start(at);
    director.input.move({ x: at.x, y: at.y + 60 });
    page.active = false;
    director.input.end(at);
    page.active = true;
    expect(find('car1').y).toBe(132);
    await tap('btnUp', 0.6);
    expect(server.snapshot().heroList).toEqual([2, 1, 3]);
  });

  test('during a drag a call puts the cars back, but another finger does not', async () => {
    await openTab(ALL_CARS);
    const at = onCar(find('car1'));
    director.input.start(at);
    director.input.move({ x: at.x, y: at.y + 308 });
    expect(director.input.giveWay()).toBe(false);
    expect(carsFromBelow()).not.toEqual([1, 2, 3]);
    director.input.cancel();
    await stage.run(0.3);
    expect([carsFromBelow(), server.snapshot().heroList]).toEqual([
      [1, 2, 3],
      [1, 2, 3],
    ]);
  });

  test('an arrow moves the selected car once at a time, and not off the end', async () => {
    await openTab(ALL_CARS);
    await tap('btnDown', 0.6);
    await tap('btnUp', 0.1);
    await tap('btnUp', 0.6);
    expect([carsFromBelow(), server.snapshot().heroList]).toEqual([
      [2, 1, 3],
      [2, 1, 3],
    ]);
  });

  test('a move is saved before the battle tab shows the convoy, even if its animation still runs', async () => {
    await openTab(ALL_CARS);
    await tap('btnUp');
    stage.tap(find('底部空间/battle'));
    expect(server.snapshot().heroList).toEqual([2, 1, 3]);
    await tap('底部空间/upgrade', 1);
    expect(carsFromBelow()).toEqual([2, 1, 3]);
  });
});

describe('evolving', () => {
  const centred = () =>
    find('track').children[0].children.find((it) => it.name === 'era' && it.active && Math.abs(it.worldX - 375) < 1);
  const eraInView = () =>
    centred()?.children.flatMap((child) => child.getComponentsInChildren(Label).map((label) => label.text))[0];

  test('the first time only after a warning that must be read, and once however often one taps', async () => {
    await openTab({ coin: 1e9 });
    await tap('btnEvolve', 2.5);
    expect(shown('EvolveTipPopup/btnClose')).toBeUndefined();
    await stage.run(1);
    const close = find('EvolveTipPopup/btnClose').worldPosition;
    stage.tap(close);
    stage.tap(close);
    await stage.run(0.3);
    await tap('btnEvolve', 2.5);
    expect([userData.era, userData.coin, eraInView()]).toEqual([2, 0, '热兵器时代']);
    expect(texts('track')).toContain('工业时代');
    await tap('menu/升级');
    expect(userData.heroList).toEqual([4, 5, 6]);
  });

  test('too few coins, or a refusal, are told and leave the button working', async () => {
    await openTab({ timeline: 2, coin: 10 });
    await tap('menu/进化');
    await tap('btnEvolve');
    userData.coin = 1e9;
    await tap('btnEvolve');
    expect([userData.era, toasts]).toEqual([1, ['金币不足', '金币不足']]);
    await server.addGMCoin();
    await tap('btnEvolve', 1.4);
    expect([userData.era, userData.silver, Boolean(shown('SilverFly'))]).toEqual([2, 9, true]);
  });

  test.each([
    ['falls over the home', false],
    ['falls over no battle', true],
  ])('a silver rain that is late %s', async (_, fights) => {
    await openTab({ timeline: 2, coin: 1e9 });
    const rain = await ResUtil.loadAsset(SILVER_RAIN);
    let arrive = () => {};
    vi.spyOn(ResUtil, 'loadAsset').mockReturnValueOnce(new Promise((done) => (arrive = () => done(rain))));
    await tap('btnEvolve', 1.4);
    if (fights) await BattleCurtain.putUp();
    arrive();
    await stage.run(0.1);
    expect([userData.era, Boolean(shown('SilverFly'))]).toEqual([2, !fights]);
  });

  test('eras beyond the next are a secret, and a flick turns by one era at once', async () => {
    await openTab({ coin: EVOLUTION });
    for (const name of ['热兵器时代', '?']) {
      stage.drag({ x: 500, y: 800 }, { x: 250, y: 800 }, 6);
      await stage.run(0.5);
      expect(eraInView()).toBe(name);
    }
  });
});

describe('the jump to the next universe', () => {
  test('is refused before level 6 is cleared', async () => {
    await openTab({ era: 6, passLevel: 5 });
    await tap('menu/跃迁');
    await tap('btnTransition');
    expect([userData.timeline, toasts]).toEqual([1, ['需通关关卡6']]);
  });

  test('leaves none of its pictures in memory during a battle', async () => {
    await openTab({});
    await tap('底部空间/battle', 0.5);
    await tap('btnGame');
    await stage.until(() => director.scene?.name === 'Battle');
    for (let sweep = 0; sweep < 2; sweep++) content.sweep();
    expect(content.atlas('warp')!.isLoaded).toBe(false);
  });

  test('shows the diamonds of unclaimed boxes, and pays them', async () => {
    await openTab({ era: 6, passLevel: 6, diamond: 40, levelBoxStates: { 1: [1, 0, 1] } });
    expect(texts('unclaimedBoxes')).toEqual(['未领宝箱', '110']);
    await tap('btnTransition');
    expect(texts('dmLayout')).toEqual(['150']);
    await stage.until(() => userData.proTimeline === 2);
    expect([userData.diamond, server.snapshot().diamond, userData.unclaimedDiamonds]).toEqual([150, 150, 0]);
  });

  test.each([
    [1, '混沌宇宙', 'BGM2', true],
    [1, '混沌宇宙', 'BGM2', false],
    [3, '混沌宇宙1', 'BGM', true],
    [4, '混沌宇宙2', 'BGM', true],
  ])('from universe %d ends in %s, with %s and the home free again (silver rain loads: %s)', async (...row) => {
    const [timeline, name, music, loads] = row;
    await openTab({ timeline, era: 6, passLevel: 6 });
    const playBgm = vi.spyOn(AudioManager.instance, 'playBgm');
    if (!loads) vi.spyOn(ResUtil, 'loadAsset').mockRejectedValueOnce(new Error('offline'));
    stage.tap(find('btnTransition'));
    await tap('btnTransition', 0.5);
    await tap('menu/升级');
    expect([openPage(), userData.proTimeline, server.snapshot().timeline]).toEqual([
      ['transitionPage'],
      timeline,
      timeline + 1,
    ]);
    await stage.until(() => userData.proTimeline > timeline);
    expect(find('AppBase/warp').opacity).toBeGreaterThan(200);
    await stage.run(0.5);
    expect(shown('warp')).toBeUndefined();
    expect([openPage(), shown('menu/跃迁'), userData.heroList, toasts]).toEqual([
      ['evolvePage'],
      undefined,
      server.snapshot().heroList,
      [],
    ]);
    expect(texts('evolvePage')).toContain(name);
    expect(playBgm.mock.calls).toEqual([[{ path: music }]]);
    await tap('menu/升级');
    expect(openPage()).toEqual(['upgradePage']);
  });
});
