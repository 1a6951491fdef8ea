import type { Component } from '#engine';

/** `refreshMoney` and `changTestShow` are not used by any screen yet. */
export const EventMsgEnum = { refreshMoney: 0, onUIShow: 1, onUiHid: 2, language: 3, changTestShow: 4 } as const;
export type EventMsgEnum = (typeof EventMsgEnum)[keyof typeof EventMsgEnum];

declare module './App' {
  interface App {
    EventManage: EventManage;
  }
}

/**
 * An event bus whose listeners are components. Events are emitted on the listeners' nodes, named by their id as text.
 */
export class EventManage {
  private readonly dic = new Map<EventMsgEnum, Set<Component>>();

  emit(event: EventMsgEnum, ...args: unknown[]): void {
    const listeners = this.dic.get(event);
    if (!listeners) return;
    for (const component of listeners) {
      if (component.isValid) {
        component.node.emit(String(event), ...args);
      } else {
        listeners.delete(component);
        console.log(`删除过期事件：${event}=>${component.constructor.name}`);
      }
    }
  }

  // Not used by any screen yet: nothing listens to the events that the game emits.
  on(event: EventMsgEnum, callback: (...args: never[]) => void, component: Component): void {
    component.node.on(String(event), callback, component);
    this.dic.set(event, (this.dic.get(event) ?? new Set<Component>()).add(component));
  }
  clear(): void {
    this.dic.clear();
  }
}
