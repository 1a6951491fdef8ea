import type { FigureName, Skeleton } from '#engine';
import { anyWalk, wearRowSkin } from '../../kv_battle/enemies/enemyLooks';
import type { EnemyInfo } from '../../QoC/rows/battleRows';
import { Logger } from '../../QoLibs/core/Logger';
import { ComponentBase } from '../../QoLibs/ui/ComponentBase';

/** The soldier figure on a fire button: marches on the spot while affordable, and is frozen and grey otherwise. */
export class BaseSoldierCard extends ComponentBase {
  spAnim!: Skeleton;

  init(kind: EnemyInfo, figure: FigureName | null): void {
    this.spAnim.figure = figure;
    Logger.log('当前敌人皮肤::', this.spAnim.skins);
    wearRowSkin(this.spAnim, kind);
    this.doMoveAct();
    this.stopAnm();
  }

  awakeAnm(): void {
    this.spAnim.timeScale = 1;
    this.node.grey = false;
  }

  stopAnm(): void {
    this.spAnim.timeScale = 0;
    this.node.grey = true;
  }

  doMoveAct(): void {
    this.spAnim.set(anyWalk(this.spAnim), true);
  }
}
