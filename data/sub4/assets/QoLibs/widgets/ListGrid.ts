interface Axis {
  readonly item: number;
  readonly gap: number;
  readonly before: number;
  readonly after: number;
}

interface Measures {
  /** `along` is the scroll axis, `across` the other one. */
  readonly along: Axis;
  readonly across: Axis;
  readonly viewLength: number;
  /** The cross-axis size in which a grid centres as many lanes as fit; null for a single lane at `laneAt`. */
  readonly breadth: number | null;
  readonly laneAt: number;
}

/** The cell geometry of `CustomList`. Distances grow to the right and downwards, for either scroll axis. */
export class ListGrid {
  /** The number of cells across the scroll axis. */
  readonly lanes: number;
  readonly pitch: number;
  /** Enough nodes to fill the view, plus one line. */
  readonly nodeCount: number;
  private readonly lanePitch: number;
  private readonly firstLane: number;

  constructor(private readonly measures: Measures) {
    const { along, across, viewLength, breadth, laneAt } = measures;
    this.pitch = along.item + along.gap;
    this.lanePitch = across.item + across.gap;
    this.lanes = breadth === null ? 1 : Math.max(1, Math.floor((breadth + across.gap) / this.lanePitch));
    this.firstLane = breadth === null ? laneAt : (breadth - (this.lanes - 1) * this.lanePitch) / 2;
    this.nodeCount = (Math.ceil(viewLength / this.pitch) + 1) * this.lanes;
  }

  get viewLength(): number {
    return this.measures.viewLength;
  }

  /** The same cells for a view of another length. */
  withView(viewLength: number): ListGrid {
    return new ListGrid({ ...this.measures, viewLength });
  }

  lengthFor(count: number): number {
    const { before, gap, after } = this.measures.along;
    return before + this.pitch * Math.ceil(count / this.lanes) - gap + after;
  }

  /** The cell's centre on the scroll axis. `index` may be negative or past the last entry. */
  along(index: number): number {
    const { before, item } = this.measures.along;
    return before + item / 2 + this.pitch * Math.floor(index / this.lanes);
  }

  across(index: number): number {
    return this.firstLane + this.lanePitch * (index - this.lanes * Math.floor(index / this.lanes));
  }

  /** The index that the node at `index` shows at scroll `offset`. Unchanged until the node has scrolled out of view. */
  recycled(index: number, offset: number, forwards: boolean): number {
    const inView = this.along(index) - offset;
    const beyond = (forwards ? -inView : inView - this.measures.viewLength) - this.pitch / 2;
    if (beyond <= 0) return index;
    const spans = Math.ceil(beyond / ((this.nodeCount / this.lanes) * this.pitch));
    return index + (forwards ? spans : -spans) * this.nodeCount;
  }
}
