import type { PrefabAsset } from '../assets/PrefabAsset';
import { Color, type ColorLike } from '../math/Color';
import { type Point, Vec2 } from '../math/Vec2';
import type { Component } from '../tree/Component';
import { Node } from '../tree/Node';
import { Call } from './Call';
import { type ComponentClass, NODE_VALUES, type Part, Prefab, Ref, type Values } from './Prefab';

/**
 * Makes a tree from a prefab, or copies a live node with its editable values as they are now.
 * No hook runs; references inside the tree point inside the copy.
 */
export function instantiate(source: Prefab | PrefabAsset | Node): Node {
  const making = new Making();
  const root =
    source instanceof Node ? making.copy(source) : making.build(source instanceof Prefab ? source : source.prefab);
  making.settle();
  return root;
}

/** Builds one tree: first all nodes and components, then their values, which may refer to any of them. */
class Making {
  private readonly made = new Map<unknown, Part>();
  private readonly unsettled: [Component, Values][] = [];

  build(prefab: Prefab): Node {
    if (prefab.type !== 'node') throw new Error('A prefab begins with a <node>');
    const node = Object.assign(new Node(), prefab.values);
    for (const ref of prefab.refs) this.made.set(ref, node);
    for (const child of prefab.children) {
      if (typeof child.type === 'string') node.addChild(this.build(child));
      else this.add(node, child.type, child.values, child.refs);
    }
    return node;
  }

  copy(original: Node): Node {
    const node = Object.assign(new Node(), pick(original, NODE_VALUES));
    this.made.set(original, node);
    for (const component of original.components) {
      if (component.life.doomed) continue;
      const type = component.constructor as ComponentClass;
      const keys = ['enabled', ...(component.life.given ?? []), ...type.copied];
      this.add(node, type, pick(component, keys), [component]);
    }
    for (const child of original.children) if (!child.isDoomed) node.addChild(this.copy(child));
    return node;
  }

  settle(): void {
    for (const [component, values] of this.unsettled) {
      component.node._addRequired(component);
      const keys = Object.keys(values);
      component.life.given = keys;
      for (const key of keys) assign(component, key, this.link(values[key], component, key));
    }
  }

  private add(node: Node, type: ComponentClass, values: Values, names: readonly object[]): void {
    const component = node._attach(new type());
    for (const name of names) this.made.set(name, component);
    this.unsettled.push([component, values]);
  }

  /** The value with all references in it replaced by what they point to. */
  private link(value: unknown, component: Component, key: string): unknown {
    if (typeof value !== 'object') return value;
    if (Array.isArray(value)) return value.map((it) => this.link(it, component, key));
    if (value instanceof Call) return new Call(this.link(value.on, component, key), value.method, value.data);
    if (value instanceof Ref && !this.made.has(value)) {
      throw new Error(`${component.constructor.name}.${key}: the reference points to nothing in this prefab`);
    }
    return this.made.get(value) ?? value;
  }
}

const pick = (from: object, keys: readonly string[]): Values =>
  Object.fromEntries(keys.map((key) => [key, Reflect.get(from, key)]));

/** Colours and vectors are copied, so that no two instances share one. */
function assign(component: Component, key: string, value: unknown): void {
  const current: unknown = Reflect.get(component, key);
  if (value && current instanceof Color) value = Color.from(value as ColorLike);
  else if (value && current instanceof Vec2) value = new Vec2().copy(value as Point);
  Reflect.set(component, key, value);
}
