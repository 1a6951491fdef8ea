import { type Node, type Particles, type TrackEntry, Vec2 } from '#engine';
import { GameAudio } from '../../../kv_battle/core/GameAudio';
import { gameMgr } from '../../../kv_battle/core/GameManager';
import type { BaseEnemy } from '../../../kv_battle/enemies/BaseEnemy';
import { HeroAnimation } from '../../../kv_battle/weapons/HeroWeapon';
import { RoleWeapon } from '../../../kv_battle/weapons/RoleWeapon';
import type { SideItem } from '../../../QoC/enums/UserEvent';
import { BEAM_WEAPON } from '../../../QoC/rows/ids';
import { SoundsName } from '../../../QoC/SoundsName';
import { userData, UserEvent } from '../../../QoC/UserData';
import { Logger } from '../../../QoLibs/core/Logger';
import type { BallMode } from '../ballModes';
import { bulletOf, isLaser, USUAL_GUN } from './ballRules';

const VOLLEY = 3;
const MELEE_DAMAGE = 10_000;
/** A laser bullet starts this many pixels ahead of the muzzle. */
const LASER_LEAD = 45;
/** A fitted time scale above `limit` is replaced by `instead`. */
const ANIMATION_PACE = { limit: 1.5, instead: 1.3 };

/** The span of the attack animation, in seconds, that shows the muzzle flash and the recoil. */
const RECOIL = { from: 0.18, until: 0.28 };

const place = new Vec2();

/**
 * The hero's weapon in a marble mode. A shot costs one collected ball and is fired at the scan, not at the animation
 * event.
 */
export abstract class BallRoleWeapon extends RoleWeapon {
  /** Shown while the bullets pierce. */
  effectNode!: Node;
  /** Plays around the hero when a new gun is picked up. */
  sparks!: Particles;
  protected abstract readonly ballMode: BallMode;
  protected override readonly _checkDtInitV = 0.005;
  private _bChangeMulti = false;
  private _atkTimes = 0;
  // Cached by `takeGun` for the current gun.
  private bullet!: ReturnType<typeof bulletOf>;
  private sound = '';
  private muzzleLead = 0;
  private recoil: TrackEntry | null = null;
  private readonly targets: BaseEnemy[] = [];

  override onLoad(): void {
    super.onLoad();
    this.hear(UserEvent.SIDE_GET_ITEM, this._onGetWeapon);
  }

  /** How many different enemies each new bullet hits, on a level whose bullets pierce. */
  setAtkTimes(count = 0): void {
    this._atkTimes = count;
    this.effectNode.active = count > 0;
  }

  getAtkTimes(): number {
    return this._atkTimes;
  }

  protected override _initData(): void {
    const role = gameMgr.roleInfo!;
    const { firePace, mini, range } = this.ballMode;
    this.arm(role, role.attackSpeed / firePace(mini.level), range);
    this._damage = MELEE_DAMAGE;
    this.takeGun(role.id);
  }

  protected override _shooterAtk(): void {
    const { weaponSp, ballMode } = this;
    const hasAmmo = userData.roleHaveBullet >= 1;
    if (!hasAmmo && ballMode.noAmmoLog) Logger.log(ballMode.noAmmoLog);
    if (!hasAmmo || !this.findTargets()) {
      weaponSp.timeScale = 1;
      return;
    }
    const fitted = this.fixAtkAnmSpeed(weaponSp, this._speed, HeroAnimation.ATTACK);
    weaponSp.timeScale = fitted > ANIMATION_PACE.limit ? ANIMATION_PACE.instead : fitted;
    this.showShot();
    userData.roleHaveBullet--;
    if (!gameMgr.isEnd) this.doAttackMulti(this.targets);
  }

  /** Any pickup switches the volleys on for good; a weapon ball also changes the gun and the hero's look. */
  private _onGetWeapon(item: SideItem): void {
    this._bChangeMulti = true;
    if (item.type !== 1) return;
    const gun = item.roleGun || USUAL_GUN;
    const { skinFor, mini, laserHero } = this.ballMode;
    const skin = skinFor(gun, mini.level);
    this.takeGun(gun);
    if (laserHero && isLaser(this.ballMode, gun)) {
      this.weaponSp.figure = laserHero;
      this.idle();
    }
    if (skin) this.weaponSp.skin = `level${skin}/type1_skin1`;
    this.sparks.restart();
    GameAudio.instance.play(SoundsName.BTN_UPGRADE);
  }

  private takeGun(gun: number): void {
    const laser = isLaser(this.ballMode, gun);
    this.bullet = bulletOf(this.ballMode, gun);
    this.sound = laser ? SoundsName.BATTLE_WEAPON_ATTACK + BEAM_WEAPON : this.getAtkSound();
    this.muzzleLead = laser ? LASER_LEAD : 0;
  }

  /**
   * Fills `targets`: with the first three enemies in range for a volley, else with a random one. False if there is no
   * target.
   */
  private findTargets(): boolean {
    const { targets } = this;
    gameMgr.getInRangeEnemies(this.weaponSp.node.getWorldPosition(place), this._tmpShootRange, 0, true, targets);
    if (targets.length === 0) return false;
    if (!this._bChangeMulti) targets[0] = targets[Math.floor(Math.random() * targets.length)];
    while (targets.length > (this._bChangeMulti ? VOLLEY : 1)) targets.pop();
    return targets[0].isAlive();
  }

  /**
   * Shots come faster than the animation winds up, so restarting it for each would freeze the hero in the first pose.
   * The animation therefore starts at the recoil, and a running recoil is not interrupted.
   */
  private showShot(): void {
    if (this.weaponSp.current === HeroAnimation.ATTACK && this.recoil && this.recoil.time < RECOIL.until) return;
    this.recoil = this.swing();
    if (!this.recoil) return;
    this.recoil.time = RECOIL.from;
    this.recoil.onEvent = this.calmDown;
  }

  private readonly calmDown = (): void => void (this.weaponSp.timeScale = 1);

  private doAttackMulti(enemies: readonly BaseEnemy[]): void {
    const muzzle = this.findMuzzle();
    muzzle.x += this.muzzleLead;
    GameAudio.instance.play(this.sound);
    for (let i = 0; i < enemies.length; i++) this.launch(this.bullet, muzzle, enemies[i])?.setAtkTimes(this._atkTimes);
  }
}
