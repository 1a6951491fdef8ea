import { Camera, type Point, view } from '#engine';

export const ZOOM = 0.8;

/** A camera that zooms the battle out. At full size the hero's range ends off screen, where hits can't be seen. */
export class WideShot extends Camera {
  /** The camera position at which the given point keeps its place on screen. */
  static around({ x, y }: Point): Point {
    return { x: x - x / ZOOM, y: y - y / ZOOM };
  }

  override onLoad(): void {
    this.orthoHeight = view.height / 2 / ZOOM;
  }
}
