// When hooks run: loading and enabling inside the call that causes them, `start` and `update` with the frame.
import { reportFault } from '../faults';
import type { Component } from './Component';
import type { Node } from './Node';

type Hook = '_load' | '_enable' | '_disable' | 'onLoad' | 'onEnable' | 'start' | 'onDisable' | 'onDestroy';

let waiting: Component[] = [];
let starting: Component[] = [];
const updating = new Set<Component>();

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
  if (!component.life.running) return;
  component.life.running = false;
  updating.delete(component);
  callHook(component, 'onDisable');
  // Its `onDisable` may have switched it on again.
  if (!component.life.running) callHook(component, '_disable');
}

/** Enables or disables the component as its own switch and its node demand. */
export function syncComponent(component: Component): void {
  const { life } = component;
  if (!life.enabled || !life.loaded || life.destroyed || !component.node.activeInHierarchy) {
    stopComponent(component);
  } else if (!life.running) {
    life.running = true;
    if (component.start || component.update) waiting.push(component);
    callHook(component, '_enable');
    callHook(component, 'onEnable');
  }
}

export function admitComponent(component: Component): void {
  load(component);
  syncComponent(component);
}

function mark(node: Node, active: boolean, found: Component[]): void {
  node._activeInHierarchy = active;
  for (const component of node.components) found.push(component);
  for (const child of node.children) {
    if (child.active && child.activeInHierarchy !== active) mark(child, active, found);
  }
}

/** Brings a subtree into or out of play: all `onLoad`s, parents first, then all `onEnable`s; or all `onDisable`s. */
export function setInPlay(node: Node, active: boolean): void {
  if (node.activeInHierarchy === active) return;
  const found: Component[] = [];
  mark(node, active, found);
  if (active) found.forEach(load);
  found.forEach(syncComponent);
}

/** What joins during this step waits for the next frame. */
export function runStarts(): void {
  if (waiting.length === 0) return;
  [starting, waiting] = [waiting, starting];
  for (const component of starting) {
    const { life } = component;
    if (life.running && !life.started) {
      life.started = true;
      callHook(component, 'start');
    }
    if (life.running && component.update) updating.add(component);
  }
  starting.length = 0;
}

export function runUpdates(dt: number): void {
  for (const component of updating) {
    try {
      component.update!(dt);
    } catch (error) {
      reportFault(`${component.constructor.name}.update`, error);
    }
  }
}
