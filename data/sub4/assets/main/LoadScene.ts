import { Component, view, ViewEvent, type Label, type Node, type ProgressBar } from '#engine';
import { UI_PROGRESS } from '../QoLibs/startup/LoadUIBase';

/** The size of the background picture. */
const SCENERY = { width: 1000, height: 1800 };

/** Shows the start-up's progress: the bar, the wagon that rides on its tip, and the caption. */
export class LoadScene extends Component {
  progressLabel!: Label;
  progressBar!: ProgressBar;
  wagon!: Node;
  loadUI!: Node;
  bg!: Node;
  /** Fills the sides of a screen that is wider than the picture. */
  margins!: Node;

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
    this.bg.scale = Math.max(1, view.height / SCENERY.height);
    this.margins.active = view.width > SCENERY.width * this.bg.scale;
  }
}
