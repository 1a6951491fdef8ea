import type { Camera } from '../draw/Camera';
import type { Drawable } from '../draw/Drawable';
import type { Component, ComponentType } from './Component';
import { doom } from './destruction';
import { admitComponent, setInPlay } from './lifecycle';
import { Spatial, TransformBit } from './Spatial';

let made = 0;

/** A place in the tree, with components that give it a look and a behaviour. */
export class Node extends Spatial {
  // Drawing asks these of every node. V8 keeps fractions, such as the opacity itself, apart from their objects, and
  // fetching those of a thousand nodes took a tenth of a frame's drawing.
  /** @internal Whether the opacity is above 0. */ _shows = true;
  /** @internal Whether it is below 255. */ _fades = false;
  /** Draws the whole subtree in grey. */
  grey = false;
  /** @internal */ _active = true;
  /** @internal The first of a chain. */ _view: Drawable | null = null;
  /** @internal */ _clips = false;
  /** @internal */ _camera: Camera | null = null;
  private order: Node[] | null = null;
  private orderStale = false;

  readonly id = ++made;
  private ownOpacity = 255;
  /** @internal */ _activeInHierarchy = false;
  /** @internal */ _destroyed = false;
  private readonly _components: Component[] = [];
  private _zIndex = 0;
  private _doomed = false;

  constructor(public name = 'node') {
    super();
  }

  get uuid(): string {
    return `node.${this.id}`;
  }

  /** True until the end of the frame in which it was destroyed. */
  get isValid(): boolean {
    return !this._destroyed;
  }

  /** True from the call of `destroy` on. */
  get isDoomed(): boolean {
    return this._doomed || this._destroyed;
  }

  /** 0 to 255; acts on the whole subtree. An invisible node still takes touches. */
  get opacity(): number {
    return this.ownOpacity;
  }
  set opacity(value: number) {
    this.ownOpacity = value;
    this._shows = value > 0;
    this._fades = value < 255;
  }

  get active(): boolean {
    return this._active;
  }
  set active(value: boolean) {
    if (this._destroyed) return;
    this._active = value;
    this.syncPlay();
  }

  get activeInHierarchy(): boolean {
    return this._activeInHierarchy;
  }

  get parent(): Node | null {
    return this._parent;
  }
  set parent(value: Node | null) {
    this.setParent(value);
  }

  /** The live list, hidden children included: copy it before moving children while walking it. */
  get children(): readonly Node[] {
    return this.ownChildren;
  }

  get components(): readonly Component[] {
    return this._components;
  }

  /**
   * Siblings are drawn in the order of (`zIndex`, sibling index), and touched in reverse. `zIndex` never changes the
   * sibling index.
   */
  get zIndex(): number {
    return this._zIndex;
  }
  set zIndex(value: number) {
    if (value === this._zIndex) return;
    this._zIndex = value;
    if (this._parent) this._parent.orderStale = true;
  }

  get siblingIndex(): number {
    return this._parent?._children.indexOf(this) ?? 0;
  }
  /** -1, or any index past the end, makes the node the last child. */
  set siblingIndex(index: number) {
    const parent = this._parent;
    if (!parent) return;
    const siblings = parent._children;
    const to = index < 0 ? siblings.length - 1 : Math.min(index, siblings.length - 1);
    let at = siblings.indexOf(this);
    for (; at < to; at++) siblings[at] = siblings[at + 1];
    for (; at > to; at--) siblings[at] = siblings[at - 1];
    siblings[to] = this;
    parent.orderStale = true;
  }

  /** Gives the children new sibling indices in one go; stable. */
  sortChildren(compare: (a: Node, b: Node) => number): void {
    insertionSort(this._children, compare);
    this.orderStale = true;
  }

  /** @internal The children, back to front. */
  get drawOrder(): readonly Node[] {
    if (this.orderStale) {
      this.orderStale = false;
      this.order = this._children.some(hasZIndex) ? this._children.slice().sort(byZIndex) : null;
    }
    return this.order ?? this._children;
  }

  /**
   * Reparenting within the active tree runs no hook. `keepPlace` keeps the node's position, angle and size on the
   * screen.
   */
  setParent(parent: Node | null, keepPlace = false): void {
    const old = this.parent;
    if (parent === old || this._destroyed) return;
    if (parent?.isInside(this)) throw new Error(`"${this.name}" can't become its own descendant`);
    const place = keepPlace && [this.worldX, this.worldY, this.worldAngle, this.worldScaleX, this.worldScaleY];
    if (old) {
      const siblings = old._children;
      for (let at = siblings.indexOf(this); at < siblings.length - 1; at++) siblings[at] = siblings[at + 1];
      siblings.pop();
      old.childrenChanged(-this.watchers);
    }
    this._parent = parent as this | null;
    parent?.ownChildren.push(this);
    parent?.childrenChanged(this.watchers);
    if (place) {
      this.setWorldScale(place[3], place[4]);
      this.worldAngle = place[2];
      this.setWorldPosition(place[0], place[1]);
    } else if (parent && this.watchers) {
      this.announce(TransformBit.ALL);
    }
    this.syncPlay();
  }

  addChild(child: Node): Node {
    child.setParent(this);
    return child;
  }

  insertChild(child: Node, index: number): Node {
    this.addChild(child).siblingIndex = index;
    return child;
  }

  /** Detaches the node without destroying it. */
  removeFromParent(): void {
    this.setParent(null);
  }

  removeAllChildren(): void {
    for (const child of this._children.slice()) child.removeFromParent();
  }

  destroyAllChildren(): void {
    for (const child of this._children) child.destroy();
  }

  /** Whether this is the other node or lies below it. */
  isInside(other: Node): boolean {
    return this === other || (this._parent?.isInside(other) ?? false);
  }

  getChildByName(name: string): Node | null {
    return this._children.find((child) => child.name === name) ?? null;
  }

  /** "a/b/c"; empty steps are skipped. */
  getChildByPath(path: string): Node | null {
    return path.split('/').reduce<Node | null>((at, name) => (at && name ? at.getChildByName(name) : at), this);
  }

  /** On an active node the component's `onLoad` and `onEnable` run synchronously, after the `values` are set. */
  addComponent<T extends Component>(type: new () => T, values?: Partial<T>): T {
    const component = this._attach(new type());
    this._addRequired(component);
    Object.assign(component, values);
    if (values) component.life.given = Object.keys(values);
    admitComponent(component);
    return component;
  }

  /** Also finds subclasses. A text is the name of the class or of one of its bases. */
  getComponent<T>(type: ComponentType<T>): T | null;
  getComponent(type: string): Component | null;
  getComponent(type: ComponentType<unknown> | string): unknown {
    for (const component of this._components) {
      if (typeof type === 'string' ? isNamed(component, type) : component instanceof type) return component;
    }
    return null;
  }

  /** Like `getComponent`, but throws if the component is missing. */
  requireComponent<T>(type: ComponentType<T>): T {
    const component = this.getComponent(type);
    if (!component) throw new Error(`"${this.name}" has no ${type.name}`);
    return component;
  }

  getComponents<T>(type: ComponentType<T>): T[] {
    return this._components.filter((component) => component instanceof type) as T[];
  }

  /** The first on this node or below it, hidden nodes included. */
  getComponentInChildren<T>(type: ComponentType<T>): T | null {
    let found = this.getComponent(type);
    for (const child of this._children) found ??= child.getComponentInChildren(type);
    return found;
  }

  getComponentsInChildren<T>(type: ComponentType<T>): T[] {
    return [...this.getComponents(type), ...this._children.flatMap((child) => child.getComponentsInChildren(type))];
  }

  /** The nearest on this node or above it. */
  getComponentInParents<T>(type: ComponentType<T>): T | null {
    return this.getComponent(type) ?? this._parent?.getComponentInParents(type) ?? null;
  }

  /** Destroys the node at the end of the frame or, outside a frame, when the running handler has returned. */
  destroy(): void {
    if (this.isDoomed) return;
    this._doomed = true;
    doom(this);
  }

  /** @internal Runs no hook. */
  _attach<T extends Component>(component: T): T {
    component.node = this;
    this._components.push(component);
    return component;
  }

  /** @internal */
  _addRequired(component: Component): void {
    for (const type of (component.constructor as typeof Component).requires) {
      if (!this.getComponent(type)) this.addComponent(type);
    }
  }

  /** @internal */
  _removeComponent(component: Component): void {
    this._components.splice(this._components.indexOf(component), 1);
  }

  private childrenChanged(watchers: number): void {
    this.orderStale = true;
    if (watchers) this.countWatchers(watchers);
  }

  private syncPlay(): void {
    setInPlay(this, this._active && (this._parent?._activeInHierarchy ?? false));
  }
}

/** For references that may be empty or may have outlived their node or component. */
export const isValid = <T extends Node | Component>(part: T | null | undefined): part is T => part?.isValid ?? false;

const hasZIndex = (node: Node) => node.zIndex !== 0;
const byZIndex = (a: Node, b: Node) => a.zIndex - b.zIndex;

/** Lanes are sorted often and hardly change in between: insertion sort is then linear, and allocates nothing. */
function insertionSort(nodes: Node[], compare: (a: Node, b: Node) => number): void {
  for (let i = 1; i < nodes.length; i++) {
    const node = nodes[i];
    let at = i;
    for (; at > 0 && compare(nodes[at - 1], node) > 0; at--) nodes[at] = nodes[at - 1];
    nodes[at] = node;
  }
}

function isNamed(instance: object, className: string): boolean {
  const prototype = Object.getPrototypeOf(instance) as object | null;
  return prototype !== null && (prototype.constructor.name === className || isNamed(prototype, className));
}
