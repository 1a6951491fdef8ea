import { BattleEvent } from '../../kv_res/BattleEvent';

/** Battle events on the game-wide bus. Their payloads are in `payloads.ts`. */
export const GameEvent = {
  ...BattleEvent,
  /** The battle's table rows have been read and its pools are filled. */
  GAME_INIT: 'GAME_GAME_INIT',
  GAME_SPEED_CHANGE: 'GAME_SPEED_CHANGE',
  GAME_STATUS: 'GAME_STATUS',
  FOOD_NUM: 'GAME_FOOD_NUM',
  /** The progress of a defense or water battle, in per cent. */
  SHOW_KILL_PRO: 'GAME_SHOW_KILL_PRO',
  BATTLE_COM_POW_CHANGE: 'BATTLE_COM_POW_CHANGE',
  BATTLE_COM_SHOT_DOWN: 'BATTLE_COM_SHOT_DOWN',
  BATTLE_COM_BLT_BOOM: 'BATTLE_COM_BLT_BOOM',
  BATTLE_COM_BOOM: 'BATTLE_COM_BOOM',
  BATTLE_EFF_FIRE: 'BATTLE_EFF_FIRE',
  BATTLE_THROW_BOOM: 'BATTLE_THROW_BOOM',
  BATTLE_TITAN_ATK_1: 'BATTLE_TITAN_ATK_1',
  BATTLE_TITAN_ATK_2: 'BATTLE_TITAN_ATK_2',
  BATTLE_TITAN_ATK_3: 'BATTLE_TITAN_ATK_3',
  /** Despite its name this only means "clear the bullets": the explosion skill emits it too. */
  BATTLE_HERO_DIE: 'BATTLE_HERO_DIE',
  CAR_HIDE: 'GAME_CAR_HIDE',
  /** The payload's position is in the lanes' space. */
  DROP_COIN: 'GAME_DROP_COIN',
  DROP_ENERGY: 'GAME_DROP_ENERGY',
  ESCAPE_WATER: 'GAME_ESCAPE_WATER',
  GET_BUFF: 'GAME_GET_BUFF',
  GET_WEAPON: 'GAME_GET_WEAPON',
  KILL_ENEMY: 'GAME_KILL_ENEMY',
  ROUND_END: 'GAME_ROUND_END',
  SKILL_ACTIVE: 'GAME_SKILL_ACTIVE',
  SKILL_EXPLOSION_WEAPONS: 'GAME_SKILL_EXPLOSION_WEAPONS',
  /** Shakes the background after a heavy impact. */
  SHAKE: 'Shake',
} as const;

export const BattleStatus = { RUNNING: 0, WON: 1, LOST: -1 } as const;
export type BattleStatus = (typeof BattleStatus)[keyof typeof BattleStatus];

/** The nodes that a battle layer passes to `GameManager.initLayer`, in that order. */
export const EBattleLayer = {
  LayerBullet: 0,
  LayerEnemyBullet: 1,
  LayerRoleBullet: 2,
  /** Only this node's bounds matter: lobbed bombs land inside them. */
  LayerBoomTarget: 3,
  /** The convoy. */
  LayerSelf: 4,
  /** The house at the end of the road. */
  LayerEnemyBoss: 5,
  LayerEffect: 6,
} as const;
export type EBattleLayer = (typeof EBattleLayer)[keyof typeof EBattleLayer];

/** Pool keys of the prefabs under "anim/". */
export const AnimNode = {
  CAR_SHOW: 'CarShow',
  CAR_HIDE: 'CarHide',
  WEAPON_SHOW: 'WeaponShow',
  WEAPON_HIDE: 'WeaponHide',
  INCOME_COIN: 'IncomeCoin',
  ENEMY_HORDES: 'EnemyHordes',
  DROP_ENERGY: 'DropEnergyItem',
  ENERGY_ITEM: 'EnergyItem',
} as const;
export type AnimNode = (typeof AnimNode)[keyof typeof AnimNode];

// The `type` columns of the tables. `E_Tanker` is not used by any screen yet.
export const ERoleType = { E_R_Fighter: 1, E_R_Shooter: 2 } as const;
export const EEnemyType = { E_Fighter: 1, E_Shooter: 2, E_Tanker: 3 } as const;
export const EWeaponType = { E_W_Fighter: 1, E_W_Shooter: 2, E_W_BOOMER: 3 } as const;

export const ESkillType = {
  E_Frozen: 1,
  E_HitBall: 2,
  E_FallBoom: 3,
  E_Wind: 4,
  E_Explosion: 5,
  E_SuperHero: 6,
  E_Craze: 8,
} as const;

export { BATTLE_BUNDLE } from '../../kv_res/battleBundle';
