import { Component, type Node, Vec2, view } from '#engine';
import type { HitMark } from './HitMark';

/** Numbers keep this far from the right edge of the view. */
const MARGIN = 70;

let live: DamageNumbers | null = null;
const place = new Vec2();

/** Shows what a hit has cost the enemy on that node; `big` for bosses and the house. Nothing in a layer without numbers. */
export const showDamage = (target: Node, amount: number, big = false): void => live?.show(target, amount, big);

/** A fixed set of hit marks. When all are in use a hit goes without: more could not be read. */
export class DamageNumbers extends Component {
  marks: HitMark[] = [];

  override onLoad(): void {
    // oxlint-disable-next-line typescript/no-this-alias
    live = this;
  }

  override onDestroy(): void {
    if (live === this) live = null;
  }

  show(target: Node, amount: number, big: boolean): void {
    if (!(amount > 0)) return;
    let idle: HitMark | null = null;
    for (let i = 0; i < this.marks.length; i++) {
      const mark = this.marks[i];
      if (mark.gathersFor(target)) return mark.add(amount);
      if (mark.isIdle) idle = mark;
    }
    if (!idle) return;
    const height = target.height * target.scaleY;
    target.getWorldPosition(place);
    idle.node.setWorldPosition(Math.min(place.x, view.width - MARGIN), place.y + (0.5 - target.anchorY) * height);
    idle.begin(target, height / 2 + 30, big);
    idle.add(amount);
  }
}
