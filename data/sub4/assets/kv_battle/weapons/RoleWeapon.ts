import type { Point } from '#engine';
import { EventManager } from '../../QoLibs/core/EventManager';
import { GameEvent } from '../core/GameConst';
import { gameMgr } from '../core/GameManager';
import type { ComBoomVo } from '../core/payloads';
import type { BaseEnemy } from '../enemies/BaseEnemy';
import { HeroAnimation, HeroWeapon } from './HeroWeapon';

const SHOT_EVENT = '攻击';
/** The melee hero of this era has an extra hit effect. */
const BLAZING = { timeline: 1, era: 6 };

/** The weapon of the hero on the convoy. Cards and the craze skill do not affect it. */
export class RoleWeapon extends HeroWeapon {
  protected readonly reach = { ahead: 200, upAndDown: 120 };

  override start(): void {
    super.start();
    this.idleAfterAnimations();
  }

  override getRoleAtkValue(): number {
    return this._damage * gameMgr.rules.heroAttackFactor;
  }

  protected _initData(): void {
    const role = gameMgr.roleInfo;
    if (role) this.arm(role, role.attackSpeed, role.attackRange);
  }

  protected override strike(enemy: BaseEnemy): void {
    this.keepPace();
    super.strike(enemy);
  }

  protected dealExEffect(wPos: Point): void {
    const { heroEra } = gameMgr.rules;
    if (heroEra?.timeline !== BLAZING.timeline || heroEra.era !== BLAZING.era) return;
    EventManager.instance.emit(GameEvent.BATTLE_COM_BOOM, { wPos } satisfies ComBoomVo);
  }

  protected override _shooterAtk(): void {
    this.keepPace();
    super._shooterAtk();
  }

  protected override release(enemy: BaseEnemy, event: string): void {
    if (event !== SHOT_EVENT) return;
    this.doAttack(enemy);
    this.weaponSp.timeScale = 1;
  }

  private keepPace(): void {
    this.weaponSp.timeScale = this.fixAtkAnmSpeed(this.weaponSp, this._speed, HeroAnimation.ATTACK);
  }
}
