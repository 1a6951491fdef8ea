import { Component, type Point, Rect, Vec2 } from '#engine';
import { Logger } from '../../QoLibs/core/Logger';
import type { BaseCar } from '../convoy/BaseCar';
import { EBattleLayer } from '../core/GameConst';
import { gameMgr } from '../core/GameManager';
import { gameNodePool } from '../core/GameNodePool';
import { layerMgr } from '../core/LayerHelper';

const LIFE = 5;
const FRAMES_PER_TEST = 6;

const place = new Vec2(0.5, 0.5);
const ownBox = new Rect();
const convoyBox = new Rect();
const isAlive = (car: BaseCar) => car.isAlive;

/** A shooter's bullet. It flies straight on, past its target if need be, until it meets the convoy. */
export class BaseEnemyBullet extends Component {
  private readonly velocity = new Vec2(0.5, 0.5);
  private damage = 0;
  private lifeTime = 0;
  private framesToTest = 0;

  /** The target is given in its parent's space. */
  fire(target: Point, damage: number, speed: number): void {
    this.velocity.copy(target).subtract(this.node).normalize().scale(speed);
    this.node.angle = this.velocity.angle;
    this.damage = damage;
    this.lifeTime = LIFE;
    this.framesToTest = FRAMES_PER_TEST;
  }

  override update(frameTime: number): void {
    if (gameMgr.pause || gameMgr.isEnd) return;
    const dt = frameTime * gameMgr.gameSpeed;
    const { node, velocity } = this;
    node.setPosition(node.x + velocity.x * dt, node.y + velocity.y * dt);
    this.lifeTime -= dt;
    const hits = --this.framesToTest === 0 && this.meetsConvoy();
    this.framesToTest ||= FRAMES_PER_TEST;
    // Back in the pool first: a hit that kills the hero clears this layer.
    if (hits || this.lifeTime <= 0) gameNodePool.putNode(node.name, node);
    if (hits) this.dealHit();
  }

  private meetsConvoy(): boolean {
    const { width, height } = this.node;
    const { x, y } = this.node.getWorldPosition(place);
    const convoy = gameMgr.getLayer(EBattleLayer.LayerSelf).getWorldBounds(convoyBox);
    return ownBox.set(x, y - height, width, height).intersects(convoy);
  }

  /** The order of the cars decides who pays, not the place of the hit. */
  private dealHit(): void {
    const car = layerMgr.cars.find(isAlive) ?? layerMgr.heroCar;
    if (car.isAlive) car.attacked(this.damage);
    else Logger.warn('远程未攻击到车...');
  }
}
