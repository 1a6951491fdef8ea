import { Color } from '#engine';
import { Colors } from '../../kv_res/kit/theme';
import { SoundsName } from '../../QoC/SoundsName';
import { AudioManager } from '../../QoLibs/audio/AudioManager';
import { PopupBase } from '../../QoLibs/ui/PopupBase';

/** A popup of the card tab. It plays the close sound however it is closed, so its close button stays silent. */
export class CollectionPopup<Params = unknown> extends PopupBase<Params> {
  override bgColor = Color.from(Colors.shade);

  override onHide(): void {
    super.onHide();
    AudioManager.instance.playEffect({ path: SoundsName.BTN_CLOSE });
  }
}
