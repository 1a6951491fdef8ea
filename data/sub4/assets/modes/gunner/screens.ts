import { MINI_MODES } from '../../QoC/miniModes';
import { BALL_MODES } from '../balls/ballModes';
import { BallLayer } from '../balls/battle/BallLayer';
import { BallRoleWeapon } from '../balls/battle/BallRoleWeapon';
import { KillsResultPopup } from '../shared/KillsResultPopup';
import { ModeScene } from '../shared/ModeScene';

export class GunerGameScene extends ModeScene {
  protected readonly mode = MINI_MODES.gunner;
}

export class GunerGameLayer extends BallLayer {
  protected readonly ballMode = BALL_MODES.gunner;
  protected readonly logName = 'GunerGameLayer';
}

export class GunerRoleWeapon extends BallRoleWeapon {
  protected readonly ballMode = BALL_MODES.gunner;
}

export class GunerResultPopup extends KillsResultPopup {
  protected readonly mode = MINI_MODES.gunner;
}
