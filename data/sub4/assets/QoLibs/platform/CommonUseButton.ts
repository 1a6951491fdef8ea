// Not used by any screen yet: for hosts with a list of frequently used games.

import { qo } from '../host/qo';
import { canAdd, OfferButton } from './OfferButton';

/** Adds the game to the host's list of frequently used games. */
export class CommonUseButton extends OfferButton {
  static checkCommonUse(callback?: (can: boolean) => void): void {
    qo.checkCommonUse(canAdd(callback));
  }

  static addCommonUse(callback?: () => void): void {
    qo.addCommonUse({ success: () => callback?.() });
  }

  protected check = CommonUseButton.checkCommonUse;
  protected add = CommonUseButton.addCommonUse;
}
