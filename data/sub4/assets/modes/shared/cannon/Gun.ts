import {
  Component,
  type Graphics,
  type Label,
  type Node,
  type Point,
  type ProgressBar,
  stopTweens,
  tween,
  Vec2,
} from '#engine';
import { EBattleLayer } from '../../../kv_battle/core/GameConst';
import { gameMgr } from '../../../kv_battle/core/GameManager';
import type { AimedGun } from './AimBoard';

const DOT_RADIUS = 6;

const place = new Vec2();

/** A gun that an `AimBoard` aims and fires. Unlike a car's weapon it never acts by itself. */
export abstract class Gun extends Component implements AimedGun {
  /** The muzzle; it turns with the barrel. */
  shooterPos!: Node;
  /** The barrel's picture. It rests at the origin of its parent, and points along x. */
  barrel!: Node;
  cdBar!: ProgressBar;
  lineGraphics!: Graphics;
  boomLb!: Label;
  /** The direction of the next shot: a unit vector in world coordinates. */
  protected readonly _dir = new Vec2();

  abstract changeRotation(location: Point, deltaY: number): void;

  dealCdPro(share: number): void {
    this.cdBar.progress = share;
    this.cdBar.node.active = share > 0;
  }

  clearLine(): void {
    this.lineGraphics.clear();
  }

  /** Updates `_dir`. Call it at the start too, so that a tap without a drag fires where the barrel points. */
  protected aimFrom(pivot: Node): void {
    this.shooterPos.getWorldPosition(this._dir).subtract(pivot.getWorldPosition(place)).normalize();
  }

  /** One dot of the aim line, at a world point. */
  protected drawDot(point: Point): void {
    this.lineGraphics.node.toLocal(point, place);
    this.lineGraphics.fillCircle(place.x, place.y, DOT_RADIUS);
  }

  /** Puts a shot into the battle at the muzzle, and kicks the barrel back by `kick` pixels. */
  protected leaveMuzzle(shot: Node, kick: number): void {
    gameMgr.getLayer(EBattleLayer.LayerRoleBullet).addChild(shot).worldPosition =
      this.shooterPos.getWorldPosition(place);
    stopTweens(this.barrel);
    tween(this.barrel).to(0.05, { x: -kick }).to(0.25, { x: 0 }, { easing: 'sineOut' }).start();
  }
}
