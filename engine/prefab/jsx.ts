// The TSX factory. `<node>` is a node; an element of a component class attaches that component to the node around it;
// a function gives any piece of a prefab.
import type { Color, ColorLike } from '../math/Color';
import type { Point, Vec2 } from '../math/Vec2';
import { Component } from '../tree/Component';
import type { Node } from '../tree/Node';
import type { Method } from './Call';
import {
  type ComponentClass,
  type NodeValues,
  type Part,
  Prefab,
  type PrefabChildren,
  type RefFor,
  type RefTo,
} from './Prefab';

type Same<A, B> = (<G>() => G extends A ? 1 : 2) extends <G>() => G extends B ? 1 : 2 ? true : false;
type IsField<T, K extends keyof T> = K extends keyof Component | 'ref' | `_${string}`
  ? false
  : T[K] extends Method | undefined
    ? false
    : Same<Pick<T, K>, Readonly<Pick<T, K>>> extends true
      ? false
      : true;
/** The public, writable members of `T` that are not methods. */
type Fields<T> = { [K in keyof T as IsField<T, K> extends true ? K : never]: T[K] };

type Link<V> = V extends Part
  ? RefTo<V>
  : V extends Color
    ? ColorLike
    : V extends Vec2
      ? Point
      : V extends readonly (infer E extends Part | null)[]
        ? readonly Link<E>[]
        : V;
/** The fields that a prefab must set: those that hold a node or component and can't be null. */
type Needed<T> = { [K in keyof T]-?: T[K] extends Part ? K : never }[keyof T];
type Linked<T> = { [K in Needed<T>]: Link<T[K]> } & { [K in Exclude<keyof T, Needed<T>>]?: Link<T[K]> };

/** The properties of a component's element. */
export type ComponentProps<T> = Linked<Fields<T>> & { ref?: RefFor<T>; enabled?: boolean; children?: never };
/** The properties of a `<node>`. */
export type NodeProps = Partial<NodeValues> & { ref?: RefFor<Node>; children?: PrefabChildren };

type Props = Record<string, unknown> & { ref?: RefFor<never>; children?: PrefabChildren };
type Piece = (props: Props) => Prefab;

export const Fragment = 'fragment';

function flatten(children: PrefabChildren): readonly Prefab[] {
  if (!children) return [];
  if (children instanceof Prefab) return children.type === Fragment ? children.children : [children];
  return children.flatMap(flatten);
}

export function jsx(type: 'node' | 'fragment' | ComponentClass | Piece, props: Props): Prefab {
  if (typeof type === 'function' && !(type.prototype instanceof Component)) return (type as Piece)(props);
  const { ref, children, ...rest } = props;
  // `undefined` keeps the default, so a piece can hand its optional properties on.
  const values = Object.fromEntries(Object.entries(rest).filter(([, value]) => value !== undefined));
  const references = ([ref] as unknown[]).flat(9).filter(Boolean) as object[];
  return new Prefab(type as Prefab['type'], values, references, flatten(children));
}

export { jsx as jsxs, jsx as jsxDEV };

export declare namespace JSX {
  type Element = Prefab;
  type ElementClass = Component;
  /** Empty: the attributes come from the instance's type. */
  interface ElementAttributesProperty {}
  interface ElementChildrenAttribute {
    children: unknown;
  }
  type LibraryManagedAttributes<_, P> = P extends Component ? ComponentProps<P> : P;
  interface IntrinsicElements {
    node: NodeProps;
  }
}
