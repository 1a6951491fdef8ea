import { expect, test } from 'vitest';
import { GameEvent } from '../core/GameConst';
import { gameMgr } from '../core/GameManager';
import { PoolKey } from '../core/poolKeys';
import { effectsNamed, heard, part, shootingRange, target } from '../testing/shootingRange';
import { fitAttackSpeed } from './fitAttackSpeed';
import { RoleWeapon } from './RoleWeapon';

test('the hero looks round once in a period, and strikes whoever is in reach when the blow falls', async () => {
  const { stage } = await shootingRange({ hero: true });
  const { weaponSp } = part(RoleWeapon);
  const [first, second, far] = [target(150), target(190), target(210)];
  await stage.until(() => weaponSp.current === 'gongji');
  first.enemy.attackedByPercent(1);
  stage.step(40);
  expect([second.hits, far.hits, weaponSp.current]).toEqual([[gameMgr.roleInfo!.damage], [], 'daiji']);
});

test('the hero fits his swing into a short period', async () => {
  await shootingRange();
  const { weaponSp } = part(RoleWeapon);
  const swing = weaponSp.duration('gongji');
  expect(fitAttackSpeed(weaponSp, swing + 0.1, 'gongji')).toBe(1);
  expect(fitAttackSpeed(weaponSp, 0.2, 'gongji')).toBeCloseTo((swing + 0.15) / 0.2);
  gameMgr.gameSpeed = 2;
  expect(fitAttackSpeed(weaponSp, 0.2, 'gongji')).toBeCloseTo((swing + 0.15) / 0.1);
});

test.each([5, 6])('the hero of era %i hits with an effect of his own', async (era) => {
  const { stage } = await shootingRange({ era, hero: true });
  const effects = heard(GameEvent.BATTLE_COM_BOOM);
  const { hits } = target(190, { row: 2 });
  await stage.until(() => hits.length > 0);
  expect([effects.length, effectsNamed(PoolKey.heroHit(era)).length]).toEqual([1, 1]);
});

test('the hero who shoots keeps his rate at double speed', async () => {
  const { stage } = await shootingRange({ era: 3, hero: true });
  const { hits } = target(250, { row: 2 });
  gameMgr.gameSpeedTime = 100;
  stage.step(5 * 60);
  expect(hits.length).toBeGreaterThan((0.8 * 10) / gameMgr.roleInfo!.attackSpeed);
});
