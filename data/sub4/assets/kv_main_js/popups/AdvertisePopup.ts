import { PopupBase } from '../../QoLibs/ui/PopupBase';

/** Explains the video mark. Only builds for the chat platform offer it. */
export class AdvertisePopup extends PopupBase {
  onBtnClose(): void {
    this.removeUI();
  }
}
