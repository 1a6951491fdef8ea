import { type Collider, type Node, type RigidBody, Vec2, view } from '#engine';
import { GameEvent } from '../../kv_battle/core/GameConst';
import { layerMgr } from '../../kv_battle/core/LayerHelper';
import { EventManager } from '../../QoLibs/core/EventManager';
import { CannonShell, VIEW_MARGIN } from '../shared/cannon/CannonShell';
import { defenseRow } from '../shared/wall/defenseRow';

export const SHELL_KEY = 'BaseBltPhy';
/** The share of an enemy's hit points that a blast takes, if the level's row has no `fireDamage`. */
const USUAL_FIRE_DAMAGE = 0.35;
/** The speed, in physics units a second, at which the trail has scale 1. */
const FULL_TRAIL_SPEED = 26;

const velocity = new Vec2();

/** The shell of the defense cannon. What a contact does depends on the other node's name. */
export class BaseBltPhy extends CannonShell {
  body!: RigidBody;
  trail!: Node;

  override update(): void {
    super.update();
    this.body.getLinearVelocity(velocity);
    this.trail.angle = velocity.angle;
    this.trail.scaleX = velocity.length / FULL_TRAIL_SPEED;
  }

  protected onBeginContact(_self: Collider, other: Collider): void {
    const { name } = other.node;
    if (name.includes('Enemy')) this.hitEnemy();
    else if (name.includes('myWall') && this._allowHitWall) this.hitSelf();
    else if (name.includes('底部墙')) this.hitEnemy();
    else if (name.includes('Sensor')) this.hitSensor(other);
  }

  /** Only the right edge is tested: every other flight ends on the road. */
  protected isOutOfView({ x }: Vec2): boolean {
    return x > view.width + VIEW_MARGIN;
  }

  private hitEnemy(): void {
    EventManager.instance.emit(GameEvent.BATTLE_THROW_BOOM, this.blast(defenseRow().fireDamage || USUAL_FIRE_DAMAGE));
    this.markForRemoval();
  }

  private hitSelf(): void {
    const { hp, doorDamage } = defenseRow();
    EventManager.instance.emit(GameEvent.SHAKE);
    layerMgr.heroCar.attacked(Math.ceil(hp * doorDamage));
    this.markForRemoval();
  }
}
