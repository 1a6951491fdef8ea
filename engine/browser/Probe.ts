import { bundles } from '../assets/bundles';
import { content } from '../assets/content';
import { awaitLoads } from '../assets/pending';
import { audio, AudioEvent } from '../audio/audio';
import { pointOnScreen } from '../input/hitTest';
import { director } from '../loop/director';
import { game } from '../loop/game';
import { view } from '../loop/view';
import type { Point } from '../math/Vec2';
import { physics } from '../physics/physics';
import { watchForBrokenTexts } from '../text/brokenTexts';
import { Label } from '../text/Label';
import type { Node } from '../tree/Node';
import { pathOf } from '../tree/pathOf';
import type { Loop } from './Loop';

/** What tests and tools see of a running page, as `window.probe`. The page loads this class only for them. */
export class Probe {
  readonly engine = { director, game, view, content, bundles, physics, audio };
  readonly awaitLoads = awaitLoads;
  /** The names of the sounds that were asked for. */
  readonly sounds: string[] = [];
  private readonly seen = new Set<string>();

  constructor(readonly loop: Loop) {
    audio.on(AudioEvent.REQUESTED, (name: string) => this.sounds.push(name));
    watchForBrokenTexts();
  }

  /** The frontmost visible node with that name, with a path that ends so ("popup/close"), or with that text. */
  find(what: string): Node | null {
    const matches = (node: Node) => pathOf(node).endsWith(`/${what}`) || node.getComponent(Label)?.text === what;
    return visible(director.root).findLast(matches) ?? null;
  }

  /** The first visible component of that class name. */
  component(className: string): unknown {
    return visible(director.root).flatMap((node) => node.getComponent(className) ?? [])[0] ?? null;
  }

  /** A node's middle in design pixels from the upper left, as on a screenshot. */
  placeOf(node: Node): Point {
    const { x, y } = pointOnScreen(node);
    return { x, y: view.height - y };
  }

  /** All texts that show. */
  texts(below = director.root): string[] {
    const labels = visible(below).flatMap((node) => node.getComponents(Label));
    return labels.filter((label) => label.enabled && label.text).map((label) => label.text);
  }

  /** The names of the visible nodes, without those that an earlier call has given. */
  newNames(): string[] {
    const names = new Set(visible(director.root).map(({ name }) => name));
    const fresh = [...names].filter((name) => !this.seen.has(name));
    for (const name of fresh) this.seen.add(name);
    return fresh;
  }

  /** The visible tree as text. */
  tree(depth = 99, node = director.root, indent = ''): string {
    const { x, y } = this.placeOf(node);
    const types = node.components.map((it) => it.constructor.name).join(' ');
    const line = `${indent}${node.name} @${x.toFixed(0)},${y.toFixed(0)} ${node.width.toFixed(0)}x${node.height.toFixed(0)} ${types}\n`;
    const children = depth > 0 ? node.drawOrder.filter((child) => child.active) : [];
    return line + children.map((child) => this.tree(depth - 1, child, `${indent}  `)).join('');
  }
}

/** The visible nodes, back to front. */
const visible = (node: Node): Node[] =>
  node.active && node.opacity > 0 ? [node, ...node.drawOrder.flatMap(visible)] : [];
