import type { Node } from '#engine';
import { MINI_MODES } from '../../QoC/miniModes';
import { BALL_MODES } from '../balls/ballModes';
import { BallLayer } from '../balls/battle/BallLayer';
import { BallRoleWeapon } from '../balls/battle/BallRoleWeapon';
import { KillsResultPopup } from '../shared/KillsResultPopup';
import { ModeScene } from '../shared/ModeScene';

/** On this level the hero's car stands further left. The camera moves with it, or the car would hide the tank. */
const BACKED_UP = { level: 6, by: 160 };

export class PullerGameScene extends ModeScene {
  protected readonly mode = MINI_MODES.puller;
}

export class PullerGameLayer extends BallLayer {
  protected readonly ballMode = BALL_MODES.puller;
  protected readonly logName = 'PullerGameLayer';

  protected override layOut(board: Node): void {
    if (this.mode.level === BACKED_UP.level) for (const node of [this.selfNode, this.wideShot]) node.x -= BACKED_UP.by;
    super.layOut(board);
  }
}

export class PullerRoleWeapon extends BallRoleWeapon {
  protected readonly ballMode = BALL_MODES.puller;
}

export class PullerResultPopup extends KillsResultPopup {
  protected readonly mode = MINI_MODES.puller;
}
