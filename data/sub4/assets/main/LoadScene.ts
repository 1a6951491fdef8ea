import { Component, view, ViewEvent, type Label, type Node, type ProgressBar } from '#engine';
import { UI_PROGRESS } from '../QoLibs/startup/LoadUIBase';

/** The height of the background picture. At its sides a wide screen shows the page's colour, as before the first frame. */
const SCENERY_HEIGHT = 1800;

/** Shows the start-up's progress: the bar, the wagon that rides on its tip, and the caption. */
export class LoadScene extends Component {
  progressLabel!: Label;
  progressBar!: ProgressBar;
  wagon!: Node;
  loadUI!: Node;
  bg!: Node;

  override onLoad(): void {
    this.loadUI.parent?.on(UI_PROGRESS, this._showProgress, this);
    view.on(ViewEvent.RESIZE, this._fit, this);
    this._showProgress(0);
    this._fit();
  }

  private _showProgress(progress: number, caption?: string): void {
    this.progressBar.progress = progress;
    this.wagon.x = (progress - 0.5) * this.progressBar.barSprite.node.width;
    if (caption) this.progressLabel.text = caption;
  }

  private _fit(): void {
    this.bg.scale = Math.max(1, view.height / SCENERY_HEIGHT);
  }
}
