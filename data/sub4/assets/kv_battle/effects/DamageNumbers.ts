import { Component, type Node, Vec2, view } from '#engine';
import type { HitMark } from './HitMark';

/**
 * Numbers keep `MARGIN` from the right edge of the view, and start `ABOVE_HEAD` above the enemy to clear its HP bar.
 */
const MARGIN = 70;
const ABOVE_HEAD = 46;

let live: DamageNumbers | null = null;
const body = new Vec2();
const head = new Vec2();

/**
 * Shows a damage number over `target`; `big` is for bosses and the house. Does nothing in a layer without
 * `DamageNumbers`.
 */
export const showDamage = (target: Node, amount: number, big = false): void => live?.show(target, amount, big);

/**
 * Shows damage with a fixed set of `HitMark`s. Numbers that would overlap are added up. When all marks are in use a hit
 * shows nothing, as more numbers could not be read anyway.
 */
export class DamageNumbers extends Component {
  marks: HitMark[] = [];

  override onLoad(): void {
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
    // Enemies are anchored at the feet: show the number above the head. The house is anchored at its centre: show it
    // there.
    head.set(body.x, body.y + (target.anchorY === 0 ? height / 2 : 0) + ABOVE_HEAD * (big ? 1.7 : 1));
    const mark = this.marks.find(coversHead) ?? this.marks.find(isIdle);
    if (mark?.isFading) mark.begin(head, big);
    mark?.add(amount, body);
  }
}

const coversHead = (mark: HitMark) => mark.covers(head);
const isIdle = (mark: HitMark) => mark.isIdle;
