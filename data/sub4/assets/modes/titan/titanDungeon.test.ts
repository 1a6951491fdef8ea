import { afterEach, describe, expect, onTestFinished, test, vi } from 'vitest';
import { director, physics, view } from '#engine';
import { bootWar, isAtHome } from '../../../testing/bootWar';
import { DUNGEONS_OPEN } from '../../../testing/dungeonRecord';
import { type Battle, buysInTurn, enterLevel, neverTaps, veteran } from '../../../testing/playBattle';
import { enterDungeon, sendsInTurn, startDungeon } from '../../../testing/playDungeon';
import { find, shown, texts } from '../../../testing/screen';
import { readAccount } from '../../../v2/accountFile';
import { BattleStatus, GameEvent } from '../../kv_battle/core/GameConst';
import { gameMgr } from '../../kv_battle/core/GameManager';
import { gameNodePool } from '../../kv_battle/core/GameNodePool';
import { CarHitWhiteEffect } from '../../kv_battle/effects/CarHitWhiteEffect';
import { FoodMeter } from '../../kv_battle/hud/FoodMeter';
import { heard, part } from '../../kv_battle/testing/shootingRange';
import { screenEdge } from '../../kv_battle/waves/WaveSpawner';
import { SLOT_PLATES } from '../../kv_res/theme/themeNames';
import { BOSS_DUNGEON, TITAN_DUNGEON } from '../../QoC/dungeons';
import { GameConfig } from '../../QoC/GameConfig';
import { buildGameTables } from '../../QoC/tables/gameTables';
import { userData } from '../../QoC/UserData';
import { AdManager } from '../../QoLibs/ads/AdManager';
import { localError } from '../../QoLibs/core/CustomError';
import { EventManager } from '../../QoLibs/core/EventManager';
import { MyHouse } from './MyHouse';
import { dungeonRow, titanRow } from './rules';
import { SoldierButtons } from './SoldierButtons';
import { SuperSolder } from './SuperSolder';
import { TitanCar } from './TitanCar';
import { TitanWeapon } from './TitanWeapon';

/** A card each for the weapons' attack and hit points, the hero and the energy. */
const cards = { 1: 1, 9: 1, 15: 1, 20: 1 };

/** A battle against a titan who does not attack. */
async function againstTameTitan(level = 1): Promise<Battle> {
  const battle = await startDungeon(TITAN_DUNGEON, level, { record: { cards } });
  part(TitanWeapon).setTitanDie(true);
  return battle;
}

afterEach(() => void vi.restoreAllMocks());

describe('the soldiers', () => {
  test("have the level's corrections and the player's cards; the titan has no cards", async () => {
    const battle = await againstTameTitan(3);
    const row = dungeonRow();
    const kinds = gameMgr.getTitanSolders();
    gameMgr.foodNum = 100;
    for (const slot of [0, 1, 2]) battle.tap(`Fire${slot}`);
    expect(gameMgr.foodNum).toBe(100 - kinds[0].food - kinds[1].food - kinds[2].food);
    await battle.play(neverTaps, 1);
    expect(gameMgr.checkEnemies.map((soldier) => soldier.getMaxHp())).toEqual(
      kinds.map(({ hp }, slot) => hp * row.levelCorrectionsHp[slot] * (1 + gameMgr.extraHp)),
    );
    expect(gameMgr.rules.enemyAttack(kinds[2])).toBe(
      kinds[2].damage * row.levelCorrectionsAtk[2] * (1 + gameMgr.extraDamage),
    );
    expect(Math.min(gameMgr.extraHp, gameMgr.extraDamage, gameMgr.extraRoleHp)).toBeGreaterThan(0);
    expect(part(TitanCar).getRoleMaxHp()).toBe(titanRow().hp * row.bossCorrectionsHp);
    expect(texts('Top').slice(2, 4)).toEqual(['巨物战', '关卡 3']);
  });

  test('march on their cards while they can be paid, and freeze while not', async () => {
    const battle = await againstTameTitan();
    const buttons = part(SoldierButtons);
    const states = () => buttons.cards.map(({ spAnim }, slot) => [buttons.fireBtnArr[slot].usable, spAnim.timeScale]);
    const [marches, frozen] = [
      [true, 1],
      [false, 0],
    ];
    part(FoodMeter).enabled = false;
    gameMgr.foodNum = 7;
    expect(buttons.fireBtnArr.map(({ plate }) => plate.frame)).toEqual(SLOT_PLATES);
    gameMgr.foodNum = 6;
    expect([texts('Fire2'), ...states()]).toEqual([['7'], marches, marches, frozen]);
    battle.tap('Fire2');
    battle.tap('Fire0');
    expect([gameMgr.foodNum, ...states()]).toEqual([3, marches, frozen, frozen]);
    battle.tap('Fire0');
    expect([gameMgr.foodNum, gameMgr.enemyNum, ...states()]).toEqual([0, 2, frozen, frozen, frozen]);
  });

  test("are the first three if a server's level has a fourth kind of enemy", async () => {
    vi.spyOn(GameConfig, 'getCurEnemyInfoList').mockReturnValue(buildGameTables().enemy.slice(0, 4));
    await againstTameTitan();
    expect(gameMgr.getTitanSolders().map(({ id }) => id)).toEqual([1, 2, 3]);
  });

  test('slow the titan, but no pile of them stops it', async () => {
    const battle = await againstTameTitan();
    gameMgr.invincible = Infinity;
    for (let sent = 0; sent < 40; sent++) {
      part(SoldierButtons).createSoldier(gameMgr.getTitanSolders()[2].id);
      await battle.play(neverTaps, 0.5);
    }
    expect(gameMgr.runSpeed).toBeLessThan(titanRow().speed / 2);
    expect(gameMgr.runSpeed).toBeGreaterThan(0);
  });

  test.each([1, 4, 8])('who shoot form ranks, block nothing and all keep firing (level %i)', async (level) => {
    const battle = await againstTameTitan(level);
    const { id, attackSpeed } = gameMgr.getTitanSolders()[1];
    gameMgr.invincible = Infinity;
    for (let sent = 0; sent < 7; sent++) part(SoldierButtons).createSoldier(id);
    await battle.play(neverTaps, 10);
    const hits = vi.spyOn(part(TitanCar), 'attacked');
    await battle.play(neverTaps, 3 * attackSpeed);
    const places = new Set(gameMgr.checkEnemies.map(({ node }) => Math.round(node.x / 20)));
    expect([places.size, gameMgr.blockNum]).toEqual([7, 0]);
    expect(hits.mock.calls.length).toBeGreaterThanOrEqual(7 * 3 - 2);
  });

  test('walk as far on a wide screen as on a phone, and in front of their house', async () => {
    onTestFinished(() => view.setScreen(750, 1334));
    const ways: number[] = [];
    for (const width of [750, 2887]) {
      view.setScreen(width, 1334);
      await againstTameTitan();
      ways.push(screenEdge() - find('Self').x);
    }
    expect(ways[1]).toBeCloseTo(ways[0], 3);
    expect(find('enemyTop').siblingIndex).toBeGreaterThan(find('enemyHouse').siblingIndex);
  });
});

describe('the hero', () => {
  const summon = async (battle: Battle) => {
    battle.tap('btnSuperSolder');
    await battle.war.stage.run(0.1);
  };
  const heroes = () => director.root.getComponentsInChildren(SuperSolder).filter((hero) => hero.isAlive());

  test('comes once for free and once for a video, never twice at a time', async () => {
    const battle = await againstTameTitan();
    expect(shown('btnSuperSolder/video')).toBeUndefined();
    await summon(battle);
    await summon(battle);
    expect([heroes().length, texts('ToastUI'), battle.war.hostWords]).toEqual([1, ['场上已有战斗中的英雄单位'], []]);
    expect(shown('btnSuperSolder/video')).toBeDefined();

    await battle.play(neverTaps, 1);
    heroes()[0].attacked(Infinity);
    await battle.play(neverTaps, 3);
    await summon(battle);
    await battle.play(neverTaps, 2);
    expect([gameMgr.checkEnemies, battle.war.hostWords, gameMgr.killEnemyNum]).toEqual([[heroes()[0]], ['video'], 0]);
    await summon(battle);
    expect(texts('ToastUI')).toEqual(['已达召唤英雄上限']);
  });

  test('does not come after a video that fails, and the summons is spent', async () => {
    const battle = await againstTameTitan();
    await summon(battle);
    await battle.play(neverTaps, 1);
    heroes()[0].attacked(Infinity);
    vi.spyOn(AdManager.instance, 'showRewardedVideoAd').mockRejectedValue(localError('没有视频'));
    await summon(battle);
    expect([heroes(), texts('ToastUI')]).toEqual([[], ['没有视频']]);
    await summon(battle);
    expect(texts('ToastUI')).toEqual(['已达召唤英雄上限']);
  });

  test.each(['on the road', 'in the last run'])('stops the titan and strikes it until he dies (%s)', async (when) => {
    const battle = await againstTameTitan();
    if (when === 'in the last run') await battle.war.stage.until(() => gameMgr.lastRun, 60);
    const hits = vi.spyOn(part(TitanCar), 'attacked');
    await summon(battle);
    await battle.play(neverTaps, 12);
    expect([gameMgr.blockNum, gameMgr.runSpeed, part(TitanWeapon).getCurSpineActName()]).toEqual([50, 0, 'idle']);
    expect(hits).toHaveBeenLastCalledWith(heroes()[0].getAtkValue());
    heroes()[0].attacked(Infinity);
    expect(gameMgr.blockNum).toBe(0);
  });
});

describe('the end', () => {
  test("the titan's fall wins: silver, doubled by a video, and the next level", async () => {
    const battle = await startDungeon(TITAN_DUNGEON, 1, { record: { cards: { 6: 1, 8: 1, 25: 1 } } });
    const ends = heard(GameEvent.GAME_END);
    battle.tap('btnSuperSolder');
    await battle.play(sendsInTurn(2, 1, 0, 1));
    expect([gameMgr.status, ends, texts('titanHp')]).toEqual([BattleStatus.WON, [], ['0']]);
    expect([readAccount()?.archive.game_silver, userData.silver]).toEqual([8, 0]);
    await battle.finish(neverTaps);
    expect([ends, userData.silver, userData.getDungeonLevel(2)]).toEqual([[[true]], 8, 2]);
    battle.tap('btnDoubleReward');
    await battle.war.stage.until(isAtHome);
    expect([userData.silver, userData.diamond]).toEqual([16, 0]);
  });

  test('the fall of the house loses, once, and the titan comes to rest', async () => {
    const battle = await startDungeon(TITAN_DUNGEON);
    const { stage } = battle.war;
    const house = part(MyHouse);
    const ends = heard(GameEvent.GAME_END);
    house.attacked(0.4);
    stage.step(4);
    expect(texts('house2')).toEqual([String(dungeonRow().hp)]);
    expect(shown('ta02')!.requireComponent(CarHitWhiteEffect).rate).toBeLessThan(0.5);

    await stage.until(() => house.hpBar.progress < 0.9, 60);
    for (let sent = 0; sent < 6; sent++) part(SoldierButtons).createSoldier(gameMgr.getTitanSolders()[2].id);
    await battle.finish(neverTaps);
    house.attacked(1e9);
    await stage.run(4);
    const attacks = [GameEvent.BATTLE_TITAN_ATK_1, GameEvent.BATTLE_TITAN_ATK_2].map((event) => heard(event));
    await stage.run(15);
    expect([ends, attacks.flat(), userData.silver, userData.getDungeonLevel(2)]).toEqual([[[false]], [], 0, 1]);
  });

  test('the titan dungeon and the other battles start clean after each other', async () => {
    const war = await bootWar({
      record: { ...DUNGEONS_OPEN, ...veteran(2, 1), skills: { 1: 1 }, useSkills: [1, 0, 0] },
    });
    const state = () => ({
      listeners: [EventManager.instance, physics, director, view].map((it) => Reflect.get(it, 'targets').length),
      pools: [...Reflect.get(gameNodePool, 'pools').keys()],
      rows: [gameMgr.battleInfo, gameMgr.dungeonBattlerInfo, gameMgr.titanInfo, gameMgr.getTitanSolders()],
      counts: [gameMgr.blockNum, gameMgr.foodNum, physics.enabled, physics._bodies.size],
    });
    const titan = () => enterDungeon(war, TITAN_DUNGEON);
    const states = [];
    for (const enter of [
      titan,
      () => enterLevel(war, 1),
      titan,
      () => enterDungeon(war, BOSS_DUNGEON),
      titan,
      () => enterLevel(war, 1),
    ]) {
      // State left over from a main battle: an energy video and a crate.
      Object.assign(userData, { extraFoodAd: true, weaponSupplyId: 1 });
      const battle = await enter();
      states.push(state());
      const isTitan = gameMgr.isTitanDungeon();
      if (isTitan) battle.tap('btnSuperSolder');
      await battle.play(isTitan ? sendsInTurn(0, 1, 2) : buysInTurn(0, 1, 2), 15);
      if (isTitan) expect(['crate', 'btnFoodAd', '技能1', 'DailyTaskUI'].filter(shown)).toEqual([]);
      gameMgr.pauseGame();
      EventManager.instance.emit(GameEvent.GAME_END);
      await battle.finish(neverTaps);
      await battle.leave();
    }
    expect([states[4], states[5]]).toEqual([states[2], states[1]]);
  });
});
