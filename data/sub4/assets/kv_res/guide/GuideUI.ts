import {
  clamp,
  instantiate,
  isValid,
  type Label,
  type Node,
  Rect,
  stopTweens,
  type TouchEvent,
  TouchType,
  tween,
  Vec2,
  view,
} from '#engine';
import { ComponentBase } from '../../QoLibs/ui/ComponentBase';
import { ResUtil } from '../../QoLibs/ui/ResUtil';
import { TOP_BAR_HEIGHT } from '../kit/theme';
import { GuideConfig, type GuideInfo } from './GuideConfig';

/** The hole is this much smaller than its target. */
const RIM = 4;
/** The distance from the target's middle to the bubble's. Without room above, finger and bubble go below the target. */
const BUBBLE_DISTANCE = 310;
const TAIL_DISTANCE = 58;
/** A finger below the target is moved this much closer, or it would seem to point at the next row. */
const CLOSER_FROM_BELOW = 66;
const BUBBLE_PADDING = 40;
const FADE_SECONDS = 0.2;
/** The shade's opacity for a weak guide: lighter, because the screen stays usable. */
const WEAK_SHADE = 130;

const bounds = new Rect();
const point = new Vec2();

/** The active node named `name` at any depth below `parent`, searched breadth first. */
function findBelow(parent: Node, name: string): Node | null {
  const queue = [...parent.children];
  for (const node of queue) {
    if (!node.active) continue;
    if (node.name === name) return node;
    queue.push(...node.children);
  }
  return null;
}

/** Shades the screen around one control, points at the control, and decides which touches pass through. */
export class GuideUI extends ComponentBase {
  /** `MainScene` preloads this prefab, and it stays loaded for the rest of the run. */
  static readonly ADDRESS = { bundleName: 'kv_main', path: 'ui/GuideUI' } as const;

  /** A new overlay as the parent's last child; null if the prefab is not in memory. */
  static createNow(parent: Node): GuideUI | null {
    const prefab = ResUtil.loadAssetSync(this.ADDRESS.path, this.ADDRESS.bundleName);
    return prefab && parent.addChild(instantiate(prefab)).requireComponent(GuideUI);
  }

  /** The hole in the shade: this node's rectangle. */
  mask!: Node;
  shade!: Node;
  finger!: Node;
  fingerTag!: Node;
  chat!: Node;
  bubble!: Node;
  bubbleTail!: Node;
  chatLabel!: Label;
  private _guideInfo: GuideInfo | null = null;
  private _target: Node | null = null;
  private _preventSwallow = false;
  private _clickCb: (() => void) | null = null;

  override onLoad(): void {
    super.onLoad();
    for (const type of [TouchType.START, TouchType.MOVE, TouchType.END, TouchType.CANCEL]) {
      this.node.on(type, this._checkPreventSwallow, this);
    }
    this.initUI();
  }

  override start(): void {
    super.start();
    tween(this.fingerTag).to(0.3, { y: 130 }).to(0.3, { y: 170 }).repeatForever().start();
  }

  /** Follows the target every frame: it may still be moving, in a list or on an opening popup. */
  override update(): void {
    if (isValid(this._target)) this._follow(this._target);
  }

  refresh(info: GuideInfo): void {
    this._guideInfo = info;
    const steps = info.nodePath?.split('/').filter(Boolean) ?? [];
    const found = steps.reduce((at: Node | null, name) => at && findBelow(at, name), this.node.parent);
    this._target = steps.length > 0 ? found : null;
    this.initUI();
    stopTweens(this.node);
    // Not by the tween: one that starts in another's callback waits for the next frame.
    this.node.opacity = 0;
    tween(this.node).to(FADE_SECONDS, { opacity: 255 }).start();
  }

  refreshById(id: number): void {
    const info = GuideConfig.getGuideInfo(id);
    if (!info) throw new Error(`There is no guide ${id}`);
    this.refresh(info);
  }

  /** `callback` runs on every touch event, inside or outside the hole. */
  setClickCb(callback: () => void): void {
    this._clickCb = callback;
  }

  /** Lays out hole, finger and bubble. Before the first `refresh` only the shade is shown. */
  initUI(): void {
    const { showFinger = false, text = '', weak = false } = this._guideInfo ?? {};
    this.shade.opacity = weak ? WEAK_SHADE : 255;
    this.finger.active = showFinger && this._target !== null;
    this.bubbleTail.active = this._target !== null;
    this.chat.active = text !== '';
    this.chatLabel.text = text;
    this.bubble.width = this.chatLabel.textWidth + 2 * BUBBLE_PADDING;
    if (this._target) return this._follow(this._target);
    this.mask.setPosition(view.width, 0);
    this.mask.setSize(0, 0);
    this.chat.setPosition(0, 0);
    this.bubble.setPosition(0, 0);
  }

  private _follow(target: Node): void {
    const { x, y, width, height } = target.getWorldBounds(bounds);
    const worldX = x + width / 2;
    const worldY = y + height / 2;
    this.node.toLocal(point.set(worldX, worldY), point);
    this.mask.position = this.finger.position = this.chat.position = point;
    this.mask.setSize(target.width - RIM, target.height - RIM);

    const side = worldY + BUBBLE_DISTANCE + this.bubble.height / 2 < view.height - TOP_BAR_HEIGHT ? 1 : -1;
    const reach = this.bubble.width / 2 + 12;
    this.bubble.setPosition(clamp(worldX, reach, view.width - reach) - worldX, side * BUBBLE_DISTANCE);
    this.finger.scaleY = side;
    // Below the target the tail would touch the next row: there only the finger points.
    this.bubbleTail.active = side > 0;
    this.bubbleTail.setPosition(-this.bubble.x, -TAIL_DISTANCE);
    if (side < 0) this.finger.y = this.chat.y = point.y + CLOSER_FROM_BELOW;
  }

  /** Passes a touch on while it stays in the hole; once it leaves the hole, the rest of the touch is swallowed. */
  private _checkPreventSwallow(event: TouchEvent): void {
    if (!this._guideInfo) return;
    if (event.type === TouchType.START || this._preventSwallow) {
      this._preventSwallow = this._guideInfo.weak || this.mask.containsPoint(event.location);
    }
    event.passOn = this._preventSwallow;
    // Stop the bubbling, or the overlay's parents would get the touch twice: from here and from the control beneath.
    event.stopPropagation();
    this._clickCb?.();
  }
}
