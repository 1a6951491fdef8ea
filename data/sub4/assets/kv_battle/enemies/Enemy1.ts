import { director, DirectorEvent, physics } from '#engine';
import { GameConfig } from '../../QoC/GameConfig';
import { userData } from '../../QoC/UserData';
import { RandomUtil } from '../../QoLibs/math/RandomUtil';
import type { BaseCar } from '../convoy/BaseCar';
import { gameMgr } from '../core/GameManager';
import { layerMgr } from '../core/LayerHelper';
import { MathHelper } from '../core/MathHelper';
import { AnimAction } from './AnimAction';
import { fitPowerToCrowd, jumpChance } from './jumpRules';
import { LaneEnemy } from './LaneEnemy';

const isAlive = (car: BaseCar) => car.isAlive;
/**
 * While a weapon car protects the hero, an enemy with no car in reach keeps its attack animation instead of walking.
 */
const isHeroShielded = () => layerMgr.heroCar.isAlive && layerMgr.cars.some(isAlive);

/** A melee enemy: presses against the convoy, jumps onto other enemies, and attacks the car within its reach. */
export class Enemy1 extends LaneEnemy {
  protected atkAnmName = '';
  private _hasJumpTimes = 0;
  private _checkJumpCd = 0;
  private _farDis = 0;
  /** The last frame in which the enemy was neither frozen nor knocked back. */
  private ranIn = 0;

  override onLoad(): void {
    super.onLoad();
    director.on(DirectorEvent.AFTER_PHYSICS, this.keepPushing, this);
  }

  /** The distance from the convoy at which jumping begins: by default the longest range of the era's weapons. */
  getShooterRanger(): number {
    const { reach } = gameMgr.rules.jumps;
    if (reach !== null) return reach;
    if (this._farDis > 0) return this._farDis;
    const weapons = GameConfig.getCurHeroInfoList(userData.getHeroUseEra(), userData.getHeroUseTimeline());
    return (this._farDis = Math.max(...weapons.map((weapon) => weapon.attackRange)));
  }

  /** Decides at random whether the enemy jumps now. */
  getJumpProperty(): boolean {
    return MathHelper.probability(
      jumpChance(this.offxFromSelfRoot(), this.getShooterRanger(), gameMgr.rules.jumps.extraChance),
    );
  }

  fixPow(power: number): number {
    return fitPowerToCrowd(power, gameMgr.checkEnemies.length, this.row, gameMgr.rules.jumps.crowdPower);
  }

  enemyJumpByPhy(power = 1): void {
    if (this.motion.isJumping || this._hasJumpTimes++ >= gameMgr.rules.jumps.most) return;
    this.takeOff(power);
  }

  protected takeOff(power: number): void {
    this.motion.jump(-3.5 * power ** 1.05, 14 * power ** 1.2);
    this.absPlaySpineAnm(AnimAction.JUMP);
    this.spAnim.queue(this.atkAnmName, true);
  }

  protected override reuseEnemy(): void {
    super.reuseEnemy();
    this.atkAnmName = this.getAtkAnmName();
    this._hasJumpTimes = 0;
    this._checkJumpCd = 0.5;
  }

  protected _enemyRun(frameTime: number): void {
    this.ranIn = director.frame;
    if (this.motion.push() && !this._hasAtk) this._checkAttack();
    if ((this._checkJumpCd -= frameTime * gameMgr.gameSpeed) >= 0 || !this.isAlive()) return;
    const { gap } = gameMgr.rules.jumps;
    this._checkJumpCd = RandomUtil.random(gap[0], gap[1]);
    if (!this.getJumpProperty()) return;
    this.enemyJumpByPhy(this.fixPow(this.offxFromSelfRoot() / (this.getShooterRanger() / 5.5)));
  }

  /** A slow phone's frame takes several physics steps. With one push in all of them, a crowd would hardly advance. */
  private keepPushing(): void {
    if (physics.stepsAhead > 0 && this.ranIn === director.frame && this.isAlive()) this.motion.push();
  }

  /** From how far in front of a car the enemy can hit it. */
  protected get strikeReach(): number {
    return 0;
  }

  protected _checkAttack(): void {
    if (this.isAlive() && !this.isFrozen()) this.dealHit();
  }

  protected dealHit(): void {
    if (gameMgr.pause) return;
    const { rules } = gameMgr;
    const victim = rules.victimOf ? rules.victimOf(this) : this.carInReach();
    if (victim) this.hit(victim);
    else if (this._hasAtk && !isHeroShielded()) this.doMoveAct();
  }

  /** Tests the weapon cars from the bottom up, and the hero car only when no weapon car is left. */
  private carInReach(): BaseCar | null {
    const { cars, heroCar } = layerMgr;
    let isLowest = true;
    for (let i = 0; i < cars.length; i++) {
      if (!cars[i].isAlive) continue;
      if (this.reaches(cars[i], isLowest)) return cars[i];
      isLowest = false;
    }
    return isLowest && heroCar.isAlive && this.reaches(heroCar, true) ? heroCar : null;
  }

  /** The lowest living car can be hit from any distance below it. */
  private reaches(car: BaseCar, isLowest: boolean): boolean {
    car.updateDamageRange();
    return this.node.x < car.damageRange[2] + this.strikeReach && car.isWorldYInCarRange(this.node.worldY, isLowest);
  }

  private hit(car: BaseCar): void {
    this.absPlaySpineAnm(this.atkAnmName, true);
    this._hasAtk = true;
    this._attackDt = 0;
    car.attacked(this.getAtkValue());
    this.playAtkSound();
  }
}
