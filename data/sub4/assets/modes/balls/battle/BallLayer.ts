import { DESIGN_WIDTH, type Node } from '#engine';
import type { BattleRules } from '../../../kv_battle/core/BattleRules';
import { preloadSounds } from '../../../kv_battle/layer/preloadBattleSounds';
import type { MiniMode } from '../../../QoC/MiniMode';
import { SoundsName } from '../../../QoC/SoundsName';
import { ModeRoadLayer } from '../../shared/ModeRoadLayer';
import type { BallMode } from '../ballModes';
import { initSideGameBattle } from './ballRules';

const BOARD_SOUNDS = [SoundsName.ball, SoundsName.bolt, SoundsName.destroy, SoundsName.gateTick, SoundsName.gulp];

/** A level of a marble mode: a board and a lane battle, joined by the hero's ammunition alone. */
export abstract class BallLayer extends ModeRoadLayer {
  /** The board's parent; it fills the layer. */
  boardNode!: Node;
  wideShot!: Node;
  protected abstract readonly ballMode: BallMode;

  protected get mode(): MiniMode {
    return this.ballMode.mini;
  }

  protected makeRules(): BattleRules {
    return initSideGameBattle(this.ballMode);
  }

  protected layOut(board: Node): void {
    preloadSounds(BOARD_SOUNDS);
    this.boardNode.addChild(board);
    // Measured from the design width, not the view: cabinet and road have the same width on every screen.
    this._initStatus(this.selfNode.width - DESIGN_WIDTH / 2);
  }
}
