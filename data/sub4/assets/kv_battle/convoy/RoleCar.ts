import { type Label, type Node, type Skeleton, stopTweens, tween } from '#engine';
import { NumUtil } from '../../QoC/NumUtil';
import { SoundsName } from '../../QoC/SoundsName';
import { EventManager } from '../../QoLibs/core/EventManager';
import { GameAudio } from '../core/GameAudio';
import { GameEvent } from '../core/GameConst';
import { gameMgr } from '../core/GameManager';
import { layerMgr } from '../core/LayerHelper';
import { spineEffectCtl } from '../effects/spineEffectCtl';
import { HeroAnimation } from '../weapons/HeroWeapon';
import { RoleWeapon } from '../weapons/RoleWeapon';
import { BaseCar } from './BaseCar';
import { sumOfCars } from './weaponCars';

/** Where the convoy's last run ends, measured from the road's end. */
const LAST_STOP = 370;
const FADE_SECONDS = 0.08;
/** The HP bar's y in its parent: one value for the first universe, one per era for the others. */
const FIRST_BAR_Y = 42;
const BAR_Y = [100, 112, 95, 95, 95, 95];

/** The hero's car on top of the stack. The battle is lost when its hit points reach 0. */
export class RoleCar extends BaseCar {
  hpLabel!: Label;
  /** Shows the attack power of the whole convoy. */
  lbMaxPow!: Label;
  spAnim!: Skeleton;
  /** The car's visible part. When the car moves to another floor, this node follows with a tween. */
  top!: Node;
  wheel!: Node;
  /**
   * The wreck animation. It is no child of the car, because the car fades out, and is drawn in front of the enemies.
   */
  dieSp!: Skeleton;
  /** The walls that hold the enemies back while the hero lives. */
  exWalls: Node[] = [];
  protected readonly fallWins: boolean = false;
  protected _sumHp = 0;
  private _lastTotalPow = 0;

  override onLoad(): void {
    super.onLoad();
    this.hear(GameEvent.BATTLE_COM_POW_CHANGE, this.refMaxPow);
    this.hear(GameEvent.CAR_HIDE, () => layerMgr._updateCarPosition());
  }

  /** During the last run the road no longer scrolls, so the convoy itself moves up to the house. */
  override update(dt: number): void {
    const convoy = this.node.parent;
    if (!convoy || !gameMgr.lastRun || gameMgr.runSpeed === 0 || gameMgr.isEnd || gameMgr.pause) return;
    const endX = gameMgr.roadEnd - LAST_STOP;
    const x = convoy.x + gameMgr.runSpeed * dt * gameMgr.gameSpeed;
    convoy.x = Math.min(x, endX);
    if (x > endX) gameMgr.runSpeed = 0;
  }

  override isRoleCar(): boolean {
    return true;
  }

  getRoleMaxHp(): number {
    return gameMgr.rules.heroHp();
  }

  /** Hits after the end are ignored: an attack that was already under way must not turn a win into a loss. */
  override attacked(damage: number): void {
    if (gameMgr.invincible > 0 || gameMgr.isEnd || !this.isAlive) return;
    super.attacked(damage);
    this._hp = Math.max(0, this._hp - damage);
    this.hpBar.progress = this._hp / this._sumHp;
    this.showHp();
    this.spAnim.getComponent(spineEffectCtl)?.doFlash();
    if (!this.isAlive) this.die();
  }

  refMaxPow(): void {
    const own = this.getComponent(RoleWeapon) ? (gameMgr.roleInfo?.damage ?? 0) : 0;
    const total = own + sumOfCars((car) => car.getTotalPow());
    this.showChangePow(total - this._lastTotalPow);
    this._lastTotalPow = total;
    this.lbMaxPow.text = NumUtil.num2Str(total);
  }

  showChangePow(delta = 0): void {
    const label = this.lbMaxPow;
    label.color = delta > 0 ? '#ffffff' : '#ff5648';
    stopTweens(label.node);
    tween(label.node)
      .to(0.2, { scale: 1.4 })
      .to(0.2, { scale: 1 })
      .call(() => (label.color = '#ffffff'))
      .start();
  }

  /** The HP bar's y for the hero's era; 0 leaves the bar where the prefab has it. */
  getHpY(): number {
    const { heroEra } = gameMgr.rules;
    if (!heroEra) return 0;
    return heroEra.timeline === 1 ? FIRST_BAR_Y : (BAR_Y[heroEra.era - 1] ?? 0);
  }

  hideExWalls(): void {
    for (const wall of this.exWalls) wall.active = false;
  }

  protected override _initData(): void {
    this._sumHp = this.getRoleMaxHp();
    this._hp = Math.ceil(this._sumHp);
    this.refMaxPow();
    this.showHp();
    this.placeBar();
  }

  protected override changeFloor(rise: number): void {
    this.hop(this.top, rise);
    // The hop must not interrupt an attack animation, whose events deal the damage.
    if (this.spAnim.current !== HeroAnimation.ATTACK) this.spAnim.set(rise > 0 ? 'tiaoqi' : 'luoxia', false);
  }

  protected showHp(): void {
    this.hpLabel.text = Math.ceil(this._hp);
  }

  /** Sets the HP bar's y for the era and shifts its parent back, so that it stays put on screen: all heroes are equally tall. */
  private placeBar(): void {
    const bar = this.hpBar.node;
    const y = this.getHpY();
    if (y === 0 || !bar.parent) return;
    bar.parent.y += bar.y - y;
    bar.y = y + gameMgr.rules.heroBarLift;
  }

  /** The battle ends at once, but `GAME_END` waits for the wreck animation. */
  protected die(): void {
    const { dieSp } = this;
    const events = EventManager.instance;
    events.emit(GameEvent.BATTLE_HERO_DIE);
    events.emit(GameEvent.SHAKE);
    dieSp.node.worldPosition = this.top.worldPosition;
    dieSp.node.active = true;
    for (const part of [this.node, this.wheel]) tween(part).to(FADE_SECONDS, { opacity: 0 }).start();
    this.hideExWalls();
    this.lbMaxPow.text = '0';
    if (this.fallWins) {
      gameMgr.gameWin();
    } else {
      gameMgr.gameFail();
      GameAudio.instance.play(SoundsName.CAR_WRECK);
    }
    dieSp.playThen('zhanchedaota', () => events.emit(GameEvent.GAME_END, this.fallWins));
  }
}
