import { Component, lerp, type Node, type Point } from '#engine';

/** The range of follow rates: the share of the remaining distance that a figure covers per second. */
const speedRang = [2, 16];

/** One figure of the crowd. Each trails the crowd's node at its own rate, so a drag stretches the crowd. */
export class DropRoleItem extends Component {
  private _folTarget: Node | null = null;
  private readonly _offsetPos = { x: 0, y: 0 };
  private _folSpeed = 1;

  /** The figure's parent and the target's parent must share their origin. */
  setFolTarget(target: Node, worldPosition: Point): void {
    const { node } = this;
    this._folTarget = target;
    node.position = node.parent!.toLocal(worldPosition);
    this._offsetPos.x = node.x - target.x;
    this._offsetPos.y = node.y - target.y;
    this._folSpeed = lerp(speedRang[0], speedRang[1], Math.random());
  }

  /** The height of the figure's slot above the crowd's node. */
  get height(): number {
    return this._offsetPos.y;
  }
  set height(height: number) {
    this._offsetPos.y = height;
  }

  override update(dt: number): void {
    const { node, _folTarget: target, _offsetPos: offset } = this;
    if (!target?.isValid) return;
    const share = Math.min(1, this._folSpeed * dt);
    node.x += (target.x + offset.x - node.x) * share;
    node.y += (target.y + offset.y - node.y) * share;
  }
}
