import { Component, type Point, tween } from '#engine';

/**
 * Moves its node along a line at constant speed. It runs on frame time, so the battle's pause and speed do not affect
 * it.
 */
export class RepeatMoveCtl extends Component {
  /** Seconds for one way. */
  time = 0;
  /** Called at the end of a one-way trip. */
  onArrival: (() => void) | null = null;

  /** Back and forth without end, or with `overRm` one way only. `speed` is in pixels per second. */
  setActParams(beginPos: Point, endPos: Point, speed = 1, overRm = false): void {
    this.time = Math.hypot(endPos.x - beginPos.x, endPos.y - beginPos.y) / speed;
    this.node.position = beginPos;
    const trip = tween(this.node).to(this.time, { position: endPos });
    if (overRm) trip.call(() => this.onArrival?.());
    else trip.to(this.time, { position: beginPos }).repeatForever();
    trip.start();
  }
}
