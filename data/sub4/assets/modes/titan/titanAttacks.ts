import type { Point } from '#engine';
import { GameEvent } from '../../kv_battle/core/GameConst';

export const ETitanActName = {
  ATK_Trample: 'cai',
  ATK_FallStones: 'tiao',
  ATK_Lighting: 'gongji',
  IDLE: 'idle',
  MOVE: 'zou',
} as const;

export interface TitanAttack {
  /** The number in the pooled effect's key. */
  readonly number: number;
  readonly event: (typeof GameEvent)[`BATTLE_TITAN_ATK_${1 | 2 | 3}`];
  /** The wind-up animation, and the attack's own. */
  readonly windUp: string;
  readonly animation: string;
  /** The attack's point, relative to the titan's node. */
  readonly offset: Point;
  /** Units within this distance of the point are hit. */
  readonly range: number;
  /** The field of the titan's row that holds the damage. */
  readonly damage: 'damage' | 'damage2' | 'damage3';
  readonly sound: string;
}

export const STONES: TitanAttack = {
  number: 1,
  event: GameEvent.BATTLE_TITAN_ATK_1,
  windUp: 'crouch',
  animation: ETitanActName.ATK_FallStones,
  offset: { x: 150, y: -10 },
  range: 100,
  damage: 'damage',
  sound: 'voice_titanskill1',
};

export const LIGHTNING: TitanAttack = {
  number: 2,
  event: GameEvent.BATTLE_TITAN_ATK_2,
  windUp: 'reachUp',
  animation: ETitanActName.ATK_Lighting,
  offset: { x: 220, y: -30 },
  range: 400,
  damage: 'damage2',
  sound: 'voice_titanskill2',
};

export const TRAMPLE: TitanAttack = {
  number: 3,
  event: GameEvent.BATTLE_TITAN_ATK_3,
  windUp: 'rear',
  animation: ETitanActName.ATK_Trample,
  offset: { x: 120, y: -30 },
  range: 120,
  damage: 'damage3',
  sound: 'voice_titanskill3',
};

/** In the order of the row's `damageWeight`. */
export const TITAN_ATTACKS = [STONES, TRAMPLE, LIGHTNING];
