import { Component, content, reportFault, Sprite } from '#engine';
import { AdManage } from '../../SDK/AdManage';

const PICTURE_NAME = 'chat-platform:friends';
/** The open-data context does not say when it has drawn, so its canvas is copied this often. */
const COPY_SECONDS = 0.1;

/** Shows, on its node's sprite, the friends' rank that the chat platform draws on a canvas of the node's size. */
export class FriendView extends Component {
  override onLoad(): void {
    const canvas = AdManage.ADProxy.WX?.getSharedCanvas();
    if (!canvas) return;
    // Only the game may size the canvas, and doing so clears it: `UIRank` asks for the drawing afterwards.
    canvas.width = this.node.width;
    canvas.height = this.node.height;
    this.schedule(() => void this.copy(canvas).catch((error: unknown) => this.giveUp(error)), COPY_SECONDS);
  }

  private async copy(canvas: HTMLCanvasElement): Promise<void> {
    // After this await the frame has been drawn, so no frame meets the page between its unload and its load.
    const { name, page } = await content.loadRemotePicture(PICTURE_NAME, canvas);
    page.unload();
    await page.load();
    if (this.isValid) this.node.requireComponent(Sprite).frame = name;
  }

  private giveUp(error: unknown): void {
    this.unscheduleAllCallbacks();
    this.node.requireComponent(Sprite).frame = null;
    reportFault('FriendView', error);
  }
}
