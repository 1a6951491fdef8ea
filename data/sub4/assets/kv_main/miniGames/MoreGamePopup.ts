import { instantiate, type Node } from '#engine';
import { MINI_MODES } from '../../QoC/miniModes';
import { PopupBase } from '../../QoLibs/ui/PopupBase';
import { isOffered } from './enterMiniGame';
import { MiniGameItem } from './MiniGameItem';

/** The list of the small modes. Stays open while a mode is entered; the scene change closes it. */
export class MoreGamePopup extends PopupBase {
  /** The hidden template of a card. */
  miniGameItem!: Node;
  content!: Node;

  override start(): void {
    super.start();
    this.initUI();
  }

  initUI(): void {
    this.content.destroyAllChildren();
    for (const { row } of Object.values(MINI_MODES).filter(isOffered)) {
      const { id, name } = row;
      const card = this.content.addChild(instantiate(this.miniGameItem));
      card.name = `game${id}`;
      card.active = true;
      card.requireComponent(MiniGameItem).initData({ id, name, game_icon: `game${id}`, title_icon: `title_${id}` });
    }
  }

  onBtnClose(): void {
    this.removeUI();
  }
}
