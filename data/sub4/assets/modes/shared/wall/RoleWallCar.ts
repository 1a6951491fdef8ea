import {
  director,
  DirectorEvent,
  type Label,
  type Node,
  type PictureName,
  type ProgressBar,
  type Skeleton,
  Sprite,
} from '#engine';
import { BaseCar } from '../../../kv_battle/convoy/BaseCar';
import { GameEvent } from '../../../kv_battle/core/GameConst';
import { gameMgr } from '../../../kv_battle/core/GameManager';
import type { KillEnemyVo } from '../../../kv_battle/core/payloads';
import { ToastMgr } from '../../../kv_res/toast/ToastMgr';
import { EventManager } from '../../../QoLibs/core/EventManager';
import { Logger } from '../../../QoLibs/core/Logger';
import type { StreakSign } from '../streak/StreakSign';
import { defenseRow } from './defenseRow';

/** The wall in the hero car's place. The battle is lost when its hit points are gone or too many enemies got past it. */
export class RoleWallCar extends BaseCar {
  hpLabel!: Label;
  /** Shows how many escapes are still allowed. */
  dfHpBar!: ProgressBar;
  dfHpLabel!: Label;
  /** Carries the wall's sprite. */
  myWall!: Node;
  /** The pictures of the intact and of the damaged wall. */
  wallFrames: readonly PictureName[] = [];
  /** The guards; the level's `role` says how many are shown. */
  army: Node[] = [];
  /** The climbing walls, which stop the enemies until the wall falls. */
  exWalls: Node[] = [];
  /** The dust of the wall's fall. */
  dieSp: Skeleton | null = null;
  streak!: StreakSign;
  private _sumHp = 0;
  private _maxLossNums = 20;
  private _curLossNums = 0;

  override onLoad(): void {
    super.onLoad();
    this.hear(GameEvent.KILL_ENEMY, this.refKillNum);
  }

  override isRoleCar(): boolean {
    return true;
  }

  getRoleMaxHp(): number {
    return defenseRow().hp;
  }

  refKillNum(streak: KillEnemyVo): void {
    this.streak.show(streak);
  }

  override attacked(damage: number): void {
    if (gameMgr.invincible > 0 || !this.isAlive) return;
    const half = this._sumHp / 2;
    if (this._hp > half && this._hp - damage < half) this.myWall.requireComponent(Sprite).frame = this.wallFrames[1];
    this._hp = Math.max(0, this._hp - damage);
    this.showHp();
    if (!this.isAlive) this.markToFall();
  }

  override dfLossEnemy(count = 1): void {
    gameMgr.escapeEnemyNum = this._curLossNums += count;
    this.showEscapes();
    if (gameMgr.isEnd) return;
    if (this._curLossNums >= this._maxLossNums) {
      ToastMgr.instance.showToast(`已有${this._curLossNums}只僵尸冲破防守`);
      this.markToFall();
      this.lose();
    } else if (gameMgr.killEnemyNum + this._curLossNums >= gameMgr.enemySum) {
      // Test the win only at the deciding escape: `checkWin` also moves the progress label, which follows kills alone.
      gameMgr.checkWin();
    }
  }

  protected override _initData(): void {
    const { roleHp, role } = defenseRow();
    this._sumHp = this.getRoleMaxHp();
    this._hp = Math.ceil(this._sumHp);
    this._maxLossNums = roleHp;
    gameMgr.escapeEnemyNum = 0;
    this.initArmy(role);
    this.showHp();
    this.showEscapes();
  }

  private initArmy(count: number): void {
    this.army.forEach((guard, index) => (guard.active = index < count));
  }

  private showHp(): void {
    this.hpBar.progress = this._hp / this._sumHp;
    this.hpLabel.text = Math.ceil(this._hp);
  }

  private showEscapes(): void {
    this.dfHpBar.progress = 1 - this._curLossNums / this._maxLossNums;
    this.dfHpLabel.text = Math.max(0, this._maxLossNums - this._curLossNums);
  }

  /** A shell's hit arrives during the physics step, so the wall's bodies are removed after the step. */
  private markToFall(): void {
    director.once(DirectorEvent.AFTER_PHYSICS, this.fall, this);
  }

  private fall(): void {
    if (!this.myWall.active) return;
    Logger.warn('城墙被摧毁..');
    for (const part of [this.myWall, this.hpBar.node, ...this.exWalls]) part.active = false;
    if (this.dieSp) {
      this.dieSp.node.active = true;
      this.dieSp.set('baoleibeitan', false);
      EventManager.instance.emit(GameEvent.SHAKE);
    }
    // A shell that comes down on the wall after the last kill must not turn the win into a loss.
    if (!gameMgr.isEnd) this.lose();
  }

  private lose(): void {
    gameMgr.gameFail();
    EventManager.instance.emit(GameEvent.GAME_END, false);
  }
}
