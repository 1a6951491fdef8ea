import { describe, expect, test, vi } from 'vitest';
import { view } from '#engine';
import { pointOnScreen } from '#engine/input/hitTest';
import { texts } from '../../../testing/screen';
import { SoundsName } from '../../QoC/SoundsName';
import { EventManager } from '../../QoLibs/core/EventManager';
import { GameEvent } from '../core/GameConst';
import { gameMgr } from '../core/GameManager';
import { layerMgr } from '../core/LayerHelper';
import { arm, car, heard, heardSounds, part, shootingRange, target } from '../testing/shootingRange';
import { placeOfPiece } from './piecePlaces';
import { RoleCar } from './RoleCar';
import type { SelfCar } from './SelfCar';

const shownPieces = ({ equipContainer }: SelfCar) =>
  equipContainer.map((body) => (body.active ? body.children.filter((piece) => piece.active).length : null));
const stack = () => [...layerMgr.car.map((node) => node.y), layerMgr.roleCar.y];

describe('a weapon car', () => {
  test.each([
    [1, 0, 0],
    [9, 0, 8],
    [10, 2, 0],
    [11, 1, 0],
    [27, 1, 8],
    [28, 4, 0],
    [44, 4, 8],
    [45, 3, 8],
  ])('carries piece %i on body %i in slot %i', (piece, body, slot) => {
    expect(placeOfPiece(piece)).toMatchObject({ body, slot });
  });

  test('grows to three and five bodies, counts pieces beyond 45, and shrinks again', async () => {
    const { stage } = await shootingRange();
    const gun = arm(1, 10);
    expect(shownPieces(gun)).toEqual([9, 0, 1, null, null]);
    arm(1, 36);
    expect(shownPieces(gun)).toEqual([9, 9, 9, 9, 9]);
    expect(gun.getTotalPow()).toBe(46 * gameMgr.heroList[1].damage);
    expect(gun.getTotalEnergy()).toBe(46 * gameMgr.heroList[1].food);

    const hidden = heard(GameEvent.CAR_HIDE);
    for (let lost = 0; lost < 19; lost++) gun.attacked(1e6);
    stage.step(8);
    expect(shownPieces(gun)).toEqual([9, 9, 9, null, null]);
    expect(hidden).toHaveLength(2);
  });

  test('adds small hits up, and loses one piece at most to a great one', async () => {
    await shootingRange();
    const spears = arm(0, 3);
    const { hp } = gameMgr.heroList[0];
    spears.attacked(0.4 * hp);
    expect(spears.hpBar.progress).toBeCloseTo(2.6 / 9);
    spears.attacked(0.6 * hp);
    expect(gameMgr.getCarEquipNum(0)).toBe(2);
    spears.attacked(3 * hp);
    expect(gameMgr.getCarEquipNum(0)).toBe(1);
    expect(spears.hpBar.progress).toBeCloseTo(1 / 9);
  });

  test('leaves the stack with its last piece, and comes back with the same piece', async () => {
    const { stage } = await shootingRange();
    arm(2);
    expect(stack().slice(2)).toEqual([-130, -20]);
    const [piece] = arm(0).equipContainer[0].children;
    arm(1);
    expect(stack()).toEqual([-130, -10, 110, 220]);

    car(0).attacked(1e6);
    stage.step(8);
    expect(car(0).isAlive).toBe(false);
    expect(stack().slice(1)).toEqual([-130, -10, 100]);

    arm(0);
    stage.step(30);
    expect(car(0).equipContainer[0].children).toEqual([piece]);
    expect([piece.activeInHierarchy, car(0).isAlive, car(0).hpBar.node.active]).toEqual([true, true, true]);
  });

  test('is seen to rise and fall as one with the hero, while its pieces are on the new floor at once', async () => {
    const { stage } = await shootingRange();
    const piece = arm(1).equipContainer[0].children[0];
    stage.step(30);
    const seen = () => [piece, part(RoleCar).top].map((node) => pointOnScreen(node).y);
    const [low, hero] = seen();
    arm(0);
    expect(piece.worldY).toBe(low + 120);
    let last = low;
    for (let frame = 0; frame < 60; frame++) {
      if (frame === 30) car(0).attacked(1e6);
      stage.step();
      const [y, heroY] = seen();
      expect(Math.abs(y - last)).toBeLessThan(60);
      expect(heroY - y).toBeCloseTo(hero - low);
      last = y;
    }
    expect([last, piece.worldY]).toEqual([low, low]);
  });

  test('stays when its first piece comes back while it is still shrinking', async () => {
    const { stage } = await shootingRange();
    arm(0).attacked(1e6);
    stage.step(2);
    const [body] = arm(0).equipContainer;
    stage.step(30);
    expect([body.active, body.scale]).toEqual([true, 1]);
  });

  test('leaves the stack also if the battle is won while it is shrinking', async () => {
    const { stage } = await shootingRange();
    arm(0).attacked(1e6);
    stage.step(2);
    gameMgr.gameWin();
    stage.step(30);
    expect([shownPieces(car(0))[0], stack()[3]]).toEqual([null, -140]);
  });

  test('is hit silently while it grows, and not at all after a video', async () => {
    const { stage } = await shootingRange();
    const sounds = heardSounds();
    const spears = arm(0, 3);
    spears.attacked(1e6);
    expect(sounds.flat()).not.toContain(SoundsName.ENEMY_ATTACK);
    stage.step(25);
    spears.attacked(1e6);
    expect(sounds.flat()).toContain(SoundsName.ENEMY_ATTACK);
    gameMgr.invincible = 0.5;
    spears.attacked(1e6);
    expect(gameMgr.getCarEquipNum(0)).toBe(1);
  });

  test.each([
    ['spear', 0],
    ['gun that draws first', 1],
    ['lobber', 2],
  ])('lets a %s that is lost make its last attack', async (_, slot) => {
    const { stage } = await shootingRange();
    const { hits } = target(170);
    arm(slot).attacked(1e6);
    stage.step(60);
    expect(hits).toEqual([gameMgr.heroList[slot].damage]);
  });

  test.each([3, 1])('of %i pieces loses one, also if a fighter answers the last shot at once', async (pieces) => {
    await shootingRange();
    const { enemy, hits } = target(170);
    const spears = arm(0, pieces);
    vi.spyOn(enemy, 'getAtkValue').mockReturnValue(1e6);
    const blows = vi.spyOn(spears, 'attacked');
    spears.attacked(1e6);
    expect([hits.length, blows.mock.calls.length]).toEqual([1, 2]);
    expect([gameMgr.getCarEquipNum(0), shownPieces(spears)[0]]).toEqual([pieces - 1, pieces - 1]);
  });

  test('shields the hero no longer when the explosion has emptied it, and again with its next piece', async () => {
    await shootingRange();
    const heroHits = vi.spyOn(layerMgr.heroCar, 'attacked');
    arm(0, 3);
    EventManager.instance.emit(GameEvent.SKILL_EXPLOSION_WEAPONS, { enegeValue: 0 });
    // A melee enemy that has not attacked yet strikes back as soon as it is hit.
    target(170).enemy.attacked(1);
    expect([car(0).isAlive, heroHits.mock.calls.length]).toEqual([false, 1]);
    expect(arm(0).isAlive).toBe(true);
  });

  test('begins anew after an explosion: the damage of the lost piece does not weaken the next one', async () => {
    await shootingRange();
    const spears = arm(0);
    const wound = 0.6 * gameMgr.heroList[0].hp;
    spears.attacked(wound);
    EventManager.instance.emit(GameEvent.SKILL_EXPLOSION_WEAPONS, { enegeValue: 0 });
    arm(0).attacked(wound);
    expect(gameMgr.getCarEquipNum(0)).toBe(1);
  });

  test('vanishes with its bar when the battle is lost, and keeps its count', async () => {
    await shootingRange();
    const spears = arm(0, 3);
    gameMgr.gameFail();
    expect([shownPieces(spears)[0], spears.hpBar.node.active, gameMgr.getCarEquipNum(0)]).toEqual([null, false, 3]);
  });

  test('marks its rightmost piece for the shooters only if it carries guns', async () => {
    await shootingRange();
    expect(arm(0).getRighterWeapon()).toBeNull();
    expect(arm(1, 12).getRighterWeapon()).toBe(car(1).equipContainer[2].children[0]);
  });
});

describe('the hero car', () => {
  test('shows its hit points rounded up, and the power of the whole convoy', async () => {
    await shootingRange();
    const hero = part(RoleCar);
    hero.attacked(hero.getRoleMaxHp() - 12.3);
    arm(1, 4);
    const power = Math.floor(gameMgr.roleInfo!.damage + 4 * gameMgr.heroList[1].damage);
    expect(texts('角色')).toEqual(['13', String(power)]);
  });

  test.each([
    [1, 1, 42],
    [3, 2, 112],
  ])('in universe %i, era %i, has its bar at %i, and shows it right above the hero', async (timeline, era, y) => {
    await shootingRange({ timeline, era });
    const { hpBar, node } = part(RoleCar);
    expect([hpBar.node.y, hpBar.node.worldY - node.worldY]).toEqual([y, 128]);
  });

  test('loses the battle at the killing hit, and tells the result once, after the wreck', async () => {
    const { stage } = await shootingRange();
    const [deaths, ends] = [heard(GameEvent.BATTLE_HERO_DIE), heard(GameEvent.GAME_END)];
    const hero = part(RoleCar);
    hero.attacked(1e6);
    hero.attacked(1e6);
    expect([gameMgr.status, deaths.length, ends]).toEqual([-1, 1, []]);
    expect(hero.exWalls.some((wall) => wall.active)).toBe(false);
    await stage.run(3);
    expect(ends).toEqual([[false]]);
  });

  test('cannot be killed after the battle is won', async () => {
    await shootingRange();
    gameMgr.gameWin();
    part(RoleCar).attacked(1e6);
    expect([gameMgr.status, part(RoleCar).isAlive]).toEqual([1, true]);
  });

  test('drives the convoy to its last stop', async () => {
    const { stage } = await shootingRange();
    gameMgr.blockNum = 0;
    gameMgr.lastRun = true;
    stage.step(12 * 60);
    expect(layerMgr.roleCar.parent?.x).toBe(view.width / 2 - 370);
  });
});
