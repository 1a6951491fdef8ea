import { MINI_MODES } from '../../QoC/miniModes';
import { KillsResultPopup } from '../shared/KillsResultPopup';
import { ModeScene } from '../shared/ModeScene';

export class WaterGameScene extends ModeScene {
  protected readonly mode = MINI_MODES.water;
}

export class WaterResultPopup extends KillsResultPopup {
  protected readonly mode = MINI_MODES.water;
}
