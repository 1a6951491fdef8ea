import type { Component } from '../tree/Component';
import type { Node } from '../tree/Node';

export type Part = Node | Component;
export type ComponentClass = (new () => Component) & typeof Component;
export type Values = Readonly<Record<string, unknown>>;
/** What may stand inside a `<node>`. */
export type PrefabChildren = Prefab | false | null | undefined | readonly PrefabChildren[];

/**
 * A node, a component or a fragment as written in TSX: plain data, instantiated as often as needed. All instances share
 * the records among its values, so no component may write to one.
 */
export class Prefab {
  constructor(
    readonly type: 'node' | 'fragment' | ComponentClass,
    readonly values: Values,
    readonly refs: readonly object[],
    readonly children: readonly Prefab[],
  ) {}

  /** What the root sets on itself (name, size, position), read without an instance. */
  get root(): Partial<NodeValues> {
    return this.values;
  }

  /** What the root sets on its component of that class or a subclass; null without one. */
  settingsOf<T extends Component>(type: abstract new () => T): Partial<T> | null {
    const element = this.children.find(
      (it) => typeof it.type !== 'string' && (it.type === (type as unknown) || it.type.prototype instanceof type),
    );
    return (element?.values as Partial<T> | undefined) ?? null;
  }
}

export const NODE_VALUES = [
  'name',
  'x',
  'y',
  'width',
  'height',
  'anchorX',
  'anchorY',
  'scaleX',
  'scaleY',
  'angle',
  'opacity',
  'grey',
  'active',
  'zIndex',
] as const;

export type NodeValues = Pick<Node, (typeof NODE_VALUES)[number] | 'scale'>;

// Known to the compiler alone: no code can name them, and at run time they don't exist.
declare const gives: unique symbol;
declare const takes: unique symbol;

/**
 * A reference to a node or component that the prefab will make. A subclass serves where its base is wanted, never the
 * reverse.
 */
export class Ref<T> {
  declare readonly [gives]: () => T;
  declare readonly [takes]: (part: T) => void;
}

/** The type of a property that takes a reference; a reference to a subclass fits too. */
export type RefTo<T> = Pick<Ref<T>, typeof gives>;
/** The type of an element's `ref`; a reference to a base class fits too, and so does a list. */
export type RefFor<T> = Pick<Ref<T>, typeof takes> | undefined | readonly RefFor<T>[];

export const ref = <T extends Part = Node>(): Ref<T> => new Ref<T>();

/** A list of `count` references. */
export const refs = <T extends Part = Node>(count: number): Ref<T>[] => Array.from({ length: count }, ref<T>);
