import { Component, lerp, Sprite } from '#engine';

const WHITEST = 0.2;
const IN_SECONDS = 0.07;
const OUT_SECONDS = 0.15;
const WHITEN_SECONDS = 0.1;

/** Flashes the sprite on its node white. */
export class CarHitWhiteEffect extends Component {
  private sprite: Sprite | null = null;
  private value = 1;
  private age = Infinity;
  private staysWhite = false;

  /** 1 shows the sprite unchanged, 0 all white. */
  get rate(): number {
    return this.value;
  }
  set rate(value: number) {
    this.value = value;
    if (this.sprite) this.sprite.flash = 1 - value;
  }

  override onLoad(): void {
    this.sprite = this.node.requireComponent(Sprite);
  }

  /** A running flash is not restarted, so that under many hits the sprite blinks instead of staying white. */
  flash(): void {
    if (this.staysWhite || this.age >= IN_SECONDS + OUT_SECONDS) this.begin(false);
  }

  /** Turns the sprite white until the next `flash`. */
  whiten(): void {
    this.begin(true);
  }

  override update(dt: number): void {
    if (this.age >= IN_SECONDS + OUT_SECONDS) return;
    const age = (this.age += dt);
    if (this.staysWhite) this.rate = lerp(1, WHITEST, Math.min(1, age / WHITEN_SECONDS));
    else if (age < IN_SECONDS) this.rate = lerp(1, WHITEST, age / IN_SECONDS);
    else this.rate = lerp(WHITEST, 1, Math.min(1, (age - IN_SECONDS) / OUT_SECONDS));
  }

  private begin(staysWhite: boolean): void {
    this.staysWhite = staysWhite;
    this.age = 0;
    this.rate = 1;
  }
}
