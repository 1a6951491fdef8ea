import { Component, type Node, Vec2, view } from '#engine';
import type { HitMark } from './HitMark';

/** Numbers keep this far from the right edge of the view, and begin this far above the enemy: over his bar. */
const MARGIN = 70;
const ABOVE_HEAD = 46;

let live: DamageNumbers | null = null;
const body = new Vec2();
const head = new Vec2();

/** Shows what a hit has cost the enemy on that node; `big` for bosses and the house. Nothing in a layer without numbers. */
export const showDamage = (target: Node, amount: number, big = false): void => live?.show(target, amount, big);

/** A fixed set of hit marks. Numbers that would cover each other add up; when all are in use, more could not be read. */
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
    const height = target.height * target.scaleY;
    target.getWorldPosition(body);
    body.set(Math.min(body.x, view.width - MARGIN), body.y + (0.5 - target.anchorY) * height);
    this.node.toLocal(body, body);
    // The house, which stands on its middle, has its number on its wall.
    head.set(body.x, body.y + (target.anchorY === 0 ? height / 2 : 0) + ABOVE_HEAD * (big ? 1.7 : 1));
    const mark = this.marks.find(coversHead) ?? this.marks.find(isIdle);
    if (mark?.isFading) mark.begin(head, big);
    mark?.add(amount, body);
  }
}

const coversHead = (mark: HitMark) => mark.covers(head);
const isIdle = (mark: HitMark) => mark.isIdle;
