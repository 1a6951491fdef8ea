interface Axis {
  readonly item: number;
  readonly gap: number;
  readonly before: number;
  readonly after: number;
}

interface Measures {
  /** The axis that scrolls, and the other one. */
  readonly along: Axis;
  readonly across: Axis;
  readonly viewLength: number;
  /** The room in which a grid centres as many lanes as fit; null for a single lane, which lies at `laneAt`. */
  readonly breadth: number | null;
  readonly laneAt: number;
}

/** Where the cells of a recycling list lie. Distances run to the right and down, whichever way it scrolls. */
export class ListGrid {
  /** Cells side by side across the scroll axis. */
  readonly lanes: number;
  readonly pitch: number;
  /** Enough to fill the view, and one more line. */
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

  lengthFor(count: number): number {
    const { before, gap, after } = this.measures.along;
    return before + this.pitch * Math.ceil(count / this.lanes) - gap + after;
  }

  /** The middle of a cell; an index may lie before the first or after the last entry. */
  along(index: number): number {
    const { before, item } = this.measures.along;
    return before + item / 2 + this.pitch * Math.floor(index / this.lanes);
  }

  across(index: number): number {
    return this.firstLane + this.lanePitch * (index - this.lanes * Math.floor(index / this.lanes));
  }

  /** The index that a node takes once the list has scrolled to `offset`: its own until it has left the view behind. */
  recycled(index: number, offset: number, forwards: boolean): number {
    const inView = this.along(index) - offset;
    const beyond = (forwards ? -inView : inView - this.measures.viewLength) - this.pitch / 2;
    if (beyond <= 0) return index;
    const spans = Math.ceil(beyond / ((this.nodeCount / this.lanes) * this.pitch));
    return index + (forwards ? spans : -spans) * this.nodeCount;
  }
}
