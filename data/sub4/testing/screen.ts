// Finds things on the screen of a game that runs without one, as a player would.
import { director, Label, type Node } from '#engine';

function shownBelow(node: Node): Node[] {
  return node.activeInHierarchy ? [node, ...node.children.flatMap(shownBelow)] : [];
}

/** The first shown node at the end of "a/b", where other nodes may lie between the steps. */
export function shown(path: string): Node | undefined {
  return path
    .split('/')
    .reduce<Node | undefined>((at, name) => at && shownBelow(at).find((node) => node.name === name), director.root);
}

export function find(path: string): Node {
  const node = shown(path);
  if (!node) throw new Error(`"${path}" is not on the screen`);
  return node;
}

/** All that can be read on a node, or on the whole screen. */
export const texts = (path?: string): string[] =>
  shownBelow(path ? find(path) : director.root).flatMap((node) => node.getComponent(Label)?.text || []);
