import { GameConfig } from '../../QoC/GameConfig';
import type { EnemyInfo } from '../../QoC/rows/battleRows';
import { userData } from '../../QoC/UserData';
import { RandomUtil } from '../../QoLibs/math/RandomUtil';
import type { BaseCar } from '../convoy/BaseCar';
import { EBattleLayer } from '../core/GameConst';
import { gameMgr } from '../core/GameManager';
import { layerMgr } from '../core/LayerHelper';
import { MathHelper } from '../core/MathHelper';
import { AnimAction } from './AnimAction';
import { jumpChance, jumpPower } from './jumpRules';
import { type Entry, LaneEnemy } from './LaneEnemy';

const MOST_JUMPS = 13;
/** A jumper that comes down further from the convoy than this walks on instead of lashing out. */
const BRAWL_DEPTH = 130;

/** A fighter: presses against the convoy, jumps onto the others, and strikes the car that it reaches. */
export class Enemy1 extends LaneEnemy {
  protected atkAnmName: string = AnimAction.ComAtk;
  private hasAtk = false;
  private jumps = 0;
  private jumpCd = 0;
  private weaponReach = 0;

  override init(info: EnemyInfo, entry: Entry): void {
    super.init(info, entry);
    this.atkAnmName = this.attackAnimation(AnimAction.Fight_Act, AnimAction.ComAtk);
    this.hasAtk = false;
    this.jumps = 0;
    this.jumpCd = 0.5;
    this.weaponReach ||= longestWeaponReach();
  }

  /** A fighter gets its first blow in as soon as it is hit. */
  override attacked(damage: number, critical?: boolean, hurtType?: number, heroId?: number, sound?: boolean): boolean {
    const taken = super.attacked(damage, critical, hurtType, heroId, sound);
    if (taken && !this.hasAtk) this._checkAttack();
    return taken;
  }

  protected advance(dt: number): void {
    if (this.motion.isJumping && this.motion.followJump() && !this.hasAtk) this._checkAttack();
    this.motion.push();
    if ((this.jumpCd -= dt) >= 0) return;
    this.jumpCd = RandomUtil.random(0.3, 1);
    const distance = this.node.x - gameMgr.getLayer(EBattleLayer.LayerSelf).x;
    if (this.motion.isJumping || !MathHelper.probability(jumpChance(distance, this.weaponReach))) return;
    this.enemyJumpByPhy(jumpPower(distance, this.weaponReach, gameMgr.enemies.checkEnemies.length, this.row));
  }

  protected enemyJumpByPhy(power: number): void {
    if (this.jumps++ >= MOST_JUMPS) return;
    this.motion.jump(-3.5 * power ** 1.05, 14 * power ** 1.2);
    this.spAnim.set(AnimAction.JUMP);
    this.queueAfterJump();
  }

  protected queueAfterJump(): void {
    const inBrawl = this.node.x < this.blockPoint + this.boosWidth() + BRAWL_DEPTH;
    this.spAnim.queue(inBrawl ? this.atkAnmName : this.walkAnimation(), true);
  }

  /** How far beyond a car's front it can strike. */
  protected get strikeReach(): number {
    return 0;
  }

  protected _checkAttack(): void {
    if (this.isAlive() && !this.isFrozen() && !gameMgr.pause) this.dealHit();
  }

  /** The weapon cars from the lowest up; the hero only when none of them is left. */
  private dealHit(): void {
    const { cars, heroCar } = layerMgr;
    let shielded = false;
    for (let i = 0; i < cars.length; i++) {
      if (!cars[i].isAlive) continue;
      if (this.strike(cars[i], !shielded)) return;
      shielded = true;
    }
    if (heroCar.isAlive && (shielded || this.strike(heroCar, true))) return;
    if (this.hasAtk) this.doMoveAct();
  }

  /** The lowest living car can be struck from any depth below it. */
  private strike(car: BaseCar, isLowest: boolean): boolean {
    car.updateDamageRange();
    if (this.node.x >= car.damageRange[2] + this.strikeReach) return false;
    if (!car.isWorldYInCarRange(this.node.worldY, isLowest)) return false;
    this.spAnim.set(this.atkAnmName, true);
    this.hasAtk = true;
    this.attackDt = 0;
    car.attacked(this.attackValue);
    this.playAtkSound();
    return true;
  }
}

function longestWeaponReach(): number {
  const weapons = GameConfig.getCurHeroInfoList(userData.getHeroUseEra(), userData.getHeroUseTimeline());
  return Math.max(...weapons.map((weapon) => weapon.attackRange));
}
