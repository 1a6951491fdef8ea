import { MINI_MODES } from '../../QoC/miniModes';
import { BALL_MODES } from '../balls/ballModes';
import { BallLayer } from '../balls/battle/BallLayer';
import { BallRoleWeapon } from '../balls/battle/BallRoleWeapon';
import { KillsResultPopup } from '../shared/KillsResultPopup';
import { ModeScene } from '../shared/ModeScene';

export class SideGameScene extends ModeScene {
  protected readonly mode = MINI_MODES.side;
}

export class SideGameLayer extends BallLayer {
  protected readonly ballMode = BALL_MODES.side;
  protected readonly logName = 'SideGameLayer';
}

export class SideRoleWeapon extends BallRoleWeapon {
  protected readonly ballMode = BALL_MODES.side;
}

export class SideResultPopup extends KillsResultPopup {
  protected readonly mode = MINI_MODES.side;
}
