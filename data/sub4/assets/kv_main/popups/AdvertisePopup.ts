import { PopupBase } from '../../QoLibs/ui/PopupBase';

/** Explains the video mark. Offered only in builds for the chat platform. */
export class AdvertisePopup extends PopupBase {
  onBtnClose(): void {
    this.removeUI();
  }
}
