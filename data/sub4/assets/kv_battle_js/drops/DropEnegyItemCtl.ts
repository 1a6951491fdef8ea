import { Component, type Node, type Point, Rect, tween, Vec2 } from '#engine';
import { RandomUtil } from '../../QoLibs/math/RandomUtil';
import { AnimUtil } from '../../QoLibs/ui/AnimUtil';
import { GameAudio } from '../core/GameAudio';
import { gameMgr } from '../core/GameManager';
import { gameNodePool } from '../core/GameNodePool';
import { MathHelper } from '../core/MathHelper';
import { energyBurst } from './energyBurst';

/** Where it wanders, from the first car. */
const WANDER_BOX = new Rect(30, 10, 120, 200);
const LEGS = 5;
const LEG_SECONDS = 1.4;
const BLINKS = 3;

/** The shining bean that an energy carrier leaves. It wanders beside the cars, blinks and is gone, unless it is tapped. */
export class DropEnegyItemCtl extends Component {
  /** Null while there is nothing to take. */
  private counter: Node | null = null;
  private _addEngergy = 0;

  /** `car` is in the frame of its parent. */
  init(counter: Node, energy: number, car: Point): void {
    const { node } = this;
    this.counter = counter;
    this._addEngergy = energy;
    node.scale = 1;
    node.opacity = 255;
    AnimUtil.breathAnim(node, 1.3, 1);
    const life = tween(node);
    for (let leg = 0; leg < LEGS; leg++) {
      const point = new Vec2();
      MathHelper.getRandomPointInRect(WANDER_BOX, point);
      life.to(LEG_SECONDS, { position: point.add(car) });
    }
    life
      .repeat(BLINKS, tween<Node>().to(0.5, { opacity: 0 }).to(0.5, { opacity: 255 }))
      .call(() => this.leave())
      .start();
  }

  onClick(): void {
    const { counter, node } = this;
    if (!counter || !node.parent) return;
    gameMgr.foodNum += this._addEngergy;
    const chime = () => GameAudio.instance.play('voice_getEnegy');
    energyBurst(node.parent, node.worldPosition, counter, RandomUtil.randomInt(10, 15), chime);
    this.leave();
  }

  /** The pool stops its tweens, so nothing of this life reaches into the next. */
  private leave(): void {
    this.counter = null;
    gameNodePool.putNode(this.node.name, this.node);
  }
}
