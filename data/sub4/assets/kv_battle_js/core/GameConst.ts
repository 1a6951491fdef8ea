/** Battle events on the game-wide bus. Their payloads are in `payloads.ts`. */
export const GameEvent = {
  /** Rows are read and pools are filled. */
  GAME_INIT: 'GAME_GAME_INIT',
  GAME_START: 'GAME_GAME_START',
  /** A missing `isWin` counts as lost. The pause popup sends this name as plain text. */
  GAME_END: 'GAME_GAME_END',
  GAME_SPEED_CHANGE: 'GAME_SPEED_CHANGE',
  GAME_STATUS: 'GAME_STATUS',
  FOOD_NUM: 'GAME_FOOD_NUM',
  /** Per cent of a defense or water battle that is done. */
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
  /** Means only "clear the bullets": the explosion skill sends it too. */
  BATTLE_HERO_DIE: 'BATTLE_HERO_DIE',
  CAR_HIDE: 'GAME_CAR_HIDE',
  /** Its position is in the lanes' frame. */
  DROP_COIN: 'GAME_DROP_COIN',
  DROP_ENERGY: 'GAME_DROP_ENERGY',
  ESCAPE_WATER: 'GAME_ESCAPE_WATER',
  GET_BUFF: 'GAME_GET_BUFF',
  GET_WEAPON: 'GAME_GET_WEAPON',
  KILL_ENEMY: 'GAME_KILL_ENEMY',
  ROUND_END: 'GAME_ROUND_END',
  SKILL_ACTIVE: 'GAME_SKILL_ACTIVE',
  SKILL_EXPLOSION_WEAPONS: 'GAME_SKILL_EXPLOSION_WEAPONS',
  /** The daily tasks send this name as plain text. */
  GAME_DIAMOND: 'GAME_DIAMOND',
  /** A heavy impact shakes the land. */
  SHAKE: 'Shake',
} as const;

export const BattleStatus = { RUNNING: 0, WON: 1, LOST: -1 } as const;
export type BattleStatus = (typeof BattleStatus)[keyof typeof BattleStatus];

/** The nodes that a battle layer hands to the manager, in the order of `initLayer`. */
export const EBattleLayer = {
  LayerBullet: 0,
  LayerEnemyBullet: 1,
  LayerRoleBullet: 2,
  /** Only its box counts: lobs come down inside it. */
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

// The `type` columns of the tables.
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
