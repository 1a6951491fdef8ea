import { type Skeleton, Vec2 } from '#engine';
import type { RoleInfo } from '../../QoC/rows/battleRows';
import { SoundsName } from '../../QoC/SoundsName';
import { EventManager } from '../../QoLibs/core/EventManager';
import { Logger } from '../../QoLibs/core/Logger';
import { takeBullet } from '../bullets/takeBullet';
import { GameAudio } from '../core/GameAudio';
import { EBattleLayer, ERoleType, GameEvent } from '../core/GameConst';
import { gameMgr } from '../core/GameManager';
import { layerMgr } from '../core/LayerHelper';
import type { ComBoomVo } from '../core/payloads';
import { PoolKey } from '../core/poolKeys';
import type { BaseEnemy } from '../enemies/BaseEnemy';
import { BaseWeapon } from './BaseWeapon';
import { fitAttackSpeed } from './fitAttackSpeed';
import { randomTarget } from './randomTarget';

export const HeroAnimation = { IDLE: 'daiji', ATTACK: 'gongji' } as const;

/** The hero looks round this long after each period begins, and only then. */
const SCAN_DELAY = 0.12;
const BULLET_SPEED = 500;
/** This fighter's blows have an effect of their own. */
const BLAZING_FIGHTER = 6;

/** How a hero fights. A fighter's box has no left edge. */
export interface HeroStyle {
  readonly role: RoleInfo;
  /** Seconds of battle time. */
  readonly period: number;
  readonly shootRange: number;
  readonly reachAhead: number;
  readonly reachUpAndDown: number;
}

const place = new Vec2();

/** A hero's attack clock. Blows and shots fall on the events of his attack animation. */
export abstract class HeroWeapon extends BaseWeapon {
  weaponSp!: Skeleton;
  protected style: HeroStyle | null = null;
  private _playAnim = 0;
  private _checkDt = 0;
  private aimedAt: BaseEnemy | null = null;
  private bulletKey = '';
  private fireBone = '';
  private shotSound = '';

  override onLoad(): void {
    super.onLoad();
    this.hear(GameEvent.GAME_INIT, this._initData);
  }

  override update(dt: number): void {
    if (!this.style || gameMgr.pause) return;
    const step = dt * gameMgr.gameSpeed;
    this._playAnim -= step;
    if (this._playAnim <= 0) this.beginPeriod(this.style);
    if (this._checkDt <= 0) return;
    this._checkDt -= step;
    if (this._checkDt <= 0) this.checkAttack();
  }

  protected abstract _initData(): void;

  /** Starts the clock. */
  protected arm(style: HeroStyle): void {
    const { id } = style.role;
    this.style = style;
    this.bulletKey = PoolKey.roleBullet(id);
    this.fireBone = `fashedian${id}`;
    this.shotSound = SoundsName.ROLE_ATTACK_EFF + id;
    this.beginPeriod(style);
    this.idle();
    this.weaponSp.onComplete(({ name }) => {
      if (name !== HeroAnimation.IDLE) this.idle();
    });
  }

  protected idle(): void {
    this.weaponSp.timeScale = 1;
    this.weaponSp.set(HeroAnimation.IDLE, true);
  }

  protected checkAttack(): void {
    const { style, weaponSp } = this;
    if (!style) return;
    const shoots = style.role.type === ERoleType.E_R_Shooter;
    this.aimedAt = shoots ? randomTarget(weaponSp.node, style.shootRange) : this.firstInReach(style);
    if (!this.aimedAt?.isAlive()) return;
    weaponSp.timeScale = fitAttackSpeed(weaponSp, style.period, HeroAnimation.ATTACK);
    const attack = weaponSp.set(HeroAnimation.ATTACK, false);
    if (attack) attack.onEvent = shoots ? this.shoot : this.strike;
  }

  private beginPeriod({ period }: HeroStyle): void {
    this._playAnim = period;
    this._checkDt = SCAN_DELAY;
  }

  private firstInReach({ reachAhead, reachUpAndDown }: HeroStyle): BaseEnemy | null {
    const enemies = gameMgr.enemies.checkEnemies;
    layerMgr.node.toLocal(this.node.getWorldPosition(place), place);
    for (let i = 0; i < enemies.length; i++) {
      const { x, y } = enemies[i].node;
      if (x <= place.x + reachAhead && Math.abs(y - place.y) <= reachUpAndDown && enemies[i].isAlive())
        return enemies[i];
    }
    return null;
  }

  /** Hits whoever is in reach now, who need not be the one for whom he swung. */
  private readonly strike = (): void => {
    const { style } = this;
    if (!style) return;
    const enemy = this.firstInReach(style);
    if (!enemy?.attacked(style.role.damage, false, 0) || style.role.id !== BLAZING_FIGHTER) return;
    const hit: ComBoomVo = { wPos: enemy.node.worldPosition, roleId: BLAZING_FIGHTER };
    EventManager.instance.emit(GameEvent.BATTLE_COM_BOOM, hit);
  };

  private readonly shoot = (): void => {
    const { style, aimedAt, weaponSp } = this;
    if (!style || !aimedAt || gameMgr.isEnd) return;
    if (!weaponSp.bonePosition(this.fireBone, place)) {
      Logger.error('获取发射点bone节点异常');
      place.set(0, 0);
    }
    GameAudio.instance.play(this.shotSound);
    const bullet = takeBullet(this.bulletKey, EBattleLayer.LayerRoleBullet, weaponSp.node.toWorld(place, place));
    bullet?.setHeroId(style.role.id);
    bullet?.fire(aimedAt.getBeShotPos(), style.role.damage, false, BULLET_SPEED);
  };
}
