import { Component, lerp, type Node, type Point, Vec2 } from '#engine';
import { SoundsName } from '../../QoC/SoundsName';
import { RandomUtil } from '../../QoLibs/math/RandomUtil';
import { AnimUtil } from '../../QoLibs/ui/AnimUtil';
import { GameAudio } from '../core/GameAudio';
import { gameMgr } from '../core/GameManager';
import { gameNodePool } from '../core/GameNodePool';
import { energyBurst } from './energyBurst';

const LEG_SECONDS = 1.4;
const BLINK_SECONDS = 1;
const BLINKS = 3;

const chime = () => GameAudio.instance.play(SoundsName.ENERGY);

/** The energy bean that a dead carrier drops. A tap on it adds food. */
export class DropEnegyItemCtl extends Component {
  private effectTopLayer: Node | null = null;
  private readonly _targetWPos = new Vec2();
  private _addEngergy = 0;
  /** True while the bean cannot be collected. */
  private _isMoveing = true;
  private way: readonly Point[] = [];
  private age = 0;

  /** After a tap, energy icons will fly on `layer` to the world point `target`. */
  init(target: Point, layer: Node | null = null, energy = 0): void {
    this._targetWPos.copy(target);
    this.effectTopLayer = layer;
    this._addEngergy = energy;
    this._isMoveing = false;
    this.node.scale = 1;
    AnimUtil.breathAnim(this.node, 1.3, 1);
  }

  /** The bean wanders from point to point, blinks and is gone. A pause costs it nothing of that time. */
  playRandomMove(points: readonly Point[]): void {
    this.way = [this.node.position, ...points];
    this.age = 0;
    this.node.opacity = 255;
  }

  override update(dt: number): void {
    if (gameMgr.pause) return;
    const { node, way } = this;
    const legs = way.length - 1;
    const walked = (this.age += dt) / LEG_SECONDS;
    const leg = Math.floor(walked);
    if (leg < legs) {
      const from = way[leg];
      const to = way[leg + 1];
      return node.setPosition(lerp(from.x, to.x, walked - leg), lerp(from.y, to.y, walked - leg));
    }
    const blinks = (this.age - legs * LEG_SECONDS) / BLINK_SECONDS;
    node.opacity = 255 * Math.abs(1 - 2 * (blinks % 1));
    if (blinks >= BLINKS) gameNodePool.putNode(node.name, node);
  }

  onClick(): void {
    if (this._isMoveing || !this.effectTopLayer) return;
    this._isMoveing = true;
    gameMgr.foodNum += this._addEngergy;
    this.showEnergy(this.effectTopLayer);
    gameNodePool.putNode(this.node.name, this.node);
  }

  /** Shows 10 to 14 flying icons. The limit is drawn anew in each round, so high counts are rare. */
  private showEnergy(layer: Node): void {
    let icons = 0;
    while (icons < 5 + RandomUtil.randomInt(5, 10)) icons++;
    energyBurst(layer, this.node.worldPosition, this._targetWPos, icons, chime);
  }
}
