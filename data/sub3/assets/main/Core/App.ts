import type { Component } from '#engine';
import type { AudioManage } from './AudioManage';
import type { EventManage } from './EventManage';
import type { GameData } from './GameData';
import type { GameManage } from './GameManage';
import type { LanguageManage } from './LanguageManage';
import type { LocalManage } from './LocalManage';
import type { UIManage } from './UIManage';

type ComponentClass<T extends Component = Component> = new () => T;

/**
 * The registry through which every module reaches the managers, the saved record and the live screens.
 * All import it, so it imports only types: `initApp` fills it.
 */
export class App {
  static GameManage: GameManage;
  static LocaloManage: LocalManage;
  static UIManage: UIManage;
  static AudioManage: AudioManage;
  static EventManage: EventManage;
  static LanguageManage: LanguageManage;
  /** Changed in place by any module; there once the loading screen is gone. */
  static gameData: GameData;

  static readonly comMap = new Map<ComponentClass, Component>();
  private static _buttonAnction = 0;
  private static _isPlayAnctionCount = 0;

  /** Seconds in which clicks and tiles are refused. A write can lengthen it, never shorten it. */
  static get buttonAnction(): number {
    return this._buttonAnction;
  }
  static set buttonAnction(seconds: number) {
    this._buttonAnction = Math.max(this._buttonAnction, seconds);
  }

  /** A counting lock on all input: every true needs its false. */
  static get isPlayAnction(): boolean {
    return this._isPlayAnctionCount > 0;
  }
  static set isPlayAnction(held: boolean) {
    this._isPlayAnctionCount = Math.max(0, this._isPlayAnctionCount + (held ? 1 : -1));
  }

  static getCanControl(): boolean {
    return !this.isPlayAnction && this._buttonAnction <= 0;
  }

  static reset(): void {
    this.comMap.clear();
    this._buttonAnction = this._isPlayAnctionCount = 0;
  }

  static registerCom(type: ComponentClass, instance: Component): void {
    if (this.comMap.has(type)) console.warn('重复设置：', type.name);
    this.comMap.set(type, instance);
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
    return this.findCom(type);
  }

  /** For a screen that may well be absent. */
  static findCom<T extends Component>(type: ComponentClass<T>): T | null {
    return (this.comMap.get(type) as T | undefined) ?? null;
  }

  static update(dt: number): void {
    if (this._buttonAnction > 0) this._buttonAnction -= dt;
    this.LocaloManage.update(dt);
  }
}
