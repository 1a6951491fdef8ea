import { MINI_MODES } from '../../QoC/miniModes';
import { KillsResultPopup } from '../shared/KillsResultPopup';
import { ModeScene } from '../shared/ModeScene';

export class DefenseGameScene extends ModeScene {
  protected readonly mode = MINI_MODES.defense;
}

export class DfResultPopup extends KillsResultPopup {
  protected readonly mode = MINI_MODES.defense;
}
