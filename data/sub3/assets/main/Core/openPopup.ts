import { director, inTime } from '#engine';
import type { ScreenName, Screens } from '../zAuto/catalogue';
import { App } from './App';
import { showTip } from './showTip';

/** Seconds. Long enough for a level on a slow network, and for the engine's second try after a request that hangs. */
const LONGEST_WAIT = 30;

/**
 * Waits for files, and tells the player if that takes long. The game takes no input meanwhile: else a level could begin
 * under a popup that is on its way.
 */
export async function waitFor(files: Promise<unknown>): Promise<void> {
  const toasts = App.UIManage.find('UIMesg');
  App.isPlayAnction = true;
  toasts?.announceWait();
  try {
    await inTime(files, LONGEST_WAIT);
  } finally {
    App.isPlayAnction = false;
    toasts?.endWait();
  }
}

/** Opens a popup. If it can't be loaded, tells the player and returns null: the game goes on without it. */
export async function openPopup<Name extends ScreenName>(name: Name, args?: unknown): Promise<Screens[Name] | null> {
  try {
    await waitFor(App.UIManage.loadFiles(name));
  } catch {
    showTip('加载失败，请再试一次');
    return null;
  }
  // A finger that already rests on a button must not press it beneath the popup.
  director.input.cancel();
  return new Promise((shown) => App.UIManage.showUI(name, shown, args));
}
