import type { Label, Node } from '#engine';

const JOLT_SECONDS = 0.16;

/** A gate, eater or plank with a number on it. The piece's node is the label's parent. */
export abstract class Piece {
  readonly node: Node;
  /** The strength of the hit animation: set to 1 by each ball, then falls to 0. */
  private joltLeft = 0;

  constructor(protected readonly label: Label) {
    this.node = label.node.parent!;
  }

  get isBroken(): boolean {
    return !this.node.isValid || !this.node.active;
  }

  /** Advances the hit animation every frame. A tween per ball would allocate fifty times a second. */
  settle(dt: number): void {
    if (this.joltLeft <= 0 || this.isBroken) return;
    this.joltLeft = Math.max(0, this.joltLeft - dt / JOLT_SECONDS);
    this.showJolt(this.joltLeft);
  }

  protected jolt(): void {
    this.showJolt((this.joltLeft = 1));
  }

  protected showJolt(strength: number): void {
    this.label.node.scale = 1 + 0.28 * strength;
  }
}
