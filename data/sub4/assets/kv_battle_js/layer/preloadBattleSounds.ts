import { content } from '#engine';
import { GameConfig } from '../../QoC/GameConfig';
import { SoundsName } from '../../QoC/SoundsName';
import { userData } from '../../QoC/UserData';
import { gameMgr } from '../core/GameManager';

/** An effect that comes too late is dropped, so the battle's sounds are fetched early. Nothing waits for them. */
export function preloadBattleSounds(): void {
  const { battleInfo, roleInfo, heroList } = gameMgr;
  const names = [
    SoundsName.ENTER_GAME,
    SoundsName.ENEMY_HORDES,
    SoundsName.ENEMY_ATTACK,
    SoundsName.BATTLE_ATK_SHOT,
    SoundsName.ROLE_ATTACK,
    SoundsName.ROLE_ATTACK_EFF + roleInfo.id,
    SoundsName.ENEMY_HURT_SHOT + roleInfo.era,
    roleInfo.attackSound ?? '',
    ...heroList.map((weapon) => SoundsName.BATTLE_WEAPON_ATTACK + weapon.id),
    ...GameConfig.getCurEnemyInfoList(battleInfo.level, battleInfo.timeline).map((enemy) => enemy.attackSound),
    ...userData.useSkills.map((id) => SoundsName.SKILL_ACTIVE + id),
  ];
  // A failure is logged when the sound is played.
  for (const name of names) if (content.hasSound(name)) content.loadSound(name).catch(() => {});
}
