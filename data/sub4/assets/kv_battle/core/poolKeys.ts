import { GameConfig } from '../../QoC/GameConfig';
import type { EnemyInfo, HeroInfo } from '../../QoC/rows/battleRows';
import { EEnemyType, ERoleType, EWeaponType } from './GameConst';

/** A pooled prefab's key is also its name in the bundle and the name of its root node. */
export const PoolKey = {
  enemy: (enemyId: number) => `Enemy${enemyId}`,
  enemyBullet: (enemyId: number) => `baseEnemyBullet_${enemyId}`,
  boss: (bossId: number) => `EnemyBoss${bossId}`,
  carEquip: (weaponId: number) => `CarEquip${weaponId}`,
  bullet: (weaponId: number) => `baseBullet_${weaponId}`,
  boom: (weaponId: number) => `baseBoomEff_${weaponId}`,
  roleBullet: (roleId: number) => `baseRoleBullet_${roleId}`,
  heroHit: (roleId: number) => `heroExHitEff_${roleId}`,
  /** `theme` counts the eras through all universes, from 1. */
  shotStop: (theme: number) => `baseShotStop_lv${theme}`,
  burning: (era: number) => `baseFollowEff_lv${era}`,
};

/** In these two eras bullets set enemies on fire. */
export const isBurningEra = (timeline: number, era: number): boolean =>
  (timeline === 1 && era === 2) || (timeline === 2 && era === 4);

export const HEROES_WITH_HIT_EFFECT = [5, 6];

export function enemyNeedNodes({ id, type }: EnemyInfo): string[] {
  return type === EEnemyType.E_Shooter ? [PoolKey.enemy(id), PoolKey.enemyBullet(id)] : [PoolKey.enemy(id)];
}

export function weaponNeedNodes({ id, type }: HeroInfo): string[] {
  const keys = [PoolKey.carEquip(id)];
  if (type !== EWeaponType.E_W_Fighter) keys.push(PoolKey.bullet(id));
  if (type === EWeaponType.E_W_BOOMER) keys.push(PoolKey.boom(id));
  return keys;
}

export function roleNeedNodes(roleId: number): string[] {
  const role = GameConfig.getRoleInfoById(roleId);
  const keys = role?.type === ERoleType.E_R_Shooter ? [PoolKey.roleBullet(roleId)] : [];
  if (role && HEROES_WITH_HIT_EFFECT.includes(roleId)) keys.push(PoolKey.heroHit(roleId));
  return keys;
}
