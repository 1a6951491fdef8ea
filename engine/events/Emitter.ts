import { reportFault } from '../faults';

export type Handler = (...args: never[]) => unknown;
export type EventName = string | number;

interface Listener {
  readonly handler: Handler;
  readonly target: unknown;
  readonly once: boolean;
  removed: boolean;
}

/** Synchronous events, in the order of subscription. A subscription is the triple of name, handler and target. */
export class Emitter {
  // Lists are replaced, never changed, so a running emit needs no copy and skips listeners added meanwhile.
  private listeners: Map<EventName, readonly Listener[]> | null = null;

  on(name: EventName, handler: Handler, target?: unknown): void {
    this.subscribe(name, handler, target, false);
  }

  once(name: EventName, handler: Handler, target?: unknown): void {
    this.subscribe(name, handler, target, true);
  }

  /** Without a handler, all subscriptions of that name end. */
  off(name: EventName, handler?: Handler, target?: unknown): void {
    this.remove(name, (it) => !handler || (it.handler === handler && it.target === target));
  }

  offTarget(target: unknown): void {
    for (const name of this.listeners?.keys() ?? []) this.remove(name, (it) => it.target === target);
  }

  offAll(): void {
    for (const name of this.listeners?.keys() ?? []) this.off(name);
  }

  hasListener(name: EventName): boolean {
    return this.listeners?.has(name) ?? false;
  }

  emit(name: EventName, ...args: unknown[]): void {
    const list = this.listeners?.get(name);
    if (!list) return;
    for (let i = 0; i < list.length; i++) {
      const listener = list[i];
      if (this.takeTurn(name, listener)) Reflect.apply(listener.handler, listener.target, args);
    }
  }

  /** For the engine's own events: a listener that throws is logged, and the others still hear. */
  emitGuarded(name: EventName, ...args: unknown[]): void {
    const list = this.listeners?.get(name);
    if (!list) return;
    for (let i = 0; i < list.length; i++) {
      const { handler, target } = list[i];
      try {
        if (this.takeTurn(name, list[i])) Reflect.apply(handler, target, args);
      } catch (error) {
        reportFault(`${name} in ${target?.constructor.name ?? 'a listener'}`, error);
      }
    }
  }

  /** Called when a name gets its first listener or loses its last. */
  protected listeningChanged?(name: EventName, listening: boolean): void;

  protected get targets(): unknown[] {
    return this.listeners ? [...this.listeners.values()].flat().map((it) => it.target) : [];
  }

  protected subscribe(name: EventName, handler: Handler, target: unknown, once: boolean): void {
    this.listeners ??= new Map();
    const list = this.listeners.get(name) ?? [];
    if (list.some((it) => it.handler === handler && it.target === target)) return;
    this.listeners.set(name, [...list, { handler, target, once, removed: false }]);
    if (list.length === 0) this.listeningChanged?.(name, true);
  }

  private takeTurn(name: EventName, listener: Listener): boolean {
    if (listener.removed) return false;
    if (listener.once) this.off(name, listener.handler, listener.target);
    return true;
  }

  private remove(name: EventName, matches: (listener: Listener) => boolean): void {
    const list = this.listeners?.get(name);
    if (!list?.some(matches)) return;
    for (const listener of list) listener.removed ||= matches(listener);
    const rest = list.filter((it) => !it.removed);
    if (rest.length > 0) {
      this.listeners!.set(name, rest);
    } else {
      this.listeners!.delete(name);
      this.listeningChanged?.(name, false);
    }
  }
}
