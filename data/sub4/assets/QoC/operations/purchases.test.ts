import { describe, expect, test, vi } from 'vitest';
import { GameConfig } from '../GameConfig';
import { initPlayer } from '../index';
import type { GameRecord } from '../record/GameRecord';
import { freshPlayer } from '../testing/freshPlayer';
import { NOON, server, tables, watchedServer } from '../testing/watchedServer';
import { FuncType, userData } from '../UserData';

const EVOLUTION = tables.evolve[1].coin;
const world = watchedServer();

describe('progress', () => {
  test('upgrades apply in call order; the closing call of a held button buys nothing', async () => {
    const price = (level: number) => GameConfig.getFoodInfo(level, 1, 1).price;
    world.start({ coin: 1000 });
    const answers = await Promise.all([true, true, false].map((pressed) => server.upgradeFoodSpeed(pressed, false)));
    const left = 1000 - price(1) - price(2);
    expect(answers).toMatchObject([
      { foodSpeedLv: 1, coin: 1000 - price(1) },
      { foodSpeedLv: 2, coin: left },
      { foodSpeedLv: 2, coin: left },
    ]);
    expect(world.saves).toHaveLength(2);
  });

  test('a new order is reported and left to the batch', async () => {
    await server.updateHeroList([3, 1, 2]);
    expect(world.saves).toEqual([{ values: { heroList: [3, 1, 2] }, immediate: false }]);
    expect(world.reports).toEqual([['weapon_sort', { value_list_old: [1, 2, 3], value_list_new: [3, 1, 2] }]]);
  });

  test('an evolution starts levels, upgrades and coins again, and keeps the boxes', async () => {
    world.start({
      coin: EVOLUTION + 100,
      level: 2,
      passLevel: 1,
      foodSpeedLv: 9,
      roleHpLv: 3,
      unlockHeroList: [1, 2],
      levelBoxStates: { 1: [2, 2, 1] },
    });
    expect(await server.addEvolve()).toMatchObject({
      heroList: [4, 5, 6],
      unlockHeroList: [4],
      coin: 0,
      era: 2,
      timeline: 1,
      level: 1,
      foodSpeedLv: 0,
      roleHpLv: 0,
      silver: 0,
      funcOpen: FuncType.BOSS_LEVEL,
    });
    expect(world.archive).toMatchObject({ passLevel: 1, levelBoxStates: { 1: [2, 2, 1] } });
  });

  test('a jump pays the boxes that were filled and not claimed, with one save, and only once', async () => {
    const levelBoxStates: GameRecord['levelBoxStates'] = { 1: [2, 2, 1], 3: [1, 1, 0], 6: [0, 0, 1] };
    const [first, , third, , , last] = tables.battle.map(({ rewardNum }) => rewardNum);
    const diamond = 40 + first[3] + third[1] + third[2] + last[3];
    world.start({ diamond: 40, era: 6, passLevel: 5, levelBoxStates });
    await expect(server.addTimeline()).rejects.toMatchObject({ errMsg: '需通关关卡6' });
    expect(world.archive).toMatchObject({ diamond: 40, levelBoxStates });

    world.start({ diamond: 40, era: 6, passLevel: 6, levelBoxStates });
    await server.addTimeline();
    await server.getLevelBoxReward(1, 2, 200);
    expect(world.saves).toHaveLength(1);
    expect(world.archive).toMatchObject({ diamond, levelBoxStates: {} });
  });

  test('from the first era into the fusion universes, mirror and record stay one and a restart finds both', async () => {
    for (let step = 0; step < 7 * 6; step++) {
      userData.takeOver(await server.gameEnd(6, true, 1e12, 0));
      if (userData.era === 6) {
        userData.upgradeTimeline(await server.addTimeline());
      } else {
        userData.upgradeEra(await server.addEvolve());
      }
      const weapons = GameConfig.getCurHeroInfoList(userData.getHeroUseEra(), userData.getHeroUseTimeline()).map(
        (weapon) => weapon.id,
      );
      expect(userData.heroList).toEqual(weapons);
      initPlayer({ client: world.archive });
      expect(userData.heroList).toEqual(weapons);
    }
    // Two named universes with 18 + 5 x 9, and 18 for each jump out of a chaos universe.
    expect([userData.proTimeline, userData.timeline, userData.coin, userData.silver]).toEqual([
      8,
      1,
      0,
      2 * 63 + 4 * 18,
    ]);
  });
});

describe('cards and skills', () => {
  test('a draw gives a card also when the tables have none of the commonest', async () => {
    freshPlayer({ diamond: 1e6 }, { ...tables, drawCard: tables.drawCard.filter(({ quality }) => quality > 1) });
    world.archive = server.snapshot();
    const { cardIds } = await server.drawCardTen();
    expect(cardIds).not.toContain(undefined);
  });

  test('the first draw is free, and draws raise the draw level on the way', async () => {
    world.start({ diamond: 950 });
    const first = await server.drawCardOne(true);
    expect(first).toMatchObject({ diamond: 950, drawCardLevel: 1, drawCardNum: 1 });
    const ten = await server.drawCardTen();
    expect(ten).toMatchObject({ diamond: 0, drawCardLevel: 2, drawCardNum: 6 });
    expect(ten.cardIds.slice(0, 4).map((id) => GameConfig.getCardInfo(id)?.quality)).toEqual([1, 1, 1, 1]);
    for (const id of [first.cardId, ...ten.cardIds]) userData.addCard(id, 1);
    expect(world.archive).toMatchObject({ cards: userData.cards, drawCardSum: 11 });
  });

  test('the first copy makes a card owned, the others are spare, and an upgrade spends them', async () => {
    world.start({ diamond: 60, storeTimeGifts: [1, 2].map((ids) => ({ ids, num: 1, lastByTime: 0 })) });
    server.addCards(1, 2);
    expect(server.buyCard(1, 1, 60, 1)).toMatchObject({
      diamond: 0,
      storeTimeGifts: [{ lastByTime: NOON }, { lastByTime: NOON }],
    });
    expect(await server.upgradeCard(1)).toMatchObject({ cardId: 1, cardIdLevel: 2, cardIdNum: 0 });
  });

  test.each([
    ['never a locked skill, even at the lowest roll', 2, 0, 2],
    ['the last open skill at the highest roll', 2, 0.999999, 3],
    ['the first skill when none is open', 1, 0.5, 1],
  ])('a skill draw takes %s', async (_, timeline, roll, skillId) => {
    world.start({ timeline, silver: 8 });
    const from = (first: number) => ({ timeline: first, era: 1, weight: 5, copywriting: '' });
    GameConfig.init({
      ...tables,
      // The table `skill` has no row 7.
      skillCopywriting: { 1: from(3), 2: from(2), 3: from(2), 4: from(3), 7: from(1) },
    });
    vi.spyOn(Math, 'random').mockReturnValue(roll);
    expect(await server.drawSkillOne()).toMatchObject({ skillId, silver: 0 });
    expect(world.archive).toMatchObject({ skills: { [skillId]: 0 }, skillLevel: { [skillId]: 1 } });
  });

  test('a skill stands in one slot at most, and taking it out twice harms no other', async () => {
    world.start({ useSkills: [0, 0, 3], skillLevel: { 3: 1 } });
    expect([await server.useSkill(1, 0), await server.useSkill(1, 1)]).toMatchObject([
      { skillId: 1, index: 0 },
      { skillId: 1, index: 0 },
    ]);
    expect([await server.unUseSkill(1), await server.unUseSkill(1)]).toMatchObject([
      { skillId: 1, index: 0 },
      { skillId: 1, index: -1 },
    ]);
    expect(world.archive.useSkills).toEqual([0, 0, 3]);
  });
});
