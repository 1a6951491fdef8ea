// When hooks run: loading and enabling inside the call that causes them, `start` and `update` with the frame.
import { reportFault } from '../faults';
import { Roster } from '../loop/Roster';
import type { Component } from './Component';
import type { Node } from './Node';

type Hook = '_load' | '_enable' | '_disable' | '_destroy' | 'onLoad' | 'onEnable' | 'start' | 'onDisable' | 'onDestroy';

let waiting: Component[] = [];
let starting: Component[] = [];
const updating = new Roster<Component>();

export function callHook(component: Component, hook: Hook): void {
  try {
    component[hook]?.();
  } catch (error) {
    reportFault(`${component.constructor.name}.${hook}`, error);
  }
}

function load(component: Component): void {
  const { life } = component;
  if (life.loaded || life.destroyed || !component.node.activeInHierarchy) return;
  life.loaded = true;
  callHook(component, '_load');
  callHook(component, 'onLoad');
}

export function stopComponent(component: Component): void {
  const { life } = component;
  if (!life.running) return;
  life.running = false;
  updating.delete(component);
  callHook(component, 'onDisable');
  // The component's `onDisable` may have enabled it again.
  setWired(component, life.running);
}

function setWired(component: Component, wired: boolean): void {
  if (component.life.wired === wired) return;
  component.life.wired = wired;
  callHook(component, wired ? '_enable' : '_disable');
}

/** Enables or disables the component as its own switch and its node demand. */
export function syncComponent(component: Component): void {
  const { life } = component;
  if (!life.enabled || !life.loaded || life.destroyed || !component.node.activeInHierarchy) {
    stopComponent(component);
  } else if (!life.running) {
    life.running = true;
    if (component.start || component.update) waiting.push(component);
    setWired(component, true);
    callHook(component, 'onEnable');
  }
}

export function admitComponent(component: Component): void {
  load(component);
  syncComponent(component);
}

/** One stack, shared by nested calls of `setInPlay`, so that pooling a bullet allocates nothing. */
const found: (Component | null)[] = [];
let foundCount = 0;

function mark(node: Node, active: boolean): void {
  node._activeInHierarchy = active;
  for (const component of node.components) found[foundCount++] = component;
  for (const child of node._children) {
    if (child.active && child.activeInHierarchy !== active) mark(child, active);
  }
}

/** Brings a subtree into or out of play: all `onLoad`s, parents first, then all `onEnable`s; or all `onDisable`s. */
export function setInPlay(node: Node, active: boolean): void {
  if (node.activeInHierarchy === active) return;
  const first = foundCount;
  mark(node, active);
  const end = foundCount;
  if (active) for (let i = first; i < end; i++) load(found[i]!);
  for (let i = first; i < end; i++) syncComponent(found[i]!);
  while (foundCount > first) found[--foundCount] = null;
}

/** Calls the pending `start` hooks. A component that is enabled meanwhile waits for the next frame. */
export function runStarts(): void {
  if (waiting.length === 0) return;
  const due = waiting;
  waiting = starting;
  starting = due;
  for (let i = 0; i < due.length; i++) {
    const component = due[i];
    const { life } = component;
    if (life.running && !life.started) {
      life.started = true;
      callHook(component, 'start');
    }
    if (life.running && component.update) updating.add(component);
  }
  // `pop` keeps the array's storage for the next frame, whereas setting `length` to 0 would free it.
  while (due.length > 0) due.pop();
}

export function runUpdates(dt: number): void {
  const all = updating.beginWalk();
  for (let i = 0; i < all.length; i++) {
    const component = all[i];
    if (component === null) continue;
    try {
      component.update!(dt);
    } catch (error) {
      reportFault(`${component.constructor.name}.update`, error);
    }
  }
}
