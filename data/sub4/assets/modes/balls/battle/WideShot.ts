import { Camera, type Point, view } from '#engine';

export const ZOOM = 0.8;

/** Shows the battle smaller than it is. At full size the hero's range ends beyond the screen, where nobody sees a hit. */
export class WideShot extends Camera {
  /** Where the camera's node must stand for that point to keep its place on the screen. */
  static around({ x, y }: Point): Point {
    return { x: x - x / ZOOM, y: y - y / ZOOM };
  }

  override onLoad(): void {
    this.orthoHeight = view.height / 2 / ZOOM;
  }
}
