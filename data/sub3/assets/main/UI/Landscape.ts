import { Component, type Node, type Sprite } from '#engine';
import { App } from '../Core/App';

const IN_SPACE = 'bg/12';

/** Shows the background in use, also when the shop, which opens above the menu, changes it. */
export class Landscape extends Component {
  sprite!: Sprite;
  /** Clouds before the sky, if the screen has them. */
  clouds: Node | null = null;

  /** A background that could not be loaded is tried again whenever its screen opens. */
  override onEnable(): void {
    this.update();
    void App.GameManage.loadBg();
  }

  override update(): void {
    const { bgSpf } = App.GameManage;
    this.sprite.frame = bgSpf;
    if (this.clouds) this.clouds.active = bgSpf !== IN_SPACE;
  }
}
