import type { TouchEvent } from '#engine';
import { HomeEvent } from '../../kv_res/HomeConst';
import { ToastMgr } from '../../kv_res/toast/ToastMgr';
import { EventManager } from '../../QoLibs/core/EventManager';
import { ComponentBase } from '../../QoLibs/ui/ComponentBase';
import { HOME_TABS, isOpen, lockTip } from './homeTabs';
import type { TabButton } from './TabButton';

/** The tab bar: marks the selected tab, refuses locked tabs and emits `HOME_PANEL_CHANGE`. */
export class BottomToggle extends ComponentBase {
  /** The tabs' buttons, in the order of `HOME_TABS`. */
  tabs: TabButton[] = [];
  private _cur = -1;

  /** Selects a tab without checking its lock. */
  setSelect(index: number): void {
    if (index === this._cur) return;
    this._cur = index;
    this.tabs.forEach((tab, i) => tab.showSelected(i === index));
    EventManager.instance.emit(HomeEvent.HOME_PANEL_CHANGE, index);
  }

  showLocks(): void {
    this.tabs.forEach((tab, i) => tab.showLocked(!isOpen(HOME_TABS[i])));
  }

  onBtnTab(_event: TouchEvent, data: string): void {
    const index = Number(data);
    if (isOpen(HOME_TABS[index])) return this.setSelect(index);
    this.tabs[index].refuse();
    const tip = lockTip(HOME_TABS[index]);
    if (tip) ToastMgr.instance.showToast(tip);
  }
}
