import { type Label, type Node, type ProgressBar, type Sprite, stopTweens, tween } from '#engine';
import type { CardQuality } from '../../../QoC/rows/itemRows';
import { SoundsName } from '../../../QoC/SoundsName';
import { AudioManager } from '../../../QoLibs/audio/AudioManager';
import { ComponentBase } from '../../../QoLibs/ui/ComponentBase';
import { type ItemKind, upgradeProgress } from '../itemKinds';

const FILL_READY = '#58f158';
const FILL_WAITING = '#94a19f';

const REVEAL_STEP = 1 / 30;
const REVEAL_TINTS = ['#646464b4', '#8f8f8fc8', '#c3c3c3e1', '#ffffff'];
/** Seconds from the start of a reveal until the cell's face begins to show. */
export const FACE_DELAY = 6 * REVEAL_STEP;
const FACE_FADE = 0.3;

/** One card or skill as a tile: in a list, in a reveal or in a detail popup. Call `init` first. */
export abstract class ItemCell extends ComponentBase {
  /** The part that fades in during a reveal. */
  content!: Node;
  icon!: Sprite;
  lvLabel!: Label;
  progressBar!: ProgressBar;
  progressLabel!: Label;
  /** The progress bar's ornament, grey until an upgrade is possible. */
  barSp!: Sprite;
  /** The bobbing upgrade arrow. Its rest position is its parent's origin. */
  arrowTag!: Node;
  newTag!: Node;
  titleLabel: Label | null = null;

  abstract readonly kind: ItemKind;
  /** The quality that selects the reveal's light and sound. */
  abstract readonly quality: CardQuality;
  /** The sprite that brightens during a reveal, before the face shows. */
  protected abstract readonly revealSprite: Sprite;
  protected id = 0;

  /** Shows the item's icon and name. A list calls `init` again whenever it reuses the cell. */
  init(id: number): void {
    this.id = id;
    this.icon.frame = this.kind.icon(id);
    if (this.titleLabel) this.titleLabel.text = this.kind.name(id);
  }

  /** Shows the level, the spare copies, the upgrade arrow and the "new" mark. */
  refresh(): void {
    const { canUpgrade, share, text } = upgradeProgress(this.kind, this.id);
    this._showLevel();
    this.progressBar.progress = share;
    this.progressBar.barSprite.color = canUpgrade ? FILL_READY : FILL_WAITING;
    this.progressLabel.text = text;
    this.barSp.node.grey = !canUpgrade;
    this.newTag.active = this.kind.isNew(this.id);

    stopTweens(this.arrowTag);
    this.arrowTag.setPosition(0, 0);
    this.arrowTag.active = canUpgrade;
    if (canUpgrade) tween(this.arrowTag).by(0.1, { y: 5 }).by(0.1, { y: -5 }).repeatForever().start();
  }

  /** Plays the reveal. Calls `onStep` after 0.1 s, when the next cell of the draw may begin. */
  onlyShowUI(onStep: () => void): void {
    for (const node of [this.progressBar.node, this.progressLabel.node, this.arrowTag, this.newTag])
      node.active = false;
    this._showLevel();
    const tint = (step: number) => () => (this.revealSprite.color = REVEAL_TINTS[step]);
    this.content.opacity = 0;
    tint(0)();
    tween(this.node)
      .delay(2 * REVEAL_STEP)
      .call(() => AudioManager.instance.playEffect({ path: SoundsName.BTN_DRAW }))
      .call(tint(1))
      .delay(REVEAL_STEP)
      .call(tint(2))
      .call(() => onStep())
      .delay(REVEAL_STEP)
      .call(tint(3))
      .start();
    tween(this.content).delay(FACE_DELAY).to(FACE_FADE, { opacity: 255 }).start();
  }

  private _showLevel(): void {
    this.lvLabel.text = this.kind.levelPrefix + this.kind.level(this.id);
  }
}
