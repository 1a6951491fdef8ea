import { Collider, type Node } from '#engine';
import { GameAudio } from '../../kv_battle/core/GameAudio';
import { SoundsName } from '../../QoC/SoundsName';
import { BALL_MODES } from '../balls/ballModes';
import type { Ball } from '../balls/board/Ball';
import { BallBoard } from '../balls/board/BallBoard';
import { SideBullet } from './SideBullet';

const SHREDS_AFTER = 0.01;
/** Degrees a second. */
const SAW_SPEED = 540;

/** A board above the battle, whose cup is dragged and whose balls fall into the hero's hopper. */
export abstract class sideModelBase extends BallBoard {
  protected readonly ballMode = BALL_MODES.side;
  protected override readonly weaponTakesEffectAfter: number = 0.05;
  private readonly saws: Node[] = [];

  override start(): void {
    super.start();
    for (const { node } of this.node.getComponentsInChildren(Collider)) {
      if (node.name !== 'shredder') continue;
      this.saws.push(...node.children.filter((child) => child.name === 'saw'));
      this.onBall('touching', node, (ball) => ball && this.shred(ball));
    }
  }

  override update(dt: number): void {
    super.update(dt);
    for (let i = 0; i < this.saws.length; i++) this.saws[i].angle -= SAW_SPEED * dt;
  }

  protected override cloneBullet(original: Node, source: number, x: number, y: number): Node {
    const node = super.cloneBullet(original, source, x, y);
    node.requireComponent(SideBullet).board = this;
    return node;
  }

  private shred(ball: Ball): void {
    this.scheduleOnce(() => {
      if (ball.isGone) return;
      GameAudio.instance.play(SoundsName.gulp);
      ball.node.destroy();
    }, SHREDS_AFTER);
  }
}
