import type { Component } from '../tree/Component';
import type { RefTo } from './Prefab';

export type Method = (...args: never[]) => unknown;
type Methods<T> = { [K in keyof T]: T[K] extends Method ? K : never }[keyof T] & string;

/** A stored handler: a method of a component, and a text that it gets after the event. */
export class Call {
  constructor(
    readonly on: unknown,
    readonly method: string,
    readonly data: string,
  ) {}

  /** Fires each handler once, even if it stands in the list twice. */
  static fireAll(calls: readonly Call[], ...args: unknown[]): void {
    const distinct = calls.filter((it, index) => calls.findIndex((other) => it.equals(other)) === index);
    for (const it of distinct) it.fire(...args);
  }

  /** The method gets the arguments, then the data text. */
  fire(...args: unknown[]): void {
    const target = this.on as Component;
    if (target.isValid) Reflect.apply(Reflect.get(target, this.method) as Method, target, [...args, this.data]);
  }

  private equals(other: Call): boolean {
    return this.on === other.on && this.method === other.method && this.data === other.data;
  }
}

/** A handler on a reference in a prefab, or on a live component in code. */
export const call = <T extends Component>(on: RefTo<T> | T, method: Methods<T>, data = ''): Call =>
  new Call(on, method, data);
