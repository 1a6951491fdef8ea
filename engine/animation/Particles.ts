import { content } from '../assets/content';
import type { PictureName } from '../assets/names';
import { Drawable } from '../draw/Drawable';
import { Quad } from '../draw/Quad';
import { ALPHA, FRAME, type QuadList } from '../draw/QuadList';
import { animations } from '../loop/animations';
import { Color } from '../math/Color';
import { lerp, RADIANS } from '../math/Vec2';

/** A range from which each particle draws a random value. */
export type Spread = readonly [min: number, max: number];

class Particle {
  x = 0;
  y = 0;
  speedX = 0;
  speedY = 0;
  angle = 0;
  spin = 0;
  size = 0;
  age = 0;
  life = 0;
  kind = 0;
}

const drawFrom = (spread: Spread) => lerp(spread[0], spread[1], Math.random());

/** A particle emitter: a burst, a steady stream or both. It costs nothing while no particle is alive. */
export class Particles extends Drawable {
  /** Each particle takes one picture and one colour at random. */
  frames: readonly PictureName[] = ['disc'];
  colors: readonly string[] = ['#fff'];
  /** The number of particles that `restart` emits at once. */
  burst = 0;
  /** Particles emitted each second, for `duration` seconds. */
  rate = 0;
  duration = Infinity;
  /** Seconds. */
  lifetime: Spread = [0.4, 0.7];
  speed: Spread = [100, 300];
  /** Degrees. */
  direction: Spread = [0, 360];
  /** Degrees a second. */
  spin: Spread = [0, 0];
  /** A particle's width at birth; `endScale` times that at death. Particles fade in the last third of their life. */
  size: Spread = [16, 28];
  endScale = 1;
  /** Particles are born within this distance of the node, in x and in y. */
  areaX = 0;
  areaY = 0;
  /** Design pixels a second squared, downwards. */
  gravity = 0;
  /** The share of its speed that a particle loses in a second. */
  drag = 0;
  /** True leaves living particles where they are when the node moves within its parent. */
  trail = false;
  playOnLoad = false;
  private readonly all: Particle[] = [];
  private alive = 0;
  private streamLeft = 0;
  private owed = 0;
  private quads: Quad[] = [];
  private tints: Color[] = [];

  get particleCount(): number {
    return this.alive;
  }

  restart(): void {
    this.quads = this.frames.flatMap((name) => {
      const picture = content.picture(name);
      return picture ? [Quad.atPivot(picture, 0, 0, 1 / picture.width)] : [];
    });
    this.tints = this.colors.map((color) => Color.from(color));
    this.alive = this.owed = 0;
    this.streamLeft = this.rate > 0 ? this.duration : 0;
    for (let i = 0; i < this.burst; i++) this.emitOne();
    if (this.enabledInHierarchy) animations.add(this);
  }

  override _load(): void {
    if (this.playOnLoad) this.restart();
  }

  override _enable(): void {
    super._enable();
    if (this.alive > 0 || this.streamLeft > 0) animations.add(this);
  }

  override _disable(): void {
    super._disable();
    animations.delete(this);
  }

  _advance(dt: number): void {
    const { all } = this;
    const kept = Math.max(0, 1 - this.drag * dt);
    for (let i = this.alive - 1; i >= 0; i--) {
      const it = all[i];
      it.age += dt;
      it.speedX *= kept;
      it.speedY = it.speedY * kept - this.gravity * dt;
      it.x += it.speedX * dt;
      it.y += it.speedY * dt;
      it.angle += it.spin * dt;
      if (it.age < it.life) continue;
      all[i] = all[--this.alive];
      all[this.alive] = it;
    }
    if (this.streamLeft > 0) {
      this.streamLeft -= dt;
      for (this.owed += this.rate * dt; this.owed >= 1; this.owed--) this.emitOne();
    } else if (this.alive === 0) {
      animations.delete(this);
    }
  }

  _draw(out: QuadList, at: number): void {
    if (this.quads.length === 0) return;
    const { stack } = out;
    const own = at + FRAME;
    const space = this.trail ? at - FRAME : at;
    for (let i = 0; i < this.alive; i++) {
      const { x, y, angle, size, age, life, kind } = this.all[i];
      const width = size * (1 + ((this.endScale - 1) * age) / life);
      stack[own] = stack[own + 3] = Math.cos(angle) * width;
      stack[own + 1] = Math.sin(angle) * width;
      stack[own + 2] = -stack[own + 1];
      stack[own + 4] = x;
      stack[own + 5] = y;
      out.compose(space, own);
      stack[own + ALPHA] = stack[at + ALPHA] * Math.min(1, 3 * (1 - age / life));
      out.setPaint(this, this.tints[(kind >> 8) % this.tints.length], own, this.additive);
      out.put(this.quads[kind % this.quads.length], own);
    }
  }

  private emitOne(): void {
    const it = (this.all[this.alive++] ??= new Particle());
    const direction = drawFrom(this.direction) * RADIANS;
    const speed = drawFrom(this.speed);
    it.x = (Math.random() * 2 - 1) * this.areaX + (this.trail ? this.node.x : 0);
    it.y = (Math.random() * 2 - 1) * this.areaY + (this.trail ? this.node.y : 0);
    it.speedX = Math.cos(direction) * speed;
    it.speedY = Math.sin(direction) * speed;
    it.spin = drawFrom(this.spin) * RADIANS;
    it.angle = it.spin === 0 ? 0 : direction;
    it.size = drawFrom(this.size);
    it.life = drawFrom(this.lifetime);
    it.age = 0;
    it.kind = (Math.random() * 0xffff) | 0;
  }
}
