import type { PictureName } from '#engine';
import { App } from '../Core/App';
import type { ButtonName } from '../Core/ButtonName';
import { ui } from '../Core/ui';
import type { TileOne } from '../Game/TileOne';
import { AdManage } from '../SDK/AdManage';
import { auto_UIBombRevive } from '../zAuto/UI/extraScreens';

/** Seconds that a video may take to open. A platform that has no video may never answer. */
const VIDEO_OPENING_TIME = 10;

/**
 * The offer after a bomb's explosion: five seconds to start a video, or the level is lost. `args` is the bomb's tile.
 */
export class UIBombRevive extends ui('UIBombRevive', auto_UIBombRevive) {
  /** The countdown's digit pictures, indexed by whole seconds left. */
  arrDaoTimeImg: PictureName[] = [];
  readonly allTime = 5;
  daoTime = 0;
  private bombTile!: TileOne;
  /** Seconds for which the countdown is held, so that the level is not lost while the revive video plays. */
  private holdTime = 0;

  override onEnable(): void {
    this.bombTile = this.args as TileOne;
    this.daoTime = this.allTime;
    this.holdTime = 0;
    // Pause the level, or its clock or stones could end it behind this offer.
    App.GameManage.mapmgr?.freeze(true);
    super.onEnable();
    this.showTime();
  }

  override update(dt: number): void {
    this.holdTime -= dt;
    if (this.daoTime <= 0 || this.holdTime > 0 || this.isClosing) return;
    this.daoTime = Math.max(0, this.daoTime - dt);
    this.showTime();
    if (this.daoTime === 0) this.giveUp();
  }

  /** The countdown and a button may close the popup at nearly the same time: only the first call counts. */
  override doClose(callback?: (() => void) | null, destroy?: boolean): void {
    if (this.isOpen) super.doClose(callback, destroy);
  }

  override onClick(name: ButtonName): void {
    if (name === 'btn_close') return this.giveUp();
    this.holdTime = VIDEO_OPENING_TIME;
    AdManage.showRewardAd(
      '',
      () => this.doClose(() => this.defuse()),
      () => (this.holdTime = 0),
      () => (this.holdTime = Infinity),
    );
  }

  private showTime(): void {
    this.ui.spr_daoTime.frame = this.arrDaoTimeImg[Math.ceil(this.daoTime)];
    this.ui.spr_barSprite.fill = this.daoTime / this.allTime;
  }

  private giveUp(): void {
    AdManage.showFullAd(() => this.doClose(() => App.UIManage.showUI('UILose')));
  }

  private defuse(): void {
    const board = App.GameManage.mapmgr;
    this.bombTile.hasBoom = false;
    if (!board) return;
    board.isGameStart = true;
    board.freeze(false);
    board.createBomb();
  }
}
