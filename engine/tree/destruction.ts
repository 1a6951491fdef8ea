// A destroyed node or component stays valid until the end of the frame, so the rest of a handler can still use it.
import type { Component } from './Component';
import { callHook, setInPlay, stopComponent } from './lifecycle';
import type { Node } from './Node';

/**
 * Emitted on a node that is being destroyed, before its components' `onDestroy`: the last event that its listeners get.
 */
export const DESTROYING = 'destroying';

const doomed: (Node | Component)[] = [];
let sweeping = false;

export function doom(part: Node | Component): void {
  // Within a frame, the frame's own sweep comes first; this microtask handles destruction outside a frame.
  if (doomed.push(part) === 1) queueMicrotask(sweepDestroyed);
}

export function sweepDestroyed(): void {
  if (sweeping || doomed.length === 0) return;
  sweeping = true;
  // The list may grow meanwhile: hooks destroy further things.
  for (const part of doomed) {
    if (!part.isValid) continue;
    if ('life' in part) destroyComponent(part);
    else destroyNode(part);
  }
  doomed.length = 0;
  sweeping = false;
}

function sayFarewell(component: Component): void {
  if (component.life.loaded && component.isValid) callHook(component, 'onDestroy');
}

function invalidate(component: Component): void {
  const { life } = component;
  life.destroyed = true;
  callHook(component, '_destroy');
  for (const emitter of life.subscriptions ?? []) emitter.offTarget(component);
  life.subscriptions = null;
}

function destroyComponent(component: Component): void {
  stopComponent(component);
  sayFarewell(component);
  invalidate(component);
  component.node._removeComponent(component);
}

function childrenFirst(node: Node, all: Node[] = []): Node[] {
  for (const child of node._children) childrenFirst(child, all);
  all.push(node);
  return all;
}

function destroyNode(root: Node): void {
  root._active = false;
  setInPlay(root, false);
  for (const node of childrenFirst(root)) node.emitGuarded(DESTROYING);
  for (const node of childrenFirst(root)) [...node.components].forEach(sayFarewell);
  root.removeFromParent();
  // Collect the nodes again: a hook may have moved a child to another parent.
  for (const node of childrenFirst(root)) {
    node.components.forEach(invalidate);
    node.offAll();
    node._destroyed = true;
  }
}
