import { App } from './App';
import { ContentEnum } from './UIManage';

/** Shows a toast, translated if the language table has its text. */
export function showTip(text: string): void {
  const translation = App.LanguageManage.getValue(text);
  App.UIManage.showUI('UIMesg', (toasts) => toasts.showTip(translation), null, ContentEnum.UIEffect);
}
