import { content } from '#engine';
import { GameConfig } from '../../QoC/GameConfig';
import { SoundsName } from '../../QoC/SoundsName';
import { userData } from '../../QoC/UserData';
import { gameMgr } from '../core/GameManager';
import { enemyKinds } from '../waves/WaveSchedule';

/** A sound that loads too late is dropped, so the battle's sounds are preloaded. Nothing waits for them. */
export function preloadBattleSounds(): void {
  const { rules, roleInfo, heroList } = gameMgr;
  const names = [
    SoundsName.ENTER_GAME,
    SoundsName.ENEMY_HORDES,
    SoundsName.ENEMY_ATTACK,
    SoundsName.WEAPON_MOUNT,
    SoundsName.CAR_BUILD,
    SoundsName.CAR_WRECK,
    SoundsName.HOUSE_COLLAPSE,
    ...(rules.boss ? [SoundsName.BOSS_LANDING, SoundsName.BOSS_FALL] : []),
    ...(rules.energyOf ? [SoundsName.ENERGY] : []),
    SoundsName.BATTLE_ATK_SHOT,
    SoundsName.ROLE_ATTACK,
    SoundsName.ENEMY_HURT_SHOT + userData.era,
    ...(roleInfo ? [SoundsName.ROLE_ATTACK_EFF + roleInfo.id, roleInfo.attackSound ?? ''] : []),
    ...heroList.map((weapon) => SoundsName.BATTLE_WEAPON_ATTACK + weapon.id),
    ...enemyKinds(rules.waves.initRule).map((id) => GameConfig.getEnemyInfo(rules.enemyId(id))?.attackSound ?? ''),
    ...userData.useSkills.map((id) => SoundsName.SKILL_ACTIVE + id),
  ];
  preloadSounds(names);
}

/** Adds the two sounds of a battle's end. Failures are ignored here: they are logged when the sound is played. */
export function preloadSounds(names: readonly string[]): void {
  for (const name of [...names, SoundsName.VICTORY, SoundsName.DEFEAT])
    if (content.hasSound(name)) content.loadSound(name).catch(() => {});
}
