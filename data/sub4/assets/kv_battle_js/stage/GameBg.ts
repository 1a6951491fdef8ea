import { type Node, type ProgressBar, view } from '#engine';
import { ComponentBase } from '../../QoLibs/ui/ComponentBase';
import { gameMgr } from '../core/GameManager';

const FAR_SHARE = 0.2;
/** The land reaches this far beyond the journey's end. */
const SPARE = 500;
/** One more tile on the left, so that neither a shake nor a wider window shows where the land ends. */
const TILE = 1000;

/** Scrolls the land (its own node is the road) and shows the journey on a bar. */
export class GameBg extends ComponentBase {
  progress!: ProgressBar;
  /** The markers of convoy and horde; the bar spans their space from -width / 2 to width / 2. */
  role!: Node;
  warnNode!: Node;
  farBgNode: Node | null = null;
  private distance = 1;
  private travelled = 0;
  private lastHordeX = 0;
  /** How far the horde has come, net of the road's own scrolling. */
  private hordeWay = 0;

  layOut(distance: number): void {
    this.distance = distance;
    for (const strip of [this.node, this.farBgNode]) {
      if (!strip) continue;
      strip.width = TILE + distance + view.width + SPARE;
      strip.x = strip.width / 2 - view.width / 2 - TILE;
    }
    this.showJourney();
    this.warnNode.active = false;
  }

  override update(dt: number): void {
    const { runSpeed, gameSpeed, lastRun, isEnd, pause } = gameMgr;
    if (runSpeed === 0 || lastRun || isEnd || pause) return;
    const step = runSpeed * dt * gameSpeed;
    this.node.x -= step;
    if (this.farBgNode) this.farBgNode.x -= step * FAR_SHARE;
    this.travelled += step;
    this.showJourney();
    this.showHorde(step);
  }

  private showJourney(): void {
    const ratio = Math.min(1, this.travelled / this.distance);
    this.progress.progress = ratio;
    this.role.x = (ratio - 0.5) * this.progress.node.width;
  }

  private showHorde(step: number): void {
    const { warnNode } = this;
    const { enemyHordesSum, enemyHordesNode } = gameMgr;
    if (enemyHordesSum <= 0) {
      if (warnNode.active) warnNode.active = false;
      return;
    }
    if (!enemyHordesNode) return;
    if (!warnNode.active) {
      warnNode.active = true;
      this.lastHordeX = enemyHordesNode.x;
      this.hordeWay = 0;
    }
    this.hordeWay += this.lastHordeX - enemyHordesNode.x - step;
    this.lastHordeX = enemyHordesNode.x;
    warnNode.x = Math.max(this.role.x, (0.5 - this.hordeWay / this.distance) * this.progress.node.width);
  }
}
