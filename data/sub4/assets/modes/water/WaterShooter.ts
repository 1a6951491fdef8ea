import {
  clamp,
  DEGREES,
  type Node,
  physics,
  type PictureName,
  type Point,
  type Sprite,
  stopTweens,
  tween,
  Vec2,
} from '#engine';
import { GameAudio } from '../../kv_battle/core/GameAudio';
import { GameEvent } from '../../kv_battle/core/GameConst';
import { gameNodePool } from '../../kv_battle/core/GameNodePool';
import { MathHelper } from '../../kv_battle/core/MathHelper';
import { PhyGroup } from '../../kv_battle/core/PhyGroup';
import { SoundsName } from '../../QoC/SoundsName';
import { EventManager } from '../../QoLibs/core/EventManager';
import { Logger } from '../../QoLibs/core/Logger';
import { RandomUtil } from '../../QoLibs/math/RandomUtil';
import { Gun } from '../shared/cannon/Gun';
import { BaseWaterBltPhy } from './BaseWaterBltPhy';
import { BASIN } from './boards';
import { BALL_KEY } from './poolKeys';

/** Degrees to either side of straight up. */
const WIDEST_ANGLE = 80;
/** The slide after each round: the range of the cannon's local x, and the duration. */
export const SLIDE = { minX: -120, maxX: 350, seconds: 0.6 };
const AIM_LINE_MAX_LENGTH = 600;
const MOST_BOUNCES = 4;
const DOT_GAP = 20;
const CHECK_INTERVAL = 0.5;
const KICK = 6;

const PULSE = tween<Node>().to(0.25, { scale: 1.2 }).to(0.25, { scale: 1 });

const [from, to, heading, dot] = [new Vec2(), new Vec2(), new Vec2(), new Vec2()];

/** The water cannon. It draws the aim line, fires balls, and ends the round when the last of them has gone. */
export class WaterShooter extends Gun {
  /** Turns to aim; at angle 0 it points straight up. */
  turret!: Node;
  gunSp!: Sprite;
  /** The gun's pictures, by weapon id. */
  weaponFrames: readonly PictureName[] = [];
  /** True from a burst's first ball until a check finds no ball in play. */
  _Rounding = false;
  /** The balls in play, copies included. */
  private _bltNums = 0;
  private _checkCd = 1;
  private _atkValue = 1;

  override start(): void {
    this.aimFrom(this.turret);
  }

  override update(dt: number): void {
    this._checkCd -= dt;
    if (this._checkCd >= 0) return;
    this._checkCd = CHECK_INTERVAL;
    if (this._bltNums > 0 || !this._Rounding) return;
    Logger.info('回合结束...');
    this._Rounding = false;
    EventManager.instance.emit(GameEvent.ROUND_END);
    this.toRandomPosX();
  }

  refBoomNums(count: number, damage = 1): void {
    this.boomLb.text = `连发数量:${count}`;
    this._atkValue = damage;
  }

  refWeapon(id: number): void {
    if (id === 0) return;
    this.gunSp.frame = this.weaponFrames[1];
    stopTweens(this.gunSp.node);
    PULSE.clone(this.gunSp.node).start();
  }

  doWaterAtk(): void {
    const ball = gameNodePool.take(BALL_KEY, BaseWaterBltPhy);
    if (!ball) return;
    this.leaveMuzzle(ball.node, KICK);
    ball.setBltShooter(this);
    ball.setAtkValue(this._atkValue);
    ball.setSp(this._dir.x, this._dir.y);
    this.addBltRecord();
    this._Rounding = true;
    GameAudio.instance.play(SoundsName.ball);
  }

  addBltRecord(): void {
    this._bltNums++;
  }

  subBltRecord(): void {
    this._bltNums--;
  }

  changeRotation({ x, y }: Point): void {
    const { turret } = this;
    turret.angle = clamp(Math.atan2(y - turret.worldY, x - turret.worldX) * DEGREES - 90, -WIDEST_ANGLE, WIDEST_ANGLE);
    this.aimFrom(turret);
  }

  /** Draws the first part of a ball's path, with its bounces off the banks. The ray ignores swimmers and organs. */
  drawRayCast(): void {
    if (this._Rounding) return;
    this.shooterPos.getWorldPosition(from);
    heading.copy(this._dir);
    for (let bounces = 0, left = AIM_LINE_MAX_LENGTH; left > 0; bounces++) {
      // Cast further than the line is long: at a flat angle the ball's edge touches a bank long before its centre
      // would.
      const hit = physics.raycast(
        from,
        to
          .copy(heading)
          .scale(2 * AIM_LINE_MAX_LENGTH)
          .add(from),
        PhyGroup.WallTop,
      );
      const free = hit ? hit.distance + BASIN.ballRadius / (heading.x * hit.normal.x + heading.y * hit.normal.y) : left;
      if (!hit || free >= left) return this.drawAimLine(left);
      if (bounces === MOST_BOUNCES) return;
      this.drawAimLine(free);
      from.add(to.copy(heading).scale(free));
      MathHelper.reflect_v2(heading, hit.normal);
      left -= free;
    }
  }

  /** The dots of one segment, which starts at `from` and runs along `heading`. */
  private drawAimLine(length: number): void {
    for (let i = 1; i <= Math.round(length / DOT_GAP); i++) {
      this.drawDot(
        dot
          .copy(heading)
          .scale(Math.min(length, i * DOT_GAP))
          .add(from),
      );
    }
  }

  private toRandomPosX(): void {
    const x = RandomUtil.randomInt(SLIDE.minX, SLIDE.maxX);
    stopTweens(this.node);
    tween(this.node).to(SLIDE.seconds, { x }, { easing: 'backInOut' }).start();
  }
}
