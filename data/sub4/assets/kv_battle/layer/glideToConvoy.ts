import { type Node, tween } from '#engine';
import { gameMgr } from '../core/GameManager';

const GLIDE = { wait: 0.5, time: 1.5 };

/** The opening of a battle: the camera pans to the convoy, and then the battle starts. */
export function glideToConvoy(camera: Node): void {
  tween(camera)
    .delay(GLIDE.wait)
    .to(GLIDE.time, { x: 0 })
    .call(() => gameMgr.startGame())
    .start();
}
