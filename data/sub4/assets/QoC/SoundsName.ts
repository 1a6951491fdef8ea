export const SOUND_BUNDLE = 'Sounds';

/** The game's sounds. Names that end in "_" are prefixes: append a number. */
export const SoundsName = {
  BGM: 'BGM',
  BGM2: 'BGM2',
  BGM3: 'BGM3',
  BTN: 'btn',
  BTN_CLOSE: 'btn_close',
  BTN_UPGRADE: 'btn_upgrade',
  BTN_DRAW: 'btn_reveal',
  BTN_SLIVER: 'btn_silver',
  BTN_GOLD: 'btn_gold',
  BTN_DIAMOND: 'btn_diamond',
  WARP: 'warp',
  ENTER_GAME: 'enter_game',
  ENEMY_HORDES: 'enemy_hordes',
  BOSS_LANDING: 'boss_landing',
  BOSS_FALL: 'boss_fall',
  WEAPON_MOUNT: 'weapon_mount',
  CAR_BUILD: 'car_build',
  CAR_WRECK: 'car_wreck',
  HOUSE_COLLAPSE: 'house_collapse',
  VICTORY: 'victory',
  DEFEAT: 'defeat',
  ENEMY_ATTACK: 'voice_car_hit',
  BATTLE_ATK_SHOT: 'atk_shot',
  BATTLE_EFF_FIRE: 'voice_fire',
  ENERGY: 'voice_getEnegy',
  ROLE_ATTACK: 'voice_blow',
  ball: 'ball',
  bolt: 'bolt',
  destroy: 'destroy',
  gateTick: 'gate_tick',
  gulp: 'gulp',
  addition: 'addition',
  subtraction: 'subtraction',
  helicopter: 'helicopter',
  glide: 'glide',
  eliminate: 'eliminate',
  portals: 'portals',
  battle: 'battle',
  SHELL_BLAST: 'vocie_jiangshi_baozha',
  SPLIT: 'voice_df_fenlie',
  STREAK_GRADE: 'voice_df_score',
  TITAN_STEP: 'titan_step',
  TITAN_GROWL: 'titan_growl',
  TITAN_THUNDER: 'titan_thunder',
  TITAN_FALL: 'titan_fall',
  /** Append the weapon id. */
  BATTLE_WEAPON_ATTACK: 'voice_weapon_',
  /** Append the role id. */
  ROLE_ATTACK_EFF: 'voice_hero_',
  /** Append the era. */
  ENEMY_HURT_SHOT: 'voice_hit_',
  /** Append the skill id. */
  SKILL_ACTIVE: 'skill/voice_skill_',
} as const;

/** The music of a universe. */
export const musicOf = (timeline: number) =>
  [SoundsName.BGM, SoundsName.BGM2, SoundsName.BGM3].at(timeline - 1) ?? SoundsName.BGM;
