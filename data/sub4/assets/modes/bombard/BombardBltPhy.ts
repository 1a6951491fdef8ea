import { assign, CircleCollider, type Collider, type Contact, type Node, RigidBody, type Vec2, view } from '#engine';
import { ToastMgr } from '../../kv_res/toast/ToastMgr';
import { userData, UserEvent } from '../../QoC/UserData';
import { EventManager } from '../../QoLibs/core/EventManager';
import { CannonShell, VIEW_MARGIN } from '../shared/cannon/CannonShell';
import { bdBallItem } from './bdBallItem';
import { bdBombardMgr } from './bdBombardMgr';
import { bdEmemyItem } from './bdEmemyItem';

/** A bouncing shell survives this many wall contacts and explodes at the next. */
const MOST_BOUNCES = 2;
/** A hit up to this far right of the boulder's middle still rolls it to the right. */
const RIGHT_BIAS = 10;

/** The shell of the bombard mode. What a contact does depends on the other node's name. */
export class BombardBltPhy extends CannonShell {
  private body!: RigidBody;
  private touchWallNum = 0;
  private bombRestitution = 0;

  override onLoad(): void {
    super.onLoad();
    this.body = this.node.requireComponent(RigidBody);
    this.bombRestitution = bdBombardMgr.ins.gameInfo.restitution ?? 0;
    this.setMaterial({ restitution: this.bombRestitution });
  }

  override update(): void {
    super.update();
    // A shell that hardly bounces comes to rest before its last wall contact.
    if (this.touchWallNum > 0 && !this.body.isAwake) this.hitEnemy();
  }

  /** For line mode: the cannon moves the shell by a tween, and physics only reports its contacts. */
  setDisableAllPhy(): void {
    assign(this.body, { gravityScale: 0, type: 'kinematic' });
    this.setMaterial({ friction: 0, restitution: 0 });
  }

  protected onBeginContact(_self: Collider, other: Collider, contact: Contact): void {
    const { node } = other;
    const { name } = node;
    if (name.includes('Enemy')) this.meetEnemy(node);
    else if (name.includes('ball') && !name.includes('ballEnd')) this.meetBoulder(node, contact);
    else if (name.includes('selfRole')) this.hitSelf();
    else if (name.includes('wall') && !bdBombardMgr.ins.isLineMode()) this.meetWall();
    else if (name.includes('Sensor')) this.hitSensor(other);
  }

  protected isOutOfView({ x, y }: Vec2): boolean {
    return y < -view.height / 2 || y > view.height + VIEW_MARGIN || Math.abs(x) > view.width + VIEW_MARGIN;
  }

  /** Every removed shell counts as used, copies included. */
  protected override remove(): void {
    super.remove();
    userData.bombardUseBullet++;
  }

  private meetEnemy(node: Node): void {
    const level = bdBombardMgr.ins;
    const enemy = node.getComponent(bdEmemyItem);
    if (!enemy || (level.isLineMode() && level.gameInfo.EnemyDeadRate === 0)) return;
    this.hitEnemy();
    enemy.playDie();
  }

  private meetBoulder(node: Node, { point }: Contact): void {
    node.getComponent(bdBallItem)?.setBallMove(point.x <= node.worldX + RIGHT_BIAS);
    this.hitEnemy();
  }

  private meetWall(): void {
    if (++this.touchWallNum > MOST_BOUNCES || this.bombRestitution === 0) this.hitEnemy();
  }

  private hitSelf(): void {
    this.hitEnemy();
    EventManager.instance.emit(UserEvent.BOMBARD_HIT_SELFROLE);
    ToastMgr.instance.showToast('你把自己轰死了');
  }

  /** Explodes. The explosion is only visual: it deals no damage. */
  private hitEnemy(): void {
    EventManager.instance.emit(UserEvent.BOMBARD_DO_BOMB, this.blast(0));
    this.markForRemoval();
  }

  private setMaterial(material: Partial<Pick<Collider, 'friction' | 'restitution'>>): void {
    assign(this.node.requireComponent(CircleCollider), material).apply();
  }
}
