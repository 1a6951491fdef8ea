import type { AudioSource, Component, Node } from '#engine';
import type { AudioManage } from './AudioManage';
import type { EventManage } from './EventManage';
import type { GameData } from './GameData';
import type { GameManage } from './GameManage';
import type { LanguageManage } from './LanguageManage';
import type { LocalManage } from './LocalManage';
import type * as Managers from './managers';
import { publish } from './page';
import type { UIManage } from './UIManage';

type ComponentClass<T extends Component = Component> = new () => T;

/**
 * The registry through which every module reaches the managers, the saved record and the live screens. The managers
 * import `App`, so `App` imports only their types and `init` is handed their classes.
 */
export class App {
  static GameManage: GameManage;
  static LocaloManage: LocalManage;
  static UIManage: UIManage;
  static AudioManage: AudioManage;
  static EventManage: EventManage;
  static LanguageManage: LanguageManage;
  /** The saved record, which any module changes in place. Set before the loading screen ends. */
  static gameData: GameData;

  static readonly comMap = new Map<ComponentClass, Component>();
  private static _buttonAnction = 0;
  private static _isPlayAnctionCount = 0;

  /** The click cool-down: seconds for which buttons and tiles ignore touches. A write can only lengthen it. */
  static get buttonAnction(): number {
    return this._buttonAnction;
  }
  static set buttonAnction(seconds: number) {
    this._buttonAnction = Math.max(this._buttonAnction, seconds);
  }

  /** The animation lock, which blocks all input. It counts: each write of true needs a write of false. */
  static get isPlayAnction(): boolean {
    return this._isPlayAnctionCount > 0;
  }
  static set isPlayAnction(held: boolean) {
    this._isPlayAnctionCount = Math.max(0, this._isPlayAnctionCount + (held ? 1 : -1));
  }

  static getCanControl(): boolean {
    return !this.isPlayAnction && this._buttonAnction <= 0;
  }

  /** Builds the managers. Resolves once the saved record is loaded, which may have to wait for the cloud save. */
  static init(uiParent: Node, music: AudioSource, managers: typeof Managers): Promise<void> {
    publish('app', App);
    this.comMap.clear();
    this._buttonAnction = this._isPlayAnctionCount = 0;
    this.GameManage = new managers.GameManage();
    this.UIManage = new managers.UIManage(uiParent);
    this.AudioManage = new managers.AudioManage(music);
    this.EventManage = new managers.EventManage();
    this.LanguageManage = new managers.LanguageManage();
    return new Promise((resolve) => {
      this.LocaloManage = new managers.LocalManage((record) => {
        this.gameData = record;
        this.GameManage.onGetDataOver();
        resolve();
      });
    });
  }

  /** Registers a class's live instance. Destroying any instance of the class removes the entry. */
  static registerCom(type: ComponentClass, instance: Component): void {
    if (this.comMap.has(type)) console.warn('重复设置：', type.name);
    this.comMap.set(type, instance);
    this.setProtoFun(instance, 'onDestroy', (ended) => this.removeCom(ended.constructor as ComponentClass));
  }

  /** Makes `hook` run before `method`, for every instance of the class. A method is only ever hooked once. */
  static setProtoFun<T extends object>(instance: T, method: keyof T & string, hook: (instance: T) => void): void {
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

  static removeCom(type: ComponentClass): void {
    if (this.comMap.delete(type)) return;
    console.warn('移除失败：', type.name);
    console.error(this.comMap);
  }

  static hasCom(type: ComponentClass): boolean {
    return this.comMap.has(type);
  }

  static getCom<T extends Component>(type: ComponentClass<T>): T | null {
    if (!this.hasCom(type)) console.warn(type.name + '未注册或已销毁');
    return (this.comMap.get(type) as T | undefined) ?? null;
  }

  static update(dt: number): void {
    if (this._buttonAnction > 0) this._buttonAnction -= dt;
    this.LocaloManage.update(dt);
  }
}
