import type { Emitter } from '../events/Emitter';
import { timers, type TimerCallback } from '../loop/timers';
import { doom } from './destruction';
import { syncComponent } from './lifecycle';
import type { Node } from './Node';

/** A component class; an abstract one serves for look-ups. */
export type ComponentType<T> = abstract new (...args: never[]) => T;

/** A component's lifecycle state. Only the engine writes here. */
export class Life {
  enabled = true;
  loaded = false;
  running = false;
  /** True between `_enable` and `_disable`, which always alternate. */
  wired = false;
  started = false;
  doomed = false;
  destroyed = false;
  subscriptions: Set<Emitter> | null = null;
  /** The names of the properties that the prefab or `addComponent` set: a copy of the live node takes these over. */
  given: readonly string[] | null = null;
}

/** Behaviour on a node. Hooks are looked up by name whenever they are due, so they may be wrapped later. */
export abstract class Component {
  /** Properties that a copy of a live node takes over although the prefab did not set them. */
  static readonly copied: readonly string[] = [];
  /** Sibling components that are added with this one if they are missing. */
  static readonly requires: readonly (new () => Component)[] = [];
  /** Awaited while a prefab that holds this component is loaded. */
  static preload?: () => Promise<unknown>;

  node!: Node;
  /** @internal */
  readonly life = new Life();

  /** Called once, synchronously, when the node first becomes active; before every `onEnable` of that subtree. */
  onLoad?(): unknown;
  onEnable?(): unknown;
  /** Once, at the beginning of the frame after the first `onEnable`. */
  start?(): unknown;
  update?(dt: number): unknown;
  onDisable?(): unknown;
  /** Only for a component that was loaded. */
  onDestroy?(): unknown;

  // The engine's own components use these counterparts of onLoad, onEnable, onDisable and onDestroy, so that a game's
  // subclass of a button or a sprite can override the ordinary hooks freely.
  /** @internal */
  _load?(): void;
  /** @internal */
  _enable?(): void;
  /** @internal */
  _disable?(): void;
  /** @internal Also called for a component that was never loaded. */
  _destroy?(): void;

  get enabled(): boolean {
    return this.life.enabled;
  }

  set enabled(value: boolean) {
    if (value === this.life.enabled) return;
    this.life.enabled = value;
    if (this.node) syncComponent(this);
  }

  get enabledInHierarchy(): boolean {
    return this.life.running;
  }

  /** True until the end of the frame in which it was destroyed. */
  get isValid(): boolean {
    return !this.life.destroyed;
  }

  getComponent<T>(type: ComponentType<T>): T | null {
    return this.node.getComponent(type);
  }

  getComponentInChildren<T>(type: ComponentType<T>): T | null {
    return this.node.getComponentInChildren(type);
  }

  /** Calls once after `delay` seconds of frame time; 0 is the next frame. Timers sleep while the node is inactive. */
  scheduleOnce(callback: TimerCallback, delay = 0): void {
    timers.add(this, callback, delay, 1);
  }

  /** Calls every `interval` seconds, first after one interval. Scheduling the same function again starts it anew. */
  schedule(callback: TimerCallback, interval = 0, times = Infinity): void {
    timers.cancel(this, callback);
    timers.add(this, callback, interval, times);
  }

  unschedule(callback: TimerCallback): void {
    timers.cancel(this, callback);
  }

  unscheduleAllCallbacks(): void {
    timers.cancel(this);
  }

  /** Destroys this component alone, at the end of the frame. */
  destroy(): void {
    if (this.life.doomed) return;
    this.life.doomed = true;
    doom(this);
  }
}
