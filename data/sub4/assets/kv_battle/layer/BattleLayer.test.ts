import { afterEach, describe, expect, it, onTestFinished, vi } from 'vitest';
import { content, director, game, physics, Skeleton, Sprite, view } from '#engine';
import { bootWar, isAtHome } from '../../../testing/bootWar';
import { buysInTurn, enterLevel, neverTaps, startBattle, veteran } from '../../../testing/playBattle';
import { find, shown, texts } from '../../../testing/screen';
import { settle } from '../../../testing/settle';
import { readAccount } from '../../../v2/accountFile';
import { enterBattle, MAIN_BATTLE } from '../../kv_main/enterBattle';
import { BattleCurtain } from '../../kv_res/BattleCurtain';
import { GameConfig } from '../../QoC/GameConfig';
import { STAGES } from '../../QoC/tables/stages';
import { userData } from '../../QoC/UserData';
import { AdEvent } from '../../QoLibs/ads/AdProxy';
import { EventManager } from '../../QoLibs/core/EventManager';
import { ResUtil } from '../../QoLibs/ui/ResUtil';
import { BattleStatus, GameEvent } from '../core/GameConst';
import { gameMgr } from '../core/GameManager';
import { gameNodePool } from '../core/GameNodePool';
import { layerMgr } from '../core/LayerHelper';
import { EnemyHouse } from '../enemies/EnemyHouse';
import { LaneEnemy } from '../enemies/LaneEnemy';
import { GameBg } from '../stage/GameBg';
import { heard } from '../testing/shootingRange';
import { WaveSpawner } from '../waves/WaveSpawner';

const events = EventManager.instance;
const record = veteran(1, 1);
const house = () => find('enemyHouse').requireComponent(EnemyHouse);

afterEach(() => vi.restoreAllMocks());

describe('the opening', () => {
  it('looks at the fortress, glides to the convoy, and only then starts the battle', async () => {
    const { stage } = await bootWar({ record });
    const [inits, starts] = [heard(GameEvent.GAME_INIT), heard(GameEvent.GAME_START)];
    void enterBattle(MAIN_BATTLE);
    await stage.until(() => inits.length > 0);
    const [camera, self, fortress] = ['Camera', 'Self', 'enemyHouse'].map(find);
    expect(self.x - self.width / 2).toBe(-375);
    expect(fortress.x - fortress.width / 2 - (self.x + self.width / 2)).toBe(gameMgr.battleInfo!.distance);
    expect(camera.x + 375).toBe(fortress.x + fortress.width / 2);
    expect(gameMgr.enemyNum).toBeGreaterThan(0);

    await stage.until(() => !BattleCurtain.isUp);
    await stage.run(1.9);
    expect([starts.length, gameMgr.gameTime, shown('safeXWall')]).toEqual([0, 0, undefined]);
    await stage.run(0.2);
    expect([starts.length, camera.x, shown('safeXWall')?.active]).toEqual([1, 0, true]);
  });

  it.each([
    ['a prefab', 0, () => failLoading('entity/CarEquip2')],
    ['the layer itself', 0, () => failLoading('layer/BattleLayer')],
    ['a picture folder', 0, () => vi.spyOn(content, 'loadFolder').mockRejectedValue(new Error('offline'))],
    ['a row of the tables', 0, () => vi.spyOn(GameConfig, 'getFoodInfo').mockImplementationOnce(throwMissing)],
    ['a wave', 1, () => vi.spyOn(WaveSpawner.prototype, '_initEnemy').mockImplementationOnce(throwMissing)],
  ])('goes back home with a message when %s is missing', async (_, timesLaidOut, sabotage) => {
    const { stage } = await bootWar({ record });
    vi.spyOn(console, 'error').mockReturnValue();
    const inits = heard(GameEvent.GAME_INIT);
    sabotage();
    void enterBattle(MAIN_BATTLE);
    await stage.until(() => director.scene?.name === 'Battle');
    await stage.until(() => isAtHome() && !BattleCurtain.isUp);
    expect(inits).toHaveLength(timesLaidOut);
    expect(texts()).toContain(ResUtil.LOAD_FAILED);
  });

  it('has no boss if a server names one whom the game lacks', async () => {
    const { stage } = await bootWar({ record });
    vi.spyOn(console, 'error').mockReturnValue();
    const row = { ...GameConfig.getBattleInfo(1, 1)!, bossId: 99 };
    vi.spyOn(GameConfig, 'getBattleInfo').mockReturnValue(row);
    void enterBattle(MAIN_BATTLE);
    await stage.until(() => director.scene?.name === 'Battle' && !BattleCurtain.isUp);
    expect([gameMgr.rules.boss, gameMgr.enemyNum > 0]).toEqual([undefined, true]);
  });
});

function throwMissing(): never {
  throw new Error('missing');
}

function failLoading(broken: string, fail: () => Promise<never> | never = throwMissing): void {
  const load = ResUtil.loadAsset.bind(ResUtil);
  vi.spyOn(ResUtil, 'loadAsset').mockImplementation(async (address) =>
    address.path === broken ? fail() : load(address),
  );
}

describe('the end', () => {
  it.each([
    { isWin: true, status: BattleStatus.WON, lastBlow: () => house().attacked(house().getMaxHp()) },
    { isWin: false, status: BattleStatus.LOST, lastBlow: () => layerMgr.heroCar.attacked(1e9) },
  ])('is decided by the last blow (won: $isWin); saved at once; popup and "over" follow the wreck', async (end) => {
    const battle = await startBattle({ record });
    const { stage, hostWords } = battle.war;
    const ends = heard(GameEvent.GAME_END);
    gameMgr.coin = 100;
    gameMgr.extraCoin = 0.333;
    end.lastBlow();
    expect([gameMgr.isEnd, gameMgr.status]).toEqual([true, end.status]);
    await settle();
    const stored = () => readAccount()?.archive;
    const booking = { game_coin: 133, game_level: end.isWin ? 2 : 1, game_gameCount: 1 };
    expect(stored()).toMatchObject(booking);

    // Attacks that were already under way change nothing.
    house().attacked(1e9);
    layerMgr.heroCar.attacked(1e9);
    await stage.run(1);
    expect([gameMgr.status, ends, hostWords, userData.coin]).toEqual([end.status, [], [], 0]);

    expect(await battle.finish(neverTaps)).toMatchObject({ isWin: end.isWin, income: 133, bUnlockAllWeapon: true });
    expect([ends, hostWords, userData.coin]).toEqual([[[end.isWin]], ['over'], 133]);
    expect(stored()).toMatchObject(booking);
  });

  it('keeps the coins of a battle whose page is left, and shows its result if the page comes back', async () => {
    const battle = await startBattle({ record });
    await battle.war.stage.run(1);
    gameMgr.coin = 100;
    game.leave();
    await settle();
    const booking = { game_coin: 100, game_level: 1, game_gameCount: 1 };
    expect(readAccount()?.archive).toMatchObject(booking);

    game.hidden = false;
    house().attacked(1e9);
    expect(await battle.finish(neverTaps)).toMatchObject({ isWin: false, income: 100 });
    expect([userData.coin, readAccount()?.archive]).toEqual([100, expect.objectContaining(booking)]);
  });

  it.each([
    ['fails to load', throwMissing],
    ['hangs', () => new Promise<never>(() => {})],
  ])('leads home with the coins if the result popup %s', async (_, fail) => {
    const battle = await startBattle({ record });
    failLoading('popup/ResultPopup', fail);
    gameMgr.coin = 100;
    house().attacked(1e9);
    await battle.war.stage.until(isAtHome, 20);
    expect([userData.coin, userData.level, texts()]).toEqual([100, 2, expect.arrayContaining([ResUtil.LOAD_FAILED])]);
  });

  it('lets the army fall with its fortress, which pays and counts for nothing', async () => {
    const battle = await startBattle({ record });
    await battle.war.stage.until(() => gameMgr.checkEnemies.length > 0);
    const before = [gameMgr.killEnemyNum, gameMgr.coin];
    house().attacked(1e9);
    expect([gameMgr.checkEnemies, gameMgr.killEnemyNum, gameMgr.coin]).toEqual([[], ...before]);
  });

  it('counts giving up as a loss that pays the consolation, and no video starts the battle again', async () => {
    const battle = await startBattle({ record });
    const { stage } = battle.war;
    const onTheBed = layerMgr.roleCar.y;
    battle.buy(0);
    expect(layerMgr.roleCar.y).toBeGreaterThan(onTheBed);
    battle.tap('btnPause');
    await stage.run(1);
    battle.tap('PausePopup/btnConfirm');
    await stage.until(() => shown('ResultPopup'));
    expect(battle.result).toMatchObject({ isWin: false, income: GameConfig.basic.gameEndCoin });
    expect(layerMgr.roleCar.y).toBe(onTheBed);
    const { gameTime } = gameMgr;
    events.emit(AdEvent.RV_END);
    await stage.run(1);
    expect(gameMgr.gameTime).toBe(gameTime);
  });

  it('keeps a win when the player gives up while the fortress is falling', async () => {
    const battle = await startBattle({ record });
    house().attacked(1e9);
    events.emit(GameEvent.GAME_END);
    await battle.war.stage.run(3);
    expect([battle.result?.isWin, battle.war.hostWords]).toEqual([true, ['over']]);
  });

  it('leaves nothing behind, and the next battle moves although this one was left while paused', async () => {
    const battle = await startBattle({ record });
    await battle.play(buysInTurn(0, 1), 20);
    gameMgr.pauseGame();
    events.emit(GameEvent.GAME_END);
    await battle.finish(neverTaps);
    await battle.leave();
    expect([gameMgr, gameNodePool, layerMgr]).toEqual([null, null, null]);
    expect(Object.values(GameEvent).filter((name) => events.hasListener(name))).toEqual([]);
    await enterLevel(battle.war);
    expect([physics.enabled, gameMgr.killEnemyNum, gameMgr.getCarEquipNum(0)]).toEqual([true, 0, 0]);
  });
});

describe('pauses and speed', () => {
  const places = () => [find('bg').x, house().node.x, ...gameMgr.checkEnemies.map((enemy) => enemy.node.x)];

  it('stands still during a video, and spares the cars for half a second after it', async () => {
    const battle = await startBattle({ record });
    const { stage } = battle.war;
    await stage.until(() => gameMgr.checkEnemies.length > 0);
    events.emit(AdEvent.RV_START);
    const before = [...places(), gameMgr.gameTime, gameMgr.enemyNum];
    stage.step(600);
    expect([...places(), gameMgr.gameTime, gameMgr.enemyNum]).toEqual(before);

    events.emit(AdEvent.RV_END);
    stage.step(28);
    layerMgr.heroCar.attacked(1e9);
    expect(gameMgr.isEnd).toBe(false);
    stage.step(4);
    layerMgr.heroCar.attacked(1e9);
    expect(gameMgr.isEnd).toBe(true);
  });

  it.each([
    { level: 1, speeds: [2, 1] },
    { level: 2, speeds: [1, 1] },
  ])('spends fast play that is still owed only in a past era (level $level of era 2)', async ({ level, speeds }) => {
    const war = await bootWar({ record: veteran(1, 2) });
    userData.gameSpeedTime = 3;
    await enterLevel(war, level);
    const speedAfter = (frames: number) => (war.stage.step(frames), gameMgr.gameSpeed);
    expect([speedAfter(170), speedAfter(20)]).toEqual(speeds);
    events.emit(GameEvent.GAME_END);
    expect(userData.gameSpeedTime > 0).toBe(level === 2);
    userData.gameSpeedTime = 0;
  });
});

// The exact sixtieths of a second that most tests step hide what rounding does to real frame times.
it('loses no enemy on a phone that shows ten frames a second', async () => {
  const battle = await startBattle({ record });
  const buy = buysInTurn(0, 1);
  for (let frame = 0; frame < 600 && !gameMgr.isEnd; frame++) {
    buy(battle);
    battle.war.stage.step(1, 0.1);
  }
  const living = layerMgr.node.getComponentsInChildren(LaneEnemy).filter((enemy) => enemy.isAlive());
  expect(gameMgr.killEnemyNum).toBeGreaterThan(20);
  expect(living.length).toBe(gameMgr.enemyNum - gameMgr.killEnemyNum);
});

describe('a window that changes its size', () => {
  it.each([
    { lastRun: false, widths: [1200, 750] },
    { lastRun: true, widths: [1200, 750] },
  ])('keeps convoy and fortress in their places, and the battle can be won (last run: $lastRun)', async (at) => {
    const battle = await startBattle({ record });
    onTestFinished(() => view.setScreen(750, 1334));
    const [self, fortress, road] = ['Self', 'enemyHouse', 'bg'].map(find);
    gameMgr.invincible = gameMgr.foodNum = 500;
    await battle.play(buysInTurn(0, 1, 2), 8);
    if (at.lastRun) fortress.x = house().stopLine;
    battle.war.stage.step(2);
    for (const width of at.widths) {
      const gap = fortress.x - self.x;
      view.setScreen(width, 1334);
      expect(fortress.x - self.x).toBeCloseTo(gap);
      if (at.lastRun) expect(fortress.x + fortress.width / 2).toBe(750 - width / 2);
      else expect(self.x - self.width / 2).toBe(-width / 2);
      expect(road.x + road.width / 2).toBeGreaterThan(width / 2);
      await battle.play(neverTaps, 0.25);
      for (const { node } of gameMgr.checkEnemies) expect(node.x).toBeGreaterThan(self.x + 100);
    }
    expect((await battle.finish(neverTaps)).isWin).toBe(true);
  });

  it('neither shortens nor draws out the way to a fortress that a turned phone shows at once', async () => {
    const turn = (width: number) => view.setScreen(width, 1334);
    onTestFinished(() => turn(750));
    turn(2887);
    const battle = await startBattle({ record });
    const [self, fortress, road] = ['Self', 'enemyHouse', 'bg'].map(find);
    const bar = director.root.getComponentInChildren(GameBg)!.progress;
    const wayLeft = () => fortress.x - fortress.width / 2 - self.x - self.width / 2;
    const roadToFortress = fortress.x - road.x + road.width / 2;
    expect([wayLeft(), bar.progress]).toEqual([gameMgr.battleInfo!.distance, 0]);
    for (const width of [750, 2887, 750]) {
      const before = wayLeft();
      turn(width);
      expect([wayLeft(), gameMgr.lastRun]).toEqual([expect.closeTo(before), false]);
      await battle.play(neverTaps, 2);
      expect(before - wayLeft()).toBeGreaterThan(10);
      expect(before - wayLeft()).toBeLessThan(50);
      expect(bar.progress).toBeCloseTo(1 - wayLeft() / gameMgr.battleInfo!.distance, 3);
      expect(fortress.x - road.x + road.width / 2).toBeCloseTo(roadToFortress, -1);
      expect(self.x - self.width / 2).toBeCloseTo(-width / 2);
    }
  });

  it('shows more of the road if it is wide, but the battle stays the same', async () => {
    onTestFinished(() => view.setScreen(750, 1334));
    const [wayLeft, targets]: number[][] = [[], []];
    for (const width of [750, 2887]) {
      view.setScreen(width, 1334);
      const battle = await startBattle({ record });
      gameMgr.invincible = Infinity;
      await battle.play(neverTaps, 40);
      wayLeft.push(find('enemyHouse').x - find('Self').x);
      targets.push(gameMgr.checkEnemies.length);
    }
    expect(wayLeft[1]).toBeCloseTo(wayLeft[0], -2);
    // The more targets, the higher all enemies jump.
    expect(targets[1]).toBeCloseTo(targets[0], -1);
  });

  it('warns of the horde before a wide screen shows it', async () => {
    const { war } = await startBattle({ record });
    onTestFinished(() => view.setScreen(750, 1334));
    view.setScreen(2887, 1334);
    gameMgr.invincible = Infinity;
    await war.stage.until(() => shown('EnemyHordes'), 100);
    expect(gameMgr.enemyHordesNode === null).toBe(true);
  });
});

describe('the levels', () => {
  it.each(STAGES)('$timeline-$era is played to a win in its own dress', async ({ timeline, era }) => {
    const errors = vi.spyOn(console, 'error');
    // Skills pool their own prefabs, so the levels rotate through the skills.
    const useSkills = [
      [1, 2, 3],
      [4, 5, 6],
      [8, 0, 0],
    ][era % 3];
    const skills = Object.fromEntries(useSkills.filter(Boolean).map((id) => [id, 1]));
    const battle = await startBattle({ record: veteran(timeline, era, { skills, skillLevel: skills, useSkills }) });
    gameMgr.foodNum = 20 * gameMgr.heroList.reduce((sum, weapon) => sum + weapon.food, 0);
    gameMgr.invincible = Infinity;
    gameMgr.extraDamage = 5;

    const pictureOf = (name: string) => find(`Stage/${name}`).requireComponent(Sprite).frame;
    expect(['bg', 'ta01', 'kuai'].map(pictureOf)).toEqual([
      `enemy/l${timeline}_${era}/bg`,
      `enemy/l${timeline}_${era}/ta01`,
      `car/t${timeline}_${era}/kuai`,
    ]);
    expect(find('角色/hero').requireComponent(Skeleton).skin).toBe(`level${era}/type1_skin1`);
    expect(Boolean(shown('keepEff'))).toBe(timeline === 2 && era === 5);

    await battle.play(buysInTurn(0, 1, 2), 30);
    battle.layer.spawner.onBossDue();
    await battle.war.stage.until(() => gameMgr.checkEnemies.some((enemy) => enemy.isBoss()));
    const result = await battle.finish(buysInTurn(0, 1, 2));
    expect(result.isWin).toBe(true);
    expect(result.income).toBeGreaterThan(gameMgr.battleInfo!.coinReward);
    expect(errors.mock.calls).toEqual([]);
  });

  it('sends a fusion universe’s guest in place of the enemy whom it has replaced', async () => {
    const battle = await startBattle({ record: { timeline: 6, weakGuide: record.weakGuide } });
    gameMgr.invincible = Infinity;
    await battle.play(neverTaps, 70);
    const met = new Set(gameMgr.checkEnemies.map((enemy) => enemy.node.name));
    expect(met).toEqual(new Set(userData.fusionEnemyArr.map((id) => `Enemy${id}`)));
    const [first] = gameMgr.checkEnemies;
    expect(first.getMaxHp()).toBeGreaterThan(GameConfig.getEnemyInfo(Number(first.node.name.slice(5)))!.hp);
  });
});
