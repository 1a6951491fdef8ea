import { type Node, type Point, ScrollEvent, ScrollView } from '#engine';

/**
 * The grids fill columns (`GRIDHORIZONTAL`) or lines (`GRIDVERTICAL`) of `HOrVNumber` items. They are not used by any
 * screen yet.
 */
export const LoopScrollType = { HORIZONTAL: 1, VERTICAL: 2, GRIDHORIZONTAL: 3, GRIDVERTICAL: 4 } as const;
export type LoopScrollType = (typeof LoopScrollType)[keyof typeof LoopScrollType];

/** A row has no `setIndex` until it is given an item. */
export type ListRow = Node & { setIndex?: number };

/** Fills a row's labels and pictures; the list places the row. */
export type RenderRow<Item> = (row: ListRow, item: Item) => void;

const DEFAULT_SETTINGS = {
  type: LoopScrollType.HORIZONTAL as LoopScrollType,
  HOrVNumber: 1,
  left: 0,
  right: 0,
  top: 0,
  buttom: 0,
  spacingX: 0,
  spacingY: 0,
};
type Settings = typeof DEFAULT_SETTINGS;

/** The settings and the layout that both recycling lists share. The list's node is the view; `content` is its child. */
export abstract class LoopList<Item> extends ScrollView {
  declare type: LoopScrollType;
  declare HOrVNumber: number;
  /** The paddings inside the content. */
  declare left: number;
  declare right: number;
  declare top: number;
  declare buttom: number;
  declare spacingX: number;
  declare spacingY: number;

  // Each of the eight settings above lays the rows out again when it is written.
  static {
    for (const name of Object.keys(DEFAULT_SETTINGS) as (keyof Settings)[]) {
      Object.defineProperty(this.prototype, name, {
        get(this: LoopList<unknown>) {
          return this.settings[name];
        },
        set(this: LoopList<unknown>, value: never) {
          this.settings[name] = value;
          this.onSettingChanged(name === 'type');
        },
      });
    }
  }

  override horizontal = true;
  override vertical = false;
  /** An empty slot is never rendered. */
  data: readonly (Item | null | undefined)[] = [];
  /** Each item's position, relative to the content's anchor. */
  positionList: Point[] = [];
  /** How many row nodes the list keeps. */
  childCount = 0;
  /** The template of the rows. */
  childNode: Node | null = null;
  protected showFunction: RenderRow<Item> = () => {};
  /** The view's ends on the scroll axis. */
  protected viewMin = 0;
  protected viewMax = 0;
  /** The template's size on the scroll axis, and how far its anchor lies from its low edge. */
  protected rowSize = 0;
  protected rowReach = 0;
  private readonly settings = { ...DEFAULT_SETTINGS };

  get isHorizontal(): boolean {
    return this.type === LoopScrollType.HORIZONTAL || this.type === LoopScrollType.GRIDHORIZONTAL;
  }

  protected get rows(): readonly ListRow[] {
    return this.content.children;
  }

  override onLoad(): void {
    // The listener has no target: a scroll view removes listeners with itself as target whenever it is hidden.
    this.node.on(ScrollEvent.SCROLLING, () => this.onScroll());
  }

  /** Chooses the template, and runs `initPositionList` if there is one. */
  protected abstract _init(): void;

  protected abstract onScroll(): void;

  protected onSettingChanged(isType: boolean): void {
    this.horizontal = this.isHorizontal;
    this.vertical = !this.isHorizontal;
    // A prefab assigns the settings one by one, so `content` may not be set yet.
    if (!this.content) return;
    if (isType) this.data = this.rows.map((_, place) => this.data[place]);
    this._init();
    this.rows.forEach((row, place) => (row.position = this.positionList[place] ?? row.position));
  }

  /** Computes the view's ends, the number of rows, the content's size and every item's position. */
  protected initPositionList(template: Node): void {
    const { node, content, isHorizontal, type, spacingX, spacingY } = this;
    const isLine = type === LoopScrollType.HORIZONTAL;
    const isColumn = type === LoopScrollType.VERTICAL;
    const abreast = isLine || isColumn ? 1 : this.HOrVNumber;
    const [left, right] = isColumn ? [0, 0] : [this.left, this.right];
    const [top, bottom] = isLine ? [0, 0] : [this.top, this.buttom];
    const pitchX = template.width + spacingX;
    const pitchY = template.height + spacingY;
    const length = Math.ceil(this.data.length / abreast);
    const [viewSize, viewAnchor] = isHorizontal ? [node.width, node.anchorX] : [node.height, node.anchorY];
    const reachX = template.width * template.anchorX;
    const reachY = template.height * template.anchorY;

    this.viewMin = -viewSize * viewAnchor;
    this.viewMax = viewSize * (1 - viewAnchor);
    this.rowSize = isHorizontal ? template.width : template.height;
    this.rowReach = isHorizontal ? reachX : reachY;
    this.childCount = (Math.ceil(viewSize / (isHorizontal ? pitchX : pitchY)) + 1) * abreast;
    content.setSize(
      pitchX * (isHorizontal ? length : abreast) - spacingX + left + right,
      pitchY * (isHorizontal ? abreast : length) - spacingY + top + bottom,
    );
    this.positionList = Array.from(this.data, (_, index) => {
      const along = Math.floor(index / abreast);
      const [column, line] = isHorizontal ? [along, index % abreast] : [index % abreast, along];
      return {
        x: left + reachX + column * pitchX - content.width * content.anchorX,
        y: content.height * (1 - content.anchorY) - (top + reachY + line * pitchY),
      };
    });
  }

  /** Converts a position in the content to a coordinate on the view's scroll axis. */
  protected alongView({ x, y }: Point): number {
    return this.isHorizontal ? x + this.content.x : y + this.content.y;
  }

  /** How far an item's anchor lies from the content's leading edge. */
  protected depthOf(index: number): number {
    const { x, y } = this.positionList[index];
    return Math.abs(this.isHorizontal ? x : y);
  }

  protected scrollAlong(offset: number, seconds = 0): void {
    this.scrollToOffset({ x: offset, y: offset }, seconds);
  }

  /** Gives a row another item, and moves the row to that item's place. */
  protected assign(row: ListRow, index: number): void {
    row.setIndex = index;
    this.render(row);
    row.position = this.positionList[index];
  }

  protected render(row: ListRow): void {
    const item = this.data[row.setIndex ?? -1];
    if (item !== undefined && item !== null) this.showFunction(row, item);
  }

  protected hasPlace(index: number, level: 'warn' | 'error'): boolean {
    if (this.positionList[index]) return true;
    console[level]('%s 请检测数据是否合法。index:%s', this.node.name, index);
    return false;
  }
}
