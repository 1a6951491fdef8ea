// Not used by any screen yet: for hosts with a customer-service chat.

import type { NativeControl } from '../host/PlatformApi';
import { qo } from '../host/qo';
import { screenRectOf } from '../host/screenRect';
import { Toast } from '../ui/Toast';
import { CoveredButton } from './CoveredButton';

/** The short-video platform's own object, where the game runs on it. */
const platform = globalThis as { tt?: { createContactButton?(options: object): NativeControl | null } };

const DIRECTIONS = '请点击「右上角三个点」-「反馈与帮助」-「意见建议」进行反馈';

/**
 * Opens the host's customer-service chat. Starts hidden: the owning screen shows the node and calls
 * `_createContactButton`.
 */
export class CustomerServiceConversationButton extends CoveredButton {
  override onLoad(): void {
    super.onLoad();
    this.node.active = false;
  }

  _createContactButton(): void {
    if (!this.node.isValid) return;
    const style = { backgroundColor: null, borderColor: null, borderWidth: 0, ...screenRectOf(this.node) };
    this.coverWith(platform.tt?.createContactButton?.({ type: 'text', text: ' ', style }));
  }

  override onClick(): void {
    super.onClick();
    const fail = () => Toast.makeText(null, DIRECTIONS, Toast.LENGTH_LONG).setFontSize(26).show();
    qo.openCustomerServiceConversation({ type: 0, fail });
  }
}
