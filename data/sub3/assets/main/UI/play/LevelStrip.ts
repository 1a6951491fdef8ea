import { Component, type Label, type Sprite } from '#engine';
import { App } from '../../Core/App';
import { CAST } from '../../Game/level/figures';

/** The bar's fill, by the current level's place among the four. The bar's ends lie under the first and last seals. */
const FILLS = [0, 0.25, 0.6, 1];
/** From this level on no new figure is announced. */
const NO_HEADS_FROM = 27;

/** The progress strip: four levels in a row, with a figure's head beside the level that introduces it. */
export class LevelStrip extends Component {
  jdt!: Sprite;
  seals: Sprite[] = [];
  numbers: Label[] = [];
  heads: Sprite[] = [];

  show(current: number): void {
    const place = (current - 1) % FILLS.length;
    const levels = App.GameManage.configData.level;
    this.jdt.fill = FILLS[place];
    this.seals.forEach((seal, slot) => {
      const level = current - place + slot;
      const isReached = slot <= place;
      seal.frame = isReached ? 'ui/seal_done' : 'ui/seal_coming';
      seal.node.scale = slot === place ? 1 : 0.82;
      this.numbers[slot].text = level;
      this.numbers[slot].color = isReached ? '#000000' : '#c0bfba';
      const figure = !isReached && current < NO_HEADS_FROM ? levels[level].bottomPlayer : null;
      const isNew = figure !== null && figure !== levels[level - 1].bottomPlayer;
      this.heads[slot].frame = isNew ? `ui/head_${CAST[figure].name}` : null;
    });
  }
}
