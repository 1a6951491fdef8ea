import { Collider, type Label, type Node, type Rect, type Skeleton, tween } from '#engine';
import { framesIn } from '../../kv_battle/core/framesIn';
import { GameAudio } from '../../kv_battle/core/GameAudio';
import { EBattleLayer, GameEvent } from '../../kv_battle/core/GameConst';
import { gameMgr } from '../../kv_battle/core/GameManager';
import { gameNodePool } from '../../kv_battle/core/GameNodePool';
import type { spineEffectCtl } from '../../kv_battle/effects/spineEffectCtl';
import { BaseEnemy } from '../../kv_battle/enemies/BaseEnemy';
import { SoundsName } from '../../QoC/SoundsName';
import { EventManager } from '../../QoLibs/core/EventManager';
import { Logger } from '../../QoLibs/core/Logger';
import { BASIN, rowStep } from './boards';

/** How many escapes the boss counts as. Every other swimmer counts as 1. */
export const BOSS_ESCAPE = 100;
/** In frames of 1/60 s. */
const ESCAPE_TEST_GAP = 12;

const SURFACE = tween<Node>().set({ scale: 0.3 }).to(0.25, { scale: 1 }, { easing: 'backOut' });

const hpColor = (hp: number) => (hp < 10 ? '#ffffff' : hp < 30 ? '#ffff00' : hp < 60 ? '#ee7474' : '#ff0000');

/** A swimming zombie, or the boss of a boss organ. It comes one row nearer at the end of every round. */
export class EnemyWater extends BaseEnemy {
  spAnim!: Skeleton;
  effects!: spineEffectCtl;
  hpLb!: Label;
  isOrganBoss = false;
  private _maxHp = 10;
  private _checkEscape = 0;
  private _markClear = false;

  /**
   * The plate behind `hpLb`, which is `hpBar` kept full. While the swimmer is in play the plate is moved to the effect
   * layer, so that no neighbour covers it.
   */
  private get plate(): Node {
    return this.hpBar.node;
  }

  override onLoad(): void {
    super.onLoad();
    this.hearWhileShown(GameEvent.ROUND_END, this.moveStep);
  }

  /** Brings the swimmer into play at the node's current position. */
  init(hp = 10): void {
    // A swimmer without hit points could neither be killed nor escape, and its level would never end.
    this._hp = this._maxHp = hp > 0 ? hp : 1;
    this.refHpColor();
    this.reuseEnemy();
  }

  override update(dt: number): void {
    if (!this.isAlive() || (this._checkEscape += framesIn(dt)) < ESCAPE_TEST_GAP) return;
    this._checkEscape = 0;
    if (this._markClear || this.node.worldY >= BASIN.bottomLine) return;
    Logger.warn('僵尸侵染家园...');
    this._markClear = true;
    gameMgr.removeEnemy(this);
    EventManager.instance.emit(GameEvent.ESCAPE_WATER, { value: this.isOrganBoss ? BOSS_ESCAPE : 1 });
    this.scheduleOnce(this.enemyClear);
  }

  /** Moves the swimmer and its plate up by `dy`. */
  rise(dy: number): void {
    this.node.y += dy;
    this.plate.y += dy;
  }

  getMaxHp(): number {
    return this._maxHp;
  }

  getRect(): Rect {
    return this.node.getWorldBounds(this._checkBox);
  }

  attacked(damage: number, _critical = false, _weaponId = 0, _heroId = 0, sound = true): boolean {
    // A swimmer that has escaped must not count as a kill too.
    if (!this.isAlive() || this._markClear || gameMgr.isEnd) return false;
    if (sound) GameAudio.instance.play(SoundsName.ROLE_ATTACK);
    this.effects.doFlash();
    this._hp = Math.max(0, this._hp - damage);
    if (this.isAlive()) this.refHpColor();
    else this._die();
    return true;
  }

  enemyClear(): void {
    this.node.addChild(this.plate);
    gameNodePool.putNode(this.node.name, this.node);
  }

  private refHpColor(): void {
    this.hpLb.text = this._hp;
    this.hpLb.color = hpColor(this._hp);
  }

  private reuseEnemy(): void {
    const { node, plate, spAnim } = this;
    this._markClear = false;
    this.effects.recoveSpine();
    node.requireComponent(Collider).enabled = true;
    gameMgr.getLayer(EBattleLayer.LayerEffect).addChild(plate).worldPosition = node.worldPosition;
    plate.active = true;
    const swimming = spAnim.set('youyong', true);
    // Start at a random time, so that neighbours do not paddle in lockstep.
    if (swimming) swimming.time = Math.random() * swimming.duration;
    for (const part of [spAnim.node, plate]) SURFACE.clone(part).start();
  }

  private moveStep(): void {
    this.rise(-rowStep());
  }

  private _die(): void {
    gameMgr.killEnemyNum++;
    gameMgr.removeEnemy(this);
    this.plate.active = false;
    // Disable the collider next frame: the hit arrives during the physics step, whose other contacts must still be
    // reported.
    this.scheduleOnce(() => (this.node.requireComponent(Collider).enabled = false));
    this.spAnim.playThen('yansi', () => this.effects.doDiss(this));
  }
}
