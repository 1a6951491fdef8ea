import { DESIGN_WIDTH, type Node, physics } from '#engine';
import type { BattleRules } from '../../../kv_battle_js/core/BattleRules';
import { preloadSounds } from '../../../kv_battle_js/layer/preloadBattleSounds';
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

  /** Cup and gates go by the clock, so on a slow phone the balls need more than one step a frame to keep up. */
  override onLoad(): void {
    super.onLoad();
    physics.mostStepsPerFrame = 2;
  }

  override onDestroy(): void {
    physics.mostStepsPerFrame = 1;
    super.onDestroy();
  }

  protected makeRules(): BattleRules {
    return initSideGameBattle(this.ballMode);
  }

  protected layOut(board: Node): void {
    preloadSounds(BOARD_SOUNDS);
    this.boardNode.addChild(board);
    // The cabinet is as wide as the design on every screen, and so is the road.
    this._initStatus(this.selfNode.width - DESIGN_WIDTH / 2);
  }
}
