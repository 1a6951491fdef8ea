import { type Node, Skeleton, type TouchEvent } from '#engine';
import { ToastMgr } from '../../kv_res/toast/ToastMgr';
import { GameConfig } from '../../QoC/GameConfig';
import { userData, UserEvent } from '../../QoC/UserData';
import { EventManager } from '../../QoLibs/core/EventManager';
import { TimeUtil } from '../../QoLibs/time/TimeUtil';
import { CannonBoard } from '../shared/cannon/CannonBoard';
import type { ModeResultVo } from '../shared/KillsResultPopup';
import type { bdBallItem } from './bdBallItem';
import { areEnemiesBeaten, bdEmemyItem } from './bdEmemyItem';
import type { BombardShooter } from './BombardShooter';
import { BombardGameLayer } from './screens';

/** The cannon's cool-down is read from this level of the defense table. */
const COOL_DOWN_LEVEL = 1;
/** Seconds from the last blast until the result of a level that has run out of shells. */
const DUST_SETTLES = 0.8;

/** The board of a bombard level: it aims and fires the cannon, keeps the level's counters, and ends the level. */
export abstract class bdModelBase extends CannonBoard {
  bdShooter!: BombardShooter;
  /** The player's own figure. */
  selfRole!: Node;
  protected abstract readonly shells: number;
  private startGameTime = 0;

  protected get gun(): BombardShooter {
    return this.bdShooter;
  }

  private get layer(): BombardGameLayer {
    return this.node.getComponentInParents(BombardGameLayer)!;
  }

  /** True once the last shell has gone and nothing that it set off can kill any more. */
  protected abstract get isSpent(): boolean;

  override onLoad(): void {
    userData.bombardKillEmeney = userData.bombardUseBullet = 0;
    userData.bombardMaxBullet = this.shells;
    userData.bombardMaxEmeney = this.node.getComponentsInChildren(bdEmemyItem).length;
    this.startGameTime = TimeUtil.runningTime;
    this._Cd = 1000 * (GameConfig.getDfGameInfo(COOL_DOWN_LEVEL)?.fireCooldown ?? 0);
    EventManager.instance.on(UserEvent.BOMBARD_HIT_SELFROLE, this.onHitSelf, this);
    EventManager.instance.on(UserEvent.BOMBARD_END_GAME, this.onEndGame, this);
  }

  /** A level is decided before its end: the last to die still fall. */
  override update(dt: number): void {
    super.update(dt);
    const { layer } = this;
    if (layer.result) return;
    if (areEnemiesBeaten()) return layer.decide(this.resultOf(true));
    if (!this.isSpent) return;
    ToastMgr.instance.showToast('炮弹已经用完');
    layer.endLevel(this.resultOf(false), DUST_SETTLES);
  }

  onHitSelf(): void {
    this.layer.decide(this.resultOf(false));
    const { selfRole } = this;
    const figure = selfRole.getComponentInChildren(Skeleton)!;
    figure.timeScale = 0.7;
    figure.playThen('siwang', () => {
      selfRole.destroy();
      this.onEndGame({ isWin: false });
    });
  }

  /** Ends the level. Only the first call counts. */
  onEndGame({ isWin }: { isWin: boolean }): void {
    this.layer.endLevel(this.resultOf(isWin), 0);
  }

  private resultOf(isWin: boolean): Omit<ModeResultVo, 'reward'> {
    return {
      isWin,
      enemySum: userData.bombardMaxEmeney,
      killEnemyNum: userData.bombardKillEmeney,
      gameTime: (TimeUtil.runningTime - this.startGameTime) / 1000,
    };
  }

  /** Once the level is decided, "冷却中..." would replace the toast that says why. */
  protected override _touchEnd(): void {
    if (this.layer.result) this.dropAim();
    else super._touchEnd();
  }

  protected whileReady(dt: number): void {
    if (this._hasBegin) this.bdShooter.drawDirPoint(dt);
  }

  protected fire(): void {
    this.bdShooter.doBombardAtk();
    this.bdShooter.clearLine();
  }
}

/** Four lobbed shells against four enemies and a boulder. */
export class bdModelLevel1 extends bdModelBase {
  dfballItem!: bdBallItem;
  protected readonly shells = 4;

  /** The pushed boulder may still crush enemies. */
  protected get isSpent(): boolean {
    return userData.bombardUseBullet >= userData.bombardMaxBullet && !this.dfballItem.isMoving();
  }
}

/**
 * Level 2: one shell along a ricocheting line. Firing needs a drag first, and after the shot all touches are ignored.
 */
export class bdModelLevel2 extends bdModelBase {
  /** The protractor. */
  angelNode!: Node;
  protected readonly shells = 1;
  private haveTouchMove = false;

  /** The shot counts twice: when it is fired, and when the shell has gone. */
  protected get isSpent(): boolean {
    return userData.bombardUseBullet > userData.bombardMaxBullet;
  }

  override onLoad(): void {
    super.onLoad();
    this.angelNode.active = userData.getAngelOpen() === 1;
  }

  protected override _touchMoveWeapon(touch: TouchEvent): void {
    this.haveTouchMove = true;
    if (this.mayFire) super._touchMoveWeapon(touch);
  }

  /** The only shell needs a new aim: a mere tap after the interruption must not fire it. */
  protected override dropAim(): void {
    super.dropAim();
    this.haveTouchMove = false;
  }

  protected override whileReady(dt: number): void {
    if (userData.bombardUseBullet === 0) super.whileReady(dt);
    else if (this.isSpent && this.bdShooter.getBombNum() > 0) this.bdShooter.refBoomNums(-1);
  }

  /** There is no second shot to hint at. */
  protected override fire(): void {
    super.fire();
    this.aimHint.active = false;
  }

  protected override get mayFire(): boolean {
    return this.haveTouchMove && userData.bombardUseBullet === 0;
  }
}
