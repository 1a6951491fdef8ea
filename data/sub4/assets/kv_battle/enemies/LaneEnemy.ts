import { Node, type Rect, Sprite, Vec2 } from '#engine';
import { DailyTaskType } from '../../QoC/GameConfig';
import { ELECTRIC_WEAPONS } from '../../QoC/rows/ids';
import { SoundsName } from '../../QoC/SoundsName';
import { UserEvent } from '../../QoC/UserData';
import { EventManager } from '../../QoLibs/core/EventManager';
import { GameAudio } from '../core/GameAudio';
import { GameEvent } from '../core/GameConst';
import { gameMgr } from '../core/GameManager';
import { gameNodePool } from '../core/GameNodePool';
import type { DropEnergyVo } from '../core/payloads';
import { showDamage } from '../effects/DamageNumbers';
import { AnimAction } from './AnimAction';
import { BaseFollowEnemyTag } from './BaseFollowEnemyTag';
import { LaneWalker } from './LaneWalker';

/** The `zIndex` of energy carriers' markers. Blocks of ice count up from 1. */
const IN_FRONT_OF_ICE = 1000;

const place = new Vec2();

/** An enemy on the road: its stats, hits, death and drops. */
export abstract class LaneEnemy extends LaneWalker {
  /** The hit points that the enemy spawned with. */
  private fullHp = 0;
  private _isEnegyEnemy = false;
  private _enegyValue = 0;
  private tag: BaseFollowEnemyTag | null = null;

  getMaxHp(): number {
    return gameMgr.rules.enemyHp(this._enemyInfo);
  }

  getAtkValue(): number {
    return gameMgr.rules.enemyAttack(this._enemyInfo);
  }

  getRect(): Rect {
    const { node, _checkBox: box } = this;
    node.getWorldPosition(place);
    box.x = place.x - node.width / 2;
    box.y = place.y;
    box.width = node.width * node.scaleX;
    box.height = node.height * node.scaleY;
    return box;
  }

  override getBeShotPos(world = false): Vec2 {
    const { node } = this;
    const point = world ? node.getWorldPosition(this._beShotPos) : this._beShotPos.copy(node);
    point.x += this.boosWidth() / 2;
    point.y += (node.height * node.scaleX) / 2;
    return point;
  }

  attacked(damage: number, critical = false, weaponId = 0, _heroId = 0, sound = true): boolean {
    if (!this.isAlive() || gameMgr.isEnd) return false;
    if (sound) this.playHurtSound();
    this.hurtAction(weaponId);
    showDamage(this.node, damage, critical || this.isBoss());
    this._hp = Math.max(0, this._hp - damage);
    if (this.isAlive()) {
      this.showHp(this.fullHp);
      // A melee enemy that has not attacked yet tries to as soon as it is hit.
      if (!this._hasAtk && this.isFighter()) this._checkAttack();
    } else {
      this.countKill();
      this._die();
    }
    return true;
  }

  override update(frameTime: number): void {
    if (!gameMgr.pause) gameMgr.rules.watchEnemy?.(this);
    super.update(frameTime);
  }

  /** Takes the enemy out of the battle without a kill and without drops. */
  escape(): void {
    this._hp = 0;
    this.motion.fall();
    this.leaveTheFight();
    this.deadAction();
  }

  /** An energy carrier shows a marker and drops `energy` when it dies. */
  setIsEnegyEnemy(flag = false, energy = 0): void {
    this._isEnegyEnemy = flag;
    this._enegyValue = energy;
    if (flag) this.addEnegyTag();
    else this.hideEnegyTag();
  }

  /** Not used by any screen yet: for a weapon that prefers energy carriers. */
  isEnegyEnemy(): boolean {
    return this._isEnegyEnemy;
  }

  getEnemyAtkSound(): string {
    return this._enemyInfo.attackSound;
  }

  getHeroAtkVoice(): string {
    return gameMgr.roleInfo?.attackSound ?? '';
  }

  playAtkSound(): void {
    if (this.getEnemyAtkSound()) GameAudio.instance.play(this.getEnemyAtkSound());
  }

  /** `_kind` is unused: there is only one hurt sound. */
  playHurtSound(_kind = 0, heroVoice = false): void {
    const name = heroVoice ? this.getHeroAtkVoice() : SoundsName.ROLE_ATTACK;
    if (name) GameAudio.instance.play(name);
  }

  /** Called when the dead enemy has faded out. */
  enemyClear(): void {
    if (this.node.isValid) gameNodePool.putNode(this.node.name, this.node);
  }

  protected override reuseEnemy(): void {
    super.reuseEnemy();
    this.fullHp = this._hp;
    this.setIsEnegyEnemy(false);
  }

  /** Electric weapons play the shock animation. Other hits, and figures without that animation, flash. */
  protected hurtAction(weaponId: number): void {
    if (!ELECTRIC_WEAPONS.includes(weaponId) || !this.spAnim.set(AnimAction.HURT_LIGHT)) return this.effects.doFlash();
    this.spAnim.queue(this.walkAnimation(), true);
  }

  protected countKill(): void {
    gameMgr.killEnemyNum++;
  }

  protected _die(): void {
    const events = EventManager.instance;
    this.motion.fall();
    this.leaveTheFight();
    this.deadAction();
    if (gameMgr.rules.dropsCoins) events.emit(GameEvent.DROP_COIN, this.node.position, this._enemyInfo.income);
    if (this._isEnegyEnemy) {
      const drop: DropEnergyVo = { position: this.node.position, value: this._enegyValue };
      events.emit(GameEvent.DROP_ENERGY, drop);
      this.hideEnegyTag();
    }
    if (gameMgr.rules.killsCountForTasks) events.emit(UserEvent.DAILY_TASK, DailyTaskType.KILL);
  }

  /** Removes the enemy from the target list, the convoy's block count and the horde count. */
  protected leaveTheFight(): void {
    if (this._round === gameMgr.rules.waves.round) gameMgr.enemyHordesSum--;
    if (this.node === gameMgr.enemyHordesNode) gameMgr.enemyHordesNode = null;
    if (this.isBlocking) gameMgr.blockNum -= this.blockWeight;
    gameMgr.removeEnemy(this);
    this.hpBar.progress = 0;
    this.hpBar.node.active = false;
  }

  protected deadAction(dissolveSeconds = 0.5): void {
    this.frozenEnd();
    this.absPlaySpineAnm(AnimAction.DIE, false, () => this.effects.doDiss(this, dissolveSeconds));
  }

  /** The marker is created once and stays with the pooled enemy for reuse. */
  private addEnegyTag(): void {
    if (!this.tag) {
      const node = new Node('EnegyTag');
      node.anchorY = 0;
      node.zIndex = IN_FRONT_OF_ICE;
      node.addComponent(Sprite, { frame: 'enemy/enemyCom/enemy_tag' });
      this.tag = node.addComponent(BaseFollowEnemyTag);
    }
    // The carrier skin adds a yellow outline. `reuseEnemy` picks a normal skin again.
    this.spAnim.skin = 'carrier';
    this.tag.init(this);
    this.tag.setOffset(0, 80);
  }

  private hideEnegyTag(): void {
    this.tag?.recoverEffect();
  }
}
