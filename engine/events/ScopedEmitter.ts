import { Component } from '../tree/Component';
import { Emitter, type EventName, type Handler } from './Emitter';

/** An emitter for components: a subscription whose target is a component ends with that component. */
export class ScopedEmitter extends Emitter {
  /**
   * Also unregisters from the listening components: else a manager that listens to every ball would keep them all
   * alive.
   */
  override offAll(): void {
    for (const target of this.targets) if (target instanceof Component) target.life.subscriptions?.delete(this);
    super.offAll();
  }

  protected override subscribe(name: EventName, handler: Handler, target: unknown, once: boolean): void {
    if (target instanceof Component) {
      if (!target.isValid) return;
      (target.life.subscriptions ??= new Set()).add(this);
    }
    super.subscribe(name, handler, target, once);
  }
}
