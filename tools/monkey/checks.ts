import { director, type Emitter, game, Label, type Node, physics, view } from '#engine';
import { pathOf } from '#engine/tree/pathOf';
import type { Subject } from './Subject';

export function nodesBelow(node: Node, include: (node: Node) => boolean, found: Node[] = []): Node[] {
  if (!include(node)) return found;
  found.push(node);
  for (const child of node.children) nodesBelow(child, include, found);
  return found;
}

export const shownNodes = (): Node[] => nodesBelow(director.root, (node) => node.active);

export const textsOf = (nodes: Node[]): string[] => nodes.flatMap((node) => node.getComponent(Label)?.text || []);

/** Every number in a record is an amount, an id or a time, so none may be negative or infinite. */
export function brokenNumbers(value: unknown, path = 'record'): string[] {
  if (typeof value === 'number') return Number.isFinite(value) && value >= 0 ? [] : [`${path} is ${value}`];
  if (typeof value !== 'object' || !value) return [];
  return Object.entries(value).flatMap(([key, inner]) => brokenNumbers(inner, `${path}.${key}`));
}

/** The keys whose value is stored, but not as it is in the record. */
export const differences = (record: object, stored: (key: string) => unknown): string[] =>
  Object.entries(record)
    .filter(([key, value]) => ![undefined, JSON.stringify(value)].includes(JSON.stringify(stored(key))))
    .map(([key]) => key);

export const listenersOf = (emitter: Emitter): ReturnType<Subject['listeners']> =>
  [...(emitter['listeners'] ?? [])].map(([event, list]) => [event, list.length]);

/** A cache or a pool reaches a new high a few times; a leak does so at every visit. */
const MOST_HIGHS = 8;

/** Counts nodes by path, listeners by event and bodies, always on the same screen, and finds the counts that keep rising. */
export class GrowthWatch {
  private readonly highs = new Map<string, number[]>();

  constructor(private readonly subject: Pick<Subject, 'listeners'>) {}

  sample(): string[] {
    const counts = new Map([['bodies', physics._bodies.size]]);
    const add = (name: string, count: number) => counts.set(name, (counts.get(name) ?? 0) + count);
    for (const node of nodesBelow(director.root, () => true)) add(`nodes at ${pathOf(node)}`, 1);
    const listeners = [...[director, game, view].flatMap(listenersOf), ...this.subject.listeners()];
    for (const [event, count] of listeners) add(`listeners of ${event}`, count);

    return [...counts].flatMap(([name, count]) => {
      const highs = this.highs.get(name) ?? [];
      if (count <= (highs.at(-1) ?? 0)) return [];
      this.highs.set(name, [...highs, count]);
      return highs.length === MOST_HIGHS ? [`The ${name} keep growing: ${highs.join(', ')}, ${count}`] : [];
    });
  }
}
