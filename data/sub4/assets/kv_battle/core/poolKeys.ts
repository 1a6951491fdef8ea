import { GameConfig } from '../../QoC/GameConfig';
import type { EnemyInfo, HeroInfo } from '../../QoC/rows/battleRows';
import { slotIndex } from '../../QoC/rows/ids';
import { EEnemyType, ERoleType } from './GameConst';

/** A pooled prefab's key is also its name in the bundle and the name of its root node. */
export const PoolKey = {
  enemy: (enemyId: number) => `Enemy${enemyId}` as const,
  enemyBullet: (enemyId: number) => `baseEnemyBullet_${enemyId}` as const,
  boss: (bossId: number) => `EnemyBoss${bossId}` as const,
  carEquip: (weaponId: number) => `CarEquip${weaponId}` as const,
  bullet: (weaponId: number) => `baseBullet_${weaponId}` as const,
  boom: (weaponId: number) => `baseBoomEff_${weaponId}` as const,
  roleBullet: (roleId: number) => `baseRoleBullet_${roleId}` as const,
  heroHit: (roleId: number) => `heroExHitEff_${roleId}` as const,
  /** `theme` counts the eras through all universes, from 1. */
  shotStop: (theme: number) => `baseShotStop_lv${theme}` as const,
  burning: (era: number) => `baseFollowEff_lv${era}` as const,
};
/** A key that one of the functions of `PoolKey` gives. */
export type PoolKey = ReturnType<(typeof PoolKey)[keyof typeof PoolKey]>;

/** In these two eras bullets set enemies on fire. */
export const isBurningEra = (timeline: number, era: number): boolean =>
  (timeline === 1 && era === 2) || (timeline === 2 && era === 4);

export const HEROES_WITH_HIT_EFFECT = [5, 6];

export function enemyNeedNodes({ id, type }: EnemyInfo): PoolKey[] {
  return type === EEnemyType.E_Shooter ? [PoolKey.enemy(id), PoolKey.enemyBullet(id)] : [PoolKey.enemy(id)];
}

/** By the weapon's place in its era, as its prefabs are made: a server's table may give it another `type`. */
export function weaponNeedNodes({ id, damageDispatch }: HeroInfo): PoolKey[] {
  const keys: PoolKey[] = [PoolKey.carEquip(id)];
  const slot = slotIndex(id);
  if (slot > 0) keys.push(PoolKey.bullet(id));
  // A lobber's bomb always bursts, a gun's shot only if it has a splash.
  if (slot === 2 || (slot === 1 && damageDispatch > 0)) keys.push(PoolKey.boom(id));
  return keys;
}

export function roleNeedNodes(roleId: number): PoolKey[] {
  const role = GameConfig.getRoleInfoById(roleId);
  const keys: PoolKey[] = role?.type === ERoleType.E_R_Shooter ? [PoolKey.roleBullet(roleId)] : [];
  if (role && HEROES_WITH_HIT_EFFECT.includes(roleId)) keys.push(PoolKey.heroHit(roleId));
  return keys;
}
