import { type Node, Sprite, stopTweens, tween } from '#engine';
import { SoundsName } from '../../QoC/SoundsName';
import { EventManager } from '../../QoLibs/core/EventManager';
import { Logger } from '../../QoLibs/core/Logger';
import { GameAudio } from '../core/GameAudio';
import { AnimNode, BattleStatus, GameEvent } from '../core/GameConst';
import { gameMgr } from '../core/GameManager';
import { gameNodePool } from '../core/GameNodePool';
import { PoolKey } from '../core/poolKeys';
import { CarHitWhiteEffect } from '../effects/CarHitWhiteEffect';
import { SpAnimListener } from '../effects/SpAnimListener';
import { CarEquipment } from '../weapons/CarEquipment';
import { weaponPicture } from '../weapons/weaponArt';
import { BaseCar } from './BaseCar';
import { type BodyGroup, PIECES_PER_BODY, placeOfPiece, SHOWN_PIECES, slotPosition } from './piecePlaces';

const DESTROYED = -1;
const GROWING_SECONDS = 0.35;
/** A piece that is lost less than this long before its next attack still makes that attack. */
const LAST_SHOT_SECONDS = 0.1;

/**
 * A weapon car: one floor of the convoy. It carries the pieces of one weapon, and loses them to damage, newest first.
 */
export class SelfCar extends BaseCar {
  /** The car's index in `gameMgr.heroList` and in the piece counts. */
  idx = 0;
  /** The parent of the car's effects: it moves with the car and is drawn in front of all cars. */
  rNode!: Node;
  /**
   * The node of the cameras that show the car and its effects. When the car moves to another floor, they let the picture
   * follow with a tween; the pieces fire from there at once.
   */
  camera!: Node;
  /** The car's five bodies. Child k of a body is its piece k, which is hidden while the car lacks that piece. */
  equipContainer: Node[] = [];
  private _attacked = 0;
  private _singleHp = 0;
  private _isAlive = false;
  /**
   * True while a lost piece makes its last attack. The enemy may strike back at once, which must not cost a second
   * piece.
   */
  private isBreaking = false;
  private _haveSF = false;
  private _rightWeapon: Node | null = null;
  private flashes: CarHitWhiteEffect[] = [];

  /**
   * False while the car has no pieces, also after the explosion skill: enemies then attack the next car or the hero.
   */
  override get isAlive(): boolean {
    return this._isAlive;
  }

  override onLoad(): void {
    super.onLoad();
    this.flashes = this.equipContainer.map((body) => body.requireComponent(CarHitWhiteEffect));
    this.hear(GameEvent.GAME_STATUS, this._statusChange);
    this.hear(GameEvent.SKILL_EXPLOSION_WEAPONS, this.rmAllWeapon);
  }

  /** The damage of one piece in the table, without bonuses. */
  getBasePow(): number {
    return gameMgr.heroList[this.idx].damage;
  }

  getWeaponCost(): number {
    return gameMgr.heroList[this.idx].food;
  }

  getTotalPow(): number {
    return this.count > 0 ? this.count * this.getBasePow() : 0;
  }

  getTotalEnergy(): number {
    return this.count > 0 ? this.count * this.getWeaponCost() : 0;
  }

  /** The piece from which enemy shooters measure their range. Null unless the car carries guns. */
  getRighterWeapon(): Node | null {
    return this._rightWeapon;
  }

  /** Shows piece number `piece` (from 1). The caller has already raised the count. */
  addWeapon(piece: number): void {
    this._isAlive = true;
    GameAudio.instance.play(piece === 1 ? SoundsName.CAR_BUILD : SoundsName.WEAPON_MOUNT);
    if (piece > SHOWN_PIECES) return;
    const { group, body, slot } = placeOfPiece(piece);
    if (piece === group.first) this.grow(group);
    const container = this.equipContainer[body];
    const equipment = container.children[slot]?.requireComponent(CarEquipment) ?? this.mountPiece(container, slot);
    if (piece <= PIECES_PER_BODY) this._setHpBar();
    if (!equipment) return;
    equipment.appear();
    this.showAtPiece(AnimNode.WEAPON_SHOW, equipment.node, body);
    this.markerWeapon();
  }

  override attacked(damage: number): void {
    if (this._invincible === DESTROYED || this.isBreaking || gameMgr.invincible > 0) return;
    super.attacked(damage);
    if (this.count <= 0) return;
    this.hitedAct();
    this._attacked += damage;
    if (this._attacked >= this._singleHp) this.losePiece();
    this._setHpBar();
  }

  rmAllWeapon(): void {
    const { count, equipContainer } = this;
    Logger.log('移除当前所有武器...', count);
    for (const body of equipContainer) {
      for (const piece of body.children) piece.active = false;
      body.active = false;
    }
    this._isAlive = false;
    this._attacked = 0;
    gameMgr.updateCarEquipNum(this.idx, 0 - count);
    this._showCarHideAnim(0, equipContainer.length);
    this._setHpBar();
    this.markerWeapon();
  }

  hitedAct(): void {
    for (let i = 0; i < this.flashes.length; i++) if (this.equipContainer[i].active) this.flashes[i].flash();
  }

  markerWeapon(): void {
    const body = this.isShooter() ? rightmostShown(this.equipContainer) : null;
    this._rightWeapon = body && rightmostShown(body.children);
  }

  protected override _initData(): void {
    super._initData();
    this._attacked = 0;
    if (this.idx < gameMgr.heroList.length) this._setSF();
  }

  /** A car that gets its first piece appears on its floor. */
  protected override changeFloor(rise: number): void {
    // Seen from higher up, the car looks as low as before.
    if (this.isAlive) this.hop(this.camera, rise, rise);
  }

  private get count(): number {
    return gameMgr.getCarEquipNum(this.idx);
  }

  /**
   * Sets the bodies' pictures for the car's weapon. If the weapon comes from a supply, this happens at the first piece.
   */
  private _setSF(): void {
    const { id, hp } = gameMgr.heroList[this.idx];
    this._haveSF = true;
    this._singleHp = hp;
    for (const body of this.equipContainer) body.requireComponent(Sprite).frame = weaponPicture('car', id);
  }

  private mountPiece(container: Node, slot: number): CarEquipment | null {
    const { id } = gameMgr.heroList[this.idx];
    const equipment = gameNodePool.take(PoolKey.carEquip(id), CarEquipment);
    if (!equipment) return null;
    equipment.initWeapon(id, this.idx);
    container.addChild(equipment.node).position = slotPosition(slot, equipment.getFixOffX());
    this.setAttType(equipment.getAtkType());
    this._singleHp = equipment.getMaxHp();
    return equipment;
  }

  /** Damage beyond the piece's hit points is discarded, so one hit never costs two pieces. */
  private losePiece(): void {
    this._attacked = 0;
    this.isBreaking = true;
    this._subWeapon();
    this.isBreaking = false;
    if (gameMgr.updateCarEquipNum(this.idx, -1) > 0) return;
    this._isAlive = false;
    this._invincible = DESTROYED;
    GameAudio.instance.play(SoundsName.CAR_WRECK);
  }

  private _subWeapon(): void {
    const piece = this.count;
    if (piece > SHOWN_PIECES) return;
    const { group, body, slot } = placeOfPiece(piece);
    const container = this.equipContainer[body];
    const equipment = container.children[slot]?.requireComponent(CarEquipment);
    if (equipment) {
      if (equipment.getAtkCd() < LAST_SHOT_SECONDS) equipment.checkAttack();
      equipment.vanish();
      this.showAtPiece(AnimNode.WEAPON_HIDE, equipment.node, body);
    }
    if (piece === group.first) {
      const cloud = this.showEffect(AnimNode.CAR_HIDE, this.rNode, container.x, container.y);
      if (cloud) tween(cloud).set({ scale: 1.3 }).to(0.2, { scale: 0.7 }).start();
      this._showCarHideAnim(group.from, group.to);
    }
    this.markerWeapon();
  }

  private grow({ from, to, showAnimation }: BodyGroup): void {
    const { x, y } = this.equipContainer[0];
    this._invincible = GROWING_SECONDS;
    if (!this._haveSF) this._setSF();
    if (from === 0) this.hpBar.node.active = true;
    this._showCarAddAnim(from, to, this.showEffect(AnimNode.CAR_SHOW, this.rNode, x, y, showAnimation));
  }

  private _showCarAddAnim(from: number, to: number, effect: Node | null): void {
    this.equipContainer.slice(0, to).forEach((body, index) => {
      stopTweens(body);
      this.flashes[index].flash();
      if (index < from) {
        tween(body).delay(0.2).to(0.1, { scale: 1 }).start();
        return;
      }
      body.active = true;
      body.scale = 0.7;
      tween(body).to(0.2, { scale: 1.2 }).to(0.1, { scale: 1 }).start();
    });
    if (effect) tween(effect).to(0.2, { scale: 1.1 }).to(0.1, { scale: 1 }).start();
  }

  /** If a body gets a piece again during this tween, `_showCarAddAnim` stops the tween and the body stays. */
  private _showCarHideAnim(from: number, to: number): void {
    this.equipContainer.slice(from, to).forEach((body, index) => {
      stopTweens(body);
      this.flashes[from + index].whiten();
      tween(body)
        .to(0.1, { scale: 0.7 })
        .call(() => {
          body.active = false;
          EventManager.instance.emit(GameEvent.CAR_HIDE);
        })
        .start();
    });
  }

  /**
   * Once the car has had more than nine pieces, the HP bar stays hidden until the car is rebuilt from its first piece.
   */
  private _setHpBar(): void {
    const { count, _singleHp } = this;
    if (count === 0 || count > PIECES_PER_BODY) this.hpBar.node.active = false;
    else if (_singleHp > 0) this.hpBar.progress = (count * _singleHp - this._attacked) / (PIECES_PER_BODY * _singleHp);
  }

  /** After a win the bodies finish growing and shrinking: stopped halfway, an empty body would stay under the hero. */
  private _statusChange(status: BattleStatus): void {
    if (status !== BattleStatus.LOST) return;
    for (const body of this.equipContainer) {
      stopTweens(body);
      body.active = false;
    }
    this.hpBar.node.active = false;
  }

  /** Effects on the odd bodies are drawn with this car, those on the even bodies in front of all cars. */
  private showAtPiece(key: AnimNode, piece: Node, body: number): void {
    const { x, y } = this.equipContainer[body];
    this.showEffect(key, body % 2 === 0 ? this.rNode : this.node, x + piece.x - 5, y + piece.y);
  }

  /** The effect returns to its pool by itself. */
  private showEffect(key: AnimNode, parent: Node, x: number, y: number, animation = 'animation'): Node | null {
    const effect = gameNodePool.take(key, SpAnimListener);
    if (!effect) return null;
    parent.addChild(effect.node).setPosition(x, y);
    effect.play(animation);
    return effect.node;
  }
}

function rightmostShown(nodes: readonly Node[]): Node | null {
  let found: Node | null = null;
  for (const node of nodes) if (node.active && (!found || node.x > found.x)) found = node;
  return found;
}
