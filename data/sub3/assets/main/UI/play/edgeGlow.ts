import { type Node, stopTweens, tween } from '#engine';

/** Switches a glow at the edges of the screen on, where it pulses, or off. */
export function showGlow(glow: Node, isOn: boolean): void {
  if (isOn === glow.active) return;
  glow.active = isOn;
  stopTweens(glow);
  glow.opacity = 0;
  if (isOn) tween(glow).to(0.4, { opacity: 255 }).to(0.6, { opacity: 90 }).repeatForever().start();
}
