import { Component, type Label, type Node } from '#engine';
import { LevelBoxState } from '../../QoC/record/GameRecord';

/** One treasure box of the strip. */
export class LevelBox extends Component {
  /** The box's picture for each `LevelBoxState`. */
  looks: Node[] = [];
  lblNum!: Label;
  lblKill!: Label;
  private _state: LevelBoxState = LevelBoxState.LOCKED;

  get state(): LevelBoxState {
    return this._state;
  }
  set state(state: LevelBoxState) {
    this._state = state;
    this.looks.forEach((look, index) => (look.active = index === state));
  }
}
