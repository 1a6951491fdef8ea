import { type BoxCollider, type Label, type Node, type Point, type Sprite, stopTweens, tween } from '#engine';
import { EBattleLayer, GameEvent } from '../../kv_battle/core/GameConst';
import { gameMgr } from '../../kv_battle/core/GameManager';
import { ORGAN_HEIGHT } from '../../QoC/tables/boards/gateHeights';
import { ComponentBase } from '../../QoLibs/ui/ComponentBase';
import { rowStep } from './boards';
import { EnemyWater } from './EnemyWater';
import { OrganKind } from './poolKeys';

const USUAL_WIDTH = 160;
/** An organ that steps below this height is removed, so that none lies before the muzzle. */
const LOWEST_Y = 380;

const LOOKS: Record<number, { sign: string | null; tint: string } | undefined> = {
  [OrganKind.COPY]: { sign: 'X', tint: '#00ff00' },
  [OrganKind.COPY_AND_BOUNCE]: { sign: 'X', tint: '#00ff00' },
  [OrganKind.BOUNCE]: { sign: null, tint: '#7f7f7f' },
  [OrganKind.EAT]: { sign: '-', tint: '#ff0000' },
  [OrganKind.BUFF]: { sign: '+', tint: '#0000ff' },
};
const TWITCH = tween<Node>().set({ scale: 1.15 }).to(0.15, { scale: 1 });
const BURST = tween<Node>().to(0.25, { scale: 1.6, opacity: 0 }, { easing: 'sineOut' });

/** An organ's settings, from its table row. */
export interface sensorVo {
  funcTag: number;
  exParams: number;
  /** If 0 or missing, `USUAL_WIDTH`. */
  width?: number;
  /** In the coordinates of the organ's parent. */
  beginPos: Point;
  angle?: number;
}

/** An organ: a floating gate, bumper or pickup that acts on balls. The ball detects the contact and calls the organ. */
export class WaterBaseSensor extends ComponentBase {
  /** An `OrganKind`. */
  funcTag = 0;
  /** The factor, the balls that can still be eaten, the extra shots, or the boss's hit points. */
  exParams = 0;
  // The boss and the weapon organ have only some of these parts.
  /** The parent of the organ's pictures. It outlives the organ for a moment, to fade out. */
  look: Node | null = null;
  collider: BoxCollider | null = null;
  itemSp: Sprite | null = null;
  rigthNode: Node | null = null;
  leftNode: Node | null = null;
  descLb: Label | null = null;

  init({ funcTag, exParams, width, beginPos, angle = 0 }: sensorVo): void {
    this.funcTag = funcTag;
    this.exParams = exParams;
    this.node.position = beginPos;
    this.refDesc();
    // The boss's `EnemyWater` steps, escapes and returns the node to the pool.
    if (funcTag === OrganKind.BOSS) return this.node.requireComponent(EnemyWater).init(exParams);
    this.shape(width || USUAL_WIDTH, angle);
    this.hear(GameEvent.ROUND_END, this.moveStep);
  }

  getColor(): string {
    return LOOKS[this.funcTag]?.tint ?? '#ffffff';
  }

  getDesc(): string {
    const look = LOOKS[this.funcTag];
    if (!look) return '???';
    // The count can drop below 0, because all balls that arrive in the same physics step are eaten.
    return look.sign ? look.sign + Math.max(0, this.exParams) : '';
  }

  getFuncTag(): number {
    return this.funcTag;
  }

  getFuncValue(): number {
    return this.exParams;
  }

  subEatBlt(): void {
    this.exParams--;
    this.refDesc();
    if (this.exParams > 0) this.twitch();
    else this.remove();
  }

  bossAttacked(damage: number): void {
    this.node.requireComponent(EnemyWater).attacked(damage);
  }

  twitch(): void {
    if (this.node.isDoomed || !this.look) return;
    stopTweens(this.look);
    TWITCH.clone(this.look).start();
  }

  /** Destroys the organ, which keeps acting until the end of the physics step. */
  remove(): void {
    const { node, look } = this;
    if (node.isDoomed) return;
    node.destroy();
    if (!look) return;
    stopTweens(look);
    look.setParent(gameMgr.getLayer(EBattleLayer.LayerEffect), true);
    BURST.clone(look)
      .call(() => look.destroy())
      .start();
  }

  private shape(width: number, angle: number): void {
    const { collider, itemSp, descLb } = this;
    this.node.angle = angle;
    for (const part of [this.node, collider?.node, itemSp?.node]) part?.setSize(width, ORGAN_HEIGHT);
    collider?.apply();
    if (itemSp) itemSp.color = this.getColor();
    if (descLb) descLb.node.angle = -angle;
    this.rigthNode?.setPosition(width / 2, 0);
    this.leftNode?.setPosition(-width / 2, 0);
  }

  private refDesc(): void {
    if (this.descLb) this.descLb.text = this.getDesc();
  }

  private moveStep(): void {
    this.node.y -= rowStep();
    if (this.node.worldY < LOWEST_Y) this.remove();
  }
}
