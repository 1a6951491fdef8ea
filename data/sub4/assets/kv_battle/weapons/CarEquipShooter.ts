import { EASINGS, lerp, type Tail, Vec2 } from '#engine';
import { SoundsName } from '../../QoC/SoundsName';
import { GameAudio } from '../core/GameAudio';
import { gameMgr } from '../core/GameManager';
import type { BaseEnemy } from '../enemies/BaseEnemy';
import { TurningEquipment } from './TurningEquipment';

const REST_X = 63;
const DRAWN_X = 53;
const DRAW_SECONDS = 0.15;
const SNAP_SECONDS = 0.05;
/** The size of a shot in the barrel. */
export const DRAWN_SHOT = 0.8;

/** A shot between aiming and release. It can be reused while `target` is null. */
class Shot {
  target: BaseEnemy | null = null;
  readonly muzzle = new Vec2();
  attack = 0;
  age = 0;
}

/** A gun that draws its shot back first. The bullet is aimed at the enemy's position at the release. */
export class CarEquipShooter extends TurningEquipment {
  /** The picture of the shot in the barrel. */
  exAnmNode!: Tail;
  /** Whether the bullets fly in an arc. */
  useBezier = false;
  /** A list, because at high speed the next shot is drawn before the last is released. */
  private readonly shots: Shot[] = [];

  override update(dt: number): void {
    for (let i = 0; i < this.shots.length; i++) if (this.shots[i].target) this.draw(this.shots[i], dt);
    super.update(dt);
  }

  override onDisable(): void {
    for (const shot of this.shots) shot.target = null;
    this.exAnmNode.stretch = 0;
  }

  /** Releases the drawn shots at once, because a hidden piece gets no updates. */
  override vanish(): void {
    for (const shot of this.shots) this.release(shot);
    super.vanish();
  }

  protected doAttack(target: BaseEnemy): void {
    let shot = this.shots.find(isFree);
    if (!shot) this.shots.push((shot = new Shot()));
    shot.target = target;
    shot.attack = this._weaponPro.getAttactValue().attack;
    shot.age = 0;
    this.shooterPos.getWorldPosition(shot.muzzle);
    this.exAnmNode.x = REST_X;
    this.exAnmNode.stretch = DRAWN_SHOT;
  }

  private draw(shot: Shot, dt: number): void {
    shot.age += dt;
    const snap = (shot.age - DRAW_SECONDS) / SNAP_SECONDS;
    if (snap >= 1) this.release(shot);
    else if (snap >= 0) this.exAnmNode.x = lerp(DRAWN_X, REST_X, EASINGS.backIn(snap));
    else this.exAnmNode.x = lerp(REST_X, DRAWN_X, EASINGS.backOut(shot.age / DRAW_SECONDS));
  }

  private release(shot: Shot): void {
    const { target } = shot;
    shot.target = null;
    this.exAnmNode.stretch = 0;
    if (!target || gameMgr.isEnd) return;
    this.animateAttack(true);
    GameAudio.instance.play(SoundsName.BATTLE_ATK_SHOT);
    const bullet = this.loadBullet(shot.muzzle);
    bullet?.setBulletAttWay(this.useBezier ? 1 : 0);
    bullet?.fire(target.getBeShotPos(), shot.attack, false, this._weaponPro.projectileSpeed);
  }
}

const isFree = (shot: Shot) => shot.target === null;
