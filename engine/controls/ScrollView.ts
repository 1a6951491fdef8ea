import { type TouchEvent, TouchType } from '../input/TouchEvent';
import { animations } from '../loop/animations';
import { director } from '../loop/director';
import { clamp, type Point, Vec2 } from '../math/Vec2';
import { Component } from '../tree/Component';
import type { Node } from '../tree/Node';
import { ScrollAxis } from './ScrollAxis';

export const ScrollEvent = {
  /** Emitted on the scroll view's node, with the scroll view, whenever the content has moved. */
  SCROLLING: 'scrolling',
  /** The content has come to rest. */
  ENDED: 'scroll-ended',
} as const;

/** Design pixels that a finger must travel before a press becomes a drag. */
const DRAG_FROM = 14;

/**
 * Moves `content` within its parent, the view, which it clips. The offset is how far the content's upper left corner
 * lies to the left of and above the view's: from 0 to `maxOffset` on both axes.
 */
export class ScrollView extends Component {
  content!: Node;
  horizontal = false;
  vertical = true;
  inertia = true;
  elastic = true;
  private readonly across = new ScrollAxis();
  private readonly down = new ScrollAxis();
  private dragging = false;
  /** True if the view was hidden while scrolling: its content may then lie beyond its ends. */
  private interrupted = false;

  get view(): Node {
    return this.content.parent!;
  }

  get offset(): Vec2 {
    this.measure();
    return new Vec2(this.across.offset, this.down.offset);
  }

  get maxOffset(): Vec2 {
    this.measure();
    return new Vec2(this.across.max, this.down.max);
  }

  get isScrolling(): boolean {
    return animations.has(this);
  }

  /** Scrolls to an offset, clamped to the range: at once, or gliding for `seconds`. */
  scrollToOffset({ x, y }: Point, seconds = 0): void {
    this.measure();
    if (this.horizontal) this.across.glideTo(x, seconds);
    if (this.vertical) this.down.glideTo(y, seconds);
    if (seconds > 0) animations.add(this);
    else this.place();
  }

  /** Horizontal 0 is the left end, vertical 1 the top. */
  scrollToFraction({ x, y }: Point, seconds = 0): void {
    const max = this.maxOffset;
    this.scrollToOffset({ x: max.x * x, y: max.y * (1 - y) }, seconds);
  }

  stopAutoScroll(): void {
    this.across.stop();
    this.down.stop();
  }

  override _load(): void {
    this.view._clips = true;
  }

  override _enable(): void {
    if (this.interrupted) animations.add(this);
    this.interrupted = false;
    this.node.on(TouchType.START, this.stopAutoScroll, this);
    this.node.on(TouchType.MOVE, this.touchMoved, this);
    this.node.on(TouchType.END, this.touchLeft, this);
    this.node.on(TouchType.CANCEL, this.touchLeft, this);
    this.node.on(TouchType.WHEEL, this.wheelTurned, this);
  }

  override _disable(): void {
    this.node.offTarget(this);
    this.dragging = false;
    // A disabled scroll view only ignores touches: a glide that code asked for goes on.
    if (this.node.activeInHierarchy) return;
    this.interrupted = this.isScrolling;
    animations.delete(this);
  }

  override _destroy(): void {
    animations.delete(this);
  }

  _advance(dt: number): void {
    this.measure();
    const movesAcross = this.horizontal && this.across.advance(dt, this.dragging, this.elastic);
    const movesDown = this.vertical && this.down.advance(dt, this.dragging, this.elastic);
    this.place();
    if (this.dragging || movesAcross || movesDown) return;
    animations.delete(this);
    this.node.emit(ScrollEvent.ENDED, this);
  }

  private touchMoved(event: TouchEvent): void {
    if (!this.dragging) {
      const way = event.location.clone().subtract(event.startLocation);
      if (Math.max(this.horizontal ? Math.abs(way.x) : 0, this.vertical ? Math.abs(way.y) : 0) < DRAG_FROM) return;
      this.dragging = true;
      director.input.takeOver(this.node);
      animations.add(this);
    }
    event.stopPropagation();
    event.isDrag = true;
    this.measure();
    if (this.horizontal) this.across.drag(-event.delta.x / this.view.worldScaleX, this.elastic);
    if (this.vertical) this.down.drag(event.delta.y / this.view.worldScaleY, this.elastic);
    this.place();
  }

  private touchLeft(): void {
    if (!this.inertia) this.stopAutoScroll();
    this.dragging = false;
    animations.add(this);
  }

  private wheelTurned({ delta }: TouchEvent): void {
    const { x, y } = this.offset;
    this.scrollToOffset(this.vertical ? { x, y: y - delta.y } : { x: x - delta.y, y });
    // The next frame finds the content at rest and says so.
    animations.add(this);
  }

  /** Reads offset and range from the content's node, because game code moves and resizes that node too. */
  private measure(): void {
    const { content, view } = this;
    this.across.max = clamp(content.width - view.width, 0, Infinity);
    this.down.max = clamp(content.height - view.height, 0, Infinity);
    this.across.offset = this.restX - content.x;
    this.down.offset = content.y - this.restY;
  }

  private place(): void {
    const { content } = this;
    const x = this.horizontal ? this.restX - this.across.offset : content.x;
    const y = this.vertical ? this.restY + this.down.offset : content.y;
    if (x === content.x && y === content.y) return;
    content.setPosition(x, y);
    this.node.emit(ScrollEvent.SCROLLING, this);
  }

  private get restX(): number {
    return this.content.width * this.content.anchorX - this.view.width * this.view.anchorX;
  }

  private get restY(): number {
    return this.view.height * (1 - this.view.anchorY) - this.content.height * (1 - this.content.anchorY);
  }
}
