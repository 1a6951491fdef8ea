import type { Component } from '#engine';

type ComponentClass<T extends Component = Component> = new () => T;

/**
 * Everything is reached through `App`: the managers, the saved record and the live screens. `App` imports none of them:
 * each manager declares its own place in this interface, beside its class, and `RootNode` creates them all.
 */
export interface App extends Registry {}

/** `App`'s own members: the live screens, and the two guards that refuse input. */
class Registry {
  readonly comMap = new Map<ComponentClass, Component>();
  private _buttonAnction = 0;
  private _isPlayAnctionCount = 0;

  /** The click cool-down: seconds for which buttons and tiles ignore touches. A write can only lengthen it. */
  get buttonAnction(): number {
    return this._buttonAnction;
  }
  set buttonAnction(seconds: number) {
    this._buttonAnction = Math.max(this._buttonAnction, seconds);
  }

  /** The animation lock, which blocks all input. It counts: each write of true needs a write of false. */
  get isPlayAnction(): boolean {
    return this._isPlayAnctionCount > 0;
  }
  set isPlayAnction(held: boolean) {
    this._isPlayAnctionCount = Math.max(0, this._isPlayAnctionCount + (held ? 1 : -1));
  }

  getCanControl(): boolean {
    return !this.isPlayAnction && this._buttonAnction <= 0;
  }

  /** Forgets an earlier start: tests start the game many times. */
  reset(): void {
    this.comMap.clear();
    this._buttonAnction = this._isPlayAnctionCount = 0;
  }

  /** Registers a class's live instance. Destroying any instance of the class removes the entry. */
  registerCom(type: ComponentClass, instance: Component): void {
    if (this.comMap.has(type)) console.warn('重复设置：', type.name);
    this.comMap.set(type, instance);
    this.setProtoFun(instance, 'onDestroy', (ended) => this.removeCom(ended.constructor as ComponentClass));
  }

  /** Makes `hook` run before `method`, for every instance of the class. A method is only ever hooked once. */
  setProtoFun<T extends object>(instance: T, method: keyof T & string, hook: (instance: T) => void): void {
    const prototype = Object.getPrototypeOf(instance) as Record<string, unknown>;
    const marker = `vemx_test_${method}`;
    if (prototype[marker]) return;
    prototype[marker] = true;
    const previous = prototype[method] as ((...args: unknown[]) => unknown) | undefined;
    prototype[method] = function (this: T, ...args: unknown[]) {
      hook(this);
      return previous?.apply(this, args);
    };
  }

  removeCom(type: ComponentClass): void {
    if (this.comMap.delete(type)) return;
    console.warn('移除失败：', type.name);
    console.error(this.comMap);
  }

  hasCom(type: ComponentClass): boolean {
    return this.comMap.has(type);
  }

  /** Not used by any screen yet: for code that knows a component's class. Screens find each other by `UIManage.find`. */
  getCom<T extends Component>(type: ComponentClass<T>): T | null {
    if (!this.hasCom(type)) console.warn(type.name + '未注册或已销毁');
    return (this.comMap.get(type) as T | undefined) ?? null;
  }

  update(this: App, dt: number): void {
    if (this._buttonAnction > 0) this._buttonAnction -= dt;
    this.LocaloManage.update(dt);
  }
}

export const App = new Registry() as App;
