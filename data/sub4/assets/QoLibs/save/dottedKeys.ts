// A saved key may hold dots: "hero.level" stands for the field `level` of the record `hero`.
import { TypeUtil } from '../core/TypeUtil';

/** A part of the player's record, or some keys of one. */
export type Values = Record<string, unknown>;

/** The two saved parts of the player's record: the framework's and the game's. */
export type PartName = 'base' | 'game';
export const PARTS: readonly PartName[] = ['base', 'game'];

export const isInside = (key: string, parent: string): boolean => key.startsWith(`${parent}.`);

/** Merges `newer` into `older`. A whole key ("hero") removes the older dotted keys inside it ("hero.level"). */
export function overlay(older: Values, newer: Values): Values {
  for (const key of Object.keys(newer)) {
    for (const old of Object.keys(older)) if (isInside(old, key)) delete older[old];
    older[key] = newer[key];
  }
  return older;
}

export function setByPath(root: Values, path: string, value: unknown): void {
  const names = path.split('.');
  if (names.includes('__proto__')) return;
  let record = root;
  for (const name of names.slice(0, -1)) {
    const inner = record[name];
    record = record[name] = TypeUtil.isObject(inner) ? inner : {};
  }
  record[names[names.length - 1]] = value;
}

/** Turns the dotted keys into fields of nested records. */
export function foldDottedKeys(values: Values): Values {
  for (const key of Object.keys(values).filter((name) => name.includes('.'))) {
    setByPath(values, key, values[key]);
    delete values[key];
  }
  return values;
}

export function withPrefix(prefix: string, values: Values): Values {
  return Object.fromEntries(Object.entries(values).map(([key, value]) => [prefix + key, value]));
}

/** The inverse of `withPrefix`. Keys without the prefix are left out. */
export function underPrefix(prefix: string, values: Values | null): Values {
  const own = Object.entries(values ?? {}).filter(([key]) => key.startsWith(prefix));
  return Object.fromEntries(own.map(([key, value]) => [key.slice(prefix.length), value]));
}

export const hasKeys = (values: Values): boolean => Object.keys(values).length > 0;
