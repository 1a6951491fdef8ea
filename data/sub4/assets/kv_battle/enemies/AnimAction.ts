/** The animations of a lane enemy's figure. */
export const AnimAction = {
  JUMP: 'tiao',
  RUN: 'zou1',
  RUN2: 'zou2',
  DIE: 'siwang',
  /** An enemy may have its own attack animation, named by one of these prefixes and the enemy's id. */
  Fight_Act: 'Act_',
  Shot_Act: 'Shot_',
  ComAtk: 'ComAtk',
  ComShot: 'ComShot',
  HURT_LIGHT: 'Affected_dianji',
} as const;

export const BossAnimAction = {
  JUMP: 'tiaoqi',
  JUMP_DOWN: 'xialuo',
  RUN: 'zou',
  RUN2: 'zou',
  DIE: 'siwang',
  ComAtk: 'gongji',
} as const;

export const BoxAnimAction = { ...BossAnimAction, ComAtk: 'idle' } as const;
