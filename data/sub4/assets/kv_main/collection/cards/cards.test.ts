import { describe, expect, onTestFinished, test, vi } from 'vitest';
import { type Node, ScrollView } from '#engine';
import { startBattle, veteran } from '../../../../testing/playBattle';
import { find, shown, texts } from '../../../../testing/screen';
import { gameMgr } from '../../../kv_battle/core/GameManager';
import { GameConfig } from '../../../QoC/GameConfig';
import { buildGameTables } from '../../../QoC/tables/gameTables';
import { userData, UserEvent } from '../../../QoC/UserData';
import { EventManager } from '../../../QoLibs/core/EventManager';
import { wholePercent } from '../cardBonuses';
import { DrawCardItem } from '../cells/DrawCardItem';
import { cardTab, saved } from '../testing/cardTab';

const tab = cardTab();
const { basic, cardNum, drawCard, drawCardRate } = buildGameTables();
const ALL_CARDS = [...new Set(drawCard.map(({ id }) => id))];
const TOP_LEVEL = cardNum.length;
const NEEDED = cardNum[0].nextLevelNum;

const owning = (ids: number[], spare = 0, level = 1) => ({
  cards: Object.fromEntries(ids.map((id) => [id, spare])),
  cardLevel: Object.fromEntries(ids.map((id) => [id, level])),
});
const itemOf = (cell: Node) => cell.requireComponent(DrawCardItem);
const idOf = (cell: Node) => Number(itemOf(cell).icon.frame!.split('/')[1]);
const copiesHeld = ({ cards }: { cards: Record<number, number> }) =>
  Object.values(cards).reduce((sum, spare) => sum + spare + 1, 0);

describe('a draw', () => {
  test('is free the first time, and reaches the list only when its reveal closes', async () => {
    await tab.open();
    expect(texts('btnDrawOne')).toContain('免费');
    await tab.tap('btnDrawOne', 1);
    expect([tab.cells(), !!shown('cardNoneTip'), copiesHeld(saved())]).toEqual([[], true, 1]);
    await tab.tap('btnContinue');
    expect(tab.cells().map(idOf)).toEqual(Object.keys(saved().cards).map(Number));
    expect([!!shown('cardNoneTip'), !!shown('list/NEW')]).toEqual([false, true]);
    expect(texts('btnDrawOne')).toContain(String(basic.drawCardDiamond));
    expect(texts('cardPage/head')).toContain(`1/${drawCardRate[0].nextLevelNum}`);
  });

  test.each([
    ['btnDrawOne', basic.drawCardDiamond, 1],
    ['btnDrawTen', basic.drawCardTenDiamond, 10],
  ])('by %s is paid once however often it is tapped, and refused one diamond short', async (button, price, count) => {
    await tab.open({ diamond: 2 * price - 1, drawCardSum: 1 });
    await tab.hammer(button);
    // Close the reveal early, before most of the ten cards are shown.
    await tab.tap('btnContinue');
    const { diamond, cards, drawCardSum, drawCardLevel, drawCardNum } = saved();
    expect([diamond, copiesHeld({ cards }), tab.toasts]).toEqual([price - 1, count, []]);
    expect(userData).toMatchObject({ diamond, cards, drawCardSum, drawCardLevel, drawCardNum });
    expect(tab.cells()).toHaveLength(Object.keys(cards).length);

    const before = saved();
    await tab.tap(button);
    expect([tab.toasts, shown('DrawCardPopup'), saved()]).toEqual([['钻石不足'], undefined, before]);
  });

  test('is not followed by another if its reveal is closed with a double tap', async () => {
    await tab.open({ diamond: 5000, drawCardSum: 1 });
    const button = find('btnDrawTen').worldPosition;
    for (const pause of [1, 0.25, 1]) {
      tab.stage.tap(button);
      await tab.stage.run(pause);
    }
    expect([saved().diamond, shown('DrawCardPopup')]).toEqual([5000 - basic.drawCardTenDiamond, undefined]);
  });

  test('of a card that is owned adds a copy to its cell and no mark', async () => {
    await tab.open({ diamond: basic.drawCardDiamond, drawCardSum: 1, ...owning([1]) });
    vi.spyOn(Math, 'random').mockReturnValue(0.001);
    await tab.tap('btnDrawOne');
    await tab.tap('btnContinue');
    expect(texts('list')).toEqual(['等级 1', `1/${NEEDED}`]);
  });
});

describe('the list', () => {
  test('scrolls through all cards, sorted as text, with the cells that it began with', async () => {
    await tab.open(owning(ALL_CARDS));
    const nodes = [...find('list/cells').children];
    const scroll = find('list').requireComponent(ScrollView);
    const seen = new Set<number>();
    for (let swipes = 0; swipes < 5; swipes++) {
      for (const cell of tab.cells()) seen.add(idOf(cell));
      tab.stage.drag({ x: 375, y: 400 }, { x: 375, y: 700 }, 60);
      await tab.stage.run(1);
    }
    expect([...seen]).toEqual(ALL_CARDS.map(String).sort().map(Number));
    expect(scroll.offset.y).toBeCloseTo(scroll.maxOffset.y);
    expect(find('list/cells').children.every((node, index) => node === nodes[index])).toBe(true);
    expect([nodes.length < ALL_CARDS.length, shown('CardInfoPopup')]).toEqual([true, undefined]);
  });

  test('shows cards from the sign-in at once, and those from the time shop when it next opens', async () => {
    await tab.open();
    userData.addCard(2, 1);
    EventManager.instance.emit(UserEvent.SIGN_REWARD_UPDATE);
    expect(tab.cells().map(idOf)).toEqual([2]);
    await tab.tap('底部空间/battle');
    userData.addCard(10, 1);
    userData.TAG_REF_CARDIDS = [10];
    await tab.tap('底部空间/cards');
    expect([tab.cells().map(idOf), userData.TAG_REF_CARDIDS]).toEqual([[10, 2], []]);
  });
});

describe('the detail popup', () => {
  test.each([
    ['enough copies', NEEDED, 1, `${NEEDED}/${NEEDED}`, 1, true],
    ['a copy too few', NEEDED - 1, 1, `${NEEDED - 1}/${NEEDED}`, (NEEDED - 1) / NEEDED, false],
    ['the top level', 99, TOP_LEVEL, '已满', 0, false],
  ])('of a card with %s', async (_, spare, level, text, share, canUpgrade) => {
    await tab.open(owning([1], spare, level));
    await tab.tap('list/DrawCardItem');
    const { progressLabel, progressBar, arrowTag, upgradeBtn } = itemOf(find('CardInfoPopup/DrawCardItem'));
    expect([progressLabel.text, progressBar.progress]).toEqual([text, share]);
    expect([arrowTag.active, upgradeBtn!.interactable]).toEqual([canUpgrade, canUpgrade]);
    expect(texts('extra1').includes('(已满)')).toBe(level === TOP_LEVEL);
    expect(shown('extra2')).toBeUndefined();
  });

  test('offers no level that the card lacks in a server’s tables', async () => {
    const row = { ...GameConfig.getCardInfo(1)!, statsNum: [0.1, 0.2] };
    const info = vi.spyOn(GameConfig, 'getCardInfo').mockReturnValue(row);
    onTestFinished(() => info.mockRestore());
    await tab.open(owning([1], 99, 2));
    expect([texts('list'), shown('list/arrow')]).toEqual([['等级 2', '已满'], undefined]);
  });

  test('takes the mark off a new card and upgrades it once, however often it is tapped', async () => {
    await tab.open(owning([25], 50));
    userData.addNewCard(25);
    EventManager.instance.emit(UserEvent.SIGN_REWARD_UPDATE);
    await tab.tap('list/DrawCardItem');
    const [, { statsNum }] = GameConfig.getCardAllInfo(25);
    const [now, next] = statsNum.map((fraction) => `${Math.round(100 * fraction)}%`);
    expect([texts('extra2'), shown('NEW')]).toEqual([['全部武器生命', now, '全部武器生命', next], undefined]);

    tab.sounds = [];
    await tab.hammer('CardInfoPopup/btnUpgrade');
    expect(saved()).toMatchObject(owning([25], 50 - NEEDED, 2));
    expect(texts('list')).toEqual(['等级 2', `${50 - NEEDED}/${cardNum[1].nextLevelNum}`]);
    expect([tab.sounds, shown('CardInfoPopup')]).toEqual([['btn_close', 'btn_upgrade'], undefined]);
  });
});

test.each([
  [1, '0/5', ['100.0%', '0.0%', '0.0%', '0.0%']],
  [20, '已满级', ['34.0%', '41.3%', '17.3%', '7.4%']],
])('draw level %i shows its bar and its odds', async (drawCardLevel, bar, odds) => {
  await tab.open({ drawCardLevel });
  expect(texts('cardPage/head')).toEqual([String(drawCardLevel), '等级', bar]);
  await tab.tap('btnProbability');
  expect(['普通', '稀有', '史诗', '传说'].flatMap((quality) => texts(`${quality}数值`))).toEqual(odds);
  tab.sounds = [];
  await tab.tap('btnClose');
  expect(tab.sounds).toEqual(['btn_close']);
});

test('a bonus is rounded up to a whole per cent, but not for an error in its last binary digit', () => {
  expect([0.07, 0.14, 0.28, 0.55, 0.035, 0.485].map((fraction) => wholePercent(fraction))).toEqual([
    7, 14, 28, 55, 4, 49,
  ]);
});

test('the battle gets exactly the bonuses that the total attributes show', async () => {
  const cardLevel = Object.fromEntries(ALL_CARDS.map((id) => [id, 1 + ((7 * id) % TOP_LEVEL)]));
  const record = veteran(1, 1, { ...owning(ALL_CARDS), cardLevel });
  await tab.open(record);
  await tab.tap('btnAttribute');
  const lines = texts('layoutVal');
  await startBattle({ record });
  const { extraDamage, extraHp, extraRoleHp, extraFoodSpeed, extraCoin } = gameMgr;
  const percent = (fraction: number) => Number((100 * fraction).toFixed(6));
  expect(lines).toEqual([
    `+${percent(extraDamage)}% 全部武器伤害`,
    `+${percent(extraHp)}% 全部武器生命`,
    `+${percent(extraRoleHp)}% 角色生命`,
    `+${percent(extraFoodSpeed)}% 食物生产速度`,
    `+${percent(extraCoin)}% 金币获取速度`,
  ]);
});
