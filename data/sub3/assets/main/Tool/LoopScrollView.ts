// Not used by any screen yet: for a list whose rows are a prefab.

import { clamp, instantiate, lerp, type Node, type Prefab, stopTweens, tween } from '#engine';
import { type ListRow, LoopList, type RenderRow } from './LoopList';

/** The items as an array, or as an object whose values are used. */
type Items<Item> = readonly Item[] | Readonly<Record<string, Item>>;

/** A recycling list whose template is a setting. A row that leaves the view moves on by a whole window of items. */
export class LoopScrollView<Item = unknown> extends LoopList<Item> {
  childSamplePrefab: Prefab | null = null;
  /** The template if there is no prefab. The node is not itself a row. */
  childSampleNode: Node | null = null;
  /** The content's coordinate on the scroll axis at the last movement. */
  private lastPosition = 0;

  /** Writing it lays the list out again, as writing `type` does. */
  get refreshButton(): boolean {
    return false;
  }
  set refreshButton(_: boolean) {
    this.onSettingChanged(true);
  }

  init(data: Items<Item>, render: RenderRow<Item>): void {
    this.data = changeDataToArray(data);
    this.showFunction = render;
    this._init();
    this.addChildToContent();
    this.scrollToOffset(this.offset);
    this.refreshPosition();
  }

  /** Takes new items and scrolls to the start. The rows are only rendered again if their number changes. */
  refreshData(data: Items<Item>): void {
    const { childCount } = this;
    this.stopAutoScroll();
    this.scrollAlong(0);
    this.refreshPosition();
    this.data = changeDataToArray(data);
    this._init();
    if (this.childCount !== childCount) this.addChildToContent();
  }

  /** Renders the rows with new items, without scrolling. */
  onlyRefreshShow(data: Items<Item>): void {
    const isResized = !Array.isArray(data) || data.length !== this.data.length;
    this.data = changeDataToArray(data);
    if (isResized && this.childNode) {
      this.initPositionList(this.childNode);
      this.onScroll();
    }
    for (const row of this.rows) this.render(row);
  }

  /**
   * `percent` 0 puts the item flush with the view's leading edge, 1 with its trailing edge.
   * With `snap` the leading edge falls between two rows; `attenuated` slows the scroll down towards its end.
   */
  scrollIndexToPercentage(
    index: number,
    seconds = 0,
    percent = 0,
    snap = false,
    attenuated = false,
    done?: () => void,
  ): void {
    if (!this.hasPlace(index, 'error')) return;
    this.stopAutoScroll();
    const { rowSize, rowReach } = this;
    const [axis, spacing] = this.isHorizontal ? (['x', this.spacingX] as const) : (['y', this.spacingY] as const);
    const margin = percent > 0.5 ? rowSize - rowReach : rowReach;
    const inView = (this.viewMax - this.viewMin) * percent - margin * (2 * percent - 1);
    let overhang = (inView - (rowReach + spacing)) % (rowSize + spacing);
    if (overhang > rowSize / 2) overhang -= rowSize + spacing;
    const goal = clamp(this.depthOf(index) - inView + (snap ? overhang : 0), 0, this.maxOffset[axis]);

    if (attenuated || seconds <= 0) this.scrollAlong(goal, seconds);
    else this.scrollEvenly(this.offset[axis], goal, seconds);
    this.scheduleOnce(() => {
      this.refreshPosition();
      done?.();
    }, seconds);
  }

  override stopAutoScroll(): void {
    super.stopAutoScroll();
    stopTweens(this);
  }

  /** The rows that overlap the view, first item first. */
  getNodeInView(): ListRow[] {
    const overlaps = (row: ListRow) => {
      const at = this.alongView(row);
      return at + this.rowReach > this.viewMin && at - (this.rowSize - this.rowReach) < this.viewMax;
    };
    return this.rows.filter(overlaps).sort((a, b) => a.setIndex! - b.setIndex!);
  }

  /** Catches up after a jump of more than one window. */
  refreshPosition(): void {
    for (const row of this.rows) {
      const side = this.sideOf(row);
      if (side !== 0) while (this.recycle(side));
    }
  }

  protected _init(): void {
    if (this.childNode !== this.childSampleNode) this.childNode?.destroy();
    this.childNode = this.childSamplePrefab ? instantiate(this.childSamplePrefab) : this.childSampleNode;
    if (!this.childNode) return;
    if (this.isHorizontal) this.content.anchorX = 0;
    else this.content.anchorY = 1;
    this.initPositionList(this.childNode);
  }

  protected override initPositionList(template: Node): void {
    super.initPositionList(template);
    this.childCount = Math.min(this.childCount, this.data.length);
  }

  protected onScroll(): void {
    const position = this.isHorizontal ? this.content.x : this.content.y;
    this.recycle(position < this.lastPosition ? -1 : 1);
    this.lastPosition = position;
  }

  private addChildToContent(): void {
    const { childNode: template, content } = this;
    for (const row of this.rows) if (row !== this.childSampleNode) row.destroy();
    content.removeAllChildren();
    if (!template) return;
    for (let index = 0; index < this.childCount; index++) this.assign(content.addChild(instantiate(template)), index);
  }

  private scrollEvenly(from: number, to: number, seconds: number): void {
    tween<LoopScrollView<Item>>(this)
      .to(seconds, {}, { onUpdate: (_, ratio) => this.scrollAlong(lerp(from, to, ratio)) })
      .start();
  }

  /** -1 for a row that has left the view at its low end (left, bottom), 1 at its high end, else 0. */
  private sideOf(row: ListRow): -1 | 0 | 1 {
    const at = this.alongView(row);
    return at + this.rowReach < this.viewMin ? -1 : at - this.rowReach > this.viewMax ? 1 : 0;
  }

  /** Moves each row that has left the view on `side` by one window. Returns true if any row moved. */
  private recycle(side: -1 | 1): boolean {
    const { rows } = this;
    const step = this.childCount * (this.isHorizontal ? -side : side);
    let moved = false;
    for (let i = 0; i < rows.length; i++) {
      const index = (rows[i].setIndex ?? NaN) + step;
      if (this.sideOf(rows[i]) !== side || !(index >= 0 && index < this.data.length)) continue;
      this.assign(rows[i], index);
      moved = true;
    }
    return moved;
  }
}

const changeDataToArray = <Item>(data: Items<Item>): readonly Item[] =>
  Array.isArray(data) ? data : Object.values(data);
