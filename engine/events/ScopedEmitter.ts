import { Component } from '../tree/Component';
import { Emitter, type EventName, type Handler } from './Emitter';

/** An emitter of the engine: a subscription whose target is a component ends with that component. */
export class ScopedEmitter extends Emitter {
  protected override subscribe(name: EventName, handler: Handler, target: unknown, once: boolean): void {
    super.subscribe(name, handler, target, once);
    if (target instanceof Component) (target.life.subscriptions ??= new Set()).add(this);
  }
}
