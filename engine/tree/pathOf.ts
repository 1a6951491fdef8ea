import type { Node } from './Node';

/** The names from the first node below the root down to this one, as "/scene/popup/close". */
export const pathOf = (node: Node): string => (node.parent ? `${pathOf(node.parent)}/${node.name}` : '');
