// Not used by any screen yet: for zooming a picture that is larger than the screen.

import {
  Component,
  Label,
  type Node,
  type Point,
  type ScrollView,
  Sprite,
  type TouchEvent,
  TouchType,
  tween,
} from '#engine';
import { App } from '../Core/App';

const WHEEL_STEP = 0.1;
/** The change in finger distance, since the pinch began, that would double the zoom in one move. */
const PINCH_DISTANCE = 10_000;
const ORIGIN: Point = { x: 0, y: 0 };
const SINE_IN = { easing: 'sineIn' } as const;

/** Zooms a scroll view's centred content, keeps it inside the view, and hides the pictures and labels outside. */
export class HandTool extends Component {
  /** The scroll content. Its first child is the zoomed picture, and the content's size follows the zoom. */
  content!: Node;
  scrollCom!: ScrollView;
  /** The zoom range, before it is fitted to the screen. */
  readonly rang = { max: 0.7, min: 0.3 };
  contentInitWidth = 0;
  /** The zoom at the start. */
  contentScale = 1;
  scrollEnabled = true;
  /** The fingers' distance and midpoint when the running pinch began. */
  private beforeLen: number | null = null;
  private startWordP: Point | null = null;
  private allSp: Node[] = [];

  private get picture(): Node {
    return this.content.children[0];
  }

  private get factor(): number {
    return this.content.width / this.contentInitWidth;
  }

  override start(): void {
    const ratio = Math.max(App.UIManage.quanPingYRat, App.UIManage.quanPingXRat);
    this.contentInitWidth = this.content.width;
    this.rang.min *= ratio;
    this.picture.scale = this.contentScale = this.rang.max *= ratio;
    this.resize(this.contentScale);
    this.node.on(TouchType.END, this.onTouchEnd, this);
    this.node.on(TouchType.CANCEL, this.onTouchEnd, this);
    this.node.on(TouchType.WHEEL, this.onWheel, this);
    const drawn = [...this.picture.getComponentsInChildren(Sprite), ...this.picture.getComponentsInChildren(Label)];
    this.allSp = drawn.map(({ node }) => node);
  }

  override update(): void {
    this.checkVisible();
  }

  setScrollEnabled(enabled: boolean): void {
    this.scrollCom.enabled = this.scrollEnabled = enabled;
  }

  /** Handles one move of a pinch. The engine reports only one finger, so the caller must supply both. */
  onPinch(first: Point, second: Point): void {
    const distance = Math.hypot(first.x - second.x, first.y - second.y);
    this.beforeLen ??= distance;
    this.startWordP ??= { x: (first.x + second.x) / 2, y: (first.y + second.y) / 2 };
    this.ScaleAnction(this.startWordP, (distance - this.beforeLen) / PINCH_DISTANCE);
  }

  /** Zooms by the fraction `step` around a screen point. Panning is disabled until the next touch ends. */
  ScaleAnction(point: Point, step: number): void {
    if (!this.scrollEnabled) return;
    const { content } = this;
    this.scrollCom.enabled = false;
    const factor = this.factor * (1 + step);
    if (factor > this.rang.max || factor < this.rang.min) return;
    const { x, y } = content.toLocal(point);
    this.resize(1 + step);
    this.picture.scale = this.factor;
    content.position = this.LimitPosRange({ x: content.x - x * step, y: content.y - y * step });
  }

  /** Clamps a position so that the content still covers the view. */
  LimitPosRange({ x, y }: Point): Point {
    const slackX = (this.content.width - this.node.width) / 2;
    const slackY = (this.content.height - this.node.height) / 2;
    return { x: Math.min(slackX, Math.max(-slackX, x)), y: Math.min(slackY, Math.max(-slackY, y)) };
  }

  /** Pans until the target is in the middle of the view, shifted by `extra`. */
  ScrollToNode(target: Node, seconds = 0.2, extra = ORIGIN): void {
    const { x, y } = this.content.toLocal(target.worldPosition);
    const centred = this.LimitPosRange({ x: -x, y: -y });
    const position = { x: centred.x + extra.x, y: centred.y + extra.y };
    this.scrollCom.enabled = seconds === 0;
    if (seconds === 0) {
      this.content.position = position;
      return;
    }
    tween(this.content)
      .to(seconds, { position }, SINE_IN)
      .call(() => (this.scrollCom.enabled = true))
      .start();
  }

  ScrollAndScaleToNode(
    target: Node,
    done?: (() => void) | null,
    seconds = 0.2,
    scale = this.rang.max,
    extra = ORIGIN,
  ): void {
    this.scrollCom.enabled = false;
    const growth = scale / this.factor;
    const { x, y } = this.content.toLocal(target.worldPosition);
    this.resize(growth);
    const position = this.LimitPosRange({ x: extra.x - x * growth, y: extra.y - y * growth });
    tween(this.content).to(seconds, { position }, SINE_IN).start();
    tween(this.picture)
      .to(seconds, { scale }, SINE_IN)
      .call(() => {
        this.scrollCom.enabled = true;
        done?.();
      })
      .start();
  }

  private resize(growth: number): void {
    this.content.setSize(this.content.width * growth, this.content.height * growth);
  }

  private onWheel({ location, delta }: TouchEvent): void {
    this.ScaleAnction(location, delta.y > 0 ? WHEEL_STEP : -WHEEL_STEP);
  }

  private onTouchEnd(): void {
    this.beforeLen = this.startWordP = null;
    this.scrollCom.enabled = this.scrollEnabled;
  }

  private checkVisible(): void {
    const { content, allSp } = this;
    const zoom = this.picture.scale;
    for (let i = 0; i < allSp.length; i++) {
      const node = allSp[i];
      const x = (node.worldX - content.worldX) / content.worldScaleX + content.x;
      const y = (node.worldY - content.worldY) / content.worldScaleY + content.y;
      const isInView =
        2 * Math.abs(x) < this.node.width + node.width * zoom &&
        2 * Math.abs(y) < this.node.height + node.height * zoom;
      node.opacity = isInView ? 255 : 0;
    }
  }
}
