import { expect, onTestFinished, test, vi } from 'vitest';
import { content, type Figure, Rect } from '#engine';
import { bootWar } from '../../../testing/bootWar';
import { find, shown } from '../../../testing/screen';
import { heroFigure } from '../../kv_res/theme/themeNames';
import { GameConfig } from '../../QoC/GameConfig';
import { userData } from '../../QoC/UserData';
import { SceneManager } from '../../QoLibs/ui/SceneManager';
import { BATTLE_BUNDLE, ESkillType, GameEvent } from '../core/GameConst';
import { gameMgr } from '../core/GameManager';
import { layerMgr } from '../core/LayerHelper';
import { arm, heard, part, shootingRange, target, TARGET_HP, withoutPool } from '../testing/shootingRange';
import { WaveSpawner } from '../waves/WaveSpawner';
import { SuperRoleWeapon } from '../weapons/SuperRoleWeapon';
import { SkillItem } from './BaseSkill';
import { BattleSkillItem } from './BattleSkillItem';
import { skillMng } from './SkillManager';

/** Starts a battle with that skill in the first slot. `cast` taps the skill's button. */
async function withSkill(id: number, level = 1) {
  const { stage } = await shootingRange({ useSkills: [id, 0, 0], skills: { [id]: 0 }, skillLevel: { [id]: level } });
  stage.step(30);
  const [value, second] = GameConfig.getSkillProperty(id, level);
  return { stage, value, second, share: (TARGET_HP * value) / 100, cast: () => stage.tap(find('技能1')) };
}

const items = () =>
  [skillMng.effectTopLayer, ...part(WaveSpawner).lanes]
    .flatMap(({ children }) => children)
    .filter((node) => node.name.endsWith('SkillItem'));
const near = (value: number) => expect.closeTo(value, 3) as number;

test('a button casts once; an empty slot has no button', async () => {
  const { cast } = await withSkill(ESkillType.E_HitBall);
  const casts = heard(GameEvent.SKILL_ACTIVE);
  cast();
  cast();
  expect(casts).toEqual([[{ skillId: ESkillType.E_HitBall }]]);
  expect(shown('技能2')).toBeUndefined();
});

test('a button waits for the battle to start, so that a hasty tap does not waste the cast', async () => {
  const id = ESkillType.E_HitBall;
  const { stage } = await bootWar({ record: { useSkills: [id, 0, 0], skills: { [id]: 0 }, skillLevel: { [id]: 1 } } });
  const casts = heard(GameEvent.SKILL_ACTIVE);
  SceneManager.instance.runScene('Battle', BATTLE_BUNDLE);
  await stage.until(() => shown('技能1'));
  await stage.run(0.5);
  stage.tap(find('技能1'));
  expect([gameMgr.gameInit, casts]).toEqual([false, []]);
  await stage.until(() => gameMgr.gameInit);
  stage.tap(find('技能1'));
  expect(casts).toHaveLength(1);
});

test.each(['gameWin', 'gameFail'] as const)('after %s a button is grey and casts nothing', async (end) => {
  const { cast } = await withSkill(ESkillType.E_HitBall);
  const casts = heard(GameEvent.SKILL_ACTIVE);
  const icon = part(BattleSkillItem).skillIcon.node;
  expect(icon.grey).toBe(false);
  gameMgr[end]();
  cast();
  expect([icon.grey, casts]).toEqual([true, []]);
});

test('ice holds every enemy and breaks just before he thaws', async () => {
  const { stage, cast, value } = await withSkill(ESkillType.E_Frozen);
  const targets = [target(200), target(500)];
  cast();
  expect(targets.map(({ enemy }) => enemy.isFrozen())).toEqual([true, true]);
  stage.step((value - 0.3) * 60);
  // In their lanes, or ice would hang in front of the gate that hides the frozen.
  expect(items().map((ice) => ice.parent!.name)).toEqual(targets.map(({ enemy }) => enemy.node.parent!.name));
  stage.step(12);
  expect(items()).toHaveLength(0);
});

test('blocks of ice keep their order when a frozen pile sinks', async () => {
  const { stage, cast } = await withSkill(ESkillType.E_Frozen);
  const [top, bottom] = [target(200), target(220)].map(({ enemy }) => enemy.node);
  top.y = bottom.y + 20;
  cast();
  const blocks = () => top.parent!.drawOrder.filter(({ name }) => name === SkillItem.FROZEN).map(({ x }) => x);
  expect(blocks()).toEqual([top.x, bottom.x]);
  top.y = bottom.y - 2;
  part(WaveSpawner).admitEnemies();
  stage.step(40);
  expect(blocks()).toEqual([top.x, bottom.x]);
});

test('nobody carries his ice along when the enemies storm over the wreck', async () => {
  const { stage, cast } = await withSkill(ESkillType.E_Frozen);
  target(200);
  cast();
  gameMgr.gameFail();
  stage.step();
  expect(items()).toEqual([]);
});

test.each([
  ['a craze', ESkillType.E_Craze],
  ['ice', ESkillType.E_Frozen],
])('a pause uses up nothing of %s', async (_, id) => {
  const { stage, cast, value } = await withSkill(id);
  const { enemy } = target(200);
  enemy.enabled = true;
  const lasts = () => [items().length, skillMng.getAddAtk() > 1 || enemy.isFrozen()];
  cast();
  stage.step(30);
  gameMgr.pauseGame();
  stage.step(60 * value);
  gameMgr.resumeGame();
  stage.step(60 * (value - 1));
  expect(lasts()).toEqual([1, true]);
  stage.step(60);
  expect(lasts()).toEqual([0, false]);
});

test('shock waves hurt those nearer than 300 at once', async () => {
  const { stage, cast, share } = await withSkill(ESkillType.E_HitBall, 3);
  const [inside, outside] = [target(299), target(300)];
  cast();
  expect([inside.hits, outside.hits, items().length]).toEqual([[near(share)], [], 3]);
  stage.step(40);
  expect(items()).toEqual([]);
});

test('each of ten meteors hits all who are there when it strikes', async () => {
  const { stage, cast, share } = await withSkill(ESkillType.E_FallBoom);
  const shakes = heard(GameEvent.SHAKE);
  const early = target(500);
  cast();
  await stage.until(() => shakes.length === 4);
  const late = target(200);
  stage.step(180);
  expect([early.hits, late.hits.length, shakes.length, items()]).toEqual([Array(10).fill(near(share)), 6, 10, []]);
});

test('gusts push and hurt all, also those after one whom they kill', async () => {
  const { stage, cast, share } = await withSkill(ESkillType.E_Wind);
  const [weak, strong] = [target(200), target(300)];
  weak.enemy.attackedByPercent(0.99);
  const push = vi.spyOn(strong.enemy, 'hitBack');
  cast();
  stage.step(15);
  expect([weak.enemy.isAlive(), strong.hits, push.mock.calls]).toEqual([false, [near(share)], [[0, 100, 1]]]);
});

test('the explosion pays for the pieces that it takes, and the cars can be armed again', async () => {
  const { stage, cast, share, second: refund } = await withSkill(ESkillType.E_Explosion);
  const spears = arm(0, 30);
  const { hits } = target(500);
  const clears = heard(GameEvent.BATTLE_HERO_DIE);
  const food = gameMgr.foodNum;
  cast();
  expect(gameMgr.foodNum - food).toBeCloseTo((30 * gameMgr.heroList[0].food * refund) / 100);
  stage.step(10);
  expect([gameMgr.getCarEquipNum(0), layerMgr.roleCar.y, hits, clears.length]).toEqual([0, -140, [near(share)], 1]);
  arm(0);
  stage.step(30);
  expect(spears.equipContainer.map((body) => body.active)).toEqual([true, false, false, false, false]);
  expect(spears.equipContainer[0].children.filter((piece) => piece.active)).toHaveLength(1);
});

test('the next hero fights after his entry, for real seconds that stand still in a pause', async () => {
  const { stage, cast, value } = await withSkill(ESkillType.E_SuperHero);
  const hero = part(SuperRoleWeapon).weaponSp.node;
  const { hits } = target(330);
  gameMgr.gameSpeedTime = 100;
  cast();
  expect(hero.active).toBe(false);
  await stage.until(() => hero.active);
  gameMgr.pauseGame();
  stage.step(120);
  gameMgr.resumeGame();
  stage.step(value * 60 - 5);
  expect(hero.active).toBe(true);
  stage.step(10);
  expect(hero.active).toBe(false);
  expect(new Set(hits)).toEqual(new Set([GameConfig.getRoleInfoById(userData.getNextHeroId())?.damage]));
  expect(hits.length).toBeGreaterThan(value * 6);
});

test.each([0.1, 2])('the next hero falls with the convoy, %f s after the cast', async (seconds) => {
  const { stage, cast } = await withSkill(ESkillType.E_SuperHero);
  cast();
  await stage.run(seconds);
  expect(shown('superHero/halo')).toBeDefined();
  layerMgr.heroCar.attacked(1e9);
  await stage.run(2);
  expect([shown('superHero/halo'), shown('superHero/hero')]).toEqual([undefined, undefined]);
});

test('the next hero is drawn before all lanes, and drives with the convoy', async () => {
  await withSkill(ESkillType.E_SuperHero);
  const [hero, convoy] = [part(SuperRoleWeapon).node, find('Self')];
  convoy.x += 100;
  expect(hero.worldPosition.subtract(convoy.worldPosition)).toEqual({ x: near(70), y: near(-200) });
  const layers = find('Stage').children;
  const heroLayer = layers.findIndex((layer) => layer.getComponentInChildren(SuperRoleWeapon));
  expect(part(WaveSpawner).lanes.filter((lane) => layers.indexOf(lane) > heroLayer)).toEqual([]);
});

test('a craze makes the pieces hit half as hard again and twice as often, while its aura rides with the hero', async () => {
  const { stage, cast, value } = await withSkill(ESkillType.E_Craze);
  const { hits } = target(170);
  const { damage, attackSpeed } = gameMgr.heroList[0];
  cast();
  arm(0);
  stage.step(attackSpeed * 60 + 5);
  expect(hits).toEqual(Array(3).fill(1.5 * damage));
  expect(items().map((aura) => aura.worldY - layerMgr.roleCar.worldY)).toEqual([150]);
  stage.step(value * 60);
  expect([hits.at(-1), items()]).toEqual([damage, []]);
});

test.each(Object.values(ESkillType))('skill %i does no harm at a level that the table lacks', async (id) => {
  const { stage, cast } = await withSkill(id);
  const level = vi.spyOn(userData, 'getSkillLevel').mockReturnValue(99);
  onTestFinished(() => level.mockRestore());
  skillMng.getSafeSkillCmp(id)?.initSkill(id);
  const { enemy, hits } = target(200);
  cast();
  stage.step(240);
  expect([hits.filter((hit) => hit !== 0), enemy.isFrozen(), gameMgr.foodNum >= 0]).toEqual([[], false, true]);
  expect([shown('superHero/hero'), skillMng.getAddAtk()]).toEqual([undefined, 1]);
});

test.each([
  [ESkillType.E_HitBall, SkillItem.HIT_BALL, 1],
  [ESkillType.E_FallBoom, SkillItem.FALL_FIRE_BALL, 10],
  [ESkillType.E_Wind, SkillItem.WIND, 1],
  [ESkillType.E_Explosion, SkillItem.EXPLOSION, 1],
])('skill %i hurts even if its picture is missing', async (id, item, blows) => {
  const { stage, cast, share } = await withSkill(id);
  const { hits } = target(200);
  withoutPool(item);
  cast();
  stage.step(180);
  expect(hits).toEqual(Array(blows).fill(near(share)));
});

test('an id without a skill is passed over', async () => {
  await withSkill(7);
  skillMng.skillActive({ skillId: 7 });
  expect([shown('技能1'), skillMng.getPreloadSkillItems(), items()]).toEqual([undefined, [], []]);
});

test('ice encloses a boss, and afterwards sits right on the next enemy', async () => {
  const { stage } = await withSkill(ESkillType.E_Frozen);
  const { enemy } = target(200);
  const freeze = () => {
    skillMng.skillActive({ skillId: ESkillType.E_Frozen });
    return items()[0].worldPosition.subtract(enemy.node.worldPosition);
  };
  const boss = vi.spyOn(enemy, 'isBoss').mockReturnValue(true);
  expect(freeze()).toEqual({ x: near(50), y: near(80) });
  const block = () =>
    items()[0]
      .children.find((child) => child.active)!
      .getWorldBounds();
  const { x, y } = enemy.node.worldPosition;
  const bossCorners = [-170, 110].flatMap((dx) => [0, 340].map((dy) => new Rect(x + dx, y + dy)));
  expect(bossCorners.every((corner) => block().intersects(corner))).toBe(true);
  expect(y - block().y).toBeLessThan(40);
  await stage.until(() => items().length === 0);
  boss.mockRestore();
  expect([freeze(), block().x, block().width]).toEqual([{ x: near(0), y: near(30) }, near(x - 50), near(100)]);
});

/** Casts the super-hero skill in a battle in which `load` replaces the loading of the next hero's figure. */
async function summonWith(load: (asUsual: () => Promise<Figure>) => Promise<Figure>) {
  const loadFigure = content.loadFigure.bind(content);
  const spy = vi.spyOn(content, 'loadFigure').mockImplementation((name) => {
    const asUsual = () => loadFigure(name);
    return name === heroFigure(2, 2) ? load(asUsual) : asUsual();
  });
  onTestFinished(() => spy.mockRestore());
  const id = ESkillType.E_SuperHero;
  const record = { timeline: 2, useSkills: [id, 0, 0], skills: { [id]: 0 }, skillLevel: { [id]: 1 } };
  const { stage } = await shootingRange(record);
  const { hits } = target(330);
  stage.tap(find('技能1'));
  stage.step(120);
  return { stage, hits };
}

test("a next hero whose figure can't be loaded comes all the same", async () => {
  const { hits } = await summonWith(() => Promise.reject(new Error('offline')));
  expect(part(SuperRoleWeapon).weaponSp.figure).toBe(heroFigure(2, 1));
  expect(hits).toContain(GameConfig.getRoleInfoById(8)?.damage);
});

test('a next hero who is cast before his figure has loaded comes when it has', async () => {
  let arrive = () => {};
  const loaded = new Promise<void>((resolve) => (arrive = resolve));
  const { stage } = await summonWith((asUsual) => loaded.then(asUsual));
  expect(shown('superHero/hero')).toBeUndefined();
  arrive();
  await stage.until(() => shown('superHero/hero'));
});
