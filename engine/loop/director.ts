import type { PrefabAsset } from '../assets/PrefabAsset';
import { ScopedEmitter } from '../events/ScopedEmitter';
import { TouchInput } from '../input/TouchInput';
import { arrange } from '../layout/arrangement';
import { physics } from '../physics/physics';
import { instantiate } from '../prefab/instantiate';
import type { Prefab } from '../prefab/Prefab';
import { sweepDestroyed } from '../tree/destruction';
import { runStarts, runUpdates, setInPlay } from '../tree/lifecycle';
import { Node } from '../tree/Node';
import { advanceTweens } from '../tween/running';
import { advanceAnimations } from './animations';
import { timers } from './timers';
import { view, ViewEvent } from './view';

export const DirectorEvent = {
  /** With `dt`, after updates, timers and animations. */
  AFTER_UPDATE: 'after-update',
  /** After each physics step and its contact callbacks. A frame without a step, or with physics off, still emits it. */
  AFTER_PHYSICS: 'after-physics',
  SCENE_LAUNCHED: 'scene-launched',
} as const;

/** Runs the frame, and owns the top of the tree. */
class Director extends ScopedEmitter {
  /** As large as the view, with its origin at the lower left. It holds the scene and, above it, the persistent nodes. */
  readonly root = new Node('root');
  readonly input = new TouchInput(this.root);
  /** Multiplies `dt` for everything, physics included. */
  timeScale = 1;
  /** Frames run so far. */
  frame = 0;
  /** The root node of the running scene: in the middle of the view and as large as it. */
  scene: Node | null = null;
  private readonly persistent = new WeakSet<Node>();

  constructor() {
    super();
    this.root.anchorX = this.root.anchorY = 0;
    this.fitView();
    setInPlay(this.root, true);
    view.on(ViewEvent.RESIZE, this.fitView, this);
  }

  /** One frame, without the drawing. */
  step(seconds: number): void {
    const dt = this.timeScale === 1 ? seconds : seconds * this.timeScale;
    this.frame++;
    timers.beginFrame();
    this.input.cancelHidden();
    runStarts();
    runUpdates(dt);
    timers.advance(dt);
    advanceTweens(dt);
    advanceAnimations(dt);
    this.emitGuarded(DirectorEvent.AFTER_UPDATE, dt);
    sweepDestroyed();
    physics.advance(dt, this.settle);
    arrange();
  }

  /** Puts the node under the root, where it outlives scenes. */
  addPersistent(node: Node): void {
    this.persistent.add(node);
    node.setParent(this.root, node.parent !== null);
  }

  /** Changes the scene synchronously: the old scene's destroy hooks, the new scene's load hooks, then `onLaunched`. */
  runScene(scene: Prefab | PrefabAsset, onLaunched?: (root: Node) => void): Node {
    const next = instantiate(scene);
    for (const child of this.root.children) if (!this.persistent.has(child)) child.destroy();
    sweepDestroyed();
    this.scene = next;
    this.fitView();
    this.root.insertChild(next, 0);
    onLaunched?.(next);
    this.emit(DirectorEvent.SCENE_LAUNCHED, next);
    return next;
  }

  /** "a/b/c", beginning with a persistent node, the scene's root node or one of its children. */
  find(path: string): Node | null {
    return this.root.getChildByPath(path) ?? this.scene?.getChildByPath(path) ?? null;
  }

  /**
   * What a step's contacts have destroyed is gone before the next step: else a shell that has burst would strike again
   * within a long frame.
   */
  private readonly settle = (): void => {
    this.emitGuarded(DirectorEvent.AFTER_PHYSICS);
    sweepDestroyed();
  };

  private fitView(): void {
    this.root.setSize(view.width, view.height);
    this.scene?.setSize(view.width, view.height);
    this.scene?.setPosition(view.width * this.scene.anchorX, view.height * this.scene.anchorY);
    arrange();
    physics.placeBodies();
  }
}

export const director = new Director();
