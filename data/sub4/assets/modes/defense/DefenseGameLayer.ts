import type { Label, Node, Sprite } from '#engine';
import type { BattleRules } from '../../kv_battle/core/BattleRules';
import { GameEvent } from '../../kv_battle/core/GameConst';
import { preloadSounds } from '../../kv_battle/layer/preloadBattleSounds';
import { sceneryPicture } from '../../kv_res/theme/themeNames';
import { MINI_MODES } from '../../QoC/miniModes';
import { SoundsName } from '../../QoC/SoundsName';
import { progressText } from '../shared/modeBars';
import { ModeRoadLayer } from '../shared/ModeRoadLayer';
import { defenseRow } from '../shared/wall/defenseRow';
import { DfModelBase } from './DfModelBase';
import { initDfGameBattle } from './rules';

const OWN_SOUNDS = [SoundsName.SHELL_BLAST, SoundsName.SPLIT, SoundsName.subtraction, SoundsName.STREAK_GRADE];

/** A level of the defense mode: waves against the wall, and over them the board with the cannon and its gates. */
export class DefenseGameLayer extends ModeRoadLayer {
  /** The board's parent. */
  sideGameNode!: Node;
  /** The parent for the board's shell counter, which must not move with the camera. */
  shellCountSlot!: Node;
  killProLb!: Label;
  /** The house's towers. */
  ta!: Sprite;
  ta01!: Sprite;
  ta02!: Sprite;
  protected readonly mode = MINI_MODES.defense;
  protected readonly logName = 'DfResultPopup';

  override onLoad(): void {
    super.onLoad();
    this.hear(GameEvent.SHOW_KILL_PRO, this.refKillProgress);
  }

  refKillProgress(percent: number): void {
    this.killProLb.text = progressText(percent);
  }

  protected makeRules(): BattleRules {
    return initDfGameBattle();
  }

  protected layOut(boardNode: Node): void {
    const board = this.sideGameNode.addChild(boardNode).requireComponent(DfModelBase);
    const { timeline, levelEnemy } = defenseRow();
    board.init();
    this.shellCountSlot.addChild(board.shellCount);
    for (const tower of ['ta', 'ta01', 'ta02'] as const)
      this[tower].frame = sceneryPicture(timeline, levelEnemy, tower);
    preloadSounds(OWN_SOUNDS);
    this._initStatus();
  }

  /** The winning kill emits no `SHOW_KILL_PRO`, so the label is completed here. */
  protected override _gameEnd(isWin = false): void {
    if (isWin) this.refKillProgress(100);
    super._gameEnd(isWin);
  }
}
