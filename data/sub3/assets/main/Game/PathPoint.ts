import { Component, type Label, type Node, type Point, type Sprite, tween, Vec2 } from '#engine';

/** The kinds of link: accepted, refused, and a hint. */
export const LineTypeEnum = { true: 0, false: 1, tip: 2 } as const;
export type LineTypeEnum = (typeof LineTypeEnum)[keyof typeof LineTypeEnum];

/** How long each kind of link is shown. A hint stays until `MapMgr.resetTip`. */
const SECONDS_SHOWN = { [LineTypeEnum.true]: 0.25, [LineTypeEnum.false]: 1, [LineTypeEnum.tip]: null };
/** Which segment of a refused link is crossed out, by its number of turns. Two turns are legal, so none is. */
const CROSSED_SEGMENT = [0, 1, null, 2];
/** A refused link's end has no dot of its own this close to the next corner, whose large dot or cross lies there. */
const LEAST_DISTANCE = 28;

/** One corner of a drawn link, with the line to the next. */
export class PathPoint extends Component {
  point!: Sprite;
  line!: Sprite;
  cross!: Node;
  lbTrunCount!: Label;

  init(corners: readonly Point[], index: number, type: LineTypeEnum): void {
    const next = corners.at(index + 1);
    const inner = index > 0 && next !== undefined;
    this.node.position = corners[index];
    const way = this.refreshLine(next ?? corners[index]);
    const length = next ? way.length : new Vec2().copy(corners[index - 1]).subtract(this.node).length;
    this.point.node.active = inner || (type === LineTypeEnum.false && length >= LEAST_DISTANCE);
    if (type === LineTypeEnum.false) this.setWrongWarn(index, corners.length - 2, inner, way);

    const seconds = SECONDS_SHOWN[type];
    if (seconds === null) return;
    tween(this.node)
      .delay(seconds)
      .to(0.1, { opacity: 50 })
      .call((node) => node.destroy())
      .start();
  }

  /** Points the line at `next`, and returns the vector to it. */
  private refreshLine(next: Point): Vec2 {
    const way = new Vec2().copy(next).subtract(this.node);
    // Even without a length the line would show its caps.
    this.line.node.active = way.length >= 1;
    this.line.node.width = way.length;
    this.line.node.angle = way.angle;
    return way;
  }

  private setWrongWarn(index: number, turns: number, inner: boolean, way: Vec2): void {
    this.point.frame = 'board/dot_refused';
    this.line.frame = 'board/line_refused';
    if (inner) this.point.node.scale = 2.2;
    if (inner && turns > 2) this.lbTrunCount.text = index;
    if (index !== CROSSED_SEGMENT[turns]) return;
    this.cross.active = true;
    this.cross.position = way.scale(0.5);
  }
}
