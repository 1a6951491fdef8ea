import {
  CircleCollider,
  type Collider,
  Component,
  ContactEvent,
  instantiate,
  type Node,
  type RigidBody,
  Vec2,
} from '#engine';
import { GameAudio } from '../../kv_battle/core/GameAudio';
import { GameEvent } from '../../kv_battle/core/GameConst';
import { MathHelper } from '../../kv_battle/core/MathHelper';
import { SoundsName } from '../../QoC/SoundsName';
import { EventManager } from '../../QoLibs/core/EventManager';
import { Logger } from '../../QoLibs/core/Logger';
import { BASIN } from './boards';
import { EnemyWater } from './EnemyWater';
import { OrganKind } from './poolKeys';
import { waterRow } from './rules';
import { WaterBaseSensor } from './WaterBaseSensor';
import type { WaterShooter } from './WaterShooter';

/** Physics units a second. */
export const BALL_SPEED = 40;
const USUAL_LIFE = 20;
/**
 * A ball is normally removed at its first contact after its life has ended. A stuck ball is removed this many seconds
 * later.
 */
const LONGEST_OVERTIME = 3;
/** A ball hits swimmers this many times; the next contact removes it. */
const MOST_HITS = 21;
/** A ball and all copies descended from it are copied only by the first this many organs that they touch. */
const MOST_ORGANS = 3;
const COPY_DELAY = 0.1;
const FAN_DEGREES = 5;

const velocity = new Vec2();

/** A ball of the water cannon. Physics bounces it; its contacts damage swimmers and trigger organs. */
export class BaseWaterBltPhy extends Component {
  body!: RigidBody;
  /** The trail's picture, which points along x. */
  trail!: Node;
  private _lifeTime = USUAL_LIFE;
  /**
   * The ids of the organs that this ball or the balls it was copied from have touched. Never mutated: copies share it.
   */
  private _effectNames: readonly number[] = [];
  private _attTimes = 0;
  private _shooter: WaterShooter | null = null;
  private _atkValue = 1;

  override onLoad(): void {
    this._lifeTime = waterRow().destructionTime || USUAL_LIFE;
    this.node.requireComponent(CircleCollider).on(ContactEvent.BEGIN, this.beginContact, this);
  }

  override update(dt: number): void {
    this._lifeTime -= dt;
    if (this.node.worldY < BASIN.bottomLine || this._lifeTime < -LONGEST_OVERTIME) return this.remove();
    this.trail.angle = this.body.getLinearVelocity(velocity).angle;
  }

  setBltShooter(shooter: WaterShooter | null): void {
    this._shooter = shooter;
  }

  setAtkValue(damage: number): void {
    this._atkValue = damage;
  }

  /** Takes only the direction: every ball has the same speed. */
  setSp(x: number, y: number): void {
    velocity.set(x, y).normalize().scale(BALL_SPEED);
    this.body.setLinearVelocity(velocity.x, velocity.y);
    this.trail.angle = velocity.angle;
  }

  private beginContact(_self: Collider, other: Collider): void {
    if (this._lifeTime <= 0) this.remove();
    const { name } = other.node;
    if (name.includes('Enemy')) this.hitEnemy(other.node);
    else if (name.includes('Sensor')) this.hitSensor(other);
  }

  private hitEnemy(enemy: Node): void {
    if (++this._attTimes > MOST_HITS) this.remove();
    else enemy.getComponent(EnemyWater)?.attacked(this._atkValue);
  }

  private hitSensor(collider: Collider): void {
    const organ = collider.node.getComponentInParents(WaterBaseSensor);
    if (!organ) return Logger.warn('未定义的副玩法6触发器', collider.tag);
    const kind = organ.getFuncTag();
    if (kind !== OrganKind.BOSS && this._effectNames.includes(organ.node.id)) return;
    this._effectNames = [...this._effectNames, organ.node.id];
    switch (kind) {
      case OrganKind.COPY:
      case OrganKind.COPY_AND_BOUNCE:
        return this.cloneBlt(organ);
      case OrganKind.EAT:
        return this.eatBlt(organ);
      case OrganKind.BUFF:
        EventManager.instance.emit(GameEvent.GET_BUFF, { value: organ.getFuncValue() });
        return this.pickUp(organ);
      case OrganKind.WEAPON:
        EventManager.instance.emit(GameEvent.GET_WEAPON);
        return this.pickUp(organ);
      case OrganKind.BOSS:
        return organ.bossAttacked(this._atkValue);
      default:
        if (kind !== 0 && kind !== OrganKind.BOUNCE) Logger.warn('未定义的副玩法6触发器', kind);
    }
  }

  private eatBlt(organ: WaterBaseSensor): void {
    this.remove();
    organ.subEatBlt();
    GameAudio.instance.play(SoundsName.gulp);
  }

  private pickUp(organ: WaterBaseSensor): void {
    organ.remove();
    GameAudio.instance.play(SoundsName.addition);
  }

  private cloneBlt(organ: WaterBaseSensor): void {
    const touched = this._effectNames;
    if (touched.length > MOST_ORGANS) return Logger.warn('子弹触发器数量超过4个不进行clone');
    const factor = organ.getFuncValue();
    GameAudio.instance.play(SoundsName.SPLIT);
    organ.twitch();
    this.scheduleOnce(() => this.makeCopies(factor, touched), COPY_DELAY);
  }

  /** Makes `factor` - 1 copies. Copies always deal 1 damage, whatever the gun. */
  private makeCopies(factor: number, touched: readonly number[]): void {
    const { node, _shooter: shooter } = this;
    const fan = MathHelper.getNewVector(this.body.linearVelocity, FAN_DEGREES, factor + 1);
    for (const { x, y } of fan.slice(1, factor)) {
      const copy = node.parent!.addChild(instantiate(node)).requireComponent(BaseWaterBltPhy);
      copy._effectNames = touched;
      copy.setBltShooter(shooter);
      copy.setSp(x, y);
      shooter?.addBltRecord();
    }
  }

  /** The node is destroyed after the physics step, so other contacts of the same step still count. */
  private remove(): void {
    if (this.node.isDoomed) return;
    this._shooter?.subBltRecord();
    this.node.destroy();
  }
}
