import { loadCode, reportStuckImport } from '../assets/loadCode';
import { ScopedEmitter } from '../events/ScopedEmitter';
import { type Point, Vec2 } from '../math/Vec2';
import type { Collider } from './Collider';
import { PHYSICS_STEP, type RayHit } from './contacts';
import type { RigidBody } from './RigidBody';
import type { Simulation } from './Simulation';

/** The library is so large that a slow network needs minutes for it. */
const LOAD_LIMIT_MS = 180_000;

/** The world of bodies. The library behind it is loaded with the first prefab that has one. */
class Physics extends ScopedEmitter {
  /**
   * While false, bodies stand still; they may be made, moved and destroyed meanwhile. It is a plain flag, not a
   * counter.
   */
  enabled = true;
  /** Units a second squared. */
  readonly gravity = new Vec2(0, -10);
  /** For group 1 << i, the groups that it meets. A pair touches only if each is in the other's mask. Set it before the first body. */
  masks: readonly number[] = [0xffff];

  /** @internal The enabled bodies, which the simulation mirrors. */
  readonly _bodies = new Set<RigidBody>();
  /** @internal Colliders that still need their shape in the simulation. */
  readonly _newColliders = new Set<Collider>();
  /** @internal Bodies under a force, which lasts for one frame. */
  readonly _forced: RigidBody[] = [];
  /** @internal */
  _simulation: Simulation | null = null;
  /** @internal Called before the library is imported, and awaited before the first body may use it. */
  _warmUp: (() => Promise<void>) | null = null;
  private _stepsAhead = 0;
  private loading: Promise<void> | null = null;
  private owed = 0;
  private isPlacing = false;

  /** How many steps still follow in this frame. Only a listener to `AFTER_PHYSICS` can find more than 0, in a long frame. */
  get stepsAhead(): number {
    return this._stepsAhead;
  }

  load(): Promise<void> {
    return (this.loading ??= loadCode('The physics library', () => this.importLibrary(), LOAD_LIMIT_MS)
      .then(({ Simulation }: Partial<typeof import('./Simulation')>) => {
        // WebKit hands over a module that failed before as if it had come, but empty.
        if (!Simulation) throw reportStuckImport('The physics library has failed for good');
        this._simulation = new Simulation();
      })
      .catch((error: unknown) => {
        this.loading = null;
        throw error;
      }));
  }

  /**
   * The closest collider of the mask's groups between two world points; `sensors` false skips sensors. New colliders
   * count after the next step.
   */
  raycast(from: Point, to: Point, mask = 0xffff, sensors = true): RayHit | null {
    return this._simulation?.raycast(from, to, mask, sensors) ?? null;
  }

  /**
   * @internal At the next step all bodies are teleported to their nodes, not swept: for nodes that moved while physics
   * was off, or because the screen was turned. A wall that was swept there would pass over the balls beside it.
   */
  placeBodies(): void {
    this.isPlacing = true;
  }

  /**
   * @internal Takes as many steps as time has passed, so that nothing falls in slow motion on a slow phone. Calls
   * `settle` after each step, and once in a frame without any.
   */
  advance(dt: number, settle: () => void): void {
    let left = this.stepsDue(dt);
    do {
      if (!this.enabled) this.placeBodies();
      else if (left > 0) this.step(left);
      this._stepsAhead = Math.max(0, --left);
      settle();
    } while (left > 0);
    while (this._forced.length > 0) this._forced.pop()!._force.set(0, 0);
  }

  protected override listeningChanged(): void {
    this._simulation?.refreshReporting();
  }

  private step(left: number): void {
    this._simulation?.step(this.isPlacing, left);
    this.isPlacing = false;
  }

  private stepsDue(dt: number): number {
    if (this._bodies.size === 0 && this._newColliders.size === 0) {
      this._simulation?.close();
      return 0;
    }
    const steps = dt / PHYSICS_STEP;
    // No screen has exactly 60 Hz, and WebKit tells whole milliseconds: 16 or 17. Such frames still take one step each: a
    // frame without one would show, a speed that is a few hundredths off does not.
    this.owed += Math.abs(steps - 1) < 0.05 ? 1 : steps;
    // Each frame takes its own number of steps until the rest has grown to a whole one. Frames last two thirds and four
    // thirds of a step in turn on a 90 Hz screen, and one and a half and a half where a 120 Hz screen has lost a tick:
    // rounding would often make that none and two.
    const own = Math.abs(steps - 1) < 0.65 ? 1 : Math.round(steps);
    const due = own + Math.trunc(this.owed - own);
    this.owed -= due;
    return due;
  }

  private async importLibrary(): Promise<typeof import('./Simulation')> {
    const warmUp = this._warmUp?.();
    const [library] = await Promise.all([import('./Simulation'), warmUp]);
    return library;
  }
}

export const physics = new Physics();
