import { App } from './App';
import { ContentEnum } from './UIManage';

/** Shows a toast. */
export function showTip(text: string): void {
  App.UIManage.showUI('UIMesg', (toasts) => toasts.showTip(text), null, ContentEnum.UIEffect);
}
