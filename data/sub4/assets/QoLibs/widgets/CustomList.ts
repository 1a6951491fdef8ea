import {
  ButtonEvent,
  Call,
  Component,
  instantiate,
  type Node,
  type Prefab,
  ScrollEvent,
  ScrollView,
  Widget,
} from '#engine';
import { Logger } from '../core/Logger';
import { TimerManager } from '../time/TimerManager';
import { ListGrid } from './ListGrid';

export enum CustomListType {
  HORIZONTAL = 1,
  VERTICAL,
  GRID,
}

/** The axis along which a grid fills first. The grid scrolls along the other axis. */
export enum CustomListAxis {
  HORIZONTAL,
  VERTICAL,
}

const SLICE_MS = 16;
const SLICE_PAUSE_MS = 10;

interface Item {
  readonly node: Node;
  index: number;
}

/** A recycling list on the node's `ScrollView`: shows `numItems` entries with a fixed set of reused nodes. */
export class CustomList extends Component {
  static override readonly requires = [ScrollView];

  /** The size of the prefab's root is the cell size. */
  itemPrefab: Prefab | null = null;
  type = CustomListType.HORIZONTAL;
  startAxis = CustomListAxis.HORIZONTAL;
  /** Centre a single row or column in the content, instead of using the prefab root's position. */
  center = false;
  paddingTop = 0;
  paddingBottom = 0;
  paddingLeft = 0;
  paddingRight = 0;
  spacingX = 0;
  spacingY = 0;
  /** A grid's size across the scroll axis; 0 keeps the content node's size. */
  contentWidth = 0;
  contentHeight = 0;
  /** Both are called with the item's node and index. */
  itemRenderEvents: Call[] = [];
  itemClickEvents: Call[] = [];

  private _numItems = 0;
  private _scroll!: ScrollView;
  private _grid: ListGrid | null = null;
  private readonly _itemList: Item[] = [];
  private _lastOffset = 0;

  get numItems(): number {
    return this._numItems;
  }
  /** Re-renders every visible entry. A smaller count also scrolls back to the start. */
  set numItems(count: number) {
    if (count < this._numItems) this._rewind();
    this._numItems = count;
    if (this._grid) this.updateAllItems();
    else this._build();
    const length = this._grid!.lengthFor(count);
    if (this._scrollsDown) this._scroll.content.height = length;
    else this._scroll.content.width = length;
  }

  updateItem(index: number): void {
    const item = this._itemList.find((other) => other.index === index);
    if (item) this._render(item);
  }

  updateAllItems(): void {
    for (const item of this._itemList) this._render(item);
  }

  /** Not used by any screen yet: for a list that opens at a certain entry. */
  scrollToIndex(index: number, seconds = 0.2): void {
    if (!this._grid || index < 0 || index >= this._numItems) return;
    const { lanes, pitch } = this._grid;
    const fraction = (pitch * Math.ceil(index / lanes)) / this._grid.lengthFor(this._numItems);
    this._scroll.scrollToFraction({ x: fraction, y: 1 - fraction }, seconds);
  }

  override update(): void {
    if (!this._grid) return;
    if (this._viewLength > this._grid.viewLength) this._grow();
    const { content } = this._scroll;
    const offset = this._scrollsDown ? content.y : -content.x;
    const moved = offset - this._lastOffset;
    if (moved === 0) return;
    this._lastOffset = offset;
    for (const item of this._itemList) {
      const index = this._grid.recycled(item.index, offset, moved > 0);
      if (index !== item.index) this._render(this._place(item, index));
    }
  }

  private get _scrollsDown(): boolean {
    const isGrid = this.type === CustomListType.GRID;
    return isGrid ? this.startAxis === CustomListAxis.HORIZONTAL : this.type === CustomListType.VERTICAL;
  }

  private get _viewLength(): number {
    const { view } = this._scroll;
    return this._scrollsDown ? view.height : view.width;
  }

  private _build(): void {
    const { width = 0, height = 0, x = 0, y = 0 } = this.itemPrefab?.root ?? {};
    if (!width || !height) throw new Error(`The list "${this.node.name}" needs an item prefab with a size`);
    this._scroll = this.node.requireComponent(ScrollView);
    this._scroll.enabled = false;
    const { content, view } = this._scroll;
    const down = this._scrollsDown;
    const isGrid = this.type === CustomListType.GRID;
    view.getComponent(Widget)?.updateAlignment();

    if (down) content.width = isGrid ? this.contentWidth || content.width : view.width;
    else content.height = isGrid ? this.contentHeight || content.height : view.height;
    content.anchorX = down && !isGrid ? 0.5 : 0;
    content.anchorY = down || isGrid ? 1 : 0.5;
    reanchor(view, down && !isGrid ? view.anchorX : 0, content.anchorY);
    content.setPosition(0, 0);

    const horizontal = { item: width, gap: this.spacingX, before: this.paddingLeft, after: this.paddingRight };
    const vertical = { item: height, gap: this.spacingY, before: this.paddingTop, after: this.paddingBottom };
    this._grid = new ListGrid({
      along: down ? vertical : horizontal,
      across: down ? horizontal : vertical,
      viewLength: this._viewLength,
      breadth: isGrid ? (down ? content.width : content.height) : null,
      laneAt: this.center ? 0 : down ? x : -y,
    });
    Logger.debug('实例化数量:', this._grid.nodeCount);
    // The scroll view moves its content after `update`: without this the list is a frame behind, and a fling shows gaps.
    this.node.on(ScrollEvent.SCROLLING, this.update, this);
    this._createFrom(0);
  }

  /** Adds the nodes that a larger view needs: the screen may be turned or unfolded while the list is open. */
  private _grow(): void {
    const count = this._grid!.nodeCount;
    if (this._itemList.length < count) return;
    this._grid = this._grid!.withView(this._viewLength);
    if (this._grid.nodeCount === count) return;
    this._scroll.enabled = false;
    this._rewind();
    this.updateAllItems();
    this._createFrom(count);
  }

  /** Spreads a slow build over several frames. Scrolling is enabled once all nodes exist. */
  private _createFrom(first: number): void {
    const began = Date.now();
    const count = this._grid!.nodeCount;
    for (let index = first; index < count; index++) {
      try {
        this._create(index);
      } catch (error) {
        Logger.error(error);
      }
      if (Date.now() - began > SLICE_MS) {
        return TimerManager.instance.scheduleOnce(() => this._createFrom(index + 1), this, SLICE_PAUSE_MS);
      }
    }
  }

  private _create(index: number): void {
    const item = { node: this._scroll.content.addChild(instantiate(this.itemPrefab!)), index };
    this._render(this._place(item, index));
    item.node.on(ButtonEvent.CLICK, () => Call.fireAll(this.itemClickEvents, item.node, item.index), this);
    if (this._itemList.push(item) === this._grid!.nodeCount) this._scroll.enabled = true;
  }

  private _rewind(): void {
    this._scroll.stopAutoScroll();
    this._scroll.content.setPosition(0, 0);
    this._lastOffset = 0;
    this._itemList.forEach((item, index) => this._place(item, index));
  }

  private _place(item: Item, index: number): Item {
    const along = this._grid!.along(index);
    const across = this._grid!.across(index);
    if (this._scrollsDown) item.node.setPosition(across, -along);
    else item.node.setPosition(along, 0 - across); // `-across` would make the middle line -0.
    item.index = index;
    return item;
  }

  private _render({ node, index }: Item): void {
    node.active = index >= 0 && index < this._numItems;
    if (node.active) Call.fireAll(this.itemRenderEvents, node, index);
  }
}

/** Changes the anchor without moving the node's rectangle. */
function reanchor(node: Node, anchorX: number, anchorY: number): void {
  node.setPosition(node.x + (anchorX - node.anchorX) * node.width, node.y + (anchorY - node.anchorY) * node.height);
  node.anchorX = anchorX;
  node.anchorY = anchorY;
}
