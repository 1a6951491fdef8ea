import { afterEach, describe, expect, test, vi } from 'vitest';
import { director, physics, view } from '#engine';
import { bootWar, isAtHome } from '../../../testing/bootWar';
import { DUNGEONS_OPEN } from '../../../testing/dungeonRecord';
import { type Battle, buysInTurn, enterLevel, neverTaps, veteran } from '../../../testing/playBattle';
import { enterDungeon, startDungeon } from '../../../testing/playDungeon';
import { shown, texts } from '../../../testing/screen';
import { RoleCar } from '../../kv_battle/convoy/RoleCar';
import { GameEvent } from '../../kv_battle/core/GameConst';
import { gameMgr } from '../../kv_battle/core/GameManager';
import { gameNodePool } from '../../kv_battle/core/GameNodePool';
import { EnmeyBoss } from '../../kv_battle/enemies/EnmeyBoss';
import { heard, part } from '../../kv_battle/testing/shootingRange';
import { RoleWeapon } from '../../kv_battle/weapons/RoleWeapon';
import { WeaponProperty } from '../../kv_battle/weapons/WeaponProperty';
import { BOSS_DUNGEON } from '../../QoC/dungeons';
import { GameConfig } from '../../QoC/GameConfig';
import { ServerManager } from '../../QoC/ServerManager';
import { userData } from '../../QoC/UserData';
import { localError } from '../../QoLibs/core/CustomError';
import { EventManager } from '../../QoLibs/core/EventManager';

const findBoss = () => director.root.getComponentInChildren(EnmeyBoss);
const rowOfBattle = () => gameMgr.dungeonBattlerInfo!;

async function end(battle: Battle, isWin: boolean): Promise<void> {
  if (isWin) gameMgr.killEnemyNum = gameMgr.enemySum;
  else EventManager.instance.emit(GameEvent.GAME_END);
  await battle.finish(neverTaps);
}

afterEach(() => void vi.restoreAllMocks());

describe('the battle', () => {
  test("lends the row's convoy with its corrections, whatever the player owns, and opens without a glide", async () => {
    // A card each for the weapons' attack and hit points, the hero and the energy.
    const cards = { 1: 1, 9: 1, 15: 1, 20: 1 };
    const battle = await startDungeon(BOSS_DUNGEON, 3, { record: { cards } });
    const { heroList, roleInfo, extraDamage, extraHp, extraRoleHp, extraFoodSpeed } = gameMgr;
    const row = rowOfBattle();
    const piece = new WeaponProperty(row.sequence[1], 1);
    expect(Math.min(extraDamage, extraHp, extraRoleHp, extraFoodSpeed)).toBeGreaterThan(0);
    expect([heroList.map(({ id }) => id), roleInfo?.id, gameMgr.foodNum]).toEqual([
      row.sequence,
      row.role,
      row.baseEnergy,
    ]);
    expect(piece.getAttactValue().attack).toBeCloseTo(heroList[1].damage * (1 + extraDamage) * row.eraCorrections);
    expect(piece.getMaxHpValue()).toBeCloseTo(heroList[1].hp * (1 + extraHp) * row.eraCorrections);
    expect(part(RoleCar).getRoleMaxHp()).toBeCloseTo(roleInfo!.hp * (1 + extraRoleHp) * row.roleCorrections);
    expect(part(RoleWeapon).getRoleAtkValue()).toBeCloseTo(roleInfo!.damage * row.roleCorrections);
    expect(1 / gameMgr.foodSpeed).toBeCloseTo(row.speed + extraFoodSpeed);
    expect([battle.layer.camera.x, gameMgr.gameSpeed, ...texts('Top').slice(2, 4)]).toEqual([0, 1, 'BOSS战', '关卡 3']);
  });

  test('the boss comes at his time, not during a pause, and his death ends nothing', async () => {
    const battle = await startDungeon(BOSS_DUNGEON, 2);
    const { stage } = battle.war;
    const row = rowOfBattle();
    const coins = heard(GameEvent.DROP_COIN);
    gameMgr.invincible = Infinity;
    await battle.play(buysInTurn(0, 1, 2), row.time - 1);
    gameMgr.pauseGame();
    stage.step(3 * 60);
    expect(findBoss()).toBeNull();
    gameMgr.resumeGame();
    stage.step(2 * 60);

    const boss = findBoss()!;
    const { hp } = GameConfig.getDungeonBossInfo(row.boss)!;
    const [kills, hits] = [gameMgr.killEnemyNum, vi.spyOn(boss, 'attacked')];
    boss.attackedByPercent(0.5);
    expect(hits.mock.calls[0][0]).toBeCloseTo((0.5 * hp * row.skillAttenuation) / 100);
    boss.attacked(hp);
    expect([gameMgr.isBossDie(), gameMgr.isEnd, gameMgr.killEnemyNum]).toEqual([true, false, kills]);
    stage.step(5 * 60);
    expect([findBoss(), gameMgr.checkEnemies.includes(boss), boss.isValid]).toEqual([null, false, true]);
    expect([kills > 0, coins]).toEqual([true, []]);
  });

  test('the fortress is scenery: it shows no number and is no target', async () => {
    const { layer } = await startDungeon(BOSS_DUNGEON);
    layer.enemyHouse.setHousePosition(0, 0);
    expect([shown('house2/hpLabel'), gameMgr.getAllVisibleEnemies(true).includes(layer.enemyHouse)]).toEqual([
      undefined,
      false,
    ]);
  });

  test('a main battle and a dungeon start clean after each other', async () => {
    const record = { ...DUNGEONS_OPEN, ...veteran(1, 4) };
    const war = await bootWar({ record });
    const listeners = () =>
      [EventManager.instance, physics, director, view].map((it) => Reflect.get(it, 'targets').length);
    const state = () => ({
      listeners: listeners(),
      pools: [...Reflect.get(gameNodePool, 'pools').keys()],
      type: gameMgr.battlerType,
      rows: [gameMgr.battleInfo, gameMgr.dungeonBattlerInfo, gameMgr.heroList, gameMgr.enemySum],
      counts: [gameMgr.killEnemyNum, gameMgr.foodNum, gameMgr.isBossDie(), physics.enabled],
    });
    const states = [];
    for (let round = 0; round < 2; round++) {
      for (const enter of [() => enterLevel(war, 1), () => enterDungeon(war, BOSS_DUNGEON)]) {
        // State left over from a main battle: an energy video, and a crate with a weapon that the dungeon has too.
        Object.assign(userData, { extraFoodAd: true, weaponSupplyId: 1 });
        const battle = await enter();
        states.push(state());
        await battle.play(buysInTurn(0, 1, 2), 20);
        if (gameMgr.isDungeon()) expect(['crate', 'btnFoodAd', 'btnSpeedAd', 'DailyTaskUI'].filter(shown)).toEqual([]);
        gameMgr.pauseGame();
        await end(battle, false);
        await battle.leave();
      }
    }
    expect(states.slice(2)).toEqual(states.slice(0, 2));
  });
});

describe('the levels', () => {
  test.each([
    ['is won without any card', true],
    ["is lost by one who can't hurt the boss", false],
  ])('the first %s', async (_, hurtsBoss) => {
    // Bad luck loses one battle in a hundred, but not the one of this seed.
    const battle = await startDungeon(BOSS_DUNGEON, 1, { seed: 2 });
    if (!hurtsBoss) vi.spyOn(EnmeyBoss.prototype, 'getMaxHp').mockReturnValue(1e12);
    expect((await battle.finish(buysInTurn(0, 1, 2))).isWin).toBe(hurtsBoss);
  });

  test('the last is lost without cards, and won with strong ones', async () => {
    const cardLevel = { 6: 5, 8: 5, 14: 5, 25: 5 };
    const outcomes = [];
    for (const record of [{}, { cards: cardLevel, cardLevel }]) {
      const battle = await startDungeon(BOSS_DUNGEON, GameConfig.gameMode.length, { record });
      outcomes.push((await battle.finish(buysInTurn(0, 1, 2))).isWin);
    }
    expect(outcomes).toEqual([false, true]);
  });
});

describe('the result', () => {
  test('a win pays, opens the next level, and a video triples the diamonds once', async () => {
    const battle = await startDungeon(BOSS_DUNGEON, 2, { record: { bossDungeonLv: 2, bossDungeonWinTimes: 1 } });
    await end(battle, true);
    expect(texts('BossResultPopup')).toEqual(expect.arrayContaining(['挑战成功', '+48', '100%', '钻石X3', '领 取']));
    expect([userData.diamond, userData.bossDungeonLv, userData.bossDungeonWinTimes]).toEqual([48, 3, 2]);
    for (const button of ['btnShare', 'btnDoubleReward', 'btnDoubleReward']) battle.tap(button);
    await battle.war.stage.until(isAtHome);
    expect([userData.diamond, battle.war.hostWords]).toEqual([144, ['share', 'video']]);
  });

  test('a loss pays nothing and keeps the level', async () => {
    const battle = await startDungeon(BOSS_DUNGEON);
    await battle.finish(neverTaps);
    expect(['rewardDia', 'btnDoubleReward', 'btnGetReward', 'lossRoot', 'btnBack'].filter(shown)).toEqual([
      'lossRoot',
      'btnBack',
    ]);
    await battle.leave();
    expect([userData.diamond, userData.bossDungeonLv, userData.bossDungeonWinTimes]).toEqual([0, 1, 0]);
  });

  test('a report that fails is told, and the player can leave', async () => {
    const battle = await startDungeon(BOSS_DUNGEON);
    vi.spyOn(ServerManager.instance, 'dungeonEnd').mockRejectedValue(localError('存档出错'));
    await end(battle, true);
    expect([texts('ToastUI'), userData.diamond]).toEqual([['存档出错'], 0]);
    await battle.leave();
  });
});
