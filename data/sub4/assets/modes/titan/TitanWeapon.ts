import type { Vec2 } from '#engine';
import { gameMgr } from '../../kv_battle/core/GameManager';
import type { BaseEnemy } from '../../kv_battle/enemies/BaseEnemy';
import { RoleWeapon } from '../../kv_battle/weapons/RoleWeapon';
import { OWN_LIGHTNING } from '../../QoC/rows/ids';
import { EventManager } from '../../QoLibs/core/EventManager';
import { RandomUtil } from '../../QoLibs/math/RandomUtil';
import { dungeonRow, titanRow } from './rules';
import { ETitanActName, STONES, TITAN_ATTACKS, type TitanAttack } from './titanAttacks';
import { withImpacts } from './TitanImpacts';

/** The titan attacks when a target is this near to the attack's point. */
const SKILL_RANGE_X = 350;
const RETRY_SECONDS = 1.5;
/** The attack is chosen this many seconds before its check, so that the wind-up can play. */
const WIND_UP_SECONDS = 0.5;
/** The furthest that a soldier runs during a wind-up. */
const WIND_UP_WAY = 110;
/** The lowest time scale of the walk animation, however slow the titan is. */
const SLOWEST_PACE = 0.5;

const isAlive = (target: BaseEnemy) => target.isAlive();

/** Chooses and animates the titan's attacks, at most one per period. `TitanEffectLayer` deals the damage. */
export class TitanWeapon extends RoleWeapon {
  private _die = false;
  /** False from the start of a wind-up to the end of its attack. */
  private _skillOver = true;
  private nextAttack: TitanAttack | null = null;
  private readonly targets: BaseEnemy[] = [];

  override start(): void {
    super.start();
    this.weaponSp.onComplete(({ name }) => {
      if (TITAN_ATTACKS.some(({ animation }) => animation === name)) this._skillOver = true;
    });
  }

  setTitanDie(die = false): void {
    this._die = die;
  }

  override _initData(): void {
    this._speed = titanRow().attackInterval;
    this.play(ETitanActName.MOVE, true);
    this.beginPeriod();
  }

  override update(dt: number): void {
    if (this._skillOver) this.followRunSpeed();
    super.update(dt);
    if (this._playAnim >= 0 && !this._die && !this.nextAttack && this.secondsToCheck() <= WIND_UP_SECONDS)
      this.windUp();
  }

  getCurSpineActName(): string {
    return this.weaponSp.current ?? '';
  }

  /** The attack's point in world coordinates. The next call overwrites the returned vector. */
  getSkillPoint({ offset }: TitanAttack): Vec2 {
    return this.node.getWorldPosition(this._tmpWpos).add(offset);
  }

  /** Whether a living target is within `range` of the attack's point. The player's house counts too. */
  checkHasSoldiers(attack: TitanAttack, range = SKILL_RANGE_X): boolean {
    return gameMgr.getInRangeEnemies(this.getSkillPoint(attack), range, 0, true, this.targets).some(isAlive);
  }

  protected override _checkEnemyAttack(): boolean {
    if (this._die) return false;
    const attack = this.nextAttack ?? drawAttack();
    const attacks = this.checkHasSoldiers(attack);
    this.nextAttack = null;
    if (attacks) this.attack(attack);
    else {
      this._checkDt = RETRY_SECONDS;
      if (this.getCurSpineActName() === attack.windUp) this._skillOver = true;
    }
    return attacks;
  }

  private attack(attack: TitanAttack): void {
    this.perform(attack.animation);
    const isHide = OWN_LIGHTNING.includes(dungeonRow().boss);
    EventManager.instance.emit(attack.event, { wPos: this.getSkillPoint(attack), isTop: true, isHide });
  }

  private windUp(): void {
    const attack = (this.nextAttack = drawAttack());
    if (this.checkHasSoldiers(attack, SKILL_RANGE_X + WIND_UP_WAY)) this.perform(attack.windUp);
  }

  private secondsToCheck(): number {
    const checksInThisPeriod = this._checkDt > 0 && this._checkDt < this._playAnim;
    return checksInThisPeriod ? this._checkDt : this._playAnim + this._checkDtInitV;
  }

  private perform(animation: string): void {
    this._skillOver = false;
    this.weaponSp.timeScale = 1;
    this.play(animation, false);
  }

  /** Scales the walk animation with the road's speed, so that the feet do not slide. */
  private followRunSpeed(): void {
    // Compare with 1, not 0: at the final stop `gameMgr` keeps raising the run speed from 0 to 1.
    const walks = gameMgr.runSpeed > 1 && !gameMgr.pause && !gameMgr.isEnd;
    const animation = walks ? ETitanActName.MOVE : ETitanActName.IDLE;
    if (this.getCurSpineActName() !== animation) this.play(animation, true);
    this.weaponSp.timeScale = walks ? Math.max(SLOWEST_PACE, gameMgr.runSpeed / gameMgr.getCfgRunSpeed()) : 1;
  }

  private play(animation: string, loop: boolean): void {
    withImpacts(this.weaponSp.set(animation, loop));
  }
}

/** An index beyond the third weight names no attack and falls back to the stones. */
const drawAttack = (): TitanAttack => TITAN_ATTACKS[RandomUtil.randomArray(titanRow().damageWeight)] ?? STONES;
