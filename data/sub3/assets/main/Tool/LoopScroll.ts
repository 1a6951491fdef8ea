import { assign, instantiate, stopTweens, tween } from '#engine';
import { type ListRow, LoopList, type RenderRow } from './LoopList';

/** Seconds between two new rows: copying them all at once would stall a frame. */
const CREATION_STEP = 0.01;
const OUT_OF_SIGHT = { x: 0, y: -9999 };

/** Shows a long list with a screenful of rows. The content's first child is the template, and row 0. */
export class LoopScroll<Item = unknown> extends LoopList<Item> {
  hasInit = false;

  /** May be called again at any time: only missing rows are made. */
  init(data: readonly Item[] | null | undefined, render: RenderRow<Item>, animate = true): void {
    this.hasInit = true;
    // Taking the data may scroll, which would render rows. They are rendered below, once all of them exist.
    this.showFunction = () => {};
    this.take(data);
    this.showFunction = render;
    this.addChildToContent(() => {
      this.refreshChildren();
      this.refreshChildPos();
      if (animate) this.showScaleAnction();
    });
  }

  /** Brings an item's anchor to the view's leading edge; minus half the view's size as `offset` centres it. */
  scrollToIndex(index: number, offset = 0, seconds = 0): void {
    if (!this.hasPlace(index, 'warn')) return;
    this.stopAutoScroll();
    this.scrollAlong(this.depthOf(index) + offset, seconds);
  }

  // Not used by any screen yet: for a list whose items change while it is shown.
  refreshData(data: readonly Item[] | null | undefined): void {
    if (!this.checkInit()) return;
    this.take(data);
    this.refreshChildren();
    this.refreshChildPos();
  }
  /** Renders the rows again, for items that have changed in place. */
  refresh(): void {
    if (this.checkInit()) for (const row of this.rows) this.render(row);
  }

  protected _init(): void {
    const { content, isHorizontal } = this;
    this.childNode = content.children.at(0) ?? null;
    if (!this.childNode) return;
    content.anchorX = isHorizontal ? 0 : 0.5;
    content.anchorY = isHorizontal ? 0.5 : 1;
    this.initPositionList(this.childNode);
  }

  protected onScroll(): void {
    this.refreshChildPos();
  }

  private checkInit(): boolean {
    if (!this.hasInit) console.error('滚动没有初始化');
    return this.hasInit;
  }

  private take(data: readonly Item[] | null | undefined): void {
    if (!data) console.warn('data为空');
    this.data = data ?? [];
    this._init();
    // A shorter list must not leave the view beyond its end.
    this.scrollToOffset(this.offset);
  }

  private addChildToContent(done: () => void): void {
    const { childNode: template, childCount } = this;
    // Cancel the rows that an earlier call has yet to create: this call creates them.
    this.unscheduleAllCallbacks();
    if (!template) return;
    for (const row of this.rows) row.opacity = 0;
    if (this.rows.length >= childCount) return done();
    const addRow = () => {
      const row = assign(instantiate(template), { opacity: 0, scale: 1, position: OUT_OF_SIGHT });
      this.content.addChild(row);
      if (this.rows.length === childCount) done();
    };
    for (let place = this.rows.length; place < childCount; place++) this.scheduleOnce(addRow, CREATION_STEP * place);
  }

  private refreshChildren(): void {
    this.rows.forEach((row, place) => {
      row.active = place < this.data.length;
      if (row.active) {
        row.opacity = 255;
        this.render(row);
      } else {
        console.log('多余子类：', place, ' data长度:', this.data.length);
        // Forget the index: another row may take this item while this one is hidden.
        assign(row, { setIndex: undefined, position: OUT_OF_SIGHT });
      }
    });
  }

  /** Hands the rows that are out of view to the items that have come into view. */
  private refreshChildPos(): void {
    const { rows, positionList } = this;
    let first = 0;
    while (first < positionList.length && !this.isInView(first)) first++;
    let end = first;
    while (end < positionList.length && this.isInView(end)) end++;

    let free = 0;
    for (let index = first; index < end; index++) {
      if (this.isShown(index)) continue;
      while (free < rows.length && !isFree(rows[free], first, end)) free++;
      if (free === rows.length) return;
      const item = this.data[index];
      if (item !== undefined && item !== null) this.assign(rows[free], index);
      free++;
    }
  }

  private isInView(index: number): boolean {
    const at = this.alongView(this.positionList[index]);
    return at - this.rowReach < this.viewMax && at + this.rowReach > this.viewMin;
  }

  private isShown(index: number): boolean {
    const { rows } = this;
    for (let i = 0; i < rows.length; i++) if (rows[i].active && rows[i].setIndex === index) return true;
    return false;
  }

  /** The rows pop in from the top down. */
  private showScaleAnction(): void {
    const shown = this.rows.filter((row) => row.active).sort((a, b) => b.y - a.y);
    shown.forEach((row, order) => {
      stopTweens(row);
      row.setScale(0, 0.5);
      tween(row)
        .delay(0.2 + 0.1 * order)
        .to(0.15, { scaleX: 1, scaleY: 1, opacity: 255 }, { easing: 'backOut' })
        .start();
    });
  }
}

function isFree({ active, setIndex = -1 }: ListRow, first: number, end: number): boolean {
  return active && (setIndex < first || setIndex >= end);
}
