import { describe, expect, test, vi } from 'vitest';
import { Sprite } from '#engine';
import { ALL_GUIDES } from '../../../../testing/presetRecord';
import { find, shown, texts } from '../../../../testing/screen';
import { GameConfig } from '../../../QoC/GameConfig';
import type { GameRecord } from '../../../QoC/record/GameRecord';
import { ServerManager } from '../../../QoC/ServerManager';
import { buildGameTables } from '../../../QoC/tables/gameTables';
import { userData } from '../../../QoC/UserData';
import { ResUtil } from '../../../QoLibs/ui/ResUtil';
import { cardTab, saved } from '../testing/cardTab';

const tab = cardTab();
const { basic, skillNum } = buildGameTables();
const NEEDED = skillNum[0].nextLevelNum;
const FOUR_SKILLS = { skills: { 1: 0, 2: 0, 3: 0, 4: 0 }, skillLevel: { 1: 1, 2: 1, 3: 1, 4: 1 } };

const title = () => texts('Top/plate').join();
const openPages = () => ['cardPage', 'DrawSkillUI'].filter(shown);
const slotIcon = (slot: number) => find(`slot${slot}/icon`).requireComponent(Sprite).frame;

async function openSkills(record: Partial<GameRecord>): Promise<void> {
  await tab.open({ timeline: 2, ...record });
  await tab.tap('skillToggle');
}

describe('the menu', () => {
  test.each([
    ['skillToggle', '混沌宇宙', '请先跃迁至混沌宇宙'],
    ['closedToggle', '宇宙4', '功能暂未开放，敬请期待'],
  ])('refuses %s in the first universe', async (toggle, caption, tip) => {
    await tab.open();
    await tab.tap(toggle);
    expect([tab.toasts, texts(toggle), openPages(), title()]).toEqual([[tip], [caption], ['cardPage'], '卡牌']);
  });

  test.each([
    [2, 3, 'cardPage'],
    [2, 4, 'DrawSkillUI'],
    [3, 1, 'DrawSkillUI'],
  ])('with a rule for a later era, universe %i, era %i shows the %s', async (timeline, era, page) => {
    await tab.open({ timeline, era });
    const drawSkill = { conditionType: 2, timeline: 2, conditionNum: 4 } as const;
    const rules = { ...GameConfig.funcOpen, drawSkill };
    vi.spyOn(GameConfig, 'funcOpen', 'get').mockReturnValue(rules);
    await tab.tap('skillToggle');
    expect(openPages()).toEqual([page]);
  });

  test('builds the skill page once under quick taps, which draw no card, and the tab reopens on the cards', async () => {
    await tab.open({ timeline: 2 });
    const [cards, skills, draw] = ['cardToggle', 'skillToggle', 'btnDrawOne'].map((name) => find(name));
    for (const target of [skills, draw, cards, skills]) tab.stage.tap(target);
    await tab.stage.run(0.5);
    expect([openPages(), title(), saved().drawCardSum]).toEqual([['DrawSkillUI'], '技能', 0]);
    expect(find('DrawCardFragment').children.filter(({ name }) => name === 'DrawSkillUI')).toHaveLength(1);
    await tab.tap('底部空间/battle');
    await tab.tap('底部空间/cards');
    expect([openPages(), title()]).toEqual([['cardPage'], '卡牌']);
  });

  test('says so when the skill page fails to load, and tries again at the next tap', async () => {
    await tab.open({ timeline: 2 });
    await tab.stage.run(1);
    vi.spyOn(ResUtil, 'loadAsset').mockRejectedValueOnce(new Error('offline'));
    await tab.tap('skillToggle');
    expect([tab.toasts, openPages()]).toEqual([[ResUtil.LOAD_FAILED], ['cardPage']]);
    await tab.tap('skillToggle');
    expect(openPages()).toEqual(['DrawSkillUI']);
  });
});

test.each([
  ['btnDrawOne', basic.drawSkillSilver, 1],
  ['btnDrawTen', basic.drawSkillTenSilver, 10],
])(
  'a draw by %s is paid once however often it is tapped, and refused one silver short',
  async (button, price, count) => {
    await openSkills({ silver: 2 * price - 1 });
    await tab.hammer(button);
    await tab.tap('btnContinue');
    const before = saved();
    const spares = Object.values(before.skills);
    expect([texts('head/silver'), spares.reduce((sum, spare) => sum + spare + 1, 0)]).toEqual([
      [`${price - 1}`],
      count,
    ]);
    expect([userData.skills, texts('list').filter((text) => text === 'NEW').length]).toEqual([
      before.skills,
      spares.length,
    ]);
    await tab.tap(button);
    expect([tab.toasts, saved()]).toEqual([['氪银不足'], before]);
  },
);

describe('the slots', () => {
  test.each([
    [2, 3, ['没有装备技能', '进化至赤火燎原解锁', '跃迁至武侠宇宙解锁']],
    [2, 4, ['没有装备技能', '没有装备技能', '跃迁至武侠宇宙解锁']],
    [3, 1, ['没有装备技能', '没有装备技能', '没有装备技能']],
  ])('in universe %i, era %i', async (timeline, era, tips) => {
    await openSkills({ timeline, era });
    for (const slot of [0, 1, 2]) await tab.tap(`slot${slot}`, 0.1);
    expect(tab.toasts).toEqual(tips);
    expect([0, 1, 2].map((slot) => !!shown(`slot${slot}/lock`))).toEqual(tips.map((tip) => tip.endsWith('解锁')));
  });

  test('follow a jump that is made while the page is hidden, and so does the silver', async () => {
    await openSkills({ era: 6, level: 6, passLevel: 6 });
    await tab.tap('cardToggle');
    userData.upgradeTimeline(await ServerManager.instance.addTimeline());
    await tab.tap('skillToggle');
    expect([shown('slot2/lock'), texts('head/silver')]).toEqual([undefined, [`${saved().silver}`]]);
    expect(saved().silver).toBeGreaterThan(0);
  });

  test.each<[string, Partial<GameRecord>, number[], string[]]>([
    ['into the first slot', { useSkills: [0, 0, 0] }, [1, 0, 0], []],
    ['into the lowest empty slot', { era: 5, useSkills: [0, 2, 0] }, [1, 2, 0], []],
    ['not beyond the open slots', { era: 3, useSkills: [2, 0, 0] }, [2, 0, 0], ['请先解锁技能装备栏']],
    ['not when all are taken', { timeline: 3, useSkills: [2, 3, 4] }, [2, 3, 4], ['技能装备已满']],
    ['out again if it is equipped', { era: 4, useSkills: [2, 1, 0] }, [2, 0, 0], []],
  ])('take a skill %s', async (_, record, slots, tips) => {
    await openSkills({ ...FOUR_SKILLS, ...record });
    await tab.tap('list/DrawSkillItem');
    await tab.hammer('btnOperate');
    expect([saved().useSkills, userData.useSkills, [...new Set(tab.toasts)]]).toEqual([slots, slots, tips]);
    expect([0, 1, 2].map(slotIcon)).toEqual(slots.map((id) => (id ? `icon/skiilIcon_${id}` : null)));
    expect([find('list/icon').grey, !!shown('SkillInfoPopup')]).toEqual([slots.includes(1), tips.length > 0]);
  });

  test('refuse a skill that has been equipped since its popup opened', async () => {
    await openSkills(FOUR_SKILLS);
    await tab.tap('list/DrawSkillItem');
    userData.takeOver(await ServerManager.instance.useSkill(1, 0));
    await tab.tap('btnOperate');
    expect([tab.toasts, saved().useSkills, !!shown('SkillInfoPopup')]).toEqual([['当前技能已装备'], [1, 0, 0], true]);
  });
});

describe('an upgrade', () => {
  test('from a slot happens once, and shows in the list and in the description', async () => {
    await openSkills({ skills: { 5: 50 }, skillLevel: { 5: 1 }, useSkills: [5, 0, 0] });
    await tab.tap('slot0');
    await tab.hammer('SkillInfoPopup/btnUpgrade');
    expect(saved()).toMatchObject({ skills: { 5: 50 - NEEDED }, skillLevel: { 5: 2 } });
    expect(texts('list')).toContain('lv.2');
    await tab.tap('slot0');
    expect(texts('lblProperty')[0].match(/n?[\d.]+/g)).toEqual(GameConfig.getSkillProperty(5, 2).map(String));
  });

  test.each([
    [NEEDED - 1, 1, `${NEEDED - 1}/${NEEDED}`, '升级所需数量不足'],
    [99, skillNum.length, '已满', '已是最高等级'],
  ])('with %i copies at level %i is refused', async (spare, level, count, tip) => {
    const owned = { skills: { 1: spare }, skillLevel: { 1: level } };
    await openSkills(owned);
    await tab.tap('list/DrawSkillItem');
    await tab.tap('SkillInfoPopup/btnUpgrade');
    expect([tab.toasts, texts('lblChipCount')]).toEqual([[tip], [count]]);
    expect(saved()).toMatchObject(owned);
  });
});

test('the guide to the first skill waits until there is one', async () => {
  await openSkills({ weakGuide: ALL_GUIDES - 2 ** 23, silver: basic.drawSkillSilver });
  expect(shown('GuideUI')).toBeUndefined();
  await tab.tap('btnDrawOne');
  await tab.tap('btnContinue');
  expect(find('GuideUI/mask').worldPosition).toEqual(tab.cells()[0].worldPosition);
});
