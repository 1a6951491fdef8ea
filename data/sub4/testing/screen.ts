// Finds visible nodes and texts in a headless game.
import { director, Label, type Node } from '#engine';
import { LayerManager } from '../assets/QoLibs/ui/LayerManager';

export const isAtHome = (): boolean =>
  director.scene?.name === 'Main' && !!LayerManager.instance.getCurrentLayer()?.activeInHierarchy;

function shownBelow(node: Node): Node[] {
  return node.activeInHierarchy ? [node, ...node.children.flatMap(shownBelow)] : [];
}

/** Makes no list of the nodes: tests look for a popup in every frame. */
function firstShown(node: Node, name: string): Node | undefined {
  if (!node.active) return undefined;
  if (node.name === name) return node;
  for (const child of node.children) {
    const found = firstShown(child, name);
    if (found) return found;
  }
  return undefined;
}

/** The first visible node that matches "a/b". Each step may be any descendant of the previous one. */
export function shown(path: string): Node | undefined {
  return path.split('/').reduce<Node | undefined>((at, name) => at && firstShown(at, name), director.root);
}

export function find(path: string): Node {
  const node = shown(path);
  if (!node) throw new Error(`"${path}" is not on the screen`);
  return node;
}

/** All visible label texts under `path`, or on the whole screen. */
export const texts = (path?: string): string[] =>
  shownBelow(path ? find(path) : director.root).flatMap((node) => node.getComponent(Label)?.text || []);
