import type { Skeleton } from '#engine';
import { GameConfig } from '../../QoC/GameConfig';
import { userData } from '../../QoC/UserData';
import { Logger } from '../../QoLibs/core/Logger';
import { ESkillType } from '../core/GameConst';
import { gameMgr } from '../core/GameManager';
import { dressHero } from '../theme/themeNames';
import { HeroWeapon } from './HeroWeapon';

/** The next era's hero, whom a skill calls for a few seconds. */
export class SuperRoleWeapon extends HeroWeapon {
  /** The halo in which he appears and stands. */
  exEffectSp!: Skeleton;
  /** Real seconds, whatever the battle's speed; above 0 while he fights. */
  private keepTime = 0;

  openAtk(seconds = 10): void {
    if (!this.style) {
      Logger.warn('技能未加载完毕');
      return;
    }
    const halo = this.exEffectSp;
    halo.node.active = true;
    halo.playThen('dengchang', () => {
      halo.set('xuhuanfaguang', true);
      this.weaponSp.node.active = true;
      this.keepTime = seconds;
    });
  }

  closeAtk(): void {
    this.keepTime = 0;
    this.idle();
    this.exEffectSp.node.active = false;
    this.weaponSp.node.active = false;
  }

  override update(dt: number): void {
    if (this.keepTime <= 0 || gameMgr.pause) return;
    this.keepTime -= dt;
    if (this.keepTime > 0) super.update(dt);
    else this.closeAtk();
  }

  /** His figure is fetched only for a player who can call him. */
  protected _initData(): void {
    const role = GameConfig.getRoleInfoById(userData.getNextHeroId());
    if (!role || !userData.useSkills.includes(ESkillType.E_SuperHero)) return;
    dressHero(this.weaponSp, role.timeline, role.era);
    this.arm({ role, period: 0.2, shootRange: 1.5 * role.attackRange, reachAhead: 300, reachUpAndDown: 200 });
  }
}
