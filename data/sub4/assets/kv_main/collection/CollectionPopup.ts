import { Color } from '#engine';
import { Colors } from '../../kv_res/kit/theme';
import { SoundsName } from '../../QoC/SoundsName';
import { AudioManager } from '../../QoLibs/audio/AudioManager';
import { PopupBase } from '../../QoLibs/ui/PopupBase';

/** Base of the card tab's popups. Plays the close sound in `onHide`, so their close buttons must be silent. */
export class CollectionPopup<Params = unknown> extends PopupBase<Params> {
  override bgColor = Color.from(Colors.shade);

  override onHide(): void {
    super.onHide();
    AudioManager.instance.playEffect({ path: SoundsName.BTN_CLOSE });
  }
}
